#include "data/tables/DataConsts.h"
#include "engine/Pending.h"

PENDING DataConsts* DataConsts::GetInstance() {
	static DataConsts none;
	return &none;
}
PENDING std::string DataConsts::GetResourceStr(int) const { return ""; }
