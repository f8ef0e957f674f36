/*
 * Builds one fighter on the field from a model, a shadow, an HP bar and a name, then drives its
 * look, states, places and touches. Init must succeed first, as later calls use the model, bar and
 * name it makes. Marks and effects hang on the node under their own tags, so one can be replaced
 * or removed without touching the rest. States pass through PlayAnimateByState to the model; one
 * that is played once comes back through AnimateStateCallBack, where m_alive chooses standing or
 * lying.
 */
#include "gameUI/battle/fighters/BattleUnitNode.h"
#include "control/Page.h"
#include "control/kit/Level.h"
#include "control/kit/Once.h"
#include "control/text/EffectStrokeLabel.h"
#include "data/Texts.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include <utility>

using namespace engine;

namespace {

constexpr int kTextAscendedFighter = 28400; // the level beyond the last mortal one
constexpr int kTouchPriority = -150;
constexpr int kMoveTag = 1; // of the action that takes it somewhere
// In the node's own coordinates, from -60 to 60 across and from -20 to 84 in height. The model's
// scale doesn't change it, as that is set on the child and not on the node.
const Rect kTouchBox{-60, -20, 120, 104};

Spot Tagged(Point at, int z, int tag) { return {at, Anchor::kCentre, z, tag}; }

// The old loop goes first, so switching on twice leaves one loop and switching off twice does no
// harm. The spot needs a tag of its own, or another child would be removed.
void SwitchLoop(Node* fighter, bool on, const char* animation, const Spot& spot) {
	fighter->removeChildByTag(spot.tag);
	if (on) AddLoop(fighter, animation, spot);
}

}

// ---- Setting up

bool BattleUnitNode::Init(const BattleUnitData& data, const Setup& setup) {
	if (!Node::init()) return false;
	m_data = data;
	// A hero can begin dead, with 0 HP; the other kinds count as alive whatever their HP says.
	m_alive = !IsHero() || data.m_hp > 0;
	m_modelScale = float(data.m_scale) / 100;
	m_angerBurning = setup.angerBurning;
	m_angerBoom = setup.angerBoom;

	const bool isBeast = data.m_kind == BattleUnitData::kHolyBeast;
	const bool isFirstHalf = isBeast ? data.m_slot <= 1 : BattleRules::IsFirstHalf(data.m_slot);
	// Slots count from 1 and places from 0: slot 1 takes place 0.
	m_homePos = isBeast ? BattleLayer::GetHolyBeastPos(data.m_slot - 1) : BattleLayer::GetUnitPos(data.m_slot - 1);
	setPosition(m_homePos);

	// The first half stands on the left unless the field is flipped: true != false gives left,
	// true != true gives right.
	m_model = Put(this, FighterModel::create({setup.modelName, IsHero(), isFirstHalf != BattleLayer::_IsPositionFlip, {}}), Tagged({}, 2, kModel));
	m_model->setScale(m_modelScale);
	AddPicture(this, "UI/shadow.qelp", {0, 0});
	StartAnimate();
	schedule(&BattleUnitNode::PrepareStates);

	if (setup.hitData) {
		m_hitData = *setup.hitData;
	} else {
		// Without hit data the body points lie 30 up and the head at 120 times the scale, so 96
		// for a scale of 80 percent. The default head already holds the scale, which is why the
		// bar's place is multiplied only for given data.
		for (Point& point : m_hitData.points) point = {0, 30};
		m_hitData.points[0] = {0, 120 * m_modelScale};
	}
	AddHpBar(HitPoint(0) * (setup.hitData ? m_modelScale : 1));
	AddName(setup);

	setPriority(kTouchPriority);
	setTouchEnabled(true);
	return true;
}

void BattleUnitNode::AddHpBar(Point at) {
	m_hpFrame = AddPicture(this, "UI/battleBar.qelp", Tagged(at, 2, kHpFrame));
	// Anchored by its left end, half of the 60 wide bar left of the middle, so that it empties
	// towards the left.
	m_hpFill = AddPicture(this, "UI/battleBar_hp.qelp", {at - Point{30, 0}, Anchor::kLeft, 2, kHpFill});
	ShowHpRatio(Ratio(m_data.m_hp, m_data.m_maxHp));
}

void BattleUnitNode::AddName(const Setup& setup) {
	const auto label = [&](const std::string& text, int size) { return CEffectStrokeLabel::create(text, GetGlobalFontName(), size, 1, setup.nameColor, Style::kBlack); };
	m_name = label(m_data.m_name, 20);
	// The name is centred by hand, by half its width. The level is its child and ends where the
	// name begins, so it hides and moves with the name.
	PutNode(this, m_name, {-m_name->size().width / 2, setup.nameY, Anchor::kBottomLeft, 2, kName});
	if (m_data.m_name.empty() || !setup.hasLevel) return;
	// Levels past kLastMortalLevel are counted anew: two above it shows as 2 in the other text,
	// while one at or below it shows as "Lv." and the number.
	const int ascended = m_data.m_level - kLastMortalLevel;
	PutNode(m_name, label(ascended > 0 ? Str(kTextAscendedFighter, ascended) : Format("Lv.%d", m_data.m_level), 16), {0, 0, Anchor::kBottomRight, 2, kName});
}

// ---- Look

void BattleUnitNode::SetQualityEffect(int quality) {
	if (quality > 0) AddLoop(this, Format("Monster/petpinzhi%d", quality), Tagged({}, 1, kQuality))->setScale(0.8f);
}

void BattleUnitNode::ShowHpAndName(bool bar, bool name) {
	m_hpFill->setVisible(bar);
	m_hpFrame->setVisible(bar);
	m_name->setVisible(name);
}

void BattleUnitNode::ShowLv(bool shown) {
	if (Node* level = m_name->childByTag(kName)) level->setVisible(shown);
}

void BattleUnitNode::ShowSelfAniModel(bool shown) {
	m_model->setVisible(shown);
	ShowBuffEffects();
}

void BattleUnitNode::HideSelfUrva() {
	ShowSelfAniModel(false);
	StartAnimate();
}

void BattleUnitNode::ShowAll(bool shown) {
	// A holy beast keeps its bar hidden here even when the rest is shown.
	ShowHpAndName(shown && m_data.m_kind != BattleUnitData::kHolyBeast, shown);
	ShowSelfAniModel(shown);
}

void BattleUnitNode::ShowPreparingHint(bool shown) {
	removeChildByTag(kPreparingHint);
	if (shown) AddPicture(this, "UI/BattleReadyText.qelp", Tagged(OverHead(20), 3, kPreparingHint));
}

void BattleUnitNode::SetSelectedEffect(bool on) { SwitchLoop(this, on, "BattleUI/battle_unit_selected", Tagged(m_hpFrame->position() + Point{0, 5}, 3000, kSelectedMark)); }
void BattleUnitNode::SetCanSelectEffect(bool on) { SwitchLoop(this, on, "BattleUI/battle_pos_select", Tagged({}, 0, kCanSelectMark)); }
void BattleUnitNode::SetAngerBurningEffect(bool on) { SwitchLoop(this, on, m_angerBurning, Tagged({}, 4000, kAngerBurning)); }

void BattleUnitNode::SetAngerBoomEffect(bool on) {
	removeChildByTag(kAngerBoom);
	if (on) PlayOnce(this, m_angerBoom, Tagged({}, 4001, kAngerBoom));
}

void BattleUnitNode::ShowAnger(bool on) {
	SetAngerBurningEffect(on);
	SetAngerBoomEffect(on);
}

UrvaAnim* BattleUnitNode::AddRing(const Spot& spot, int opacity, Color color) {
	UrvaAnim* ring = Put(this, UrvaAnim::create(), spot);
	ring->initAnimWithName("UI/mb_light_ring", ".qelp", ".ani");
	ring->setOpacity(opacity);
	ring->setColor(color);
	ring->PlayActionRepeat(0, 0.15f, false);
	return ring;
}

void BattleUnitNode::SetLightRing(bool on, int opacity, Color color) {
	removeChildByTag(kLightRing);
	if (on) AddRing(Tagged({10, -20}, 101, kLightRing), opacity, color)->setScale(m_modelScale);
}

void BattleUnitNode::CreateClickEffect() {
	if (m_data.m_kind != BattleUnitData::kHolyBeast) AddPicture(this, "BattleUI/battle_unit_select.qelp", Tagged({-3, 25}, 1, kClickMark));
}

void BattleUnitNode::DelClickEffect() {
	// The mark stays a child until it has faded. With no mark there is nothing to do, so touches
	// that end without one are harmless.
	if (Node* mark = childByTag(kClickMark)) mark->runAction(ThenRemove(action::fadeOut(Paced(0.1f))));
}

// ---- Movements

StepTimes BattleUnitNode::PlayAnimateByState(int state, const Facing& facing) {
	// Kept for AnimateStateCallBack, so that the fighter stands or lies facing as it did in its
	// last state.
	m_facing = facing;
	const StepTimes times = m_model->Show(state, facing);
	if (!FighterModel::IsPlayedOnce(state)) return times;

	if (state == FighterModel::kDeath || state == FighterModel::kStruck)
		FighterSounds::Play(FighterSounds::OfCry(state == FighterModel::kDeath ? FighterSounds::kDeath : FighterSounds::kStruck, m_data));
	else
		PlaySkillSound(state == FighterModel::kCast ? FighterSounds::kCast : FighterSounds::kAttack);
	// This has to come after Show, which stops the model's actions and would take the wait with
	// them. Death gets no wait, so nothing makes the fighter stand up again.
	if (state != FighterModel::kDeath) m_model->runAction(Later(times.End(), action::call(this, &BattleUnitNode::AnimateStateCallBack)));
	return times;
}

// It waits on the model's time: the next state ends the wait.
void BattleUnitNode::AnimateStateCallBack() {
	// The delay is set to 0 as it is used: with 0.5 the first call waits once more and the second
	// goes on to the state. Left in place, it would put off standing again and again.
	if (m_standDelay > 0)
		m_model->runAction(Later(Paced(std::exchange(m_standDelay, 0.f)), action::call(this, &BattleUnitNode::AnimateStateCallBack)));
	else
		PlayAnimateByState(m_alive ? FighterModel::kStand : FighterModel::kDeath, m_facing);
}

// One a frame: a battle begins with many fighters.
void BattleUnitNode::PrepareStates() {
	if (!m_model->PrepareState()) unschedule(&BattleUnitNode::PrepareStates);
}

void BattleUnitNode::PlaySkillSound(const FighterSounds::Cry& otherwise) const {
	const int sound = FighterSounds::OfSkill(m_skill);
	FighterSounds::Play(sound != 0 ? sound : FighterSounds::OfCry(otherwise, m_data));
}

void BattleUnitNode::Move(Action* way) {
	// Only the action with the move's tag is stopped, so others on the node, such as the growing
	// in ShowBigName, go on.
	stopActions(kMoveTag);
	runAction(way)->setTag(kMoveTag);
}

void BattleUnitNode::StandAt(Point place) {
	stopActions(kMoveTag);
	setPosition(place);
}

void BattleUnitNode::ReturnToPoint() {
	if (!m_alive) return;
	StandAt(m_homePos);
	ShowAll(true);
	m_model->setGhost(false, 0);
}

// Borrows the model for another animation, at a scale of its own and without bar and name. The
// caller waits the returned seconds and then calls EndEntrance, which gives the scale back.
float BattleUnitNode::BeginEntrance(const char* animation, float interval) {
	ShowHpAndName(false, false);
	m_model->initAnimWithName(animation, ".qelp", ".ani");
	m_model->removeAllChildren(); // it isn't seen standing first
	m_model->setScale(0.8f);
	m_model->PlayAction(0, interval);
	return StepTimes{m_model->StepCount(0), interval}.End();
}

void BattleUnitNode::EndEntrance() {
	m_model->setScale(m_modelScale);
	// The scale is already restored, for the dead too; standing and showing the bar would bring a
	// dead fighter back to its feet.
	if (!m_alive) return; // the next round came early
	ShowHpAndName(true, true);
	StartAnimate();
}

// ---- Touches

void BattleUnitNode::DoClickOption() {
	if (m_alive) m_touched(Slot());
}

bool BattleUnitNode::IsUnder(Point windowPoint) const { return kTouchBox.contains(toNode(windowPoint)); }

bool BattleUnitNode::touchBegan(const Touch& touch) {
	if (!IsUnder(touch.location)) return false;
	DoClickOption();
	// True for a dead fighter as well, though DoClickOption then calls nobody.
	return true;
}
