/*
 * Covers the trackers at the side of the screen, from the rules that order the rows and decide on
 * a tap up to the messages, taps and stories around them. Most cases feed replies in with Reply,
 * which update the stores and the open tracker, and then compare the visible text and the messages
 * sent. Sent hands out what has gone to the server since it was last asked, so a call whose result
 * is dropped clears the record for the next check.
 */
#include "control/lists/ObjScrollView.h"
#include "control/lists/ScrollViewNode.h"
#include "data/stores/CAccount.h"
#include "data/stores/CFaction.h"
#include "data/stores/CTask.h"
#include "gameUI/hero/others/HeroInteractDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "gameUI/main/tracker/QuestRules.h"
#include "gameUI/main/tracker/TaskLunDaoLayer.h"
#include "gameUI/main/tracker/TaskTrackFactionLayer.h"
#include "gameUI/main/tracker/TaskTrackFlyFairyLayer.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "gameUI/main/tracker/TaskWWDXLayer.h"
#include "net/main/NpcTalk.h"
#include "net/social/Team.h"
#include "tests/gameUI/main/quests/Quests.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"
#include "tests/support/Watch.h"
#include "world/UrvaAnim.h"
#include "world/paths/AutoPathMgr.h"

using namespace engine;

namespace {

struct TrackerTest : GameTest {
	TrackerTest() {
		Game();
		// Fixed ids make the hero's place in a team predictable. The last step drops what entering
		// the game has sent.
		MyHero().id = 5;
		MyHero().sid = 1;
		Sent();
	}
	static CTask& Quests() { return DataMgr::GetInstance()->GetTask(); }
	static TaskTrackLayer* Tracker() { return FindWindow<TaskTrackLayer>(); }
	static std::string Rows() { return TextsOf(Tracker()); }
	// The usual tracker goes first, as both would lie in the same place and take each other's
	// taps.
	template <class Other> Other* Replace() {
		RemoveWindow<TaskTrackLayer>();
		return OpenWindow<Other>();
	}
	// Rows are counted from the top, with the first at y 430: row 1 of the usual height is tapped
	// at 363. Rows that are 90 high need that height passed in.
	void TapRow(int row, float height = 67) { Tap({120, 430 - height * float(row)}); }
	// Takes the popup opened last; its options carry the tags from 101 on.
	void Choose(int option) { Tap(LastChild<HeroInteractDialog>(Game()), 101 + option); }
};

// The way is "scene,x,y,npc", or "-1,window" for an entry that opens a window. The fields have no
// message head, so several offers can follow each other in one body.
Body Offer(int id, int type, const char* name, const char* way) { return Body().Word(id).Byte(type).Text(name).Text("Go").Text(way); }

// Searches depth first: a child that fits is returned before its own children are looked at, and
// null means nothing fits below the node.
template <class T> T* FirstIn(const Node* node) {
	for (Node* child : node->children())
		if (T* found = dynamic_cast<T*>(child) ? static_cast<T*>(child) : FirstIn<T>(child)) return found;
	return nullptr;
}

}

// ---- Rules

TEST_CASE("tracker: the order of the rows") {
	// The group picks the store's list: 0 for offers, 1 for accepted quests, 2 for special
	// entries. The one-letter name makes the resulting order readable as a word.
	struct Row {
		char name;
		int group, type, time;
	};
	const struct {
		std::vector<Row> rows;
		const char* order;
	} cases[] = {
		{{}, ""},
		{{{'a', 1, 2, 5}, {'b', 1, 2, 9}, {'c', 1, 2, 7}, {'M', 0, 1, 0}, {'o', 0, 2, 0}}, "Mbcao"}, // the newest first
		{{{'a', 1, 2, 5}, {'b', 1, 3, 9}, {'c', 1, 3, 7}, {'M', 1, 1, 1}, {'o', 0, 2, 0}}, "Mbcao"},
		{{{'a', 1, 2, 5}, {'o', 0, 1, 0}, {'p', 0, 0, 0}}, "a"}, // one offer isn't known yet
		{{{'M', 1, 1, 5}, {'o', 0, 2, 0}, {'p', 0, 2, 0}, {'S', 2, 9, 0}}, "MSop"}, // equals keep their order
		{{{'M', 1, 1, 1}, {'a', 1, 2, 5}, {'b', 1, 2, 9}, {'S', 2, 9, 0}}, "MbSa"}, // the special entry is pushed back
	};
	for (const auto& one : cases) {
		CTask store;
		for (const Row& row : one.rows) {
			// In the first case M is an offer of type 1 and leads, then the accepted ones follow
			// by time, 9, 7 and 5, and the offer o comes last.
			TaskTrackData& quest = (row.group == 0 ? store.ungetList : (row.group == 1 ? store.trackList : store.specialList)).emplace_back();
			quest.Name = row.name, quest._getState = row.group, quest.TaskType = row.type, quest._getTime = row.time;
		}
		std::string order;
		for (const TaskTrackData* quest : QuestRules::InOrder(store)) order += quest->Name;
		CHECK(order == one.order);
	}
}

TEST_CASE("tracker: what a tap does, and what the server's call") {
	using namespace QuestRules;
	// Each situation gives the hero's scene, a second place number, his level, whether he stands
	// beside the goal and whether he follows a leader. At level 20 he walks to another scene, from
	// 21 he changes the city. Being beside the NPC counts before following, as that row shows. Tap
	// and call differ where a place refuses the tap or the quest opens a window: the server's call
	// still walks.
	const struct {
		const char* what;
		int state, entry, operation, x;
		Situation situation; // the quest leads to scene 2
		Tap tap, call;
	} cases[] = {
		{"young", 0, 0, 0, 50, {1, 0, 20}, kWalk, kWalk},
		{"old enough", 0, 0, 0, 50, {1, 0, 21}, kChangeCity, kChangeCity},
		{"there already", 1, 0, 0, 50, {2, 0, 21}, kWalk, kWalk},
		{"in a manor", 0, 0, 0, 50, {1, 7, 21}, kChangeCity, kWalk},
		{"in a guild battle", 0, 0, 0, 50, {1, 9, 21}, kRefuse, kWalk},
		{"beside the NPC", 0, 0, 0, -1, {2, 0, 21, true, true}, kTalk, kTalk},
		{"beside it, with a place", 0, 0, 0, 50, {2, 0, 21, true}, kWalk, kTalk},
		{"beside what is collected", 0, 0, 2, -1, {2, 0, 21, true}, kTalk, kWalk},
		{"a monster with an NPC's number", 0, 0, 1, -1, {2, 0, 21, true}, kWalk, kWalk},
		{"following", 0, 0, 0, 50, {1, 0, 21, false, true}, kStayWithLeader, kStayWithLeader},
		{"a dungeon", 2, 25, -1, 0, {2, 0, 21}, kOpenWindow, kWalk},
		{"a dungeon from a lobby", 2, 39, -1, 0, {2, 17, 21}, kRefuse, kWalk},
		{"the market from a lobby", 2, 13, -1, 0, {2, 8, 21}, kOpenWindow, kWalk},
	};
	for (const auto& one : cases) {
		INFO(std::string(one.what));
		TaskTrackData quest;
		quest.State = one.state, quest.PopLayerIdx = one.entry, quest.Op = one.operation, quest.PosX = one.x, quest.PosY = 50, quest.SceneId = 2;
		CHECK(OnTap(quest, one.situation) == one.tap);
		CHECK(OnServersCall(quest, one.situation) == one.call);
	}
}

// ---- Messages

TEST_CASE_FIXTURE(TrackerTest, "quests: the accepted ones are listed, asked for and tracked") {
	// Each listed quest is asked for by its id, low byte first: 300 goes out as 2C 01.
	Reply(37, Body().Byte(2).Word(7).Text("Ore").Word(300).Text("Net"));
	CHECK(Sent() == "182: 07 00; 182: 2C 01");
	CHECK(Quests().tasks.at(1).name == "Net");

	Reply(182, Track(7, 2, "Ore|Dig here|0", 3, 70000, 80, 3, 501));
	// Operation 3 also puts the quest on the list of those that need an item used. The x of 70000
	// would not fit into 16 bits, so it shows that the full width is read.
	const TaskTrackData ore = Quests().useItemList.at(0);
	CHECK(std::vector{ore.TaskType, ore.SceneId, ore.PosX, ore.PosY, ore.Op, ore.OpVal, int(ore._getTime)} == std::vector{2, 3, 70000, 80, 3, 501, 1007});
	Reply(182, Track(300, 10, "Net|Buy one|2", 13, 1, 2, 3, 4));
	// With state 2 the scene field, 13, is taken as the window to open, and scene and operation
	// are left unset.
	const TaskTrackData net = Quests().trackList.at(1);
	CHECK(std::vector{net.PopLayerIdx, net.SceneId, net.Op, int(net._getTime)} == std::vector{13, 0, -1, 1300});
	const auto* rows = Tracker()->childByTag<ScrollViewNode>(TeamTracker::kTaskListTag);
	// Holding a reference keeps the old cell alive, so a new one can't reuse its address and pass
	// for it in the comparison.
	const RefPtr<Node> second = rows->getCell(1);
	// The same quest again: it moves to the end of the tracked list, and its entry for items is
	// updated without a second one being added.
	Reply(182, Track(7, 2, "Ore|Go back|1", 1, 5, 6, 0, 102));
	CHECK(rows->getCell(1) == second); // only what has changed is made anew
	CHECK(Quests().trackList.back().TaskId == 7);
	REQUIRE(Quests().useItemList.size() == 1);
	CHECK(Quests().useItemList[0].Op == 0);
	CHECK(Rows() == "Done|Ore|Go back|Done|Net|Buy one|");
	CHECK(Sent() == "");

	// "Reached" carries no count, so the count is set to the target, 5. Quest 8 isn't listed and
	// changes nothing.
	Quests().tasks[0].targetNum = 5;
	Reply(39, Body().Byte(2).Word(7));
	Reply(39, Body().Byte(2).Word(8));
	CHECK(Quests().tasks[0].doneNum == 5);

	RemoveWindow<TaskTrackLayer>(); // as in a dungeon
	// The store has to follow even with no tracker open. A finished quest also makes the client
	// ask for the offers anew.
	Reply(39, Body().Byte(0).Word(7));
	CHECK(Sent() == "89: 04");
	CHECK(Quests().useItemList.empty());
	CHECK(Quests().tasks.size() == 1);
	OpenWindow<TaskTrackLayer>();
	// The finished quest's row stays until the list of offers arrives; the empty list then clears
	// it.
	Reply(39, Body().Byte(0).Word(300));
	CHECK(Rows() == "Done|Net|Buy one|");
	Reply(89, Body().Byte(4).Byte(0));
	CHECK(Rows() == "");
}

TEST_CASE_FIXTURE(TrackerTest, "quests: offers show once all are known") {
	// The server first names the ids, and the client asks for each. Until both have been
	// described, no offer is shown.
	Reply(89, Body().Byte(4).Byte(2).Word(5).Word(6));
	CHECK(Sent() == "89: 05 05 00; 89: 05 06 00");
	Reply(89, Body().Byte(5).Add(Offer(6, 1, "Six", "2,30,40,201")));
	// Quest 9 was not among the ids, so its description is dropped.
	Reply(89, Body().Byte(5).Add(Offer(9, 1, "Stranger", "")));
	CHECK(Rows() == "");
	Reply(89, Body().Byte(5).Add(Offer(5, 2, "Five", "-1,13")));
	CHECK(Rows() == "New|Six|Go|New|Five|Go|");
	// The way "2,30,40,201" is split into scene, place and NPC; the operation is 0.
	const TaskTrackData six = Quests().ungetList[1];
	CHECK(std::vector{six.SceneId, six.PosX, six.PosY, six.Op, six.OpVal} == std::vector{2, 30, 40, 0, 201});

	// Accepting quest 6 takes it off the offers and puts it among the quests.
	Reply(39, Body().Byte(1).Word(6).Text("Six"));
	CHECK(Quests().tasks.at(0).name == "Six");
	Reply(89, Body().Byte(3).Add(Offer(900, 3, "Special", "-1,18")));
	CHECK(Rows() == "New|Five|Go|Special|Go|");
	CHECK(Quests().specialList.at(0).PopLayerIdx == 18);
	// A special entry with an empty name and way takes the earlier one with the same id away.
	Reply(89, Body().Byte(3).Word(900).Byte(3).Text("").Text(""));
	// This form brings the offers complete, so nothing has to be asked, and they replace the
	// earlier list. Type 1 comes before type 2, whatever the order sent.
	Reply(89, Body().Byte(2).Byte(2).Add(Offer(1, 2, "One", "1,2,3,4")).Add(Offer(2, 1, "Two", "1,2,3,4")));
	CHECK(Rows() == "New|Two|Go|New|One|Go|");
}

// ---- Taps

TEST_CASE_FIXTURE(TrackerTest, "tracker: a tap walks, changes the city or opens a window") {
	// The lowest level at which a quest in another scene changes the city instead of walking.
	MyHero().level = 21;
	Reply(182, Track(7, 1, "Ore|Dig|0", 3, 500, 600, 0, 301));
	// The ring is found before the tap and held, as the tap only hides it; after a minute without
	// progress it shows again.
	const RefPtr<Node> ring = FirstIn<UrvaAnim>(Tracker()->childByTag(TeamTracker::kTaskListTag));
	TapRow(0);
	CHECK(Sent() == "204: 02; 195: 03 00");
	CHECK(AutoPathMgr::GetInstance()->GetTaskTrack().TaskId == 7);
	CHECK(!ring->isVisible());
	Leap(61);
	CHECK(ring->isVisible());
	TapRow(0);
	Reply(182, Track(6, 1, "Net|Mend|0", 3, 500, 600, 0, 301)); // has a ring too, below the first
	CHECK(ring->isVisible());
	Reply(39, Body().Byte(0).Word(6));

	Sent();
	// The same quest with the flag to walk set: the hero sets off without a tap.
	Reply(182, Track(7, 1, "Ore|Dig|0", 2, 500, 600, 0, 301, true));
	CHECK(Sent(195) == "195: 02 00");

	// LeadTeam makes the player the leader; giving the members the team id 77 turns him into a
	// follower, whose tap sends no change of city.
	for (HeroData& member : LeadTeam()) member.TeamId = 77;
	TapRow(0);
	CHECK(Sent(195) == "");
	Step(0.5f);
	CHECK(Tips() == "Only your team's leader chooses the way.");

	// With state 2 the row opens window 14, which a follower may do as well.
	Reply(182, Track(7, 1, "Arena|Win|2", 14, 0, 0, 0, 0));
	Sent();
	TapRow(0);
	CHECK(Sent() == "204: 03; 161: 00 01");
}

TEST_CASE_FIXTURE(TrackerTest, "tracker: the escort walks by itself only for its own quest") {
	// Quest 213 is the escort's own. Tapping it lets the escort walk by itself, and tapping
	// another quest ends that, with a notice.
	Reply(182, Track(213, 1, "Escort|Go|0", 1, 500, 600, 0, 301));
	Reply(182, Track(7, 2, "Ore|Dig|0", 1, 500, 600, 0, 301));
	TapRow(0);
	CHECK(MyEscort().IsMineWaiting);
	TapRow(1, 90);
	CHECK(!MyEscort().IsMineWaiting);
	Step(0.5f);
	CHECK(Tips() == "The escort no longer walks by itself.");
}

TEST_CASE_FIXTURE(TrackerTest, "tracker: it slides out and back; below a window it takes no touch; at rest it costs nothing") {
	Reply(182, Track(7, 1, "Ore|Dig|0", 3, 500, 600, 0, 301));
	// The tap below goes to where the row was; with the panel out of the way it must not start the
	// quest.
	Tap(Tracker()->PanelButton(TrackerPanel::kSlideOut));
	Step(0.3f);
	TapRow(0);
	CHECK(Sent(204) == "");
	Tap(Tracker()->PanelButton(TrackerPanel::kSlideIn));
	Step(3);
	CHECK(Tracker()->position() == Point{0, 253});
	CHECK(!Tracker()->PanelButton(TrackerPanel::kSlideIn)->isVisible());

	// Counts the memory taken while two seconds of frames pass without any input.
	const auto allocatedInTwoSeconds = [this] {
		const Watch watch("frames at rest", "");
		Step(2);
		return watch.Allocated();
	};
	const size_t with = allocatedInTwoSeconds();
	TaskWWDXLayer* other = Replace<TaskWWDXLayer>();
	Step();
	// The other tracker serves as the measure: the usual one, with a quest and its ring on show,
	// may not allocate more than it.
	CHECK(with <= allocatedInTwoSeconds());

	LayerEx* window = LayerEx::create();
	// The layer lies above the tracker and takes touches before it, so the press on the button
	// doesn't move the panel.
	window->setPriority(-130);
	window->setTouchEnabled(true);
	Game()->addChild(window, 10);
	Tap(other->PanelButton(TrackerPanel::kSlideOut));
	Step(0.3f);
	CHECK(other->position().x == 0);
}

TEST_CASE_FIXTURE(TrackerTest, "tracker: the team's tab") {
	// Below level 15 the tab refuses to open; at 15 it opens, even without a team.
	MyHero().level = 14;
	Tap(Tracker()->PanelButton(TrackerPanel::kTeamTab));
	CHECK(!Tracker()->childByTag(TeamTracker::kTeamListTag)->isVisible());
	MyHero().level = 15;
	MyHero().name = "Me";
	Tracker()->SetLayerType(TeamTracker::kTeam);
	CHECK(Tracker()->childByTag<ObjScrollView>(TeamTracker::kTeamListTag)->GetCellNum() == 3);

	std::vector<HeroData>& team = LeadTeam();
	// Where several servers play together, the name gets the number of the member's server in
	// front: "s4.Meili".
	team[1].serverId = 104;
	team[1].serverNum = 4;
	DataMgr::GetInstance()->GetAccount().multiServerFlag = 1;
	Replace<TaskTrackLayer>(); // the next one opens on the same tab
	// The empty first place of the team gives no row, and the player comes before Meili though he
	// is stored last.
	CHECK(Rows() == "Me|LV.15|Away|s4.Meili|LV.33|");

	// Takes what the tap has sent, makes the expected request itself and compares the two, so the
	// bytes need not be spelled out here.
	const auto sends = [](void (*request)()) {
		const std::string sent = Sent(29);
		request();
		return sent == Sent(29);
	};
	TapRow(0);
	CHECK(TextsOf(LastChild<HeroInteractDialog>(Game())) == "Call all back|Leave|");
	Choose(1);
	CHECK(sends(MsgDealMgr::QueryLeaveTeam));
	TapRow(1);
	Shot("team_popup");
	// The member's id changes under the open popup, yet the request has to name 77, the one the
	// popup was opened for.
	team[1].id = 78; // while the popup is open
	TeamTracker::UpdateAll();
	Choose(1);
	CHECK(sends([] { MsgDealMgr::QueryExpelTeam(77); }));

	// With Meili's id as the team's, she leads and the player is away. The second row then opens
	// no popup, and the first offers the way back.
	team[1].TeamId = team[2].TeamId = 78;
	team[2].isAFK = true;
	TeamTracker::UpdateAll();
	TapRow(1);
	CHECK(!LastChild<HeroInteractDialog>(Game()));
	TapRow(0);
	Choose(0);
	CHECK(sends(MsgDealMgr::QueryBackTeam));

	LeadTeam();
	// Accepting this quest turns the tracker from the team back to the tasks.
	Reply(39, Body().Byte(1).Word(506).Text("Together"));
	CHECK(Rows() == "");
}

// ---- The other trackers

TEST_CASE_FIXTURE(TrackerTest, "tracker: a manor's tasks") {
	auto* tracker = Replace<TaskTrackFactionLayer>();
	std::vector<FactionTaskInfo>& tasks = DataMgr::GetInstance()->GetFaction().tasks;
	// With no tasks the panel hides altogether.
	tracker->ReloadTaskList(tasks);
	CHECK(!tracker->isVisible());
	tracker->ReloadTaskList(tasks = {ManorTask(2, "Water", 5, 2), ManorTask(9, "Other", 3, 8)});
	// Progress beyond the goal is cut to it: 8 of 3 shows as 3/3.
	CHECK(Shows(tracker, "3/3"));
	Step(0.3f);
	// It starts slid out, with its left edge at -273, so it has to be brought in before its rows
	// can be tapped.
	CHECK(tracker->position().x == -273);
	Tap(tracker->PanelButton(TrackerPanel::kSlideIn));
	Step(0.3f);
	TapRow(0, 90);
	TapRow(1, 90);
	// Two rows are tapped but one message goes out: it names task 9, the finished one.
	CHECK(Sent(110) == "110: 18 09");

	MyHero().level = 14; // too young for a team, yet the tab shows
	Tap(tracker->PanelButton(TrackerPanel::kTeamTab));
	CHECK(tracker->childByTag(TeamTracker::kTeamListTag)->isVisible());
}

TEST_CASE_FIXTURE(TrackerTest, "tracker: the fairies' field counts down, and keeps its first items") {
	using Field = TaskTrackFlyFairyLayer;
	const Field* tracker = Replace<Field>();
	const auto text = [&](int tag) { return tracker->Cell()->childByTag<Label>(tag)->text(); };
	// 3725 seconds are 1:02:05, so just after one second the clock shows 01:02:04. The bar is 80
	// wide and has 29 of 30 seconds left.
	Reply(246, FairyField(5, 3725, 30, {611, 612}));
	const int nodes = tracker->Cell()->childCount();
	Step(1.1f);
	CHECK(text(Field::kLongClock) == "01:02:04");
	CHECK(tracker->Cell()->childByTag(Field::kShortBar)->size().width == doctest::Approx(80 * 29 / 30.));
	CHECK(text(Field::kNextLevel) + text(Field::kLastLevel) + text(Field::kExpPercent) == "To 5:To 4:(120%)");
	CHECK(FirstIn<MenuItem>(tracker->Cell()));

	// The second message names one item instead of two, but the number of nodes stays the same.
	// Five seconds outlast both clocks, which stop at zero and don't go below.
	Reply(246, FairyField(1, 2, 0, {611}));
	Step(5);
	CHECK(tracker->Cell()->childCount() == nodes);
	CHECK(text(Field::kLastLevel) + text(Field::kLongClock) + text(Field::kShortClock) == "To 1:00:00:0000:00:00");
}

TEST_CASE_FIXTURE(TrackerTest, "tracker: a debate and a tournament") {
	auto* debate = Replace<TaskLunDaoLayer>();
	CHECK(Sent(253).substr(0, 7) == "253: 03");
	// An update may arrive before the tracker has its data, and must not disturb it.
	debate->updateTask(6, 5, 0); // before anything is shown
	Step(1.1f);
	// Five tasks are sent for the first group but three count: 1, 0 and 0 give 1/3. The clock has
	// one second left and stays at zero after it.
	Feed(debate, &TaskLunDaoLayer::ReadLunDaoInfo, Debate(1, 0, {1, 0, 0, 1, 1}, {1, 1, 1}));
	Step(3);
	CHECK(TextsOf(debate) == "To do|Tasks 1/3|Rivals: 7|Done|Tasks 3/3|Monsters: 12|Next boss in|00:00:00|");
	for (int index : {0, 4, 3}) debate->updateTask(4, 0, index);
	// Sets the count of monsters to 13; the next call sets the clock to 60 seconds, which shows 58
	// after a little over two.
	debate->updateTask(3, 13, 0);
	debate->updateTask(6, 60, 0);
	Step(2.1f);
	CHECK(TextsOf(debate) == "Done|Tasks 2/3|Rivals: 7|Done|Tasks 3/3|Monsters: 13|Next boss in|00:00:58|");

	Sent();
	auto* tournament = OpenWindow<TaskWWDXLayer>();
	CHECK(Sent() == "255: 1A; 255: 19");
	// The second reading replaces the first, so Meili's score is 2 and no row is doubled.
	for (int score : {1, 2}) Feed(tournament, &TaskWWDXLayer::ReadWWDXInfo, Body().UInt(9).Text("Meili").UInt(score).UInt(8).Text("Wen").UInt(0));
	CHECK(TextsOf(tournament) == "Meili|2|Wen|0|");
}

// ---- Stories

TEST_CASE_FIXTURE(TrackerTest, "story: lines wait for taps, and the server is asked for more") {
	const std::string next = "13: 02 01 00 00 00 00 00";
	const auto tell = [this](const char* text, int kind = 0, int flag = 0) { Reply(13, Body().Byte(NpcOp::kStoryLine).Word(1).Byte(kind).Byte(flag).Text("Mu").Text(text)); };
	const auto story = [] { return FindWindow<PlotChatLayer>(); };
	// Three lines are in store before the bars have slid in. No text shows during the slide, and
	// "one" is the first to be seen.
	tell("unseen");
	tell("one");
	tell("two", 9);
	Tap({480, 300}); // while the bars slide in
	CHECK(TextsOf(story()) == "");
	Step(8);
	CHECK(TextsOf(story()) == "Mu|one|");
	Tap({480, 300});
	CHECK(TextsOf(story()) == "Mu|two|");
	// A line of kind 9 comes without a portrait.
	CHECK(!story()->childByTag(PlotChatLayer::kPortrait));
	CHECK(Sent(13) == "");
	// With lines still in store a tap just moves on; once they are used up, the next tap asks the
	// server.
	Tap({480, 300});
	CHECK(Sent(13) == next);
	// Together with the 0.6 s at the end this passes three seconds of silence, after which the
	// story closes unless a new line has come.
	Step(2.5f);

	SUBCASE("to the last line") {
		tell("three", 1, PlotChatLayer::kLastLine);
		Step(2);
		// A line of kind 1 has its name plate on the right, at x 790.
		CHECK(story()->childByTag(PlotChatLayer::kNamePlate)->position().x == 790);
		Tap({480, 300});
		CHECK(Sent(13) == next);
		// After the last line has been tapped away, a further one is not shown any more.
		tell("too late");
		CHECK(TextsOf(story()) == "");
	}
	// The whole case runs once for each subcase; this empty one gives the run in which no answer
	// comes.
	SUBCASE("until it stays silent") {}
	Step(0.6f);
	CHECK(!story());
	CHECK(!Game()->m_plotMode);
}
