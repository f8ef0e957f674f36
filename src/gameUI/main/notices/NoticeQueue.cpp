/*
 * Holds notices back until nothing is in their way, then opens the window or question that belongs
 * to them. QueueNotice stores a notice and starts a timer of GameLayer; at each tick the head of
 * the queue is looked up in kNoticeKinds and either waits or is removed and passed to its show
 * function. A blocked head holds up whatever stands behind it. The timer stops when the queue is
 * empty, and the next notice starts it again.
 */
#include "gameUI/main/notices/NoticeQueue.h"
#include "boot/device/gameShareShowLayer.h"
#include "control/dialogs/DeathNoteDialog.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/QuestionToPlayer.h"
#include "control/kit/Gates.h"
#include "data/Texts.h"
#include "data/records/Activity.h"
#include "data/records/Copy.h"
#include "data/stores/CDailyBoss.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/Log.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/battle/dungeon/CopyAccountDialog.h"
#include "gameUI/battle/dungeon/StarAwardDialog.h"
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/improve/LevelUpDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/notices/GetFirstWingsPopLayer.h"
#include "gameUI/main/talk/NPCChatTaskDialog.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "shell/GameScene.h"
#include "shell/helpers/StringHelper.h"
#include "shell/helpers/SystemHelper.h"
#include "shell/link/qov_Stream.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <iterator>

namespace {

enum {
	kTextRebirth = 14801,
	kTextRebirthYes = 13400,
	kTextRebirthNo = 26436
};
constexpr int kDialogZ = 100;
constexpr int kConvoyPriority = -135, kDeathPriority = -150;
constexpr int kGuideMarkTag = -2; // a finger or an arrow, in the window at which it points
constexpr float kEscortDeathSeconds = 10;

// ---- Bosses, levels and dungeons

void ShowBossStars(GameLayer&, const QueueData&) {
	const int mode = BossStore().mode;
	// With a mode outside 0 to 2 the notice is used up and nothing opens.
	if (mode >= 0 && mode <= 2) OpenWindow<StarAwardDialog>();
}

void ShowDailyBoss(GameLayer&, const QueueData&) {
	// An open window is removed first, so that the notice gets a newly built one.
	RemoveWindow<DailyBossLayer>();
	OpenWindow<DailyBossLayer>();
}

void ShowLevelUp(GameLayer&, const QueueData&) {
	RemoveWindow<NPCChatBaseDialog>();
	LevelUpInfo& levelUp = DataMgr::GetInstance()->Getm_LevelUpInfo();
	const int firstWings = DataConsts::GetLimitLevel(Str(kWingsGate.text));
	// True when this rise crosses the level of the wings. If that is 30, going from 29 to 31 shows
	// the wings, while 30 to 31 shows the ordinary dialog.
	if (levelUp.oldLevel >= 0 && levelUp.oldLevel < firstWings && levelUp.newLevel >= firstWings) {
		// levelUp refers to the stored record, so the -1 stays there and keeps a second notice
		// from showing the wings for the same rise.
		levelUp.oldLevel = -1;
		OpenWindow<GetFirstWingsPopLayer>();
		if (GameMenu* menu = FindWindow<GameMenu>()) menu->OpenWingsIconButton(false);
	} else if (LevelUpDialog* dialog = OpenWindow<LevelUpDialog>()) {
		dialog->setData(levelUp);
	}
}

void ShowSettlement(GameLayer&, const QueueData& notice) {
	CopyAwardData award;
	award.FromStr(notice.text1);
	CopyAccountDialog::Show(award);
}

// ---- Escorts

void AskConvoy(GameLayer&, const QueueData& notice) {
	DialogOKCancel* dialog = AskToo(notice.text2, kDialogZ, {FindWindow<GameMap>(), &GameMap::ConvoyServerCallBack}, {});
	if (dialog) dialog->setPriority(kConvoyPriority);
}

void AskConvoyMine(GameLayer&, const QueueData& notice) {
	DialogOKCancel* dialog = Ask(notice.text2, {GameScene::sharedGameScene(), &GameScene::ConvoyMineOverCallBack});
	if (!dialog) return;
	dialog->setZ(kDialogZ);
	dialog->setPriority(kConvoyPriority);
	dialog->showTavloShare(gameShareShowLayer::kMineEscort);
}

// ---- Quests

void ShowQuest(GameLayer&, const QueueData& notice) {
	// The notice has already left the queue, so a quest that comes up during a guide is dropped,
	// not postponed.
	if (GuideStore().isGuiding) return;
	// Two hex digits make one byte: "0A1F" needs 2. The buffer lives to the end of the function,
	// so it is still there while the dialog reads from the stream.
	std::string bytes(notice.text1.size() / 2, '\0');
	const int size = SystemHelper::GetBufFromHexString(notice.text1, bytes.data(), int(bytes.size()));
	qov_Stream body;
	body.CreateReadStreamFromBuf(bytes.data(), uint32_t(size), false);
	RemoveWindow<NPCChatBaseDialog>();
	if (NPCChatTaskDialog* dialog = OpenWindow<NPCChatTaskDialog>()) dialog->DealTaskNetMsg(body);
}

template <class Window> void RemoveGuideMark() {
	// Looks the window up by its place, so it works for whatever stands there and does nothing if
	// the place is empty.
	if (engine::Node* window = WindowAt(Window::kPlace)) window->removeChildByTag(kGuideMarkTag);
}

void MoveGuideMark(GameLayer&, const QueueData& notice) {
	enum {
		kAtAccept = 1,
		kAtFinish = 2,
		kAtTracker = 4
	};
	// The mark is set in one window and taken out of the others, so that the player isn't pointed
	// to two places: accepting and finishing belong to the talk, the third case to the tracker.
	// Other values change nothing.
	if (notice.a == kAtAccept || notice.a == kAtFinish) {
		if (NPCChatTaskDialog* talk = FindWindow<NPCChatTaskDialog>()) talk->CreateGuideArrow();
		RemoveGuideMark<TaskTrackLayer>();
	} else if (notice.a == kAtTracker) {
		if (TaskTrackLayer* tracker = FindWindow<TaskTrackLayer>()) tracker->CreateGuideFinger();
		RemoveGuideMark<ItemOrSkillRecvDialog>();
		RemoveGuideMark<NPCChatBaseDialog>();
	}
}

// ---- Defeats

// The hero stands still as long as this is there, whoever removes the note that it hangs on.
class HeroHold : public engine::Node {
	void enter() override {
		Node::enter();
		if (qov_hero* hero = GameMap::MyHeroNode()) hero->SetPause(true);
	}
	void exit() override {
		const GameLayer* layer = GameLayer::Current();
		qov_hero* hero = GameMap::MyHeroNode();
		// In a battle or a plot the hero is left as he is, so closing the note doesn't set him
		// moving there.
		if (hero && !layer->m_battleMode && !layer->m_plotMode) hero->SetPause(false);
		Node::exit();
	}
};

std::vector<int> ReadChoices(const std::string& text) { // "2|8|4|"
	std::vector<std::string> parts;
	// The bar at the end can leave an empty part, which is skipped below so that it doesn't become
	// a choice. The sample gives 2, 8 and 4.
	StringHelper::splitStr(parts, text, '|');
	std::vector<int> choices;
	for (const std::string& part : parts)
		if (!part.empty()) choices.push_back(StringHelper::StrToInt(part));
	return choices;
}

void ShowDeathNote(GameLayer& layer, const QueueData& notice) {
	RemoveWindow<HeroInfoLayer>();
	if (DeathNoteDialog* note = DeathNoteDialog::create()) {
		// text2 carries the choices and text1 the words of the note.
		note->SetData(ReadChoices(notice.text2), notice.text1);
		note->setPriority(kDeathPriority);
		note->setCallBack({&layer, &GameLayer::onDeathDialogClosed});
		note->addChild(engine::Create<HeroHold>());
		ShowQuestion(&layer, note, {DialogOKCancel::kPlace.tag, kDialogZ});
		// During an escort the note doesn't wait for the player without end; it gets a limit of
		// ten seconds.
		if (MyHero().ConvoyState != 0) note->SetDelayRemoveSelf(kEscortDeathSeconds);
	}

	CGuide& guide = GuideStore();
	// A guide that was put off starts now, even if the note could not be created. Its index is
	// read before ClearPending, and the clearing keeps it from starting again at the next defeat.
	if (!guide.isPending) return;
	layer.CreateGuideByIndex(guide.pendingIndex);
	guide.ClearPending();
}

void AskRevive(GameLayer& layer, const QueueData& notice) {
	DialogOKCancel* dialog = Ask(notice.text1, {&layer, &GameLayer::OnConfirmRevive}, {&layer, &GameLayer::OnCancelRevive});
	if (!dialog) return;
	dialog->setZ(kDialogZ);
	// Without the close button the player has to answer yes or no, and both answers reach the
	// layer.
	dialog->HideCloseButton();
	dialog->SetDelayRemove(true); // the server may refuse
}

void AskRebirth(GameLayer& layer, const QueueData&) {
	DialogOKCancel* dialog = Ask(Str(kTextRebirth), {&layer, &GameLayer::OnReBornCallBack}, {&layer, &GameLayer::OnCancelReBornCallBack});
	if (!dialog) return;
	dialog->setZ(kDialogZ);
	dialog->HideCloseButton();
	dialog->SetButtonFont(Str(kTextRebirthYes), Str(kTextRebirthNo));
}

// ---- The table

enum Blocker {
	// Powers of two, so that a row of the table can join several with a bar.
	kBattle = 1,
	kLevelUp = 2,
	kStars = 4,
	kPlotTalk = 8,
	kSettlement = 16,
	kPush = 32
};

// Tests just the conditions whose bits are set, and one that holds is enough. A level-up has 4 + 8
// + 16 + 32 = 60; bit 1 is missing, so it may appear during a battle.
bool IsInTheWay(int blockers) {
	return (blockers & kBattle && GameScene::Current()->IsInBattle()) ||
		(blockers & kLevelUp && IsWindowOpen<LevelUpDialog>()) ||
		(blockers & kStars && IsWindowOpen<StarAwardDialog>()) ||
		(blockers & kPlotTalk && IsWindowOpen<PlotChatLayer>()) ||
		(blockers & kSettlement && IsWindowOpen<CopyAccountDialog>()) ||
		(blockers & kPush && FuncPushMgr::GetInstance()->IsPlaying());
}

// A new kind needs a row here, with what it must wait for and the function that shows it. The
// order of the rows is free, because KindOf searches by kind.
const struct NoticeKind {
	QueueData::Kind kind;
	int blockers;
	void (*show)(GameLayer& layer, const QueueData& notice);
} kNoticeKinds[] = {
	{QueueData::kBossStars, kBattle, ShowBossStars},
	{QueueData::kDailyBoss, kBattle | kLevelUp | kStars, ShowDailyBoss},
	{QueueData::kLevelUp, kStars | kPlotTalk | kSettlement | kPush, ShowLevelUp},
	{QueueData::kConvoy, kLevelUp, AskConvoy},
	{QueueData::kConvoyMine, kLevelUp, AskConvoyMine},
	{QueueData::kNpcTask, kLevelUp | kStars, ShowQuest},
	{QueueData::kTrackerGuide, kLevelUp | kStars, MoveGuideMark},
	{QueueData::kDeath, kBattle | kPlotTalk, ShowDeathNote},
	{QueueData::kCopyAward, kBattle | kLevelUp, ShowSettlement},
	{QueueData::kRevive, kBattle, AskRevive},
	{QueueData::kMsBossRevive, kBattle, AskRebirth},
};
// Catches a kind added without a row, but compares only the counts: a row entered twice in place
// of another would pass.
static_assert(std::size(kNoticeKinds) == QueueData::kKinds);

const NoticeKind* KindOf(const QueueData& notice) {
	for (const NoticeKind& row : kNoticeKinds)
		if (row.kind == notice.kind) return &row;
	return nullptr;
}

}

void QueueNotice(QueueData::Kind kind, const std::string& text1, const std::string& text2, int value) {
	// Stored before the layer is looked for: without a GameLayer the notice stays in the store
	// until a check is started.
	NoticeStore().Add(kind, value, 0, text1, text2);
	if (GameLayer* layer = GameLayer::Current()) layer->StartPopInfoQueueCheck();
}

void GameLayer::StartPopInfoQueueCheck(float interval) {
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->OpenFuLiButton(false);
	schedule(&GameLayer::OnPopInfoQueueUpdate, interval);
}

void GameLayer::OnPopInfoQueueUpdate() {
	CPopInfoQueue& queue = NoticeStore();
	QueueData notice;
	// GetHead fills a local copy, which stays valid after RemoveHead.
	if (!queue.GetHead(notice)) return unschedule(&GameLayer::OnPopInfoQueueUpdate);
	const NoticeKind* kind = KindOf(notice);
	// An unknown kind doesn't wait, since it would block the queue for good; it goes on to be
	// dropped and logged.
	if (kind && IsInTheWay(kind->blockers)) return;
	// Removed before it is shown, so a show function that queues something new finds the queue in
	// order. One notice goes per tick, and the next is tested against the window that this one
	// opened.
	queue.RemoveHead();
	if (kind)
		kind->show(*this, notice);
	else
		LogError("a notice of the unknown kind %d is dropped", notice.kind);
}
