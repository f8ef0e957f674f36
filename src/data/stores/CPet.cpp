#include "data/stores/CPet.h"
#include "data/records/Collection.h"
#include "data/stores/DataMgr.h"

int LingShouConfigData::GetisHave() const { return int(DataMgr::GetInstance()->GetPet().spiritBeasts.count(id)); }
