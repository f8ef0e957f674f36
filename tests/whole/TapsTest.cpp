// People tap faster than the tests do, which wait until nothing rests. None of these taps may get lost.
#include "control/lists/ObjGridScrollView.h"
#include "data/ItemMgr.h"
#include "data/records/Item.h"
#include "desktop/Finger.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "gameUI/shop/exchange/ExchangeLayer.h"
#include "gameUI/shop/market/MarketItemPage.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "tests/gameUI/battle/fight/Fight.h"
#include "tests/support/Reading.h"
#include "tests/support/Screen.h"
#include "tests/world/MapTest.h"

using namespace engine;

TEST_CASE_FIXTURE(MapTest, "taps: the next one beside a popup is for what lies there") {
	constexpr int kPotion = 1901;
	PItem potion;
	const auto open = [&] { return ItemMgr::GetInstance()->ShowItemInfoLayer(kPotion, potion, {290, 115}, InGameLayer(), -153, 1000); };
	const Point ground{850, 250};
	for (const float pause : {0.15f, 0.25f, 0.45f}) {
		CAPTURE(pause);
		map->StopHeroMove();
		const WeakPtr<ItemInfoDialog> popup = open();
		Step(2);
		TapAtOnce(ground);
		CHECK((!popup || !popup->isRunning()));
		CHECK(!map->GetHeroNode()->IsPathMoving());
		Step(pause);
		TapAtOnce(ground);
		CHECK(map->GetHeroNode()->IsPathMoving());
	}
	const std::vector<MenuItem*> buttons = ButtonsOf(FindWindow<GameMenu>());
	REQUIRE(!buttons.empty());
	for (const MenuItem* button : buttons) {
		open();
		Step(2);
		TapAtOnce(finger::middle(button));
		Step(0.25f);
		touches().began(0, finger::middle(button));
		CHECK_MESSAGE(button->isPressed(), "button ", button->tag());
		touches().cancelAll();
	}
}

TEST_CASE_FIXTURE(Fight, "taps: who taps a skill until the turn begins has chosen it") {
	Open();
	const auto choose = [&](float pause) {
		Sent();
		TapAtOnce(Button(BattleMainMenu::kSingleSkill));
		Step(pause);
		TapAtOnce(Chest(3));
		CHECK(Sent(22) == "22: 02 01 00 00 00 03 00 00 00 00 00 00");
	};
	for (const float pause : {1.f, 0.25f, 0.4f}) {
		CAPTURE(pause);
		choose(pause);
		Reply(22, Round{{AttackOn(3, 9, Blow{5}.Alone())}}.Message());
		for (int tap = 0; tap < 50 && Bar()->IsMasked(); ++tap) {
			TapAtOnce(Button(BattleMainMenu::kSingleSkill));
			Step(pause);
		}
	}
	choose(0.25f);
}

TEST_CASE_FIXTURE(GameTest, "taps: plus signs and arrows count each of five a second") {
	constexpr int kMore = 113, kTaps = 10;
	const auto tapFast = [&](const Node* page, int button) {
		const Point at = finger::middle(finger::findButton(page, button));
		for (int tap = 0; tap < kTaps; ++tap) {
			TapAtOnce(at);
			Step(0.2f);
		}
	};
	PlayVeteran();
	auto* market = OpenWindow<MarketLayer>();
	market->SelPageByIndex(MarketLayer::kGoods);
	Settle();
	Tap(FindChild<ObjGridScrollView>(market->OpenPage(), GoodsPage::kGridTag)->getCellByIndex(1)->childAt(0));
	tapFast(market->OpenPage(), kMore);
	CHECK(Says(market->OpenPage(), std::to_string(1 + kTaps)));
	RemoveWindow<MarketLayer>();

	constexpr int kExchange = 313, kForward = 101, kOrders = 120;
	auto* exchange = OpenWindow<ExchangeLayer>();
	exchange->SelPageByIndex(ExchangeLayer::kBuy);
	Settle();
	Body orders = Body().Byte(1).Byte(1).Text("").UInt(kOrders);
	for (int order = 0; order < kOrders; ++order) orders.UInt(order).UInt(order).UInt(1).UInt(100);
	Reply(kExchange, orders);
	tapFast(exchange->OpenPage(), kForward);
	Step(7); // it turns them one by one
	CHECK(Says(exchange->OpenPage(), "11/12"));
}

TEST_CASE_FIXTURE(GameTest, "taps: a story goes on as fast as it is read") {
	const auto line = [](int flag) { return Body().Byte(42).Word(1).Byte(0).Byte(flag).Text("Gao").Text("On we go"); };
	Game();
	Reply(13, line(0));
	Step(1);
	for (int read = 0; read < 8; ++read) {
		Sent();
		TapAtOnce({480, 300});
		CHECK(Sent(13) == "13: 02 01 00 00 00 00 00");
		Reply(13, line(0));
		Step(0.2f);
	}
}
