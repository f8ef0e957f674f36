/*
 * Keeps the player's own guild, the list of guilds and the data of one manor, and finds records in
 * them by id. Changes of the own guild go through the three setters, which write one value both
 * into `info` and into the hero's record, so that the two agree. The Find methods give a position,
 * negative for none; the Ptr methods give the stored record or null. Positions and pointers hold
 * only until their vector changes.
 */
#include "data/stores/CFaction.h"
#include "control/kit/Follow.h"
#include "data/Lists.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"

CFaction& Guilds() { return DataMgr::GetInstance()->GetFaction(); }

void CFaction::SetMyGuild(int id) {
	// The same id again keeps name, members and tasks; another one, 0 included, wipes them.
	if (id != info.id) {
		const int contribution = info.selfBangGong; // it is also money
		info = {};
		info.selfBangGong = contribution;
		members.clear();
		tasks.clear();
		manorInfo = {};
		// Resetting `info` doesn't reach the copies in the hero's record, so the setters clear
		// those.
		SetMyGuildName("");
		SetMyPost(0);
		MyHero().showFactionName = 0;
	}
	// Must follow the wipe, which resets the id as well. OwnChanged comes last, when both records
	// agree, and also for an unchanged id.
	MyHero().FactionId = info.id = id;
	OwnChanged(Own::kGuild);
}
void CFaction::SetMyGuildName(const std::string& name) { MyHero().FactionName = info.name = name; }
void CFaction::SetMyPost(int post) { MyHero().FactionRankType = info.selfRank = post; }

int CFaction::FindPlantArea(int id) const { return FindBy(&PlantArea::m_areaId, id, plantAreas); }
int CFaction::FindPlantGuard(int id) const { return FindBy(&PlantGuard::m_index, id, plantGuards); }
int CFaction::FindPlantCell(const PlantArea& area, int cellId) const { return FindBy(&PlantCell::m_cellIndex, cellId, area.m_cells); }
int CFaction::FindFactionTask(int id) const { return FindBy(&FactionTaskInfo::m_taskId, id, tasks); }
int CFaction::FindFactionInfo(int id) const { return FindBy(&FactionInfo::id, id, factions); }

PlantCell* CFaction::GetPlantCellPtr(int areaId, int cellId) {
	PlantArea* area = FindPtrBy(&PlantArea::m_areaId, areaId, plantAreas);
	return area ? FindPtrBy(&PlantCell::m_cellIndex, cellId, area->m_cells) : nullptr;
}
PlantGuard* CFaction::GetPlantGuardPtr(int id) { return FindPtrBy(&PlantGuard::m_index, id, plantGuards); }
// Takes a position in `tasks`, not a task id.
FactionTaskInfo* CFaction::GetFactionTaskInfo(int index) { return index >= 0 && index < int(tasks.size()) ? &tasks[size_t(index)] : nullptr; }
FactionInfo CFaction::GetFactionInfo(int id) const {
	int index = FindFactionInfo(id);
	return index < 0 ? FactionInfo() : factions[size_t(index)];
}

void CFaction::AddPlantArea(PlantArea area) {
	int known = FindPlantArea(area.m_areaId);
	if (known >= 0) plantAreas.erase(plantAreas.begin() + known);
	plantAreas.push_back(std::move(area));
}
void CFaction::UpdatePlantCell(int areaId, const PlantCell& cell) {
	// A cell of an unknown area is dropped.
	PlantArea* area = FindPtrBy(&PlantArea::m_areaId, areaId, plantAreas);
	if (area) ReplaceOrAppend(&PlantCell::m_cellIndex, cell.m_cellIndex, area->m_cells, cell);
}
void CFaction::UpdatePlantGuard(int id, const PlantGuard& guard) { ReplaceOrAppend(&PlantGuard::m_index, id, plantGuards, guard); }
void CFaction::UpdateFactionList(int id, const FactionInfo& faction) { ReplaceOrAppend(&FactionInfo::id, id, factions, faction); }

void CFaction::UpdateTaskInfo(int id, const FactionTaskInfo& task) {
	if (task.m_done)
		RemoveBy(&FactionTaskInfo::m_taskId, id, tasks);
	else
		ReplaceOrAppend(&FactionTaskInfo::m_taskId, id, tasks, task);
}

// Leaves `manorInfo` and the two flags `isMagicFireBurning` and `canRobGodTree` as they are.
void CFaction::ClearAllPlantData() {
	plantFactionId = plantFactionLevel = 0;
	plantFactionName.clear();
	godTree = {};
	plantAreas.clear();
	plantGuards.clear();
}
