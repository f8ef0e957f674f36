#pragma once
#include "engine/Types.h"
#include <array>
#include <string>

// What can be said about a battle without looking at it.
//
// The field has two sides, the slots 1 to 6 and 7 to 12. Heroes stand on the odd ones, each with his pet on the next; 3 and 9 lead.
// The player's side is drawn at the right.
namespace BattleRules {

constexpr int kSlots = 12, kBeastSlots = 2;
inline bool IsSlot(int slot) { return slot >= 1 && slot <= kSlots; }
inline bool IsBeastSlot(int slot) { return slot >= 1 && slot <= kBeastSlots; }
inline bool IsFirstHalf(int slot) { return slot <= kSlots / 2; }
inline bool IsMyUnits(int slot, int other) { return IsFirstHalf(slot) == IsFirstHalf(other); }
inline bool IsLeaderSlot(int slot) { return slot == 3 || slot == 9; }

// ---- Commands (BattleAct)
bool CanTarget(int command, int ownSlot, int slot, int skill);

// Who stands on a slot.
struct Occupant {
	bool isHero = false, isAlive = false;
	int owner = -1; // of a pet
};
using Occupants = std::array<Occupant, kSlots>; // slot 1 first
bool LeadsTeam(int ownSlot, const Occupants& field);
bool CanRunAway(int ownSlot, const Occupants& field); // a leader only when his fellows and their pets have fallen

// ---- Skills
enum SkillKind {
	kSingleSkill,
	kGroupSkill,
	kAngerSkill,
	kSupportSkill,
	kSealSkill,
	kSpecialSkill
};
int GetSkillType(int skill);
std::string GetSkillTypeImg(int profession, int skill); // the caption of its button

// ---- Speed
float SpeedFactor(int step); // what durations are multiplied by
struct SpeedPress {
	int step;
	int tip; // a text; 0: none
};
SpeedPress PressSpeed(int step, int limitLevel); // what the speed button makes of the step

// ---- Movements
// A beaten monster bounces off the screen's edges. One of three paths; the times are before the speed factor.
struct FlightLeg {
	engine::Point to;
	float time;
};
constexpr int kFlightPaths = 3;
std::array<FlightLeg, 3> DeathFlight(engine::Point from, bool isLeftSide, int path);
float MissileRotation(engine::Point from, engine::Point to); // degrees
float NextBarRatio(float shown, float wanted, bool isAlive); // a step of an HP bar; at last exactly what is wanted
float NextAngerPercent(float shown, float wanted); // the same of the anger bar

}
