/*
 * Small helpers that battle animations share: times scaled by the battle's speed, wrappers that
 * build actions, a field shake and a digit label.
 */
#include "gameUI/battle/fighters/Staging.h"
#include "control/effects/EffectShake.h"
#include "gameUI/battle/fight/BattleLayer.h"

using namespace engine;

float Paced(float seconds) { return seconds * BattleLayer::GetSpeedUpRatePercent(); }

Action* Glide(float time, Point to) { return action::easeIn(action::moveTo(time, to)); }
Action* Later(float time, Action* action) { return action::sequence({action::delay(time), action}); }
Action* ThenRemove(Action* action) { return action::sequence({action, action::removeSelf()}); }

void ShakeField(Node* field, float time, float strength) {
	constexpr int kShakeTag = 1;
	if (!field) return;
	field->stopActions(kShakeTag);
	// A shake that is cut short may leave the field off its place, so the next one starts from the
	// origin.
	field->setPosition(0, 0);
	field->runAction(CEffectShake::create(time, strength))->setTag(kShakeTag);
}

DigitLabel* MakeDigits(const std::string& text, const std::string& picture, int cells) {
	const SpriteFrame* strip = findPicture(picture);
	// A strip 110 wide with 11 cells gives digits 10 wide.
	return strip ? DigitLabel::create(text, picture, int(strip->rect().width) / cells, int(strip->rect().height)) : nullptr;
}
