/*
 * Finds and replaces guards by id, and empties part of the home's data.
 */
#include "data/stores/CJiaYuan.h"
#include "data/Lists.h"
#include "data/stores/DataMgr.h"

CJiaYuan& Home() { return DataMgr::GetInstance()->GetJiaYuan(); }

int CJiaYuan::findGuard(int id) const { return FindBy(&PlantGuard::m_index, id, guards); }
void CJiaYuan::UpdatePlantGuard(int id, const PlantGuard& guard) { ReplaceOrAppend(&PlantGuard::m_index, id, guards, guard); }
void CJiaYuan::insertGuard(const HeroData& hero) { ReplaceOrAppend(&HeroData::id, hero.id, guardHeroes, hero); }
// `coupleId`, `name`, both lists of guard heroes and the furniture stay; the furniture has its own
// clearing method.
void CJiaYuan::ClearAllPlantData() {
	ownerId = 0;
	level = 0;
	areas.clear();
	guards.clear();
}
