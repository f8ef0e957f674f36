/*
 * Returns the same empty furniture record for every id, and an empty furniture list.
 */
#include "data/records/Plant.h"
#include "data/tables/DataConsts.h"
#include "engine/Pending.h"

PENDING const PlantFurniture& DataConsts::GetVecFurnitureById(int) const {
	// Static because a reference is returned; a local would leave it dangling.
	static const PlantFurniture none;
	return none;
}
PENDING const std::vector<PItem>& DataConsts::GetFurnList() {
	static const std::vector<PItem> none;
	return none;
}
