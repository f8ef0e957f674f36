/*
 * Describes, window by window, how to bring the quest and guidance windows into a state worth
 * looking at. Each entry of kQuests pairs a name with a function that fills the stores or sends
 * messages, lets game time pass where needed, and returns the node to be shown. Trackers of
 * special scenes first hide the usual one, because they take the same place.
 */
#include "data/records/Activity.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/guide/PushShow.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "gameUI/main/improve/ImproveDialog.h"
#include "gameUI/main/improve/LevelUpDialog.h"
#include "gameUI/main/improve/qov_BeStrongLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "gameUI/main/tracker/TaskLunDaoLayer.h"
#include "gameUI/main/tracker/TaskTrackFactionLayer.h"
#include "gameUI/main/tracker/TaskTrackFlyFairyLayer.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "gameUI/main/tracker/TaskWWDXLayer.h"
#include "net/main/Quests.h"
#include "sample/server/Npcs.h"
#include "tests/gameUI/main/quests/Quests.h"
#include "tests/support/Tour.h"

// Each belongs to a kind of scene, where it takes the quest tracker's place.
template <class Tracker> static Tracker* InstallTracker() {
	// Hides the usual tracker instead of removing it; where there is none, this step is skipped.
	if (TaskTrackLayer* usual = FindWindow<TaskTrackLayer>()) usual->SetHide(true);
	return OpenWindow<Tracker>();
}

// Presses the button directly and waits for the slide, so that the panel is in full view.
static void SlideIn(GameTest& game, TrackerPanel* tracker) {
	tracker->PanelButton(TrackerPanel::kSlideIn)->activate();
	game.Step(0.3f);
}

static engine::Node* FairyTracker(GameTest& game) {
	auto* tracker = InstallTracker<TaskTrackFlyFairyLayer>();
	// Goes the whole way through the sample server, so Settle is needed before the tracker has its
	// data. The second that follows sets its clocks and bar going.
	game.Play().Send(Msg::kFairyField, FairyField(3, 1250, 45, {611, 612}));
	game.Settle();
	game.Leap(1);
	return tracker;
}

static engine::Node* DebateTracker(GameTest& game) {
	auto* tracker = InstallTracker<TaskLunDaoLayer>();
	// One group is complete and the other has one task of three done, which shows both kinds of
	// row.
	Feed(tracker, &TaskLunDaoLayer::ReadLunDaoInfo, Debate(200, 300, {1, 1, 1}, {1, 0, 0}));
	game.Leap(1);
	return tracker;
}

// The functions run in a game that is already going. Where a clock or bar moves, Keeps names the
// reason why the picture may differ.
static const Tour kQuests{
	{"TaskTrackLayer", [](GameTest& game) {
		 TaskTrackLayer* tracker = OpenWindow<TaskTrackLayer>();
		 sample::Hero& hero = game.Play();
		 // Quest 70 is sent in three steps: listed by name, then described with its place, then
		 // reported as reached.
		 hero.Send(Msg::kTaskList, Body().Byte(1).Word(70).Text("Ore for the smith"));
		 hero.Send(Msg::kTaskInfo, Track(70, 2, "Ore for the smith|Bring [c3]five iron ores[/c]\nto Smith Tie (2/5)|0", 1, 1440, 900, 0, 102));
		 hero.Send(Msg::kTaskTrack, Body().Byte(TaskChange::kReached).Word(70));
		 // The special entry has no place to walk to: "-1,18" names window 18 instead of a scene
		 // and a point.
		 hero.Send(Msg::kOpenTasks, Body().Byte(OpenTaskOp::kSpecial).Word(900).Byte(3).Text("The long road").Text("Practise your skills.").Text("-1,18"));
		 MsgDealMgr::QueryUnGetTaskList(OpenTaskOp::kIds);
		 game.Settle();
		 return tracker;
	 },
		TourRow::kNewcomer},
	{"TeamTracker", [](GameTest&) {
		 TaskTrackLayer* tracker = OpenWindow<TaskTrackLayer>();
		 // The team has to be in the store before the tab is chosen, as its rows are made from
		 // there.
		 LeadTeam();
		 tracker->SetLayerType(TeamTracker::kTeam);
		 return tracker;
	 }},
	{"TaskTrackFactionLayer", [](GameTest& game) {
		 auto* tracker = InstallTracker<TaskTrackFactionLayer>();
		 // One task finished, one begun and one untouched. The assignment fills the store and
		 // passes that same list on to the tracker.
		 tracker->ReloadTaskList(DataMgr::GetInstance()->GetFaction().tasks = {ManorTask(1, "Plant seeds", 3, 3), ManorTask(2, "Water plants", 5, 2), ManorTask(4, "Steal fruit", 2, 0)});
		 SlideIn(game, tracker);
		 return tracker;
	 }},
	TourRow{"TaskTrackFlyFairyLayer", FairyTracker}.Keeps("", "its clock and its bar run"),
	TourRow{"TaskLunDaoLayer", DebateTracker}.Keeps(":", "its clock runs"),
	{"TaskWWDXLayer", [](GameTest&) {
		 auto* tracker = InstallTracker<TaskWWDXLayer>();
		 // Two sides, each as an id, a name and a score.
		 Feed(tracker, &TaskWWDXLayer::ReadWWDXInfo, Body().UInt(1).Text("Meili").UInt(2).UInt(2).Text("Old Wen").UInt(1));
		 return tracker;
	 }},
	{"PlotChatLayer", [](GameTest& game) {
		 using sample::Line;
		 // Two speakers, the NPC and the hero. The wait after it gives the story's bars time to
		 // slide in before the picture.
		 sample::Narrate(game.Play(), {{Line::kNpc, 2, "Hunter Mu", "A letter, and for me?\nI can hardly read it."}, {Line::kHero, 0, "", "It has been down the well."}}, nullptr);
		 game.Settle();
		 game.Leap(0.6f);
		 return FindWindow<PlotChatLayer>();
	 }},
	{"PushShow", [](GameTest& game) {
		 // The effect hangs directly below the game layer, so it is looked up among that layer's
		 // children.
		 FuncPushMgr::GetInstance()->createPushEffectByIndex(4);
		 game.Leap(0.6f);
		 return LastChild<PushShow>(InGameLayer());
	 }},
	{"LevelUpDialog", [](GameTest&) {
		 LevelUpDialog* dialog = OpenWindow<LevelUpDialog>();
		 // As many pets as open slots, at a level with a feature still ahead at 36.
		 dialog->setData(LevelUp(32, 4, {1, 2, 3, 4}));
		 return dialog;
	 }},
	{"ImproveDialog", [](GameTest&) {
		 // The dialog lists what the manager has stored, so the checks have to run before the
		 // button is tapped.
		 CheckImproveMgr::getInstance()->CheckAllImproveItem();
		 CheckImproveMgr::getInstance()->_GetSkillLearnInfo(0, 0, 0);
		 FindWindow<GameMenu>()->Tap(MenuButton::kImprove);
		 return FindWindow<ImproveDialog>();
	 }},
	{"qov_BeStrongLayer", [](GameTest& game) {
		 constexpr int kAdviceMessage = 699;
		 // An empty message with this number is enough to make the client open the page of advice.
		 game.Play().Send(kAdviceMessage);
		 game.Settle();
		 return LastChild<qov_BeStrongLayer>(InGameLayer());
	 }},
};
