#include "world/qov_hero.h"
#include "engine/Pending.h"

PENDING void qov_hero::UpdateGender(int) {}
PENDING void qov_hero::UpdateHeroName() {}
PENDING void qov_hero::UpdateFactionName(const std::string&, int, int, int) {}
PENDING void qov_hero::SetTeamId(int) {}
PENDING void qov_hero::SetLeader(qov_hero*) {}
PENDING void qov_hero::RemoveAllFollow() {}
PENDING void qov_hero::BreakConvoyCheck() {}
