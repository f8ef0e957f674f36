/*
 * Walks a creature along a queue of points on a GameMap and swaps between a standing and a running
 * model as it goes. AddMovePath fills the queue and starts the walk; Walk then moves the node
 * along the current leg, and NextLeg takes the next point, turns the model and refreshes depth and
 * translucency. Both models share one tag, so one is in the tree while a member keeps the other
 * for the next change. Without a GameMap as parent a new walk ends before its first step.
 */
#include "world/characters/MonsterNode.h"
#include "control/Page.h"
#include "control/text/EffectStrokeLabel.h"
#include "data/Texts.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "shell/helpers/ObjectHelper.h"
#include "world/AniFile.h"
#include "world/map/GameMap.h"

using namespace engine;

constexpr float kStandInterval = 0.2f, kRunInterval = 0.07f, kLoopInterval = 0.1f;
constexpr int kSlowMark = 2490; // an opacity value that makes a model walk ten times slower

MonsterNode* MonsterNode::create(const MoveMonsterData& data, Color nameColor, bool holyBeast) { return Create<MonsterNode>(data, nameColor, holyBeast); }

bool MonsterNode::init(const MoveMonsterData& data, Color nameColor, bool holyBeast) {
	m_data = data;
	m_speed = float(data.Speed);
	m_standName = Format(holyBeast ? "HolyBeast/bthb%d_zd" : "Monster/btm%d_zd", data.Pic);
	m_runName = holyBeast ? m_standName : Format("Monster/btm%d_pb", data.Pic);
	// kNone has no view, so this loads and adds the model without starting an action; Start does
	// that.
	ShowModel(m_stand, m_standName, Facing::kNone, 0);
	m_runPictures = Animation::Load(m_runName + ".qelp", m_runName + ".ani");

	ObjectHelper::CreateSprite("UI/shadow.qelp", {0.5f, 0.5f}, {}, this, kNoTag, 1, true);
	auto* name = CEffectStrokeLabel::create(data.Name, GetGlobalFontName(), Style::kTextSize, 1, nameColor, Style::kBlack);
	name->setPosition(-name->size().width / 2, -name->size().height);
	addChild(name, 2);
	return true;
}

void MonsterNode::Start() {
	// Comes before the check, since a hero's setFollowVisible changes the visibility without
	// touching m_isStopped.
	setVisible(true);
	if (!std::exchange(m_isStopped, false)) return;
	ChangeMoveAnimate(m_runDirection, m_walkDirection);
}

void MonsterNode::Stop() {
	setVisible(false);
	if (std::exchange(m_isStopped, true)) return;
	if (auto* model = childByTag<UrvaAnim>(kModel)) model->stopCurrentAni();
}

// Loads it when it is first needed, and puts it in the other one's place.
void MonsterNode::ShowModel(RefPtr<UrvaAnim>& model, const std::string& name, int facing, float interval) {
	if (!model) {
		model = UrvaAnim::create();
		model->initAnimWithName(name, ".qelp", ".ani");
	}
	if (!model->parent()) {
		if (auto* shown = childByTag<UrvaAnim>(kModel)) model->TakeOver(*shown);
		removeChildByTag(kModel);
		addChild(model, 2, kModel);
		if (m_isTranslucent) model->setOpacity(kTranslucent);
	}
	const Facing::View* view = Facing::OfOthers(facing);
	// For kNone and kUnknown the models are still swapped, but no action is started.
	if (!view) return;
	model->setFlipX(view->flip);
	model->PlayActionRepeat(view->action, interval, false);
}

// Both directions given mean a turn, only runDirection a start from rest, only standDirection a
// halt that keeps looking that way. With neither it looks where its data says. So (-1, 3) runs at
// 0.07 and (3, 5) at 0.2.
void MonsterNode::ChangeMoveAnimate(int standDirection, int runDirection) {
	m_runDirection = runDirection;
	const bool stands = standDirection != Facing::kNone, runs = runDirection != Facing::kNone;
	if (!runs)
		ShowModel(m_stand, m_standName, stands ? standDirection : m_data.Face, kStandInterval);
	else
		ShowModel(m_run, m_runName, runDirection, stands ? kStandInterval : kRunInterval); // slower in the middle of a walk: it turns
}

// ---- Walking

void MonsterNode::AddMovePath(Point to) {
	m_path.push_back(to);
	if (std::exchange(m_isMoving, true)) return;
	if (NextLeg()) schedule(&MonsterNode::Walk);
}

// The leg to its own place has no length, so the next Walk counts it as done, finds the queue
// empty and lets NextLeg bring back the standing model.
void MonsterNode::PlaceAt(Point place) {
	setPosition(place);
	m_path.clear();
	m_leg.Begin(place, 1); // a walk ends here
	StandHere();
}

Point MonsterNode::getPrePosition() const { return m_path.empty() ? Point() : m_path.back(); }

void MonsterNode::Walk(float seconds) {
	// Time left over from one leg goes into the next, so short legs don't slow the walk; several
	// can pass in one call.
	while (m_leg.Advance(*this, seconds))
		if (!NextLeg()) return unschedule(&MonsterNode::Walk);
}

void MonsterNode::StandHere() {
	const auto* map = dynamic_cast<GameMap*>(parent());
	if (!map) return;
	auto* model = childByTag<UrvaAnim>(kModel);
	const Point place = map->Flip(position());
	setZ(int(place.y / GameMap::kCellSize));
	const bool isTranslucent = map->IsOpacity({float(int(place.x / GameMap::kCellSize)), float(int(place.y / GameMap::kCellSize))});
	// Only the opposite one of the two values is replaced: another opacity, such as kSlowMark,
	// stays.
	if (model && model->GetOpacityValue() == (isTranslucent ? kOpaque : kTranslucent)) model->setOpacity(isTranslucent ? kTranslucent : kOpaque);
	m_isTranslucent = isTranslucent;
}

bool MonsterNode::NextLeg() {
	const auto* map = dynamic_cast<GameMap*>(parent());
	const auto* model = childByTag<UrvaAnim>(kModel);
	StandHere();
	if (!map) m_path.clear();
	if (m_path.empty()) {
		m_isMoving = false;
		ChangeMoveAnimate(m_walkDirection, Facing::kNone);
		// Reset only now, because the line before needs it to know which way to stand.
		m_walkDirection = Facing::kNone;
		return false;
	}
	const Point to = map->Flip(m_path.front());
	m_path.erase(m_path.begin());
	const int direction = Facing::Of(GameMap::CalcMoveDirection(position(), to));
	if (direction != m_walkDirection) {
		ChangeMoveAnimate(m_walkDirection, direction);
		m_walkDirection = direction;
	}
	// `model` was fetched before a possible swap, so the mark is read from the model shown until
	// now. A speed of 120 becomes 12.
	m_leg.Begin(to, model && model->GetOpacityValue() == kSlowMark ? m_speed / 10 : m_speed);
	return true;
}

// ---- What it carries

void MonsterNode::AddPetQualityEffect(int quality) {
	if (quality < 3 || quality > 9) return;
	ReplaceChild(this, UrvaAnim::Loop(Format("Monster/petpinzhi%d", quality), kLoopInterval), 1, kQuality);
}

void MonsterNode::showTalkStr(const std::string& text, bool shows) {
	removeChildByTag(kTalk);
	if (text.empty() || !shows) return;
	Sprite* bubble = ObjectHelper::CreateSprite("talkBgImg.qelp", {0.5f, 0.5f}, {50, 135}, this, kTalk, 0, true);
	if (!bubble) return;
	bubble->setScale(0.5f);
	Label* label = ObjectHelper::CreateUILabelTTF(text, Style::kWhite, Style::kTextSize);
	label->setPosition(155, 135);
	bubble->addChild(label, 113);
}
