/*
 * Returns an empty string and adds nothing to the given node.
 */
#include "data/tables/DataConsts.h"
#include "engine/Pending.h"

PENDING std::string DataConsts::GFunc_setRewardInMenuItem(engine::Node*, int, int, int, const PetData*, int) { return ""; }
