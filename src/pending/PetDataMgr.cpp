#include "data/PetDataMgr.h"
#include "engine/Pending.h"

PENDING void PetDataMgr::ReadPetPicId(PetData&) {}
