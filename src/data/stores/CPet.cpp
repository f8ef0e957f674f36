/*
 * Reaches the pet store, whose set of ids tells with 1 or 0 whether a beast is owned.
 */
#include "data/stores/CPet.h"
#include "data/records/Collection.h"
#include "data/stores/DataMgr.h"

CPet& PetStore() { return DataMgr::GetInstance()->GetPet(); }

int LingShouConfigData::GetisHave() const { return int(DataMgr::GetInstance()->GetPet().spiritBeasts.count(id)); }
