/*
 * Tests the hub that lists the daily activities and leads to them. Lists reach it as text in
 * message 209; they fill a store and the menu's mark even while the hub is closed, and its page
 * when it is open. The tests select entries, press the two buttons of the page and check which
 * request or window follows. They also cover what is decided before anything is sent: level, VIP,
 * money, cards and sweeps. The last test opens windows from scripts, the other way in.
 */
#include "control/kit/Marks.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/records/Config.h"
#include "data/records/Item.h"
#include "data/stores/CActivity.h"
#include "data/stores/CGuide.h"
#include "data/tables/DataConsts.h"
#include "gameUI/activity/daily/DailyTaskLayer.h"
#include "gameUI/activity/daily/DailyTaskPage.h"
#include "gameUI/activity/daily/PrivilegeCardLayer.h"
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "gameUI/activity/games/FingerGuessLayer.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/main/menu/GoTo.h"
#include "tests/gameUI/activity/daily/DailyTest.h"
#include "tests/support/Script.h"

namespace {

// One activity as the tests need it. The defaults describe one that can be played, so a test names
// just the fields that matter to it.
struct Entry {
	int id;
	const char* progress = "0/3";
	int category = 16, kind = 1;
	const char* oneKey = "0|0|0|0|0|0"; // price, VIP, level; card sweeps, sweeps left, card needed
	bool isFinished = false;
};

struct HubTest : DailyTest {
	static constexpr int kGo = DailyTaskPage::kGo, kOneKey = DailyTaskPage::kOneKey;

	// Each activity rewards an item whose id is a button's tag. The sample has none.
	HubTest() {
		auto item = std::make_unique<CItem>(*DataConsts::GetInstance()->getCItemByID(612));
		item->m_id = kGo;
		DataConsts::GetInstance()->AddItem(std::move(item));
	}

	void List(const std::vector<Entry>& entries) {
		// The header has six fields: liveness, four chests and the number of activities that
		// follow.
		std::string text = Format("0|0|0|0|0|%d|", int(entries.size()));
		for (const Entry& entry : entries)
			text += Format("%d|Name||%s||%d|5|Head|20|Text|-2,611,-1,100|%s|%d|%d|", entry.id, entry.progress, entry.kind, entry.oneKey, int(entry.isFinished), entry.category);
		Reply(209, Body().Byte(1).Text(text));
	}
	// Starts from a new hub each time, so no selection or tab is left over from the case before.
	// The requests sent on opening are dropped, and later checks see the test's own taps.
	DailyTaskPage* Open(const std::vector<Entry>& entries) {
		RemoveWindow<DailyTaskLayer>();
		OpenWindow<DailyTaskLayer>();
		List(entries);
		Sent();
		return Page();
	}
	// Needs an open hub, as the window found is used without a check.
	static DailyTaskPage* Page() { return FindWindow<DailyTaskLayer>()->Page(); }
	static ObjGridScrollView* Grid() { return FindIn<ObjGridScrollView>(Page()); }
};

}

TEST_CASE_FIXTURE(HubTest, "hub: while it is closed a list only marks the menu and fills the store") {
	FindWindow<GameMenu>()->TurnOnWanfaButton(true);
	const engine::Node* button = FindWindow<GameMenu>()->FindButton(MenuButton::kDailyActivities);
	REQUIRE(button);
	const std::vector<DailyTaskInfo>& stored = DataMgr::GetInstance()->GetActivity().m_TaskList;
	List({{1, "3/3"}, {2, "0/0"}, {3, "2/5"}, {4, "1/1"}});
	// Of these four activities two go into the store. The next list replaces them instead of
	// adding to them, and its activity, done 7 times out of 5, takes the mark off the button.
	CHECK(stored.size() == 2);
	CHECK(button->childByTag(kMarkTag));
	List({{1, "7/5"}});
	CHECK(stored.size() == 1);
	CHECK(!button->childByTag(kMarkTag));
}

TEST_CASE_FIXTURE(HubTest, "hub: hidden until a list comes, which scripts hear too; tabs filter it") {
	// The script reads the first byte of the list, and the hub must still be able to read the
	// whole of it afterwards.
	Script("function HandleDailyTaskLayerMsg(body) heard = tolua.cast(body, 'qov_Stream'):ReadByte() end");
	GoTo::DailyActivities(2);
	CHECK(Sent() == "220: 09; 209: 01");
	DailyTaskLayer* hub = FindWindow<DailyTaskLayer>();
	REQUIRE(hub);
	CHECK(!hub->isVisible());

	List({{3, "3/3", 2}, {7, "0/150", 2}, {35}});
	CHECK(Script("return heard") == "1");
	CHECK(hub->isVisible());
	// Tab 2 holds the two entries of category 2. Activity 35 has category 16 and appears under tab
	// 0, which shows all three.
	CHECK(Grid()->getCellNum() == 2);
	CHECK(Page()->Chosen().id == 7); // the first that can be played
	CHECK(TextsOf(Grid()) == ""); // too many for its badge

	hub->SelPageByIndex(3);
	CHECK(Grid()->getCellNum() == 0);
	// The empty tab has nothing to choose, so the previous choice stays.
	CHECK(Page()->Chosen().id == 7);
	hub->SelPageByIndex(0);
	Tap(Grid()->getCellByIndex(2)->childAt(0));
	CHECK(Page()->Chosen().id == 35);
	CHECK(Shows(Page(), "Spirit stone|"));
	CHECK(Sent() == "");
}

TEST_CASE_FIXTURE(HubTest, "hub: as many pages as it takes; a guide chooses its activity") {
	// Forty equal entries push the wanted one to the end, onto a later page. The guide with index
	// 31 must find activity 18 there and turn to it.
	std::vector<Entry> entries(40, Entry{1});
	entries.push_back({18});
	CGuide& guide = DataMgr::GetInstance()->GetGuide();
	guide.isGuiding = guide.isPending = true;
	guide.guideIndex = 31;
	DailyTaskPage* page = Open(entries);
	CHECK(Grid()->getCellNum() == 41);
	CHECK(Grid()->GetCurPage() == 3);

	guide.isGuiding = false;
	Tap(page, kGo);
	// Pressing the button settles the guide's pending step.
	CHECK(!guide.isPending);
	Tap(FindWindow<FingerGuessLayer>(), 101);
	Step(2);
	CHECK(Sent(232) == "232: 01 01 01");
}

TEST_CASE_FIXTURE(HubTest, "hub: each kind of button works although it closes the hub first") {
	const struct {
		int id, message;
		const char* sent;
	} kCases[] = {{7, 198, "198: 01"}, {33, 199, "199: 0E 00"}, {35, 222, "222: 11 01"}, {4, 199, "199: 06 00"}, {30, 245, "245: 01"}, {3, 213, "213: 01"}};
	for (const auto& one : kCases) {
		CAPTURE(one.id);
		// The hub is gone by the time the activity starts, so what was chosen must not be read
		// from the closed page.
		Tap(Open({{one.id}}), kGo);
		CHECK(Sent(one.message) == one.sent);
		CHECK(!FindWindow<DailyTaskLayer>());
		// Activity 4 opens the donation window, which must not stay open into the next case.
		RemoveWindow<AnimaDonateLayer>();
	}
}

TEST_CASE_FIXTURE(HubTest, "hub: buttons that do nothing") {
	MyHero().professional = 9;
	VipLevel() = 15;
	Entry finished{7}, donated{4};
	finished.isFinished = donated.isFinished = true;
	// In turn: an unknown id, activity 2 with this hero, a button of kind 2, a finished activity,
	// and finished donations at VIP 15. The hub stays open and nothing is sent.
	for (const Entry& entry : {Entry{99}, Entry{2}, Entry{7, "0/1", 16, 2}, finished, donated}) {
		CAPTURE(entry.id);
		Tap(Open({entry}), kGo);
		CHECK(FindWindow<DailyTaskLayer>());
		CHECK(Sent() == "");
	}
	// At VIP 14 there is one more step to reach, so finished donations still open their window.
	VipLevel() = 14;
	Tap(Open({donated}), kGo);
	CHECK(FindWindow<AnimaDonateLayer>());
	RemoveWindow<AnimaDonateLayer>();

	Open({{7, "0/1", 16, 4}, {8}});
	Step(3);
	// The choice moves away and back between the two waits. The list must be asked for once:
	// changing the choice neither starts the time again nor adds a request.
	for (int index : {1, 0}) Grid()->setSelectByIndex(index); // the time goes on
	Step(3);
	CHECK(Sent(209) == "209: 01"); // it has opened meanwhile
}

TEST_CASE_FIXTURE(HubTest, "hub: doing an activity at once") {
	// This asks for level 60. The question's OK leads to no further question and sends nothing.
	Tap(Open({{3, "0/3", 16, 1, "10|0|60|0|0|0"}}), kOneKey);
	Tap(Question(), kOK);
	CHECK(!Question());
	CHECK(Sent() == "");

	// The price is 10 for each of the 3 rounds left, 30 in all, so 29 is one too few and 30 is
	// just enough.
	MyHero().DetailData.BindTongBao = 29;
	DailyTaskPage* page = Open({{3, "0/3", 16, 1, "10|0|0|0|0|0"}, {7, "0/3", 2, 1, "0|0|0|1|2|0"}});
	Tap(page, kOneKey);
	Tap(Question(), kOK);
	CHECK(IsTipped(Str(17400)));
	MyHero().DetailData.BindTongBao = 30;
	Tap(page, kOneKey);
	Tap(Question(), kOK);
	CHECK(Sent(209) == "209: 04 03 00");

	FindWindow<DailyTaskLayer>()->SelPageByIndex(2);
	Tap(page, kOneKey);
	// A card pays for activity 7, so the request leaves without a question. The id takes two
	// bytes, the lower one first.
	CHECK(Sent(209) == "209: 04 07 00");
	// The reply leaves one round but no sweeps, which is why the next tap gets a text instead of a
	// request.
	Reply(209, Body().Byte(4).Word(7).Byte(1).Byte(0));
	CHECK(Sent(89) == "89: 04");
	CHECK(Grid()->getCellNum() == 2); // all, under the selected tab
	CHECK(page->Chosen().remaining == "1");
	Tap(page, kOneKey);
	CHECK(IsTipped(Str(14224)));

	// The same activity, now lacking the card it needs, leads to the window of the cards and
	// closes the hub.
	Tap(Open({{7, "0/3", 2, 1, "0|0|0|1|2|1"}}), kOneKey);
	CHECK(FindWindow<PrivilegeCardLayer>());
	CHECK(!FindWindow<DailyTaskLayer>());
}

TEST_CASE_FIXTURE(HubTest, "hub: a chest's preview and its claim") {
	Open({{3}});
	Reply(209, Body().Byte(2).Byte(1).Byte(50).Word(611).Text("Stones"));
	CHECK(Shows(FindIn<ItemInfoDialog>(InGameLayer()), Str(27007)));
	Reply(209, Body().Byte(3).Byte(1).Byte(50).Text("Claimed"));
	CHECK(IsTipped("Claimed"));
}

TEST_CASE_FIXTURE(DailyTest, "scripts open the daily windows and send their requests") {
	NameInScripts("game", InGameLayer());
	const struct {
		const char* opener;
		int tag;
	} kWindows[] = {{"ShowPrivilegeCardLayerLua", 209}, {"ShowXiuXianLayerLua", 104}, {"ShowAnimaDonateLayerLua", 68}, {"showDailySignInLayerFunc", 62}, {"ShowGuessFistLayerLua", 65}};
	for (const auto& window : kWindows) {
		CAPTURE(window.opener);
		// Each function must return its window to the script, and the window must hang in the game
		// layer under its fixed tag.
		CHECK(Script(std::string("return tolua.cast(game, 'GameLayer'):") + window.opener + "() ~= nil") == "true");
		CHECK(InGameLayer()->childByTag(window.tag));
	}
	Sent();
	CHECK(Script("MsgDealMgr:QueryQuestion(1) MsgDealMgr:QueryConvoyNote()") == "");
	CHECK(Sent() == "198: 01; 229: 04");
}
