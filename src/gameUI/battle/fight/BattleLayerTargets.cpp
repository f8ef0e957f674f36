// The player's choice of a target: a tap on it after one on a skill, or the skill dragged onto it.
#include "control/widgets/LongPressButton.h"
#include "gameUI/battle/fight/BattleGuides.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fight/BattleMainMenu.h"
#include "gameUI/battle/fighters/BattleUnitNode.h"
#include "net/battle/Battle.h"

using namespace engine;

namespace {

enum {
	kTextNotOnOwnSide = 12801,
	kTextNotOnOtherSide = 12802
};
constexpr int kDragIconZ = 100;
constexpr float kDropTime = 0.5f, kShortDrag = 100, kGuideReach = 20;

}

BattleRules::Occupants BattleLayer::Occupants() const {
	BattleRules::Occupants field;
	// Slots count from 1 and the array from 0. A slot without a fighter keeps a default Occupant.
	for (int slot = 1; slot <= BattleRules::kSlots; ++slot)
		if (const BattleUnitNode* fighter = Fighter(slot)) field[size_t(slot - 1)] = {fighter->IsHero(), fighter->IsAlive(), fighter->getBattleUnitData().m_owner};
	return field;
}

// ---- Marks

void BattleLayer::SetCanSelectEffectBySkillId(int skill) {
	// Fighters that can't be chosen are set to false as well, so a change from one skill to
	// another leaves no old marks.
	for (BattleUnitNode* fighter : m_fighters)
		if (fighter) fighter->SetCanSelectEffect(fighter->IsAlive() && CheckActionTarget(BattleAct::kSkill, fighter->Slot(), skill));
}

void BattleLayer::ClearCanSelectEffect() {
	for (BattleUnitNode* fighter : m_fighters) {
		if (!fighter) continue;
		fighter->SetCanSelectEffect(false);
		fighter->DelClickEffect();
	}
}

void BattleLayer::ClearUnitSelectedEffect() {
	// The slot is zeroed as it is read, so a second call doesn't act on the same target again.
	if (BattleUnitNode* target = Fighter(std::exchange(m_selectedSlot, 0))) target->SetSelectedEffect(false);
}

void BattleLayer::OnGuideSelectUnit(Point slotPoint, bool shown) {
	// The guide knows a place, not a slot: the first fighter whose home lies within 20 of it is
	// taken, and the search ends there.
	for (BattleUnitNode* fighter : m_fighters)
		if (fighter && fighter->HomePos().distanceTo(slotPoint) <= kGuideReach) return shown ? fighter->CreateClickEffect() : fighter->DelClickEffect();
}

// ---- A tap

void BattleLayer::TouchUnitCallBack(int slot) {
	const int skill = m_menu->GetSelectValue();
	BattleUnitNode* target = Fighter(slot);
	if (!target || Params().GetAutoMode() || !m_menu->IsTurn() || skill < 0) return;
	if (!CheckActionTarget(BattleAct::kSkill, slot, skill)) return Tip(BattleRules::IsMyUnits(m_ownSlot, slot) ? kTextNotOnOwnSide : kTextNotOnOtherSide);

	m_selectedSlot = slot;
	m_menu->SendBattleAction(BattleAct::kSkill, skill, slot);
	// This takes the click effects off all fighters, so it must come before the target gets its
	// own.
	ClearCanSelectEffect();
	target->CreateClickEffect();
	target->SetSelectedEffect(true);
	BattleGuides::OnTargetChosen();
}

// ---- A drag. The skill's button passes its touches on.

bool BattleLayer::touchBegan(const Touch& touch) {
	// A new touch also ends a drop that is still shrinking.
	RemoveDragIcon();
	m_dragPoint = touch.location;
	return true;
}

void BattleLayer::OnDragSkillBeginCallback(Node* button) {
	if (IsBusy()) return;
	GuideStep();
	RemoveDragIcon();
	// The button here is the icon, whose z is its skill button's tag. If the skill is refused
	// there is no drag icon, and touchMoved and touchEnded then do nothing.
	if (!m_menu->SelectSkill(button->z())) return;
	m_dragIcon = AddSkillIcon(this, static_cast<LongPressButton*>(button)->getSprTexture(), {m_dragPoint, Anchor::kCentre, kDragIconZ});
	m_dragIcon->setOpacity(200);
}

void BattleLayer::touchMoved(const Touch& touch) {
	if (!m_dragIcon) return;
	if (m_menu->IsMasked() && touch.location.distanceTo(m_dragPoint) < kShortDrag) return RemoveDragIcon();
	m_dragIcon->setPosition(touch.location);
	BattleUnitNode* fighter = UnitForTouch(touch);
	// Effects change hands only when the finger comes to another fighter or leaves one, not at
	// each move.
	if (fighter == m_underFinger) return;
	if (m_underFinger) m_underFinger->DelClickEffect();
	if (fighter) fighter->CreateClickEffect();
	m_underFinger = fighter;
}

void BattleLayer::touchEnded(const Touch& touch) {
	if (!m_dragIcon || m_menu->IsMasked()) return;
	BattleUnitNode* fighter = UnitForTouch(touch);
	if (!fighter) return RemoveDragIcon();
	fighter->runAction(Later(kDropTime, action::call(fighter, &BattleUnitNode::DoClickOption)));
	// Until now this was where the touch began; from here on it is where the icon has to land.
	m_dragPoint = fighter->position();
	// Seconds left and scale in one: the icon goes on from half its size and is gone after half a
	// second, the same delay that DoClickOption got.
	m_dragAlpha = kDropTime;
	schedule(&BattleLayer::RemoveSkilldrag);
}

BattleUnitNode* BattleLayer::UnitForTouch(const Touch& touch) const {
	// Where fighters overlap, the first in the order of the children gets the touch.
	for (Node* child : children())
		if (auto* fighter = dynamic_cast<BattleUnitNode*>(child); fighter && fighter->isVisible() && fighter->IsUnder(touch.location)) return fighter;
	return nullptr;
}

// The icon shrinks into its target.
void BattleLayer::RemoveSkilldrag(float seconds) {
	m_dragAlpha -= seconds;
	if (m_dragAlpha <= 0) return RemoveDragIcon();
	m_dragIcon->setScale(m_dragAlpha);
	m_dragIcon->setOpacity(int(m_dragAlpha * 255));
	// Half of the remaining way at each call: 80 away becomes 40, then 20, then 10.
	m_dragIcon->setPosition((m_dragIcon->position() + m_dragPoint) * 0.5f);
}

void BattleLayer::RemoveDragIcon() {
	// RemoveSkilldrag uses the icon without a check, so it has to stop before the icon goes.
	unschedule(&BattleLayer::RemoveSkilldrag);
	if (BattleUnitNode* fighter = std::exchange(m_underFinger, nullptr)) fighter->DelClickEffect();
	if (m_dragIcon) std::exchange(m_dragIcon, nullptr)->removeFromParent();
}
