/*
 * Follows a payment from the scene to the Java side, where the fixture itself takes the calls and
 * records them as text. A case sets the channel in AD_CODE, calls Pays and compares the record.
 * The gates on the way are the open flag, the pay server's number and the multi-server flag, all
 * of which the fixture starts in the state that lets payments through. The last two cases send
 * replies instead, and check what the page and the stores make of them.
 */
#include "boot/update/qov_Download.h"
#include "control/effects/WaitAniMgr.h"
#include "control/lists/ObjScrollView.h"
#include "data/stores/CAccount.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWelfare.h"
#include "gameUI/shop/recharge/IosOfficialPayPage.h"
#include "gameUI/shop/recharge/PayTypeShowLayer.h"
#include "gameUI/shop/vip/WendaLayer.h"
#include "shell/GameScene.h"
#include "shell/Recharge.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/JavaCalls.h"
#include "tests/support/Script.h"

using namespace engine;

namespace {

struct RechargeTest : HeroTest, JavaCalls {
	// The numbers 77 and 9 set here come back in the expected calls as account and pay server.
	RechargeTest() {
		Game();
		Welfare().rechargeOpen = 1;
		Welfare().paySerId = 9;
		MyAccount().data.gameAccountId = 77;
		java::setBackEnd(this);
	}
	~RechargeTest() {
		// Both are globals that outlive the case, and would send the next one's payments
		// elsewhere.
		AD_CODE = 1;
		payType = 0;
	}
	// Returns only the calls of this payment; an empty string means that it was stopped or waits
	// for a choice.
	std::string Pays(int money = 6) {
		m_calls.clear();
		GameScene::Current()->IosOfficialPayPage_onTouchMenu(money, "p");
		return m_calls;
	}
};

}

TEST_CASE_FIXTURE(RechargeTest, "recharge: each channel goes its way") {
	// A price of 6 buys 60 ingots, ten for one.
	const char* const kOnline = "goDunsaPay 77 9 6 ingots 60ingots;";
	const struct {
		// It decides on channel 331: with 1 the payment goes the online way, with 0 it is
		// goDrovanePay.
		int channel, payType;
		const char* calls;
		// Not to be told from the call: channels 338 and 1 both make the online one, but only 338
		// pauses.
		bool pauses;
	} cases[] = {
		{839, 0, "", false},
		{555, 0, "", false},
		{233, 0, "goStorePay 77 9 com.ad233.item6;", false},
		{338, 0, kOnline, true},
		{331, 1, kOnline, false},
		{331, 0, "goDrovanePay 77 9 6;", false},
		{1, 0, kOnline, false},
		{-1, 0, kOnline, false},
		{700, 0, "goTaiWanGetStoreCoin 6 12;goTaiWanPay 77 9 p;", false},
		{705, 0, "goTaiWanKRBrembPay 77 9 p 6;", false},
		{4, 0, "goSDKPay 77 9 4 6;", false},
		{23, 0, "goSDKPay 77 9 23 6;", true},
	};
	for (const auto& one : cases) {
		CAPTURE(one.channel);
		AD_CODE = one.channel;
		payType = one.payType;
		CHECK(Pays() == one.calls);
		CHECK(GameScene::Current()->m_isPaying == one.pauses);
		// The scene is the same for all channels, so a pause left over would count for the next
		// one.
		GameScene::Current()->m_isPaying = false;
	}
}

TEST_CASE_FIXTURE(RechargeTest, "recharge: the game hears on while no pay page is shown") {
	GameScene* scene = GameScene::Current();
	for (int channel : {327, 326}) {
		AD_CODE = channel;
		// These channels let the player choose first, so there is neither a call nor a pause until
		// a row is selected.
		CHECK(Pays(30) == "");
		CHECK(!scene->m_isPaying);
		FindChild<ObjScrollView>(TheOnly<PayTypeShowLayer>(scene), PayTypeShowLayer::kListTag)->setSelectByIndex(PayTypeShowLayer::kChatApp);
		CHECK(m_calls == "goKeshPay 77 9 30 ingots 300ingots;");
		CHECK(scene->m_isPaying == (channel == 326));
	}
	scene->m_isPaying = false;
	// Without a back end no pay page can come up, so even channel 338, which pauses otherwise,
	// must not leave the scene waiting.
	java::setBackEnd(nullptr);
	AD_CODE = 338;
	Pays();
	CHECK(!scene->m_isPaying);
}

TEST_CASE_FIXTURE(RechargeTest, "recharge: three gates come before the Java side, for scripts too") {
	CHECK(Script("function GameLayer_showPayView() shown = true end local scene = GameScene:sharedGameScene() scene:ChongZhi(nil) scene:GetMoneyNum(6, '') return shown") == "true");
	CHECK(m_calls != "");
	AD_CODE = 35; // whose SDK tells of the payment where the game says
	CHECK_FALSE(MayPay());
	Reply(233, Body().UInt(9));
	Script("pay_server = 'https://pay.example/'");
	CHECK(MayPay());
	AD_CODE = 1;
	// 0 means that no pay server is known: the payment stops with a tip, and the number is asked
	// for with an empty 233.
	Welfare().paySerId = 0;
	Sent();
	CHECK(Pays() == "");
	CHECK(Tipped(15415));
	CHECK(Sent() == "233:"); // its answer may have been lost
	CHECK(Pays() == "");
	CHECK(Sent() == ""); // it is on its way
	Reply(233, Body().UInt(0)); // there is none now
	CHECK(Pays() == "");
	// The answer of 0 has ended the wait, so the next attempt may ask again.
	CHECK(Sent() == "233:");
	Reply(233, Body().UInt(9));
	CHECK(Pays() != "");
	Welfare().rechargeOpen = 0;
	CHECK(Pays() == "");
	CHECK(Tipped(15003));
	Welfare().rechargeOpen = 1;
	MyAccount().multiServerFlag = 1;
	CHECK(Pays() == "");
	CHECK(All<DialogOKCancel>(GameScene::Current()).size() == 1);
}

TEST_CASE_FIXTURE(RechargeTest, "recharge: what an earlier login has opened doesn't pay for the next one") {
	GameScene* scene = GameScene::Current();
	const auto choices = [&] { return All<PayTypeShowLayer>(scene).size(); };
	const auto choose = [&] { FindChild<ObjScrollView>(TheOnly<PayTypeShowLayer>(scene), PayTypeShowLayer::kListTag)->setSelectByIndex(PayTypeShowLayer::kOnline); };
	for (int channel : {326, 327, 342, 343}) {
		CAPTURE(channel);
		AD_CODE = channel;
		Welfare().paySerId = 9;
		Pays(30);
		// The choice was opened while a server was known. The number is checked again when a row
		// is chosen, so nothing is paid, and the choice stays until the new login removes it.
		Welfare().paySerId = 0; // the server is asked anew
		choose();
		CHECK((m_calls == "" && !scene->m_isPaying));
		CHECK(choices() == 1);
		scene->ReStartGameLogin(false);
		CHECK(choices() == 0);
	}

	// The card service's window has no price of its own, and stays.
	AD_CODE = 703;
	WendaLayer* cards = OpenWindow<WendaLayer>();
	const auto pays = [&] {
		WaitAniMgr::GetInstance()->ForceRemoveWaitAnimation(); // the login's, which doesn't last for ever
		m_calls.clear();
		for (int button : {101, 102}) Tap(cards, button);
		return m_calls;
	};
	Welfare().paySerId = 9;
	CHECK(pays() == "goWendaOnlinePay 77 9;goWendaDianKaPay 77 9;");
	scene->ReStartGameLogin(true);
	CHECK(pays() == "");
	// Known again, so that it is the multi-server flag alone that stops the payment.
	Welfare().paySerId = 9;
	MyAccount().multiServerFlag = 1;
	CHECK(pays() == "");
	CHECK(All<DialogOKCancel>(scene).size() == 1); // he is asked whether to go home
	scene->ReStartGameLogin(false);
	CHECK(All<DialogOKCancel>(scene).empty());
}

TEST_CASE_FIXTURE(RechargeTest, "recharge: the price list fills the open page, and a credited product pays double no more") {
	Node* privileges = Node::create();
	InGameLayer()->addChild(privileges, 10, 71);
	IosOfficialPayPage* page = IosOfficialPayPage::create();
	privileges->addChild(page, 1, IosOfficialPayPage::kTag);
	// Sent twice to show that a list replaces the one before: two products remain, not four.
	for (int i = 0; i < 2; ++i) Reply(46, Body().Byte(1).Byte(2).UInt(60).UInt(0).Byte(1).UInt(60).UInt(0).UInt(600).UInt(5).Byte(1).UInt(600).UInt(5));
	auto* grid = FindChild<ObjGridScrollView>(page, IosOfficialPayPage::kGridTag);
	REQUIRE(grid->GetCellNum() == 2);
	grid->setSelectByIndex(1);
	CHECK(m_calls == "goDunsaPay 77 9 60 ingots 600ingots;");

	// No product has the price 7, so both flags stay.
	Reply(247, Body().Byte(0).UInt(7).Text("order"));
	CHECK(MyHero().IsFirstCharge == std::vector<int>{1, 1});
	// 60 is the price paid, which belongs to the second product with its 600 ingots, and not to
	// the first, which gives 60 ingots.
	Reply(247, Body().Byte(0).UInt(60).Text("order"));
	CHECK(MyHero().IsFirstCharge == std::vector<int>{1, 0});
}

TEST_CASE_FIXTURE(RechargeTest, "VIP: awards, cards and what waits to be claimed are read") {
	const auto slot = [](int id, int count) { return Body().Word(id).UInt(count); };
	const Body pet = slot(60002, 1).Add(sample::PetRecord(sample::MakePet(6)));
	Body awards = Body().Byte(1).Byte(1).UInt(60).Add(slot(60021, 5)).Add(pet).Add(slot(60003, 1)).Add(slot(612, 9));
	Reply(220, awards.Add(slot(60021, 5)).Add(slot(0, 0)).Add(slot(1901, 3)).Word(300).Word(20).Byte(1));
	REQUIRE(Welfare().vipAwards.size() == 1);
	// The pet goes to a list of its own, and 60003 is left out.
	CHECK(Welfare().vipAwards[0].AwardId == std::vector<int>{60021, 612});
	CHECK(Welfare().vipAwards[0].AwardPet.size() == 1);
	// The card's list leaves out 60021, which a level keeps, and the empty slot with id 0.
	CHECK(Welfare().monthCard.AwardId == std::vector<int>{1901});
	CHECK(Welfare().monthCard.AwardPerDay == 20);

	Body cards = Body().Byte(9).Text("").Byte(3);
	// Only the largest whole unit is shown: 90000 seconds are a day and an hour, so "1 days"; 150
	// are two and a half minutes, so "2 minutes".
	for (int seconds : {90000, 7200, 150}) cards.Byte(1).UInt(6).Byte(1).UInt(seconds);
	Reply(220, cards.Byte(1).UInt(20));
	CHECK(Welfare().privilegeCard.leftTimes == std::vector<std::string>{"1 days", "2 hours", "2 minutes"});
	Reply(220, Body().Byte(8).Byte(0).Text("No.").Text(""));
	// The refusal before it must leave the earlier amount alone.
	CHECK(Welfare().privilegeCard.amount == 20);

	Reply(231, Body().Byte(3).Byte(1).Byte(0).Byte(9).Byte(1).Byte(3).Byte(5));
	CHECK(DataMgr::GetInstance()->GetMainMenu().welfareAwards == std::vector<int>{1, 0, 1, 0});
}
