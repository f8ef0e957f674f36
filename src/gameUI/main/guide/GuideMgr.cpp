/*
 * Plays a guide step by step over the live windows. CreateGuideWithIndex builds the list of steps,
 * and each step then runs on timers: SetHighlightRect opens the hole, OnShowGuideTips adds the
 * text and OnShowFingerCircleUpdate lets touches count. A touch in the hole passes to the button
 * below and starts a countdown to CloseCurrGuide. RunNextStep, called from outside once the button
 * has done its work, stops the countdown and begins the next step or finishes. Current may be used
 * only while m_steps has entries.
 */
#include "gameUI/main/guide/GuideMgr.h"
#include "control/kit/Place.h"
#include "data/MyPets.h"
#include "data/PetDataMgr.h"
#include "data/Texts.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/platform/Clock.h"
#include "gameUI/battle/fight/BattleGuides.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fight/BattleMainMenu.h"
#include "gameUI/battle/fight/SkillDragDemo.h"
#include "gameUI/main/guide/Spotlight.h"
#include "gameUI/main/improve/LevelUpDialog.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "net/battle/Dungeon.h"
#include "net/main/Settings.h"
#include <algorithm>

using namespace engine;
using BattleGuides::IsDragGuide;

namespace {

constexpr int kEvolution = 5, kStrengthening = 7, kAfterBattle = 38; // guides
constexpr int kMaskZ = 4100, kFrameZ = 4101, kFrameTag = 111;
constexpr float kFrameMargin = 22, kPulse = 15, kTipGap = 15;
// Both the tip and the arming count from the moment the hole opens, so the tip stands 0.1 seconds
// before touches count.
constexpr float kUntilPulse = 0.1f, kUntilTip = 0.3f, kUntilArmed = 0.4f;
constexpr float kPatience = 1.2f; // for the window to answer a touch
constexpr int kTouchLock = 1000, kLongestWait = 10000; // ms
constexpr Point kNowhere{-1, -1};

bool IsOneOf(int guide, std::initializer_list<int> guides) { return std::find(guides.begin(), guides.end(), guide) != guides.end(); }

// Ahead of the windows and popups that the guide runs over.
int PriorityOf(int guide) {
	if (guide == kAfterBattle) return -155;
	return IsDragGuide(guide) || IsOneOf(guide, {BattleGuides::kFirstChoice, BattleGuides::kSecondTurn, BattleGuides::kLaterChoice}) ? -152 : -151;
}

// In the order that the pet window will show; its list has four rows in sight.
int RowOfRipestPet() {
	constexpr int kLastRow = 3;
	std::vector<PetData>& pets = MyPets();
	// This works on the player's own list, not on a copy, so the positions found below are those
	// that the window uses.
	PetDataMgr::GetInstance()->ResetPetListBattlePosPro(pets);
	const auto best = std::max_element(pets.begin(), pets.end(), [](const PetData& one, const PetData& other) { return one.Property.avoluteExp < other.Property.avoluteExp; });
	// With no pets, or none with experience, it is row 0. A pet at position 5 gives row 3, the
	// last in sight.
	return best == pets.end() || best->Property.avoluteExp <= 0 ? 0 : std::min(int(best - pets.begin()), kLastRow);
}

Node* MakeFrame(const Rect& area) {
	NineSlice* frame = NineSlice::create("UI/kongkuangbold.qelp", {33, 33, 1, 1});
	if (!frame) return nullptr;
	frame->setContentSize({area.width + kFrameMargin, area.height + kFrameMargin});
	frame->setAnchor(Anchor::kCentre);
	frame->setPosition(area.x + area.width / 2, area.y + area.height / 2);
	// The frame grows by 15 in width whatever its size: an area 128 wide has a frame of 150, which
	// swells to 1.1.
	const float swollen = 1 + kPulse / frame->size().width;
	frame->runAction(action::sequence({action::delay(kUntilPulse), action::call([swollen](Node* node) {
										   node->runAction(action::repeatForever(action::sequence({action::scaleTo(1, swollen), action::scaleTo(1, 1)})));
									   })}));
	return frame;
}

Node* MakeTip(const GuideCatalogue::Step& step, const Rect& area) {
	using namespace GuideCatalogue;
	const bool isLeft = step.direction == kAboveLeft || step.direction == kBelowLeft;
	const bool isBelow = step.direction == kBelowLeft || step.direction == kBelowRight;
	Sprite* box = Sprite::create("UI/yindao_dikuang.qelp");
	if (!box) box = Sprite::create(); // the text alone
	box->setFlip(true, false);
	// The box is anchored at the corner that faces the area, so it grows away from it however
	// large its picture is. For an area at 870, 560 and kBelowLeft, its top right corner lies at
	// 855, 545.
	box->setAnchor({float(isLeft), float(isBelow)});
	box->setPosition(isLeft ? area.x - kTipGap : area.right() + kTipGap, isBelow ? area.y - kTipGap : area.top() + kTipGap);
	AddLabel(box, step.text ? Str(step.text) : "", Middle(box), {Style::kTitleSize, Style::kWhite});
	return box;
}

}

// ---- Beginning and end

std::vector<GuideMgr::GuideItem> GuideMgr::MakeGuideListWithIndex(int guide) {
	// The row matters to the one guide that uses kPetRow; the others don't touch the pet list.
	GuideCatalogue::Screen screen{director().windowSize().width, guide == kEvolution ? RowOfRipestPet() : 0};
	for (size_t i = 0; i < std::size(screen.buttons); ++i) screen.buttons[i] = {GuideStore().areas[i].origin, GuideStore().areas[i].size};
	std::vector<GuideItem> items;
	for (const GuideCatalogue::Step& step : GuideCatalogue::StepsOf(guide)) items.push_back({step, AreaOf(step, screen)});

	constexpr int kLastNoviceLevel = 10;
	// Above level 10 the first step waits 1 second instead of 0.5. The guide has rows in the
	// catalogue, so there is a front.
	if (guide == kStrengthening && MyHero().level > kLastNoviceLevel) items.front().step.delay = 1;
	return items;
}

void GuideMgr::CreateGuideWithIndex(int guide) {
	RemoveWindow<LevelUpDialog>();
	// Built before Clear, so that a guide without steps leaves the running one in place.
	std::vector<GuideItem> steps = MakeGuideListWithIndex(guide);
	if (steps.empty()) return;
	Clear();
	m_steps = std::move(steps);
	GuideStore().guideIndex = guide;
	setZ(kMaskZ); // else the windows would cover it
	setPriority(PriorityOf(guide));
	setTouchEnabled(true);
	BeginStep();
}

void GuideMgr::Finish() {
	// A copy, because CloseCurrGuide empties the list that Current reads from.
	const int guide = Current().step.guide;
	MsgDealMgr::DealMsgSaveSettingInfo(kRunningGuideSetting, 0);
	CloseCurrGuide();
	if (IsOneOf(guide, {23, 25})) MsgDealMgr::QueryCopyExit(); // these run in a dungeon
	if (IsOneOf(guide, {6, 7, 16, 17, 28})) RunYellowArrow(); // back to the quests
	const BattleLayer* battle = IsDragGuide(guide) ? FindWindow<BattleLayer>() : nullptr;
	if (BattleMainMenu* commands = battle ? battle->GetBattleMainMenu() : nullptr) commands->StartSelectSkillTimer(0);
}

// Also the end of a guide whose button didn't answer. Unlike Finish it saves nothing, leaves no
// dungeon and doesn't point at the quests.
void GuideMgr::CloseCurrGuide() {
	Clear();
	GuideStore().isGuiding = false;
}

void GuideMgr::Clear() {
	RemoveStep();
	setTouchEnabled(false);
	m_steps.clear();
	m_currentStep = 0;
	m_isBusy = false;
	// Lies in no step's area, so RunNextStep does nothing until the new guide has been touched.
	m_lastTouch = kNowhere;
}

void GuideMgr::RunYellowArrow() {
	if (TaskTrackLayer* tracker = FindWindow<TaskTrackLayer>()) tracker->CreateGuideFinger();
}

// ---- A step: its delay, the hole, the tip, and then it takes touches

void GuideMgr::BeginStep() {
	if (const float delay = Current().step.delay; delay > 0)
		scheduleOnce(&GuideMgr::SetHighlightRect, delay);
	else
		SetHighlightRect();
}

void GuideMgr::SetHighlightRect() {
	const auto& [step, area] = Current();
	Show(Spotlight::create(area, step.dimming), kMaskZ);
	// A drag guide gets no frame; its demonstration comes with the arming.
	if (!IsDragGuide(step.guide)) Show(MakeFrame(area), kFrameZ, kFrameTag);
	scheduleOnce(&GuideMgr::OnShowGuideTips, kUntilTip);
	scheduleOnce(&GuideMgr::OnShowFingerCircleUpdate, kUntilArmed);
}

void GuideMgr::OnShowGuideTips() {
	if (Current().step.showsTip) Show(MakeTip(Current().step, Current().rect), kFrameZ);
}

void GuideMgr::OnShowFingerCircleUpdate() {
	m_isBusy = false;
	m_hasShownStep = true;
	// From here the step may wait 10 seconds for a button that isn't ready.
	m_patientUntil = steadyMilliseconds() + kLongestWait;
	if (const int guide = Current().step.guide; IsDragGuide(guide)) Show(SkillDragDemo::create(guide, Current().rect), SkillDragDemo::kZ);
}

void GuideMgr::Show(Node* node, int z, int tag) {
	if (!node || !m_target) return;
	m_target->addChild(node, z, tag);
	// The scene owns the nodes and may take them with it, so only weak pointers are kept.
	m_shown.emplace_back(node);
}

// With all that it still waits for.
void GuideMgr::RemoveStep() {
	// Besides the step's own timers this drops the countdown to CloseCurrGuide, without which a
	// guide that goes on would be closed 1.2 seconds after the touch.
	unscheduleAll();
	for (const WeakPtr<Node>& node : m_shown)
		if (node) node->removeFromParent();
	m_shown.clear();
}

// ---- Touches

bool GuideMgr::touchBegan(const Touch& touch) {
	const int64_t now = steadyMilliseconds();
	// True keeps the touch from the windows below, false lets it through. After a touch that
	// counted at 5000 ms, the next one counts from 6000.
	if (m_isBusy || !m_hasShownStep || now < m_lockedUntil) return true;
	m_lockedUntil = now + kTouchLock;
	// Remembered even when it misses the hole; RunNextStep then refuses until a touch hits.
	m_lastTouch = touch.location;
	if (!Current().rect.contains(m_lastTouch)) return true;
	scheduleOnce(&GuideMgr::CloseCurrGuide, kPatience);
	return false;
}

void GuideMgr::AllowAnotherTouch() {
	// Stops the countdown, so the player can try again. Once the 10 seconds are over the countdown
	// runs on and the guide closes.
	if (steadyMilliseconds() < m_patientUntil) unschedule(&GuideMgr::CloseCurrGuide);
}

void GuideMgr::RunNextStep() {
	// Windows call this whether or not a guide runs, so the list is checked before Current reads
	// it.
	if (!IsRunning() || !Current().rect.contains(m_lastTouch)) return;
	if (m_currentStep + 1 == m_steps.size()) return Finish();
	RemoveStep();
	// Blocks touches until the next step is armed, through its delay as well.
	m_isBusy = true;
	++m_currentStep;
	BeginStep();
}
