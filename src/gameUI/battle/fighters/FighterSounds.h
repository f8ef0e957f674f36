#pragma once

struct BattleUnitData;

// Which sound goes with what a fighter does: ids of SoundMgr, 0 for none.
namespace FighterSounds {

struct Cry {
	int male, female; // of heroes
	int others;
};
constexpr Cry kCast{14, 15, 43}, kAttack{23, 24, 43}, kStruck{16, 17, 34}, kDeath{18, 19, 44};

int OfCry(const Cry& cry, const BattleUnitData& fighter);
int OfAnnouncement(int skill);
int OfSkill(int skill); // in place of the cry

void Play(int sound);

}
