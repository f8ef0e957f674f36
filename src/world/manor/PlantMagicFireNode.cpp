/*
 * Shows the manor's fire with its name, and sends the requests to light it or put it out. Flame
 * and sign have separate tags and are switched separately, so a change of one leaves the other
 * alone.
 */
#include "world/manor/PlantMagicFireNode.h"
#include "control/kit/Once.h"
#include "data/Texts.h"
#include "net/social/Manor.h"
#include "world/manor/PlantRules.h"

using namespace engine;

static const int kTextFireName = 27704;
static const float kFlagY = 150, kFlameHeight = 60;

PlantMagicFireNode* PlantMagicFireNode::create() { return Create<PlantMagicFireNode>(); }

void PlantMagicFireNode::InitData() {
	AddBody("UI/faction_plant/plant_model_magicfire_bg.qelp");
	ShowName(Str(kTextFireName), -10, 0);
}

void PlantMagicFireNode::UpdateData(bool isLit) {
	// The old flame goes first in either case, so a repeated call with true doesn't stack flames.
	removeChildByTag(kFlameTag);
	if (isLit) AddLoop(this, "UI/faction_plant/plant_model_magicfire", {0, 100, Anchor::kCentre, 0, kFlameTag}, 0.15f);
}

void PlantMagicFireNode::SetFlagFire(bool isShown, bool asksToLight) {
	removeChildByTag(kFlagTag);
	if (!isShown) return;
	// The sign to light hangs at 150. The sign to put out hangs 60 higher, at 210, to clear the
	// flame.
	Sprite* flag = AddPicture(this, "UI/faction_plant/plant_seed_fruit_bg.qelp", {0, kFlagY + (asksToLight ? 0 : kFlameHeight), Anchor::kTop, 1, kFlagTag});
	AddPicture(flag, Format("UI/faction_plant/plant_magicfire_%s.qelp", asksToLight ? "fire" : "outfire"), Middle(flag));
}

void PlantMagicFireNode::Light() { MsgDealMgr::QueryFactionMagicFireOpr(ManorGuildId(), true); }
void PlantMagicFireNode::PutOut() { MsgDealMgr::QueryFactionMagicFireOpr(ManorGuildId(), false); }
