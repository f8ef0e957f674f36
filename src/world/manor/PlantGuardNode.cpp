/*
 * Shows who guards a post and, in a yard, asks the server for news when his time is up. UpdateData
 * draws through InitData and then starts a check each second if a hero stands there.
 */
#include "world/manor/PlantGuardNode.h"
#include "control/kit/Figures.h"
#include "control/kit/Once.h"
#include "net/social/Home.h"
#include "world/characters/qov_hero.h"
#include "world/manor/PlantRules.h"

using namespace engine;

static const Color kLocked = Style::kDarkGrey, kNameColor{252, 250, 49};
static const int kEffectTag = 3;

PlantGuardNode* PlantGuardNode::create() { return Create<PlantGuardNode>(); }

PlantGuardNode::PlantGuardNode() : MapObject({-40, 0, 80, 150}, kMenuPriority) {}

void PlantGuardNode::InitData(bool isOpen, const PlantGuard& guard) {
	m_guard = guard;
	if (guard.m_hero.id == 0) {
		Sprite* scarecrow = AddPicture(this, "UI/faction_plant/plant_guard_model_nor.qelp", {0, 0, Anchor::kBottom, 1, kFigureTag});
		// The scarecrow is darkened at a closed post, and in a yard even at an open one.
		if (!isOpen || IsInYard()) scarecrow->setColor(kLocked);
	} else {
		// The badges are cleared on a copy, so the figure shows none while GetData still returns
		// the hero in full.
		HeroData plain = guard.m_hero;
		plain.MedalId = plain.vipLevel = plain.ShenQiId = 0;
		qov_hero* figure = ShowHeroFigure(this, plain, {0, 15, Anchor::kCentre, 1, kFigureTag}, {true});
		figure->setScale(1.2f);
		figure->SetHeroNameColor(kNameColor);
	}
	AddSelection("UI/faction_plant/plant_land_closed.qelp");
}

void PlantGuardNode::UpdateData(const PlantGuard& guard) {
	InitData(true, guard);
	// Stopped before the early return, so that no check outlives a hero who has left.
	unschedule(&PlantGuardNode::CheckTime);
	if (m_guard.m_hero.id == 0) return;
	PlayOnce(this, "UI/faction_plant/plant_changetohero", {0, 0, Anchor::kCentre, 0, kEffectTag});
	schedule(&PlantGuardNode::CheckTime, 1);
}

void PlantGuardNode::CheckTime() {
	if (!m_guard.m_end.IsOver()) return;
	// The check stops before the request goes out, so one expiry asks once; the next UpdateData
	// with a hero starts it again.
	unschedule(&PlantGuardNode::CheckTime);
	if (IsInYard()) MsgDealMgr::QueryJiaYuan(HomeOp::kGuard);
}
