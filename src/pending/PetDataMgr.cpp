/*
 * Rates any pet list at 0 and leaves the pet record unchanged.
 */
#include "data/PetDataMgr.h"
#include "engine/Pending.h"

PENDING int PetDataMgr::GetFightPetBattlePower(const std::vector<PetData>&) const { return 0; }
PENDING void PetDataMgr::ReadPetPicId(PetData&) {}
