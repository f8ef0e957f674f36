#pragma once
#include "data/records/Faction.h"
#include "data/records/Plant.h"
#include <string>
#include <vector>

// The player's guild, the other guilds, and the manor on screen.
class CFaction { // tolua_export
public:
	FactionInfo info; // id 0: none
	std::vector<FactionInviteInfo> invitations;
	std::vector<FactionMemberInfo> members;
	std::vector<PlantArea> plantAreas;
	int plantFactionId = 0; // whose manor it is
	std::string plantFactionName;
	int plantFactionLevel = 0;
	std::vector<PlantGuard> plantGuards;
	PlantGodTree godTree;
	bool isMagicFireBurning = false;
	bool canRobGodTree = false;
	FactionZoneInfo manorInfo;
	std::vector<FactionTaskInfo> tasks;
	std::vector<FactionInfo> factions;
	FactionBattleInfo battle;
	FactionBattleScoreInfo battleScore;

	// The player's own guild. The hero's record has these too, for the titles and the scripts.
	void SetMyGuild(int id); // of another one, or of none, nothing of the old one holds
	void SetMyGuildName(const std::string& name);
	void SetMyPost(int post);

	int FindPlantArea(int id) const; // tolua_export
	int FindPlantGuard(int id) const; // tolua_export
	int FindPlantCell(const PlantArea& area, int cellId) const; // tolua_export
	int FindFactionTask(int id) const; // tolua_export
	int FindFactionInfo(int id) const; // tolua_export
	PlantCell* GetPlantCellPtr(int areaId, int cellId); // tolua_export copied
	PlantGuard* GetPlantGuardPtr(int id); // tolua_export copied
	FactionTaskInfo* GetFactionTaskInfo(int index); // tolua_export copied
	FactionInfo GetFactionInfo(int id) const; // tolua_export
	bool IsSameFactionToMe(int id) const { return id != 0 && id == info.id; } // tolua_export
	bool IsPlantFactionBelongMe() const { return IsSameFactionToMe(plantFactionId); } // tolua_export

	void AddPlantArea(PlantArea area); // tolua_export
	void UpdatePlantCell(int areaId, const PlantCell& cell); // tolua_export
	void UpdatePlantGuard(int id, const PlantGuard& guard); // tolua_export
	// One that is done leaves the list.
	void UpdateTaskInfo(int id, const FactionTaskInfo& task); // tolua_export
	void UpdateFactionList(int id, const FactionInfo& faction); // tolua_export
	void ClearFactionList() { factions.clear(); } // tolua_export
	void ClearAllPlantData(); // tolua_export

	FactionInfo& GetInfo() { return info; } // tolua_export
	std::vector<FactionInviteInfo>& GetInviteList() { return invitations; } // tolua_export
	std::vector<FactionMemberInfo>& GetmemberList() { return members; } // tolua_export
	std::vector<PlantArea>& GetPlantAreaList() { return plantAreas; } // tolua_export
	int GetPlantFactionId() const { return plantFactionId; } // tolua_export
	const std::string& GetPlantFactionName() const { return plantFactionName; } // tolua_export
	void SetPlantFactionName(const std::string& value) { plantFactionName = value; } // tolua_export
	std::vector<PlantGuard>& GetPlantGuardList() { return plantGuards; } // tolua_export
	PlantGodTree& GetGodTree() { return godTree; } // tolua_export
	void UpdateGodTree(const PlantGodTree& value) { godTree = value; } // tolua_export
	bool GetMagicFireBurning() const { return isMagicFireBurning; } // tolua_export
	void SetMagicFireBurning(bool value) { isMagicFireBurning = value; } // tolua_export
	bool GetGodTreeCanRob() const { return canRobGodTree; } // tolua_export
	void SetGodTreeCanRob(bool value) { canRobGodTree = value; } // tolua_export
	FactionZoneInfo& GetManorInfo() { return manorInfo; } // tolua_export
	void UpdateManorInfo(const FactionZoneInfo& value) { manorInfo = value; } // tolua_export
	std::vector<FactionTaskInfo>& GetFactionTaskList() { return tasks; } // tolua_export
	std::vector<FactionInfo>& GetFactionList() { return factions; } // tolua_export
}; // tolua_export

CFaction& Guilds();
