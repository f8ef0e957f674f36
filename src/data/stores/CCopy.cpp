/*
 * Finds, updates and removes dungeons, mines, pet dungeons and drops by id. The Find methods give
 * an index into their list, negative for an unknown id; it holds only until that list changes.
 */
#include "data/stores/CCopy.h"
#include "data/Lists.h"
#include "data/stores/DataMgr.h"

CCopy& DungeonStore() { return DataMgr::GetInstance()->GetCopy(); }

int CCopy::FindCopyData(int id) const { return FindBy(&CopyInfo::id, id, copies); }
int CCopy::FindMineData(int id) const { return FindBy(&MineInfo::id, id, mines); }
int CCopy::FindPetCopyData(int id) const { return FindBy(&MineInfo::id, id, petCopies); }
int CCopy::FindDropData(int id) const { return FindBy(&CopyDropAward::id, id, drops); }
void CCopy::UpdateCopyData(int id, const CopyInfo& info) { ReplaceOrAppend(&CopyInfo::id, id, copies, info); }
void CCopy::UpdateMineData(int id, const MineInfo& info) { ReplaceOrAppend(&MineInfo::id, id, mines, info); }
void CCopy::UpdatePetCopyData(int id, const MineInfo& info) { ReplaceOrAppend(&MineInfo::id, id, petCopies, info); }
void CCopy::ADDDropData(int id, const CopyDropAward& drop) {
	// The first drop with an id wins, so DelDropData has a single entry to erase for drops added
	// here.
	if (FindDropData(id) < 0) drops.push_back(drop);
}
void CCopy::DelDropData(int id) {
	int index = FindDropData(id);
	if (index >= 0) drops.erase(drops.begin() + index);
}
