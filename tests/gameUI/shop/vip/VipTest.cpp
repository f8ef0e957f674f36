/*
 * Checks the VIP pages, the VIP card, the card service and the friend's gift by their buttons,
 * texts and requests. Some cases send hand-built replies, others play against the sample's server
 * and see its real answers. Where money is involved, the fixture stands in for the Java side and
 * the recorded call is compared. ProgressOf is checked on its own, without a game.
 */
#include "boot/update/qov_Download.h"
#include "control/dialogs/VipBoxDetailDialog.h"
#include "control/kit/RewardIcon.h"
#include "data/stores/CAccount.h"
#include "data/stores/CWelfare.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "gameUI/shop/recharge/IosOfficialPayPage.h"
#include "gameUI/shop/vip/VipLayer.h"
#include "gameUI/shop/vip/VipRules.h"
#include "gameUI/shop/vip/WendaLayer.h"
#include "gameUI/shop/vip/ZhiZunLayer.h"
#include "gameUI/shop/welfare/FriendGavingLayer.h"
#include "shell/GameScene.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/JavaCalls.h"

using namespace engine;

namespace {

struct VipTest : HeroTest, JavaCalls {
	// The channel is a global and would stay for the next case.
	~VipTest() { AD_CODE = 1; }
	// Starts the game itself and opens the way for payments, so it comes before any window of the
	// case.
	void PayOnChannel(int channel) {
		Game();
		AD_CODE = channel;
		Welfare().rechargeOpen = 1;
		Welfare().paySerId = 9;
		MyAccount().data.gameAccountId = 77;
		m_only = "Pay";
		java::setBackEnd(this);
	}
	static bool HasButton(Node* window, int tag) {
		const std::vector<MenuItem*> buttons = All<MenuItem>(window);
		return std::any_of(buttons.begin(), buttons.end(), [=](const MenuItem* button) { return button->tag() == tag; });
	}
};

enum {
	kPayView = 101,
	kPrevious,
	kNext
};

}

TEST_CASE("VIP: the way to the next level") {
	std::vector<MCAwardInfo> levels(3);
	// Entry n holds what level n needs for the next one. Entry 1 keeps its 0, which must give a
	// share of 0 and not a division by it.
	levels[0].CardPrice = 1000;
	levels[2].CardPrice = 5000;
	// At level 0, 250 of 1000 points leave 750 missing and a share of 0.25. At level 2, 6000 of
	// 5000 give 0 missing and a share of 1, never more. From level 3, the size of the list, the
	// top's fixed figures apply.
	const struct {
		int level, points;
		VipProgress wanted;
	} cases[] = {
		{0, 250, {false, 250, 1000, 750, 0.25f}},
		{1, 1200, {false, 1200, 0, 0, 0}},
		{2, 6000, {false, 6000, 5000, 0, 1}},
		{3, 6000, {true, 500000, 500000, 0, 1}},
		{200, 0, {true, 500000, 500000, 0, 1}},
	};
	const auto figures = [](const VipProgress& one) { return std::tuple(one.isTop, one.points, one.needed, one.missing, one.share); };
	for (const auto& one : cases) {
		CAPTURE(one.level);
		CHECK(figures(ProgressOf(one.level, one.points, levels)) == figures(one.wanted));
	}
}

TEST_CASE_FIXTURE(VipTest, "VIP: a level's pets follow its other awards, each with its own details") {
	Game();
	const auto pet = [](const char* name) {
		PetData data = sample::MakePet(6);
		data.name = name;
		return Body().Word(60002).UInt(1).Add(sample::PetRecord(data));
	};
	// The awards come as pet, 60021, pet, 1901. 60021 gets no icon and 1901 moves ahead of the
	// pets, which leaves three icons with "Second" as the last.
	Reply(220, Body().Byte(1).Byte(1).UInt(100).Add(pet("First")).Word(60021).UInt(1).Add(pet("Second")).Word(1901).UInt(-5).Zeros(23));
	ZhiZunLayer* window = OpenWindow<ZhiZunLayer>();
	// There is one level, so no page to turn to on either side.
	CHECK(!HasButton(window, kPrevious));
	CHECK(!HasButton(window, kNext));
	const std::vector<RewardIcon*> icons = All<RewardIcon>(window);
	REQUIRE(icons.size() == 3);
	CHECK(icons[0]->parent()->position().x == 350);
	CHECK(Says(icons[0], "5"));
	Tap(icons[2]);
	CHECK(Says(TheOnly<ComPetInfoDialog>(), "Second"));
}

TEST_CASE_FIXTURE(VipTest, "VIP: the arrows turn the pages from the player's level on") {
	PlayVeteran();
	auto* window = dynamic_cast<ZhiZunLayer*>(GameLayer::Current()->ShowZhiZunLayerFunc());
	REQUIRE(window);
	auto* grid = FindChild<ObjGridScrollView>(window, ZhiZunLayer::kGridTag);
	CHECK(grid->GetCurPage() == 4);
	Tap(window, kNext);
	Tap(window, kNext); // it is still turning
	Step(2);
	// One page further, not two: the second tap came during the turn and must not count.
	CHECK(grid->GetCurPage() == 5);
	// Goes back from page 5 to 0 one tap at a time, and waits for each turn to end, as a tap
	// during it would be lost.
	for (int page = 4; page >= 0; --page) {
		Tap(window, kPrevious);
		Step(2);
		CHECK(All<RewardIcon>(grid->getCellByIndex(page)).size() == 4);
	}
	CHECK(!HasButton(window, kPrevious));
	CHECK(HasButton(window, kNext));
}

TEST_CASE_FIXTURE(VipTest, "VIP: recharge opens the products, and a tap on one pays") {
	Play();
	GameScene::Current()->ChongZhi(nullptr);
	Settle();
	ZhiZunLayer* window = FindWindow<ZhiZunLayer>();
	REQUIRE(window);
	CHECK(Says(window, Str(23612)));
	java::setBackEnd(this);
	Tap(window->calPosToUIByOffset({348, 355})); // over the first award of the page below
	CHECK(m_calls.find("300ingots") != std::string::npos);
	// The products lie on top, so the tap must not reach the award under them as well.
	CHECK(All<ItemInfoDialog>().empty());

	// The same button closes the products and opens them again, and its text changes with them.
	Tap(window, kPayView);
	CHECK(All<IosOfficialPayPage>().empty());
	CHECK(Says(window, Str(23611)));
	// Cleared here, so that the 46 found below belongs to this second opening.
	Sent();
	Tap(window, kPayView);
	Settle();
	CHECK(Sent(46) == "46: 01");
	CHECK(Says(TheOnly<IosOfficialPayPage>(), "6480"));
}

TEST_CASE_FIXTURE(VipTest, "VIP: one edition pays through its card service") {
	PayOnChannel(703);
	Tap(OpenWindow<ZhiZunLayer>(), kPayView);
	CHECK(!IsWindowOpen<ZhiZunLayer>());
	// The card service has no use for the price list, so it isn't asked for.
	CHECK(Sent(46) == "");
	for (int button : {101, 102}) Tap(TheOnly<WendaLayer>(), button);
	CHECK(m_calls == "goWendaOnlinePay 77 9;goWendaDianKaPay 77 9;");
}

TEST_CASE_FIXTURE(VipTest, "VIP card: it is bought, and its two gifts are claimed in turn") {
	enum {
		kClaim = 101,
		kGiftBox,
		kBuy = 108
	};
	Play();
	GameLayer::Current()->showVipLayerFunc();
	VipLayer* window = FindWindow<VipLayer>();
	REQUIRE(window);
	CHECK(!HasButton(window, kClaim));
	Sent();
	Tap(window, kBuy);
	Confirm();
	Settle();
	CHECK(Sent(220) == "220: 02");
	Leap(1);
	window->reLoadMyVipInfo();
	CHECK(Says(window, "30"));
	CHECK(!HasButton(window, kBuy));

	Tap(window, kClaim);
	Settle();
	// One button claims both gifts: the first tap sends 03 and then 01, the next one sends 07.
	CHECK(Sent(220) == "220: 03; 220: 01");
	Tap(window, kGiftBox);
	CHECK(All<VipBoxDetailDialog>().empty());
	Tap(window, kClaim);
	Settle();
	CHECK(Sent(220) == "220: 07");
	// With both gifts taken, the card can be bought again.
	CHECK(HasButton(window, kBuy));

	// Two awards are left, so 104 has none behind it any more and must open nothing, while 103
	// still does.
	Welfare().monthCard.AwardId.resize(2);
	Tap(window, 104);
	CHECK(All<ItemInfoDialog>().empty());
	Tap(window, 103);
	CHECK(All<ItemInfoDialog>().size() == 1);
}

TEST_CASE_FIXTURE(VipTest, "friend's gift: the last offer is what is shown and paid for") {
	constexpr int kPay = 102;
	PayOnChannel(700);
	FriendGavingLayer* window = OpenWindow<FriendGavingLayer>();
	CHECK(Sent(309) == "309: 01");
	// No offer has come yet, so there is no price to pay.
	Tap(window, kPay);
	CHECK(m_calls == "");

	Body four = Body().Byte(4);
	for (int item : {1901, 1902, 1903, 501}) four.UInt(item).UInt(7);
	Reply(309, Body().Byte(1).Byte(1).UInt(6).Add(four).Add(four));
	// Two lists of four awards give six icons, not eight.
	CHECK(All<RewardIcon>(window).size() == 6);
	Reply(309, Body().Byte(1).Byte(1).UInt(30).Byte(3).UInt(60008).UInt(5).UInt(60009).UInt(4).UInt(611).UInt(1).Byte(0));
	const std::vector<RewardIcon*> icons = All<RewardIcon>(window);
	// The new offer has three awards and an empty second list. Two of them get icons, and all six
	// of the old offer must be gone.
	REQUIRE(icons.size() == 2);
	CHECK(icons[0]->parent()->position().x == 570);
	CHECK(icons[1]->parent()->position().x == 680);
	CHECK(All<ImageNumConsole>(window).empty());
	Tap(window, kPay);
	// 30 is the price of the last offer; the first one asked for 6.
	CHECK(m_calls == "goTaiWanPay 77 9 com.ad700.item30;");
	Tap(icons[1]);
	CHECK(Says(TheOnly<ItemInfoDialog>(), "Spirit stone"));
}
