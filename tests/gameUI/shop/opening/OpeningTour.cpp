/*
 * Lists the opening window for the tour once for each of six kinds, and the exchange window once.
 * Showing puts its kind first and adds the rest of the range without repeating it. It looks the
 * window up again after settling, so the result is whatever is open by then.
 */
#include "gameUI/shop/opening/WelFareKaiFuLayer.h"
#include "gameUI/shop/welfare/WelFareExchangeLayer.h"
#include "tests/support/Tour.h"

using Window = WelFareKaiFuLayer;

// With that kind at the top, and so selected.
template <int First> static engine::Node* Showing(GameTest& game) {
	std::vector<int> kinds{First};
	for (int kind = Window::kDailyGift; kind <= Window::kStrengthening; ++kind)
		if (kind != First) kinds.push_back(kind);
	if (Window* window = OpenWindow<Window>()) window->ShowUIByData(kinds);
	game.Settle();
	return FindWindow<Window>();
}

static const Tour kOpening{
	{"WelFareKaiFuLayer_DailyGift", Showing<Window::kDailyGift>},
	{"WelFareKaiFuLayer_Festival", Showing<Window::kFestival>},
	{"WelFareKaiFuLayer_Recharge", Showing<Window::kTotalRecharge>},
	{"WelFareKaiFuLayer_LevelRace", Showing<Window::kLevelRace>},
	{"WelFareKaiFuLayer_PowerRace", Showing<Window::kPowerRace>},
	TourRow{"WelFareKaiFuLayer_Pets", Showing<Window::kPetCollection>}.Keeps("/", "the server counts them when it asks"),
	{"WelFareExchangeLayer", Opens<WelFareExchangeLayer>},
};
