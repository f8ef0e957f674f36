/*
 * Shows a fighter's states by loading the picture files of its body and effects under a suffix for
 * each state. Show turns a state into a facing, a suffix and an interval, and Load takes the parts
 * from PartsOf, which caches them by suffix. PrepareState fills the same cache ahead of time, and
 * AddEffect empties it because the lists hold the effects' parts.
 */
#include "gameUI/battle/fighters/FighterModel.h"
#include "control/effects/EffectShake.h"
#include <algorithm>

using namespace engine;

// Indexed by State, so the order must match the enum: 9, kLastAttack, is "gj6" and 10, kStruck, is
// "bj". Running and running away share their files but not their interval.
static const struct {
	const char* suffix;
	float interval;
} kStates[] = {
	{"zd", 0.2f},
	{"sw", 0.08f}, // only heroes have it
	{"sf", 0.08f},
	{"gj", 0.08f},
	{"gj1", 0.08f},
	{"gj2", 0.08f},
	{"gj3", 0.08f},
	{"gj4", 0.08f},
	{"gj5", 0.08f},
	{"gj6", 0.08f},
	{"bj", 0.4f},
	{"pb", 0.2f},
	{"pb", 0.1f},
};

FighterModel* FighterModel::create(const Look& look) { return Create<FighterModel>(look); }

bool FighterModel::init(const Look& look) {
	m_look = look;
	return UrvaAnim::init();
}

void FighterModel::AddEffect(const HeroEffectData& effect) {
	std::vector<HeroEffectData>& effects = m_look.effects;
	effects.erase(std::remove_if(effects.begin(), effects.end(), [&](const HeroEffectData& old) { return old.type == effect.type; }), effects.end());
	effects.push_back(effect);
	m_states.clear();
	m_prepared = 0;
}

bool FighterModel::PrepareState() {
	static const char* const kUsual[] = {"bj", "gj", "sf", "sw"};
	// "sw" stands last in the list, so stopping at 3 leaves it out for the others.
	if (m_prepared == (m_look.isHero ? 4 : 3)) return false;
	PartsOf(kUsual[m_prepared++]);
	return true;
}

const std::vector<FighterModel::PartFiles>& FighterModel::PartsOf(const char* suffix) {
	// The empty list goes in before loading, so a failed search isn't repeated. References into a
	// std::map stay valid as it grows, until AddEffect clears it.
	const auto [state, isNew] = m_states.try_emplace(suffix);
	std::vector<PartFiles>& parts = state->second;
	if (!isNew) return parts;
	const auto add = [&](const std::string& name) {
		PartFiles part{name + suffix + ".qelp", name + suffix + ".ani", nullptr};
		part.loaded = Animation::Load(part.picture, part.file);
		if (part.loaded) parts.push_back(std::move(part));
	};
	add(m_look.name);
	for (const HeroEffectData& effect : m_look.effects)
		for (const std::string& name : effect.pngFileNameVec) add(name);
	return parts;
}

void FighterModel::Load(const char* suffix) {
	resetAniData();
	// New parts take the model's present colour, which keeps a copy grey from state to state.
	for (const PartFiles& part : PartsOf(suffix)) addAnimWithName(part.picture, part.file, 1, color());
}

// A hero on the right runs with {1, 3}, others there with {1, 1}, the left side with {0, 0}.
// Running away turns this round: {1, 1} on the left. Elsewhere the wanted facing counts only if
// both its numbers are given.
static FighterModel::Facing FacingIn(int state, const FighterModel::Facing& wanted, const FighterModel::Look& look) {
	constexpr int kHeroRunsUp = 3;
	const int isRight = !look.isLeftSide;
	if (state == FighterModel::kRun) return {isRight, isRight && look.isHero ? kHeroRunsUp : isRight};
	if (state == FighterModel::kRunAway) return {!isRight, !isRight};
	return wanted.flip == -1 || wanted.action == -1 ? FighterModel::Facing{isRight, isRight} : wanted;
}

StepTimes FighterModel::Show(int state, const Facing& wanted) {
	stopAllActions();
	// A knock back may have been stopped halfway, with the model away from its node.
	setPosition(0, 0);
	if (state < kStand || state > kRunAway) return {};

	const Facing facing = FacingIn(state, wanted, m_look);
	const float interval = kStates[state].interval;
	// Those who aren't heroes die with their standing pictures, played once at the interval of
	// death.
	Load(kStates[state == kDeath && !m_look.isHero ? kStand : state].suffix);
	setFlipX(facing.flip == 1);
	if (state == kStruck) {
		playFirstFrameIndex(facing.action);
		KnockBack();
		return {1, Paced(interval)};
	}
	if (IsPlayedOnce(state))
		PlayAction(facing.action, interval);
	else
		PlayActionRepeat(facing.action, interval, false);
	return {StepCount(facing.action), interval};
}

void FighterModel::KnockBack() {
	// The model moves and not its node, so the fighter's own position stays as it is.
	const Point back = m_look.isLeftSide ? Point{-50, 50} : Point{50, -50};
	runAction(action::sequence({action::delay(Paced(0.2f)), Glide(Paced(0.3f), back), Glide(Paced(0.3f), {}), CEffectShake::create(Paced(0.2f), 5)}));
}
