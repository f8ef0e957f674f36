#pragma once
#include "data/records/Figure.h"
#include "gameUI/battle/fighters/Staging.h"
#include "world/AniFile.h"
#include "world/UrvaAnim.h"
#include <map>

// The pictures of a fighter, or of a copy of one: a body and its parts, with a file for each state.
class FighterModel : public UrvaAnim {
public:
	// Skills name them by number.
	enum State {
		kStand,
		kDeath,
		kCast,
		kAttack, // and six more
		kLastAttack = 9,
		kStruck,
		kRun,
		kRunAway
	};
	// Unless both are given it faces the other side.
	struct Facing {
		int flip = -1; // 1: mirrored
		int action = -1;
	};
	struct Look {
		std::string name; // the states add their suffixes
		bool isHero = false, isLeftSide = false;
		std::vector<HeroEffectData> effects; // one of each type
	};

	static FighterModel* create(const Look& look);
	using UrvaAnim::init;
	bool init(const Look& look);

	const Look& look() const { return m_look; }
	void AddEffect(const HeroEffectData& effect); // shown from the next state on

	static bool IsPlayedOnce(int state) { return state >= kDeath && state <= kStruck; }
	StepTimes Show(int state, const Facing& facing); // its own actions stop; an unknown state changes no picture
	void Load(const char* suffix); // for who plays it by hand
	bool PrepareState(); // looks for the pictures of one more that it will surely need; false when it has them all

private:
	struct PartFiles {
		std::string picture, file;
		engine::RefPtr<Animation> loaded;
	};
	const std::vector<PartFiles>& PartsOf(const char* suffix);
	void KnockBack();

	Look m_look;
	int m_prepared = 0;
	std::map<std::string, std::vector<PartFiles>> m_states; // by suffix. Each file is looked for once in a battle, also one that is missing.
};
