// Whoever taps until he sees that something has happened pays once, however slow the answer; and who taps steadily loses no tap.
#include "control/lists/ObjGridScrollView.h"
#include "control/lists/ObjScrollCell.h"
#include "desktop/Finger.h"
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/bag/HeroBagPage.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/shop/exchange/ExchangeLayer.h"
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/shop/npc/ShopLayer.h"
#include "gameUI/shop/opening/WelFareKaiFuLayer.h"
#include "gameUI/shop/welfare/WelFareExchangeLayer.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "net/social/Marriage.h"
#include "tests/gameUI/hero/forge/Dagger.h"
#include "tests/gameUI/shop/npc/Trader.h"

using namespace engine;

namespace {

// The window is looked up again after Settle, when the answers to its opening have come, so one
// that has closed meanwhile isn't handed on as a stale pointer. The test's REQUIRE catches a null.
template <class Window> Node* Shop(GameTest& game) {
	OpenWindow<Window>();
	game.Settle();
	return FindWindow<Window>();
}

// The page is chosen before Settle, so that its own questions to the server are answered too. It
// is a template argument because the table below holds plain function pointers, which can't carry
// a value.
template <class Window, int Page> Node* Shop(GameTest& game) {
	OpenWindow<Window>()->SelPageByIndex(Page);
	game.Settle();
	return FindWindow<Window>()->OpenPage();
}

// The row depends on where the stones lie in the package, so it is looked up and chosen here. The
// table's entry therefore says -1, lest the test choose another row.
Node* Whetstones(GameTest& game) {
	constexpr int kWhetstone = 851;
	GiveItem(game.Play(), kWhetstone, 50);
	Node* page = Shop<BagLayer, BagLayer::kItems>(game);
	game.Step(0.25f);
	FindIn<ObjGridScrollView>(page)->setSelectByIndex(ItemStore().FindPackageItemById(kWhetstone));
	return page;
}

Node* GuildShop(GameTest& game) {
	GoTo::Guild(BangPaiLayer::kShop);
	game.Settle();
	return FindWindow<BangPaiLayer>();
}

Node* FestivalPacks(GameTest& game) {
	OpenWindow<WelFareKaiFuLayer>()->ShowUIByData({WelFareKaiFuLayer::kFestival});
	game.Settle();
	return FindWindow<WelFareKaiFuLayer>();
}

Node* GiftExchange(GameTest& game) { return FindIn<ObjScrollCell>(Shop<WelFareExchangeLayer>(game)); }

Node* Couple(GameTest& game) {
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kProposal, 1);
	game.Settle();
	return Shop<SocialMainLayer, SocialMainLayer::kMarriagePage>(game);
}

Node* Trader(GameTest& game) {
	TellTrader(game, "Show me your goods.");
	return FindWindow<ShopLayer>();
}

// A request is the beginning of a message, long enough to tell it from its neighbours: 221: 02 01
// and 221: 02 07 differ only in the last byte given. What follows in the message doesn't matter to
// Count.
constexpr struct {
	const char* request;
	Node* (*open)(GameTest& game);
	int button; // or the last one
	int row; // to choose in its grid, unless that is done
} kPurchases[] = {
	{"221: 02 01", Shop<MarketLayer, MarketLayer::kGoods>, 115, 1},
	{"221: 07", Shop<MarketLayer, MarketLayer::kMystery>, 112, 1},
	{"221: 05", Shop<DiscountShopLayer>, 104, 0},
	{"221: 14", Shop<BagLayer, BagLayer::kFootprints>, 918, 1},
	{"192: 04", Whetstones, HeroBagPage::kCompose, -1},
	{"221: 02 07", GuildShop, 103, 1},
	{"222: 13 02", FestivalPacks, 11, 0},
	{"199: 10 00", GiftExchange, kNoTag, 0},
	{"313: 02", Shop<ExchangeLayer, ExchangeLayer::kBuy>, 105, 0},
	{"199: 07 00", Shop<AnimaDonateLayer>, 106, 0},
	{"302: 01", Couple, 101, 0},
	{"13: 01 03", Trader, 104, 0},
};

int Count(const std::string& all, const std::string& part) {
	int count = 0;
	for (size_t at = all.find(part); at != std::string::npos; at = all.find(part, at + 1)) ++count;
	return count;
}

}

TEST_CASE_FIXTURE(GameTest, "purchases: whoever taps until something happens pays once") {
	PlayVeteran();
	for (const auto& purchase : kPurchases) {
		CAPTURE(std::string(purchase.request));
		Node* page = purchase.open(*this);
		REQUIRE(page);
		if (auto* grid = purchase.row < 0 ? nullptr : FindIn<ObjGridScrollView>(page)) grid->setSelectByIndex(purchase.row);
		Step(1);
		const MenuItem* button = purchase.button == kNoTag ? All<MenuItem>(page).back() : finger::findButton(page, purchase.button);
		REQUIRE(button);
		const Point at = finger::middle(button);
		// Drops what opening and choosing have sent, so that only the taps are counted.
		Sent();
		// The taps fall at 0, 0.2, 0.4 and so on up to 1.0 s, and the first answer is due at 0.6
		// s. So some taps come while nothing has happened yet, and the last ones while he is still
		// stopping. Neither kind may buy again.
		m_delay = 0.6f;
		for (int tap = 0; tap < 6; ++tap) { // people need 0.4 s to stop
			TapAtOnce(at);
			Step(0.2f);
		}
		CHECK(Count(Sent(), purchase.request) == 1);
		m_delay = 0;
		Settle();
	}
}

TEST_CASE_FIXTURE(GameTest, "steps: who taps steadily loses none, and who taps until he sees a change pays for one") {
	sample::Hero& hero = PlayVeteran();
	// Plenty of everything, so that no step is refused for want of means, which would look like a
	// lost tap.
	for (int stone = 851; stone <= 857; ++stone) GiveItem(hero, stone, 90);
	Give(hero, sample::kPotential, 1000000);
	Give(hero, sample::kCoins, 10000000);
	Settle();
	const struct {
		const char* request;
		float delay;
		Node* (*open)(GameTest& game);
		int button;
	} steps[] = {
		{"130:", 0.3f, Shop<HeroLayer, HeroLayer::kSkills>, 108},
		{"63:", 0.1f, [](GameTest& game) -> Node* { return ForgeWithDagger(game, DuanZaoLayer::kStrengthen)->OpenPage(); }, 203},
	};
	for (const auto& step : steps) {
		CAPTURE(std::string(step.request));
		const Point at = finger::middle(finger::findButton(step.open(*this), step.button));
		// Gives the number of requests that these taps alone have caused, as the first Sent()
		// discards the earlier ones.
		const auto tap = [&](int times, float pause) {
			Sent();
			for (; times > 0; --times) {
				TapAtOnce(at);
				Step(pause);
			}
			return Count(Sent(), step.request);
		};
		Step(1);
		m_delay = 1;
		// With the answer due after 1 s, four taps (0 to 0.81 s) precede it and two (1.08 and 1.35
		// s) follow within 0.35 s of it. All six pay for one step.
		CHECK(tap(6, 0.27f) == 1);
		m_delay = step.delay;
		Settle();
		Step(0.5f);
		// Now each tap comes at least 0.4 s after the answer to the one before: 0.7 less 0.3 for
		// the skills, 0.7 less 0.1 for the forge. He has seen the change and means the next step,
		// so all eight count.
		CHECK(tap(8, 0.7f) == 8);
		Settle();
		m_delay = 0;
	}
}
