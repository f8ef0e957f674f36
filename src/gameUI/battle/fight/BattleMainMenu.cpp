/*
 * Runs the player's side of a turn: it offers the skills, counts down, and sends one command to
 * the server. m_isTurn is the gate: SendBattleAction does nothing without it and clears it through
 * EndTurn before the query goes out, so a tap, the countdown and automatic fighting can't each
 * send a command in the same turn. When the countdown ends, OpenAutoMode has the server choose.
 * The mode and the speed are kept in BattleLayer's Params, and the bar, the chat and the buttons
 * are redrawn from there after a change. BeginTurn has to come before StartSelectSkillTimer, which
 * does nothing outside a turn.
 */
#include "gameUI/battle/fight/BattleMainMenu.h"
#include "control/kit/Once.h"
#include "engine/Effects.h"
#include "engine/platform/Clock.h"
#include "gameUI/battle/fight/BattleGuides.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fighters/Staging.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "net/battle/Battle.h"
#include "shell/Format.h"

using namespace engine;

namespace {

enum {
	kTextSpeedIsFixed = 13002,
	kTextHeroIsDead = 13006
};
enum Child {
	kMain = 1,
	kOptions = 10,
	// of the main node
	kAngerBar = 2,
	kAngerCaption = 112,
	kCountdown = 201,
	kAngerFull = 11000,
	// of the countdown
	kSeconds = 200
};
constexpr int kOptionsPriority = -150;
constexpr Point kHiddenMain{0, -300}, kShownChat{0, 10}, kHiddenChat{0, -150};
constexpr float kOpeningTime = 1.2f, kCountdownTick = 0.25f; // ticks of a whole second would skip numbers
constexpr int kToggleMilliseconds = 1000;
constexpr int kFastestPicture = 3;

BattleParams& Params() { return BattleLayer::Params(); }

void SetPictures(MenuItem* button, const std::string& name) {
	button->setPicture(MenuItem::Normal, "BattleMenu/" + name + "_nor.qelp");
	button->setPicture(MenuItem::Selected, "BattleMenu/" + name + "_sel.qelp");
}

void PlaceMiniChat(bool shown, bool isInBattle) {
	ChatMiniShowLayer* chat = FindWindow<ChatMiniShowLayer>();
	// The chat window may not be open; then there is nothing to place.
	if (!chat) return;
	chat->setPosition(OnScreen(shown ? kShownChat : kHiddenChat));
	chat->ResetVoiceIcon(isInBattle);
	chat->setVisible(shown);
}

}

BattleMainMenu* BattleMainMenu::create(BattleLayer* battle) { return Create<BattleMainMenu>(battle); }
BattleMainMenu::BattleMainMenu() = default;
BattleMainMenu::~BattleMainMenu() = default;

bool BattleMainMenu::init(BattleLayer* battle) {
	if (!Node::init()) return false;
	m_battle = battle;
	m_main = Put(this, Node::create(), {0, 0, Anchor::kBottomLeft, 1, kMain});
	AddSkillButtons();
	AddAngerBar();
	AddCountdown();
	AddOptions();
	// The buttons and their masks must exist by now, and m_battle must be set: this fills the
	// first, closes or opens the second, and asks the battle for its round.
	UpdateSkillMenu();

	ShowMiniChatLayer(Params().GetAutoMode());
	ShowMainNode(!Params().GetAutoMode(), false);
	GotoNextTurn();
	// In automatic mode GotoNextTurn has already scheduled the command. While a guide to dragging
	// is pending, the player gets no time limit from here.
	if (!Params().GetAutoMode() && !BattleGuides::IsDragGuide(BattleGuides::Pending())) StartSelectSkillTimer(kOpeningTime);
	return true;
}

void BattleMainMenu::AddAngerBar() {
	constexpr Point kAt{29, 17};
	Sprite* fill = Sprite::create("BattleMenu/anger_progress.qelp");
	m_angerBar = Put(m_main, fill ? Progress::create(fill) : nullptr, {kAt, Anchor::kLeft, 1, kAngerBar});
	// If there is no bar, UpdateAnger leaves out its movement but still shows the effect of full
	// anger.
	if (m_angerBar) m_angerBar->setBar({0, 1}, {1, 0});
	AddPicture(m_main, "BattleMenu/nuqi.qelp", {kAt + Point{-22, 6}, Anchor::kBottomLeft, 2, kAngerCaption});
}

void BattleMainMenu::AddCountdown() {
	m_countdown = AddPicture(m_main, "BattleMenu/skill_select_timer_bg.qelp", {InMiddle({490, 321}), Anchor::kCentre, 2, kCountdown});
	m_seconds = Put(m_countdown, MakeDigits("", "BattleMenu/skill_select_timer_num.qelp", 10), {120, Middle(m_countdown).y, Anchor::kCentre, 0, kSeconds});
	// Also sets m_secondsLeft, the number from which StartSelectSkillTimer will count.
	ResetSelectSkillTime(Params().m_selectSeconds);
}

void BattleMainMenu::AddOptions() {
	m_options = Put(this, Menu::create(), {0, -5, Anchor::kBottomLeft, 3, kOptions});
	m_options->setPriority(kOptionsPriority);
	Put(m_options, MenuItem::create(), {AtRight({769, 11}), Anchor::kBottomLeft, 2, kAuto})->setCallback({this, &BattleMainMenu::OnAutoButton});
	Put(m_options, MenuItem::create(), {AtRight({870, 11}), Anchor::kBottomLeft, 2, kSpeed})->setCallback({this, &BattleMainMenu::OnSpeedButton});
	// The picture names what a press will do, not the mode that is on.
	SetPictures(GetAutoModeBtn(), Params().GetAutoMode() ? "closeAuto" : "openAuto");
	GetAutoModeBtn()->setVisible(!Params().m_autoLocked);
	UpdateSpeedUpMenuItem(Params().m_speedUpRate);
}

// ---- A turn

void BattleMainMenu::SendBattleAction(int command, int skill, int target) {
	if (!m_isTurn) return;
	// Before the query, so that a further call in this turn stops at the check above. It also
	// withdraws a scheduled automatic command and stops the countdown.
	EndTurn();
	// EndTurn may just have darkened all the skills; this second call lights up the chosen one.
	ShowSkillMask(true, command == BattleAct::kSkill ? skill : kNone);
	MsgDealMgr::QueryBattleAct(command, skill, target);
	m_battle->OnChoiceMade(false);
}

void BattleMainMenu::EndTurn() {
	m_isTurn = false;
	unschedule(&BattleMainMenu::DelayAutoFight);
	ResetSelectSkillTime(Params().m_selectSeconds);
	// A mask that is already there stays as it is: drawn anew without a chosen skill, it would
	// darken the one that SendBattleAction left bright.
	if (!m_masked) ShowSkillMask(true);
}

void BattleMainMenu::GotoNextTurn() {
	if (Params().GetAutoMode())
		scheduleOnce(&BattleMainMenu::DelayAutoFight, Paced(Params().m_actionDelay));
	else
		SetSelectTAG(kNone);
	// The skills are open only if the player fights by hand and his turn has begun.
	ShowSkillMask(Params().GetAutoMode() || !m_isTurn);
}

// The countdown runs again: without it a player who has walked away would hold the battle up for good.
void BattleMainMenu::OfferChoiceAgain() {
	// Comes first because StartSelectSkillTimer below returns at once when it isn't his turn.
	BeginTurn();
	ShowSkillMask(false);
	ShowMainNode(!Params().GetAutoMode(), false);
	ShowMiniChatLayer(Params().GetAutoMode());
	StartSelectSkillTimer(0);
}

void BattleMainMenu::DelayAutoFight() { SendBattleAction(BattleAct::kAuto, 0, 0); }

// ---- The countdown

void BattleMainMenu::StartSelectSkillTimer(float delay) {
	if (!m_isTurn) return;
	const Deadline::Counting fromNow(0); // not from when the battle's message came: a map may have been loading since
	m_choiceEnd = Deadline::In(m_secondsLeft + 1); // 00 is shown for a second too
	schedule(&BattleMainMenu::OnSelectSkillUpdate, kCountdownTick, kForever, delay);
	// In automatic mode the countdown runs unseen.
	m_countdown->setVisible(!Params().GetAutoMode());
}

void BattleMainMenu::ResetSelectSkillTime(int seconds) {
	// This makes AwaitsChoice false as well, since that asks whether the countdown is scheduled.
	unschedule(&BattleMainMenu::OnSelectSkillUpdate);
	ShowSeconds(seconds);
	m_countdown->setVisible(false);
}

void BattleMainMenu::ShowSeconds(int seconds) {
	m_secondsLeft = seconds;
	if (m_seconds) m_seconds->setText(Format("%02d", seconds));
}

void BattleMainMenu::OnSelectSkillUpdate() {
	// The number shown is one less than the seconds left: 31 left shows 30, 1 left shows 00, and 0
	// left ends the choice.
	if (const int left = m_choiceEnd.SecondsLeft(); left > 0) {
		if (left - 1 != m_secondsLeft) ShowSeconds(left - 1);
		return;
	}
	ResetSelectSkillTime(Params().m_selectSeconds);
	OpenAutoMode();
}

// In a battle that is locked to fighting by hand, the server chooses for this turn only.
void BattleMainMenu::OpenAutoMode() {
	// SetAutoMode may leave the mode as it was, so the screen follows only a change that has
	// really happened.
	const bool wasAuto = Params().GetAutoMode();
	Params().SetAutoMode(true);
	DelayAutoFight();
	if (Params().GetAutoMode() != wasAuto) FollowMode();
	SetSelectTAG(kNone); // else a tap on a target would choose once more
	m_battle->ClearCanSelectEffect();
	ShowSkillMask(true);
	BattleGuides::OnCountdownOver();
}

// ---- Modes

void BattleMainMenu::ChangeAutoMode(bool on) {
	// A mode that is refused changes nothing on the screen either.
	if (on == Params().GetAutoMode() || !Params().SetAutoMode(on)) return;
	// A command still waiting from GotoNextTurn must not go out after the player has taken over;
	// when switching on, it is sent below without the wait.
	unschedule(&BattleMainMenu::DelayAutoFight);
	if (!on) StartSelectSkillTimer(0); // unless his command is out
	if (!m_battle->IsPlaying() && !m_battle->IsEnded()) BeginTurn(); // the server may have dropped it
	// Must follow BeginTurn, or SendBattleAction would drop the command.
	if (on) DelayAutoFight();
	ShowSkillMask(on || !m_isTurn);
	FollowMode();
}

void BattleMainMenu::FollowMode() {
	const bool isAuto = Params().GetAutoMode();
	m_battle->ShowMode();
	ShowMainNode(!isAuto, true);
	ShowMiniChatLayer(isAuto);
	SetPictures(GetAutoModeBtn(), isAuto ? "closeAuto" : "openAuto");
}

void BattleMainMenu::OnAutoButton() {
	if (!m_battle->IsSelfHeroAlive()) return Tip(kTextHeroIsDead);
	if (steadyMilliseconds() < m_nextToggle) return;
	// Set only once a press counts, so presses made too early don't prolong the wait.
	m_nextToggle = steadyMilliseconds() + kToggleMilliseconds;
	GuideStep();
	ChangeAutoMode(!Params().GetAutoMode());
}

void BattleMainMenu::ShowMainNode(bool shown, bool isAnimated) {
	const Point to = shown ? Point() : kHiddenMain;
	// An earlier glide would otherwise go on moving the bar away from its new place.
	m_main->stopAllActions();
	// The difference is the opposite place: a bar that goes to (0, 0) starts from (0, -300), and
	// one that goes to (0, -300) starts from (0, 0).
	m_main->setPosition(isAnimated ? kHiddenMain - to : to);
	if (isAnimated) m_main->runAction(Glide(0.3f, to));
}

void BattleMainMenu::ShowMiniChatLayer(bool shown) { PlaceMiniChat(shown, true); }
void BattleMainMenu::GiveMiniChatBack() { PlaceMiniChat(true, false); }

// ---- Speed

void BattleMainMenu::OnSpeedButton() {
	if (m_battle->HasFixedSpeed()) return Tip(kTextSpeedIsFixed);
	const BattleRules::SpeedPress press = BattleRules::PressSpeed(Params().m_speedUpRate, m_battle->SpeedLimit());
	if (press.tip != 0) Tip(press.tip);
	BattleLayer::SetSpeedUpRate(press.step);
	// Shows the rate that is now in Params, not the step that was asked for.
	UpdateSpeedUpMenuItem(Params().m_speedUpRate);
}

// Faster steps share the last picture: step 4 shows speedup_3x.
void BattleMainMenu::UpdateSpeedUpMenuItem(int step) { SetPictures(m_options->item(kSpeed), Format("speedup_%dx", std::min(step, kFastestPicture))); }

// ---- Anger

void BattleMainMenu::UpdateAnger(int anger, int maxAnger) {
	// A hero without an anger skill has a locked head, and his anger isn't shown.
	if (m_buttonSkills[kHead] == 0) return;
	m_angerTarget = 100 * Ratio(anger, maxAnger);
	if (m_angerBar) schedule(&BattleMainMenu::OnAngerAniUpdate, 0.05f);
	// Without the second test, 0 of 0 would count as full.
	SetHeroAngerFullEffect(anger == maxAnger && maxAnger > 0);
}

void BattleMainMenu::OnAngerAniUpdate() {
	m_angerBar->setPercent(BattleRules::NextAngerPercent(m_angerBar->percent(), m_angerTarget));
	// The comparison can be exact because NextAngerPercent ends on the target itself, not near it.
	if (m_angerBar->percent() == m_angerTarget) unschedule(&BattleMainMenu::OnAngerAniUpdate);
}

void BattleMainMenu::SetHeroAngerFullEffect(bool isFull) {
	if (!isFull) return m_main->removeChildByTag(kAngerFull);
	// A loop that is already running is kept, so that updates at full anger don't start it anew.
	if (!m_main->childByTag(kAngerFull)) AddLoop(m_main, "BattleUI/battle_hero_anger_full", {72, 60, {0.5f, 0}, 2, kAngerFull});
}
