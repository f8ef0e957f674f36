#pragma once
#include "control/kit/Level.h"

// The gates that several features ask about. One that a single feature knows stands there.
constexpr Gate kTeamGate{22638}, kMasterGate{22646}, kDungeonGate{22621}, kTowerGate{22615}, kDailyActivityGate{22632};
constexpr Gate kForgeGate{22627}, kGearUpgradeGate{22604}, kWingsGate{22647}, kMountGate{22614}, kMountStrengtheningGate{22612};
constexpr Gate kPetDrawGate{22606}, kPetLevelGate{22611}, kEvolutionGate{22607};
constexpr Gate kPetSkillsGate{22610}, kPetArmourGate{22608}, kIllusionGate{22609};
