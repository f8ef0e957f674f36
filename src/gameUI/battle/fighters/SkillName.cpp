/*
 * Shows the name of a skill as its caster begins it, in one of three ways that ShowSkillName picks
 * by skill id and anger. The pictures go to the caster's parent, so it must be on the field, and
 * they remove themselves. What returns is the time for the caller to wait, which can be shorter
 * than the name is seen.
 */
#include "gameUI/battle/fighters/SkillName.h"
#include "gameUI/battle/fighters/BattleUnitNode.h"
#include "gameUI/battle/fighters/Skills.h"
#include "shell/Format.h"

using namespace engine;
using namespace engine::action;

static constexpr int kBannerTag = 1200; // on the field

static Sprite* AddName(BattleUnitNode& caster, const std::string& picture, float height) {
	Sprite* name = AddPicture(caster.parent(), picture, {caster.OnField(caster.OverHead(height)), Anchor::kCentre, 5});
	// A skill without a picture of its own gets a common one.
	if (!name->hasPicture()) name->setPicture("BattleUI/skilltext99999.qelp");
	name->setScale(0.8f);
	return name;
}

static float ShowPlainName(BattleUnitNode& caster, int skill) {
	Sprite* name = AddName(caster, Format("BattleUI/skilltext%d.qelp", skill), 25);
	name->runAction(sequence({scaleTo(Paced(0.1f), 1.2f), delay(Paced(0.5f)), fadeOut(Paced(0.4f)), removeSelf()}));
	name->runAction(Later(Paced(0.5f) + 0.1f, moveBy(Paced(0.4f), {0, 80})));
	// The name lasts 1 second before pacing, but the caller may go on after 0.4.
	return Paced(0.4f);
}

static float ShowAngerName(BattleUnitNode& caster, int skill) {
	caster.ShowAnger(true);
	Sprite* name = AddName(caster, Format("BattleUI/skilltext%d_s.qelp", skill), 35);
	name->runAction(sequence({scaleTo(Paced(0.2f), 1.2f), delay(Paced(0.3f)), fadeOut(Paced(0.4f)), removeSelf()}));
	// It flies towards the other side while it fades.
	name->runAction(Later(Paced(0.3f) + 0.2f, moveBy(Paced(0.4f), {caster.BySide(150.f, -150.f), 0})));
	return Paced(0.5f);
}

static Sprite* AddUnseen(Node* field, const std::string& picture, const Spot& spot, float scale) {
	Sprite* sprite = AddPicture(field, picture, spot);
	sprite->setScale(scale);
	sprite->setOpacity(0);
	return sprite;
}

// The name falls onto a banner over the other side, leaves an echo, and bursts.
static float ShowBigName(BattleUnitNode& caster, int skill) {
	Node* field = caster.parent();
	const Point place{caster.BySide(680.f, 280.f), 320}, drift{caster.BySide(5.f, -5.f), 0};
	caster.ShowAnger(true);
	// The node itself grows, and its bar and name with it.
	caster.runAction(sequence({scaleTo(Paced(0.2f), 1.3f), delay(Paced(3.5f)), scaleTo(Paced(0.2f), 1)}));

	Sprite* banner = AddUnseen(field, "BattleUI/rollingBkg.qelp", {place, Anchor::kCentre, 9, kBannerTag}, 3);
	banner->setFlip(!caster.IsLeftSide(), false);
	// It appears at 0.9, has shrunk into place at 1.1 as the name sets off, and goes at 2.0, all
	// before pacing.
	banner->runAction(sequence({delay(Paced(0.9f)), setOpacity(255), scaleTo(Paced(0.2f), 1), delay(Paced(0.9f)), removeSelf()}));

	const std::string picture = Format("BattleUI/skilltext%d.qelp", skill);
	Sprite* name = AddUnseen(field, picture, {0, 0, Anchor::kCentre, 10}, 5);
	// Before pacing, the name arrives at 1.3, drifts from 1.5 to 1.8, shrinks until 2.0 and bursts
	// until 2.3, the time returned.
	Action* arrive = sequence({delay(Paced(1.1f)), moveTo(Paced(0.2f), place), delay(Paced(0.2f)), moveTo(Paced(0.3f), place + drift)});
	Action* whole = name->runAction(sequence({arrive, scaleTo(Paced(0.2f), 0.3f), setOpacity(100), scaleTo(Paced(0.3f), 5), removeSelf()}));
	name->runAction(sequence({delay(Paced(1.1f)), scaleTo(Paced(0.2f), 0.3f), scaleTo(Paced(0.2f), 1)}));
	name->runAction(sequence({delay(Paced(1.1f)), setOpacity(100), fadeTo(Paced(0.2f), 255)}));

	Sprite* echo = AddUnseen(field, picture, {place, Anchor::kCentre, 11}, 1);
	// Starts at 1.5, when the name has come back to scale 1, and grows out of it.
	echo->runAction(sequence({delay(Paced(1.1f) + 0.4f), setOpacity(100), scaleTo(Paced(0.2f), 5), removeSelf()}));
	field->runAction(Later(Paced(0.7f) + 0.4f, call([](Node* shaken) { ShakeField(shaken, Paced(0.5f), 20); })));
	return whole->duration();
}

float ShowSkillName(BattleUnitNode& caster, int skill, bool isLaterPart) {
	// Asked first, so these show the big name whatever their anger, for a later part too.
	if (IsAnyOf(skill, {34, 35, 36, 47})) return ShowBigName(caster, skill);
	if (BattleParams::GetSkillAnger(skill) == 0) return ShowPlainName(caster, skill);
	// A later part doesn't repeat the name but takes as long as ShowAngerName.
	return isLaterPart ? Paced(0.5f) : ShowAngerName(caster, skill);
}
