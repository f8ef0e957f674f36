// The course of a battle. A round arrives and its records are played one after another; then those who join walk in, and
// those who have something to say speak; then comes the next turn, or the end. GoOn decides each of these moves.
// The server doesn't wait for that: when the next round comes first, FinishRound deals at once what wasn't shown.
#include "control/effects/SoundMgr.h"
#include "data/stores/CHero.h"
#include "gameUI/battle/fight/BattleGuides.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fight/BattleMainMenu.h"
#include "gameUI/battle/fight/BattleStatTips.h"
#include "gameUI/battle/fight/RoundDisplay.h"
#include "gameUI/battle/fighters/BattleActionPlay.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/activity/ServerBoss.h"
#include "net/battle/Battle.h"
#include "net/battle/BattleReaders.h"
#include "shell/GameScene.h"
#include "shell/link/qov_Stream.h"
#include <algorithm>
#include <iterator>

using namespace engine;

namespace {

constexpr int kTextChoiceRefused = 12800;
constexpr float kBeforeRound = 1, kBetweenRecords = 0.5f, kBeforeTurn = 0.1f, kAfterJoiners = 2.5f, kBeforeLeaving = 1, kUntilRestart = 5; // at every speed
constexpr float kLongRound = 15;
constexpr Point kJoinerWay{-285, 200}; // from its point, on the left side

template <class T> void Append(std::deque<T>& queue, std::vector<T>& items) { queue.insert(queue.end(), std::make_move_iterator(items.begin()), std::make_move_iterator(items.end())); }

}

void BattleLayer::MSG_DEAL_BATTLE(qov_Stream& body) {
	if (m_endPending) return;
	const int operation = body.ReadByte();
	if (operation == BattleOp::kRound) Deal_BattleAction(ReadBattleRound(body));
	if (operation != BattleOp::kChoice) return;
	OnChoiceMade(true);
	const BattleChoice choice = ReadBattleChoice(body);
	BattleGuides::OnChoiceReported();
	if (!m_playing && !isScheduled(&BattleLayer::GotoNextTurn))
		OnChoice(choice);
	else if (choice.slot != m_ownSlot) // his own has come behind its round
		m_choices.push_back(choice); // others are faster: it is of the turn that comes
}

// ---- Choices

void BattleLayer::OnChoice(const BattleChoice& choice) {
	BattleUnitNode* fighter = Fighter(choice.slot);
	const bool isOwn = choice.slot == m_ownSlot;
	if (isOwn && choice.isRefused) {
		ClearUnitSelectedEffect();
		m_menu->OfferChoiceAgain();
		return Tip(kTextChoiceRefused);
	}
	if (isOwn && m_menu->AwaitsChoice()) return; // it is the last turn's
	if (fighter && (isOwn || fighter->IsHero())) {
		fighter->ShowPreparingHint(false);
		fighter->UpdateCurrentAnger(choice.anger);
		if (BattleParams::GetSkillAnger(choice.skill) > 0) fighter->ShowAnger(true);
	}
	if (!isOwn) return;
	ShowOwnAnger();
	m_menu->ShowSkillMask(true, choice.skill);
	RemoveDragIcon();
	ClearCanSelectEffect();
}

// ---- A round arrives

void BattleLayer::Deal_BattleAction(BattleRound round) {
	AwaitRestart(false); // it goes on
	FinishRound();
	m_menu->EndTurn();
	SetOtherHeroPreparing(false);
	for (const std::vector<BattleRound::Tick>* ticks : {&round.poisons, &round.heals})
		for (const BattleRound::Tick& tick : *ticks)
			if (BattleUnitNode* fighter = Fighter(tick.slot)) {
				fighter->TakeDamage(tick.damage);
				fighter->AssignBuff(tick.mask);
			}

	Append(m_beastActions, round.beastActions);
	Append(m_actions, round.actions);
	for (const BattleActionData& record : m_actions)
		if (record.m_type == BattleActionData::kFlee && record.m_succeeded && record.m_actor == m_ownSlot) m_endPending = true;
	m_angers = std::move(round.angers);
	m_buffs = std::move(round.buffs);
	for (const BattleUnitData& unit : round.joiners) AddJoiner(unit);
	Append(m_speeches, round.speeches);
	ShowOwnAnger();

	if (!HasRecords()) { // nobody could act: it isn't counted
		LetJoinersIn();
		ApplyBuffs();
		AwaitTurn();
		if (!IsSelfHeroAlive()) scheduleOnce(&BattleLayer::LeaveChoiceToServer, 0); // the next may be right behind it
		return;
	}
	m_playing = true;
	scheduleOnce(&BattleLayer::DelayToPlayAni, kBeforeRound);
}

void BattleLayer::FinishRound() {
	if (m_playing) {
		unschedule(&BattleLayer::DelayToPlayAni);
		unschedule(&BattleLayer::GoOn);
		if (m_play) m_play->DealAtOnce();
		while (HasRecords()) TakeRecord()->DealAtOnce();
		for (BattleUnitNode* fighter : m_fighters)
			if (fighter) fighter->SkipNumbers();
		m_speeches.clear(); // they would hold up the turns to come
		LetJoinersIn();
		EndRound();
	}
	unschedule(&BattleLayer::GotoNextTurn);
	ApplyAngers();
	for (const BattleChoice& choice : std::exchange(m_choices, {})) // that turn is over too
		if (BattleUnitNode* fighter = Fighter(choice.slot)) fighter->UpdateCurrentAnger(choice.anger);
}

void BattleLayer::AddJoiner(const BattleUnitData& unit) {
	if (!BattleRules::IsSlot(unit.m_slot)) return;
	BattleUnitNode* joiner = MakeFighter(unit);
	joiner->setVisible(false);
	ReplaceChild(this, joiner, joiner->z(), kJoiners + unit.m_slot);
	m_joiners[size_t(unit.m_slot - 1)] = joiner;
	if (!IsOwn(unit)) return;
	m_ownSlot = unit.m_slot;
	m_menu->UpdateAnger(unit.m_anger, unit.m_maxAnger);
}

// ---- Its records

void BattleLayer::DelayToPlayAni() {
	if (IsBusy()) return scheduleOnce(&BattleLayer::DelayToPlayAni, kBetweenRecords);
	BattleActionPlay* play = TakeRecord();
	m_play = play;
	play->Begin();
}

BattleActionPlay* BattleLayer::TakeRecord() {
	const bool isBeast = !m_beastActions.empty();
	std::deque<BattleActionData>& queue = isBeast ? m_beastActions : m_actions;
	BattleUnitNode* actor = isBeast ? HolyBeast(queue.front().m_actor) : Fighter(queue.front().m_actor);
	if (actor && actor == OwnHero()) m_menu->SetSkillFraze(queue.front().m_skill);
	BattleActionPlay* play = BattleActionPlay::create(this, std::move(queue.front()), actor, {this, &BattleLayer::AnimateActionEndCallBack});
	queue.pop_front();
	addChild(play);
	return play;
}

void BattleLayer::AnimateActionEndCallBack() {
	m_play = nullptr;
	ShowOwnAnger();
	if (HasRecords())
		scheduleOnce(&BattleLayer::DelayToPlayAni, kBetweenRecords);
	else
		GoOn();
}

// The records of a round have been played, or one of the events that follow them is over.
void BattleLayer::GoOn() {
	if (const float time = StartRoundEndEvent(); time > 0) return scheduleOnce(&BattleLayer::GoOn, time);
	if (m_endPending) {
		m_playing = false;
		ApplyBuffs();
		return StartEndAnimate();
	}
	EndRound();
	AwaitTurn();
	if (!IsSelfHeroAlive()) LeaveChoiceToServer();
}

// ---- What follows them

// It takes so many seconds; 0: there is none.
float BattleLayer::StartRoundEndEvent() {
	float time = LetJoinersIn() ? kAfterJoiners : 0;
	for (; time == 0 && !m_speeches.empty(); m_speeches.pop_front()) {
		BattleUnitNode* speaker = Fighter(m_speeches.front().slot);
		if (speaker && speaker->IsAlive()) time = speaker->SpeakMsg(m_speeches.front().text);
	}
	return time;
}

bool BattleLayer::LetJoinersIn() {
	bool hasAny = false;
	for (WeakPtr<BattleUnitNode>& waiting : m_joiners) {
		BattleUnitNode* joiner = std::exchange(waiting, nullptr);
		if (!joiner) continue;
		hasAny = true;
		SetOnSlot(joiner);
		joiner->setVisible(true);
		if (!joiner->IsAlive()) continue;
		joiner->setPosition(joiner->HomePos() + kJoinerWay * joiner->BySide(1.f, -1.f));
		joiner->PlayAnimateByState(FighterModel::kRun);
		joiner->Move(action::sequence({Glide(Paced(2), joiner->HomePos()), action::call(joiner, &BattleUnitNode::StartAnimate)}));
	}
	if (hasAny) ShakeField(this, 0.5f, 20);
	return hasAny;
}

void BattleLayer::EndRound() {
	m_playing = false;
	m_display->Show(++m_round);
	ApplyBuffs();
	for (BattleUnitNode* fighter : m_fighters)
		if (fighter) fighter->ShowAnger(false); // of those who didn't get to their skill
	ClearUnitSelectedEffect();
}

// ---- The next turn

void BattleLayer::AwaitTurn() {
	scheduleOnce(&BattleLayer::GotoNextTurn, kBeforeTurn);
	m_menu->BeginTurn();
}

void BattleLayer::LeaveChoiceToServer() {
	m_menu->ChangeAutoMode(true);
	m_menu->ResetSelectSkillTime(0); // in a battle that is locked to fighting by hand
	m_menu->StartSelectSkillTimer(0);
}

void BattleLayer::GotoNextTurn() {
	ApplyAngers();
	ShowOwnAnger();
	m_menu->GotoNextTurn();
	SetOtherHeroPreparing(true);
	m_menu->StartSelectSkillTimer(0);
	if (!Params().GetAutoMode()) BattleGuides::StartWithTurn();
	for (const BattleChoice& choice : std::exchange(m_choices, {})) OnChoice(choice);
}

void BattleLayer::ApplyBuffs() {
	for (const BattleRound::Buffs& entry : std::exchange(m_buffs, {}))
		if (BattleUnitNode* fighter = Fighter(entry.slot)) fighter->AssignBuff(entry.mask);
}

void BattleLayer::ApplyAngers() {
	for (const BattleRound::Anger& entry : std::exchange(m_angers, {}))
		if (BattleUnitNode* fighter = Fighter(entry.slot)) fighter->UpdateCurrentAnger(entry.anger);
}

// ---- The end

void BattleLayer::closeBattleLayer(qov_Stream& body) {
	if (BattleStatTips* tips = FindWindow<BattleStatTips>()) tips->AddRewards(ReadBattleEnd(body));
	EndSoon();
}

void BattleLayer::EndSoon() {
	m_endPending = true;
	m_menu->EndTurn();
	if (!m_playing && !IsBusy()) StartEndAnimate();
}

void BattleLayer::OnEntranceShown() {
	--m_entranceShows;
	if (m_endPending) EndSoon();
}

void BattleLayer::StartEndAnimate() {
	if (!std::exchange(m_active, false)) return;
	unschedule(&BattleLayer::GotoNextTurn);
	scheduleOnce(&BattleLayer::EndNow, kBeforeLeaving);
}

void BattleLayer::EndNow() {
	LeaveBattleMode();
	GameScene& scene = *GameScene::sharedGameScene();
	if (scene.m_isDelayChangeScene) return scene.GetGameLayer()->ChangeScene(MyHero());
	removeFromParent();
	scene.CheckNextFight();
	if (scene.m_fightMsgs.empty() && Params().m_battleType == BattleParams::kWorldBoss) MsgDealMgr::QueryMsBossUpdateHpBar();
}

void BattleLayer::LeaveBattleMode() {
	GameLayer* game = GameLayer::Current();
	if (!std::exchange(m_holdsBattleMode, false) || !game) return;
	SoundMgr::GetInstance()->PlayBGMusicByMapId(MyHero().sid);
	game->SetBattleMode(false);
}

void BattleLayer::AwaitRestart(bool on) {
	m_isCommandOut = false;
	if (!on) return unschedule(&BattleLayer::EndUnheard);
	scheduleOnce(&BattleLayer::EndUnheard, kUntilRestart);
	if (!m_playing && !m_endPending && !m_menu->AwaitsChoice()) AwaitTurn(); // his last command may be lost
}

void BattleLayer::OnChoiceMade(bool isReported) {
	if (!AwaitsRestart() || (m_isCommandOut && !isReported)) return;
	m_isCommandOut = !isReported;
	// The others may still watch the last round, and then choose; for one who has fallen, his game does.
	const bool isAlone = std::none_of(m_fighters.begin(), m_fighters.end(), [this](const BattleUnitNode* fighter) { return fighter && fighter != OwnHero() && fighter->IsHero(); });
	scheduleOnce(&BattleLayer::EndUnheard, kUntilRestart + (isAlone ? 0 : kLongRound + float(Params().m_selectSeconds)));
}

void BattleLayer::EndUnheard() {
	if (m_playing || (m_menu->IsTurn() && !m_isCommandOut)) return scheduleOnce(&BattleLayer::EndUnheard, kUntilRestart); // the server may wait for him
	EndNow();
}

void BattleLayer::MakeWayForNext() {
	m_holdsBattleMode = false;
	removeFromParent();
}

// However it goes, the map is to be played again; but not when the whole game goes.
void BattleLayer::exit() {
	LayerEx::exit();
	if (!parent() || !parent()->isRunning()) return;
	m_menu->GiveMiniChatBack();
	LeaveBattleMode();
}
