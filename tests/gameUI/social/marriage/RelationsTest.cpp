/*
 * Feeds hand-built server replies to the master, marriage and sworn-brother features and checks
 * the pages, the stored data and the messages that go back. Each case builds a reply, lets the
 * client read it, taps a button and compares the bytes sent. Reading the sent messages also
 * empties their record, so a bare Sent() drops earlier ones before the step under test. Expected
 * messages give the message id in decimal and then the bytes in hex, lowest byte first, so 40000
 * reads 40 9C.
 */
#include "data/stores/CChallenge.h"
#include "data/stores/CJieYi.h"
#include "data/stores/CSocial.h"
#include "data/stores/CWelfare.h"
#include "gameUI/hero/others/HeroInteractDialog.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/marriage/ApplyMarriageCardListPage.h"
#include "gameUI/social/marriage/MarriageListPage.h"
#include "gameUI/social/marriage/MarriagePage.h"
#include "gameUI/social/marriage/MarriageSelectPage.h"
#include "gameUI/social/master/ShiTuJinduanZhilian.h"
#include "gameUI/social/master/ShituPage.h"
#include "gameUI/social/master/ShituTaskCell.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/Script.h"
#include "world/characters/qov_hero.h"

using namespace engine;

namespace {

// Requests and replies share these message ids; the first byte after the id is the operation.
constexpr int kMasters = 109, kMarriage = 302;
// Relate(kMe, ...) makes the player the master, while kMe among the pupils makes him an
// apprentice.
constexpr int kMe = 7;

struct RelationsTest : HeroTest {
	RelationsTest() {
		Game();
		MyHero().id = kMe;
		MyHero().level = 45;
	}
	// Drops what opening the page sent, so a case sees only its own messages. It looks the window
	// up again after the step instead of keeping the earlier pointer.
	LayerEx* Open(int page) {
		OpenWindow<SocialMainLayer>()->SelPageByIndex(page);
		Step();
		Sent();
		return FindWindow<SocialMainLayer>()->OpenPage();
	}
	// Apprentices by id and stage.
	void Relate(int masterId, std::initializer_list<std::pair<int, int>> pupils) {
		// The fields must stay in the order in which the client reads them; the last byte here is
		// the number of pupils that follow.
		Body body = Body().Byte(4).Byte(1).UInt(0).UInt(0).UInt(masterId).Text("Wen").Byte(1).Byte(0).Byte(80).Byte(int(pupils.size()));
		// The stage goes before the id, the reverse of the pair in the argument. Of the two
		// numbers near the end the second is shown first, so 20 and 5 read as 5/20.
		for (const auto& [id, stage] : pupils) body.Byte(stage).UInt(id).Text("P" + std::to_string(id)).Byte(1).Byte(1).Byte(30).UInt(20).UInt(5).Byte(1);
		Reply(kMasters, body);
	}
};

}

// Stage 1 gets only a tip, stage 2 sends operation 7 after a confirmation, and stage 200 sends it
// at once.
TEST_CASE_FIXTURE(RelationsTest, "apprentice: sees one master, and graduates by his stage") {
	constexpr int kLeave = 102, kGraduate = 103;
	LayerEx* page = Open(SocialMainLayer::kMasterPage);
	Relate(9, {{kMe, 1}});
	for (Label* label : All<Label>(page))
		if (label->text() == Str(26488)) label->setVisible(false); // as a layout may have it
	// The same list comes again, so the label has to be made visible by the reading of the reply
	// and not by the layout.
	Relate(9, {{kMe, 1}});
	CHECK(Says(page, Str(26488)));
	CHECK(All<qov_hero>(page).size() == 1);
	CHECK((Says(page, "5/20") && MyHero().masterName == "Wen" && MyHero().showMasterName == 1));
	Sent();
	Tap(page, kGraduate);
	CHECK(Tipped(20812));

	Relate(9, {{kMe, 2}});
	Tap(page, kGraduate);
	// Emptied between the tap and the confirmation, so the 07 below can only come from the
	// confirmation.
	Sent();
	Confirm();
	CHECK(Sent(kMasters) == "109: 07");
	Tap(page, kLeave);
	Confirm();
	CHECK(Sent(kMasters) == "109: 06");
	Relate(9, {{kMe, 200}}); // no such stage has a picture
	Sent();
	Tap(page, kGraduate);
	CHECK(Sent(kMasters) == "109: 07");

	// A zero after the operation means no relation: the figure, the master's name and the stored
	// list must all go.
	Reply(kMasters, Body().Byte(4).Byte(0).Zeros(12));
	CHECK((All<qov_hero>(page).empty() && MyHero().masterName.empty() && Social().m_TeachAndStuData.empty()));
}

TEST_CASE_FIXTURE(RelationsTest, "master: dismisses whom he has chosen, and a hidden task takes no touch") {
	LayerEx* page = Open(SocialMainLayer::kMasterPage);
	Relate(kMe, {{21, 0}, {22, 0}});
	// With a new list the page asks for the tasks of the first pupil, 21, which is 15 in hex.
	CHECK(Sent(kMasters) == "109: 0A 15 00 00 00");
	// Award numbers count from one, so number 5 sets isShow[4].
	Reply(kMasters, Body().Byte(13).Byte(5).UInt(21).Byte(1));
	// Number 0 has no element in isShow; the flag set just before must survive it.
	Reply(kMasters, Body().Byte(13).Byte(0).UInt(22).Byte(0));
	// The first round checks the flag as the award reply left it, the second after a new list has
	// replaced the pupils. The flag has to be carried over to the same pupil.
	for (int list = 0; list < 2; ++list) {
		CHECK((Social().IsShituAward() && Social().m_TeachAndStuData[0].isShow[4] == 1));
		Relate(kMe, {{21, 0}, {22, 0}}); // it doesn't tell of awards
	}
	Sent();
	// Two tasks arrive, of kinds 5 and 99; the odd one must not keep the first from working.
	Reply(kMasters, Body().Byte(10).UInt(21).Byte(1).Byte(2).Byte(5).Text("Bond").Text("").Byte(2).Byte(99).Text("Odd").Text("").Byte(0));
	Tap(All<ShituTaskCell>(page).front(), ShituTaskCell::kButton);
	CHECK(Sent(kMasters) == "109: 08 15 00 00 00");
	Reply(kMasters, Body().Byte(11).UInt(21).Byte(0).Text("No.")); // the other task's

	Tap(All<MenuItem>(FindChild<ObjScrollView>(page->childByTag(0), ShituPage::kPupilsTag)->getCellByIndex(1)).front());
	Tap(All<MenuItem>(TheOnly<HeroInteractDialog>()).at(1));
	// The pupils change places while the question is open. Row 1 was pupil 22 when it was tapped
	// and is 21 now, yet the confirmation must still name 22, which is 16 in hex.
	Relate(kMe, {{22, 0}, {21, 0}});
	Sent();
	Confirm();
	CHECK(Sent(kMasters) == "109: 05 16 00 00 00");

	// The reply comes twice and TheOnly accepts a single popup, so a second one must not pile up.
	// Its 3725 seconds are 1 hour, 2 minutes and 5 seconds, and the 5 are not shown.
	for (int i = 0; i < 2; ++i) Reply(kMasters, Body().Byte(8).UInt(21).Byte(1).UInt(3725).Byte(1).Text("Goal").Byte(0).Byte(0));
	ShiTuJinduanZhilian* bond = TheOnly<ShiTuJinduanZhilian>();
	CHECK(Says(bond, "1 h 2 min"));
	Tap(bond, 100);
	// After the action the page asks for the pupil's tasks again, so two messages are expected in
	// this order.
	CHECK(Sent(kMasters) == "109: 09 15 00 00 00; 109: 0A 15 00 00 00");
}

// Button 101 agrees and 102 declines. The operation in the answer depends on the question: 1 and 2
// are both answered with 3, marriage question 7 with 7, and 22 with 23, which is sent only on
// agreement.
TEST_CASE_FIXTURE(RelationsTest, "relations: questions are answered with their own operation") {
	const struct {
		int id;
		Body question;
		int button;
		const char* answer;
	} cases[] = {
		{kMasters, Body().Byte(1).Text("?"), 101, "109: 03 01"},
		{kMasters, Body().Byte(2).Text("?"), 102, "109: 03 00"},
		{kMarriage, Body().Byte(3).Text("?"), 101, "302: 03 01"},
		{kMarriage, Body().Byte(7).Text("?"), 102, "302: 07 00"},
		{kMarriage, Body().Byte(22).Byte(1).Text("?"), 101, "302: 17"},
		{kMarriage, Body().Byte(22).Byte(1).Text("?"), 102, ""},
	};
	for (const auto& one : cases) {
		Reply(one.id, one.question);
		// TheOnly fails if a dialog is left over from the round before, so each answer must also
		// close its question.
		Tap(TheOnly<DialogOKCancel>(), one.button);
		CHECK(Sent(one.id) == one.answer);
	}
}

// Both kinds of question use the same dialog class, so each reply must close its own and leave the
// other one open.
TEST_CASE_FIXTURE(RelationsTest, "relations: another player's request never ends the question whether to get up") {
	constexpr int kDungeon = 190, kCancel = 102;
	const auto isAsked = [] { return FindWindow<DialogOKCancel>() && Says(FindWindow<DialogOKCancel>(), "Get up?"); };
	Reply(kDungeon, Body().Byte(28).Text("Get up?"));
	Step(0.2f);
	// The second request replaces the first, which leaves two dialogs: the question about getting
	// up and Bo's request.
	for (const char* request : {"Be Ann's pupil?", "Be Bo's pupil?"}) Reply(kMasters, Body().Byte(1).Text(request));
	CHECK(All<DialogOKCancel>().size() == 2); // an answer means the last request
	CHECK(Says(FindWindow<DialogOKCancel>(), "Be Bo's pupil?"));
	Step(0.6f);
	Reply(kMasters, Body().Byte(1).Text("Be Bo's pupil?")); // he can't keep the player from answering
	Tap(FindWindow<DialogOKCancel>(), kCancel);
	CHECK(Sent(kMasters) == "109: 03 00");
	// The result of the request comes after it was answered, when the older question may be the
	// only dialog left. It must not be closed by mistake.
	Reply(kMasters, Body().Byte(3).Byte(0).Byte(1).Text("Refused."));
	Step(0.6f);
	REQUIRE(isAsked());

	// Now the other way round: the end of the first question must leave the request open, and the
	// request's own result then closes it unanswered.
	Reply(kMasters, Body().Byte(1).Text("Be my pupil?"));
	Reply(kDungeon, Body().Byte(29).Byte(1).Byte(1).Text("")); // he is up
	Step();
	CHECK((TheOnly<DialogOKCancel>() && !isAsked()));
	Reply(kMasters, Body().Byte(3).Byte(0).Byte(1).Text("Too late."));
	CHECK(All<DialogOKCancel>().empty());
}

TEST_CASE_FIXTURE(RelationsTest, "sworn brothers and flowers: a reply replaces the lists, and scripts read them") {
	// First comes a group called Others, then the player's own, Peach with id 5, which has the one
	// member Liu.
	Body oath = Body().Byte(2).UInt(1).UInt(3).Text("Others").Byte(1).UInt(0).Byte(1).Byte(1);
	oath.Byte(1).UInt(5).Text("Peach").Byte(2).UInt(70).Byte(4).Byte(1).UInt(21).Text("Liu").Byte(1).Byte(0).Byte(1);
	const Body flowers = Body().Byte(6).UInt(4).UInt(0).Text("Me").UInt(9).UInt(0).Byte(1).UInt(1).UInt(21).Text("Liu").UInt(99).UInt(2);
	// Everything is sent twice, so lists that were added to instead of replaced would hold two
	// entries.
	for (int i = 0; i < 2; ++i) {
		Reply(317, oath);
		Reply(314, flowers);
	}
	CHECK(DataMgr::GetInstance()->GetJieYi().members.size() == 1);
	CHECK((MyHero().JieYiName == "Peach" && MyHero().showJieYiName == 1));
	// The script reads the store through its bindings and creates a ShiTuQcyl, so both must stay
	// available to scripts.
	CHECK(Script("return DataMgr:GetInstance():GetJieYi():GetInfo():GetJieyiId(), ShiTuQcyl:new() ~= nil") == "5 true");
	const XHRankInfo& board = DataMgr::GetInstance()->GetChallenge().flowerRank;
	CHECK((board.rank == 4 && board.list.size() == 1 && board.list[0].flowerNum == 99));
	Reply(317, Body().Byte(10).Byte(0).Text("").Byte(0));
	CHECK(MyHero().showJieYiName == 1);
}

// The marriage page is open while the state changes, so the spouse's name must come and go with
// each reply. The other figures are shown in both states.
TEST_CASE_FIXTURE(RelationsTest, "couple: the page follows the store through divorce and marriage") {
	constexpr int kRaiseTenTimes = 102;
	const auto tell = [&](bool isMarried) { Reply(kMarriage, Body().Byte(1).Byte(isMarried).Text("Mei").Byte(1).Byte(2).UInt(3).UInt(9).Zeros(16).UInt(4).UInt(200).Word(2).UInt(77)); };
	LayerEx* page = Open(SocialMainLayer::kMarriagePage);
	for (bool isMarried : {true, false, true}) {
		tell(isMarried);
		Step(0.5f);
		CHECK(Says(page, "Spouse:Mei") == isMarried);
		CHECK((Says(page, "3/9") && Says(page, "x200") && Says(page, "77")));
		Tap(page, kRaiseTenTimes);
		// Raising ten times sends the count, 0A, but only for a married player.
		CHECK(Sent(kMarriage) == (isMarried ? "302: 01 0A" : ""));
	}
	Reply(kMarriage, Body().Byte(5).Byte(1).Byte(0).Byte(1).Byte(2).Text("Vows").Text("").Byte(1));
	Tap(TheOnly<ShituTaskCell>(page), ShituTaskCell::kButton);
	CHECK(Sent(kMarriage) == "302: 02 01");
	Reply(kMarriage, Body().Byte(2).Byte(50).UInt(900).Byte(0).UInt(5).Byte(0).Byte(1).UInt(6).Byte(1));
	// Both buttons of the popup are tapped and one message is expected, so one of them must send
	// nothing.
	Tap(page->children().back(), 100);
	Tap(page->children().back(), 101);
	CHECK(Sent(kMarriage) == "302: 02 03");
	Reply(kMarriage, Body().Byte(35).Byte(1).UInt(81).Zeros(6));
	CHECK(Says(page, "81"));

	RemoveWindow<SocialMainLayer>();
	// With the page closed, a marriage reply the player didn't ask for must not end a purchase
	// that is still waiting.
	Welfare().purchase.Await(); // in a shop
	tell(true); // the spouse has raised the ring
	CHECK(Welfare().purchase.IsComing());
}

// The window holds two lists, the kinds of wedding and the hours of the chosen kind. A choice in
// the first makes the hours of the second out of date until a new reply comes.
TEST_CASE_FIXTURE(RelationsTest, "wedding: only a free hour of the chosen kind is booked") {
	constexpr int kBook = 110;
	Reply(kMarriage, Body().Byte(8).Byte(1).Byte(2).Word(1).UInt(1).UInt(1903).Text("").Word(4).UInt(1).UInt(1903).Text(""));
	// The hours of the first kind, 1, are asked for without a choice by the player.
	CHECK(Sent(kMarriage) == "302: 09 01 00");
	// Hour 5 is in state 1, which is free, and hour 6 in state 2, which can't be booked.
	const auto hours = [](int kind) { return Body().Byte(9).Word(kind).Byte(2).Word(5).Byte(1).Text("5").Word(6).Byte(2).Text("6"); };
	const auto choose = [&](size_t list, int row) { All<ObjScrollView>(FindWindow<MarriageSelectPage>()).at(list)->setSelectByIndex(row); };
	Reply(kMarriage, hours(1));
	choose(1, 0);
	choose(0, 1);
	// Kind 4 has been chosen by now, so these hours of kind 1 must be dropped. Otherwise the tap
	// on the booking button would add a message to the one expected.
	Reply(kMarriage, hours(1)); // late
	choose(1, 0);
	Tap(FindWindow<MarriageSelectPage>(), kBook);
	CHECK(Sent(kMarriage) == "302: 09 04 00");

	Reply(kMarriage, hours(0)); // whatever the server writes there
	choose(1, 0);
	// The taken hour must not replace the free one chosen before, so hour 5 is booked for kind 4.
	choose(1, 1);
	Tap(FindWindow<MarriageSelectPage>(), kBook);
	CHECK(Sent(kMarriage) == "302: 0A 04 00 05 00");
	Reply(kMarriage, Body().Byte(10).Word(4).Word(5).Byte(0).Text("Taken."));
	// The window closes even though the booking was turned down.
	CHECK(!FindWindow<MarriageSelectPage>());
}

// Weddings and applicants arrive under the same message id and have a page each. The applicants
// come once while the wedding list is open and once after it has been closed.
TEST_CASE_FIXTURE(RelationsTest, "wedding: cards are asked for and given, and neither list disturbs the other") {
	constexpr int kHead = 100, kAgree = 101, kReject = 102;
	constexpr int kChat = 102; // in the player's menu
	const Body applicants = Body().Byte(13).Byte(2).UInt(21).Text("A").Word(30).Byte(1).Byte(0).UInt(22).Text("B").Word(31).Byte(1).Byte(1);
	// The wedding's id, 40000, doesn't fit a signed 16-bit number, so it must be kept unsigned to
	// come back as 40 9C.
	Reply(kMarriage, Body().Byte(11).Byte(1).Word(40000).Byte(0).Text("A and B").Byte(1));
	Reply(kMarriage, applicants);
	Step();
	Tap(TheOnly<MarriageItemCellView>(), MarriageItemCellView::kApply);
	CHECK(Sent(kMarriage) == "302: 0C 40 9C");
	Reply(kMarriage, Body().Byte(12).Word(40000).Byte(1).Text("Asked."));
	Step();
	CHECK(All<MenuItem>(TheOnly<MarriageItemCellView>()).empty());

	RemoveWindow<MarriageListPage>();
	Reply(kMarriage, applicants);
	// Applicant 21 has been dealt with and leaves the list, which makes TheOnly find the row of
	// 22.
	Reply(kMarriage, Body().Byte(14).UInt(21).Byte(2).Byte(1).Text(""));
	Step();
	Tap(TheOnly<ApplyMarriageCardCell>(), kAgree);
	Tap(TheOnly<DialogOKCancel>(), 102); // he has no card
	Tap(TheOnly<ApplyMarriageCardCell>(), kReject);
	CHECK(Sent(kMarriage) == "302: 0E 16 00 00 00 02");

	// The place is kept in window coordinates, so the later taps go to a point on the screen and
	// whatever lies on top gets them.
	const Point reject = All<MenuItem>(TheOnly<ApplyMarriageCardCell>()).back()->toWindow({10, 10});
	Tap(TheOnly<ApplyMarriageCardCell>(), kHead);
	Tap(TheOnly<HeroInteractDialog>(), kChat);
	REQUIRE(FindWindow<SocialMainLayer>());
	Tap(reject); // it lies below the chat
	CHECK(Sent(kMarriage) == "");
	RemoveWindow<SocialMainLayer>();
	// The same point works again once the chat is gone, which shows that the chat had held the tap
	// back and not a wrong place.
	Tap(reject);
	CHECK(Sent(kMarriage) == "302: 0E 16 00 00 00 02");
}
