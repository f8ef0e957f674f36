/*
 * Plays a lesson in dragging as a loop of timed steps: RunDragSkillGuide sets up a pass, TakeIcon
 * sends icon and finger off, Arrive marks the target, and FadeIcon leads back to
 * RunDragSkillGuide. A pass takes 3 seconds: 0.5 waiting, 1 moving, 1 resting and 0.5 fading. The
 * battle and its command bar are looked up anew at each use, and each use allows for their
 * absence.
 */
#include "gameUI/battle/fight/SkillDragDemo.h"
#include "control/kit/Once.h"
#include "data/Texts.h"
#include "gameUI/battle/fight/BattleGuides.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fight/BattleMainMenu.h"
#include "gameUI/battle/fighters/Staging.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "world/UrvaAnim.h"

using namespace engine;

static constexpr int kTextDragIt = 28210;
static constexpr int kPasses = 6;
static constexpr Point kDragTarget{207, 358}, kFingerOffset{30, -30};

static BattleMainMenu* CommandBar() {
	const BattleLayer* battle = FindWindow<BattleLayer>();
	return battle ? battle->GetBattleMainMenu() : nullptr;
}

SkillDragDemo* SkillDragDemo::create(int guide, const Rect& area) { return Create<SkillDragDemo>(guide, area); }

bool SkillDragDemo::init(int guide, const Rect& area) {
	if (!Node::init() || !BattleGuides::IsDragGuide(guide)) return false;
	m_guide = guide;
	m_area = area;
	RunDragSkillGuide();
	return true;
}

void SkillDragDemo::MarkTarget(bool shown) const {
	if (BattleLayer* battle = FindWindow<BattleLayer>()) battle->OnGuideSelectUnit(InMiddle(kDragTarget), shown);
}

void SkillDragDemo::RunDragSkillGuide() {
	// From the second pass on, the ghost's own action calls this and the ghost is removed here;
	// m_ghost keeps it alive until the next TakeIcon.
	removeAllChildren();
	MarkTarget(false);
	// The count is compared before it goes up: calls one to six find 0 to 5 and play a pass, the
	// seventh finds 6 and leaves the node empty.
	if (m_dragCount++ == kPasses) {
		if (BattleMainMenu* bar = CommandBar()) bar->StartSelectSkillTimer(0);
		return;
	}
	m_finger = AddLoop(this, "UI/finger", {m_area.right(), m_area.y, Anchor::kCentre, 1}, 0.3f);
	AddPicture(this, "skill_drag_tip_bg.qelp", {110, 164})->setContentSize({150, 91});
	AddLabel(this, Str(kTextDragIt), {194, 164}, {26, Style::kWhite});
	scheduleOnce(&SkillDragDemo::TakeIcon, 0.5f);
}

void SkillDragDemo::TakeIcon() {
	BattleMainMenu* bar = CommandBar();
	// The tag is set before GetSelectValue is read, whose result names the icon to drag.
	if (bar) bar->SetSelectTAG(m_guide == BattleGuides::kDragSingle ? BattleMainMenu::kSingleSkill : BattleMainMenu::kGroupSkill);
	const SpriteFrame* icon = findPicture(Format("Skill/UI/skill_%d.qelp", bar ? bar->GetSelectValue() : 0));
	if (!icon) return GuideMgr::GetInstance()->CloseCurrGuide();

	m_ghost = AddSkillIcon(this, icon->texture(), m_finger->position() - kFingerOffset);
	m_ghost->runAction(action::sequence({action::moveTo(1, InMiddle(kDragTarget)), action::call(this, &SkillDragDemo::Arrive)}));
	// Finger and icon start kFingerOffset apart and end so, in the same second, which keeps the
	// gap at (30, -30) all the way.
	m_finger->runAction(action::moveTo(1, InMiddle(kDragTarget) + kFingerOffset));
}

void SkillDragDemo::Arrive() {
	m_starLight = AddLoop(m_ghost, "BattleUI/battle_skillDrag_starlight", {Middle(m_ghost), Anchor::kCentre, -1}, 0.15f);
	m_starLight->setVisible(false);
	MarkTarget(true);
	scheduleOnce(&SkillDragDemo::FadeIcon, 1);
}

void SkillDragDemo::FadeIcon() {
	m_finger->removeFromParent();
	m_starLight->removeFromParent();
	m_ghost->runAction(action::sequence({action::together({action::scaleTo(0.5f, 0.4f), action::fadeOut(0.5f)}), action::call(this, &SkillDragDemo::RunDragSkillGuide)}));
}
