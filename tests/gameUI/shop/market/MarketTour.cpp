/*
 * Puts the market's tabs, the ticket tip and the discount shop on show for the tour. Market()
 * opens the window under a channel that has the tabs it needs, settles the game, and selects an
 * item where the picture should have one.
 */
#include "boot/update/qov_Download.h"
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "gameUI/shop/market/GoodsPage.h"
#include "gameUI/shop/market/MarketChouQuTip.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "tests/support/Tour.h"

using namespace engine;

template <int Page> static Node* Market(GameTest& game) {
	const int channel = AD_CODE.exchange(32); // it has all tabs
	MarketLayer* market = OpenWindow<MarketLayer>();
	// The window has its tabs by now. The channel goes back before the null check, so it is
	// restored even if no window opened.
	AD_CODE = channel;
	if (!market) return nullptr;
	market->SelPageByIndex(Page);
	game.Settle();
	market = FindWindow<MarketLayer>();
	// The bound goods are shown with nothing selected (-1), the others with their second item.
	if (auto* grid = FindChild<ObjGridScrollView>(market ? market->OpenPage() : nullptr, GoodsPage::kGridTag)) grid->setSelectByIndex(Page == MarketLayer::kBoundGoods ? -1 : 1);
	return market;
}

static const Tour kMarket{
	{"MarketLayer_draws", Market<MarketLayer::kPetDraw>},
	{"MarketLayer_goods", Market<MarketLayer::kGoods>},
	TourRow{"MarketLayer_mystery", Market<MarketLayer::kMystery>}.Keeps("", "new slots come with a new list, in which nothing is selected"),
	{"MarketLayer_bound", Market<MarketLayer::kBoundGoods>},
	{"MarketLayer_paid", Market<MarketLayer::kPaidGoods>},
	{"MarketChouQuTip", [](GameTest&) { return MarketChouQuTip::Offer(2376); }},
	TourRow{"DiscountShopLayer", Opens<DiscountShopLayer>}.Changes({104}, "another box is selected by then"),
};
