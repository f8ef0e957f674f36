/*
 * Reaches the trader's two windows for the tour by giving him the matching answer in conversation,
 * then selects a place in the grid.
 */
#include "gameUI/shop/npc/PetExchangeLayer.h"
#include "gameUI/shop/npc/ShopLayer.h"
#include "tests/gameUI/shop/npc/Trader.h"
#include "tests/support/Tour.h"

template <class Window> static Window* Offered(GameTest& game, const char* answer, int selected) {
	TellTrader(game, answer);
	Window* window = FindWindow<Window>();
	// With -1 nothing is selected. If the talk has opened no window, the selection is skipped and
	// null goes back to the tour.
	if (auto* grid = FindChild<ObjGridScrollView>(window, Window::kGridTag)) grid->setSelectByIndex(selected);
	return window;
}

static const Tour kNpcShops{
	{"ShopLayer", [](GameTest& game) { return Offered<ShopLayer>(game, "Show me your goods.", -1); }, TourRow::kNewcomer},
	{"ShopLayer_selected", [](GameTest& game) { return Offered<ShopLayer>(game, "Show me your goods.", 3); }},
	TourRow{"PetExchangeLayer", [](GameTest& game) { return Offered<PetExchangeLayer>(game, "I have things to hand in.", 0); }}.Keeps("", "the server makes the offers when it asks"),
	TourRow{"PetExchangeLayer_pet", [](GameTest& game) { return Offered<PetExchangeLayer>(game, "I have things to hand in.", 6); }}.Keeps("", "likewise"),
};
