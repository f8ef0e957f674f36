#pragma once
#include "data/records/Copy.h"
#include "shell/helpers/AwaitedAnswer.h"
#include <string>
#include <vector>

// Dungeons, pet dungeons and mines.
class CCopy { // tolua_export
public:
	// Sweeping: rounds that the server fights by itself.
	bool isSweeping = false;
	int sweepCopyId = 0;
	int sweepRounds = 0; // left; without any, the sweep only waits to be closed
	int sweepRoundTime = 0; // seconds
	Deadline sweepRoundEnd; // of the round in progress
	bool IsSweepRunning() const { return isSweeping && sweepRounds > 0; }
	std::vector<std::string> sweepTexts; // a line for each finished round
	AwaitedAnswer sweepRound; // that is over, by the game's clock
	bool isHurried = false; // the player has paid for its end
	AwaitedAnswer sweepButton; // of the window: it starts and stops, also for pets
	int sweptPetDungeon = 0; // that the window was opened for last

	int listValue = 0; // closes the list of dungeons; nothing shows it
	int sweepLevel = 0; // hero level from which anything can be swept
	std::vector<MineInfo> mines;
	std::vector<MineInfo> petCopies;
	std::vector<CopyInfo> copies;
	std::vector<CopyDropAward> drops; // on the dungeon's map

	int FindCopyData(int id) const; // tolua_export
	int FindMineData(int id) const; // tolua_export
	int FindPetCopyData(int id) const; // tolua_export
	int FindDropData(int id) const; // tolua_export
	void UpdateCopyData(int id, const CopyInfo& info); // tolua_export
	void UpdateMineData(int id, const MineInfo& info); // tolua_export
	void UpdatePetCopyData(int id, const MineInfo& info); // tolua_export
	// A known one stays as it is.
	void ADDDropData(int id, const CopyDropAward& drop); // tolua_export
	void DelDropData(int id); // tolua_export

	std::vector<MineInfo>& GetMineList() { return mines; } // tolua_export
	std::vector<MineInfo>& GetPetCopyList() { return petCopies; } // tolua_export
	std::vector<CopyInfo>& GetCopyList() { return copies; } // tolua_export
	std::vector<CopyDropAward>& GetDropDataList() { return drops; } // tolua_export
}; // tolua_export

CCopy& DungeonStore();
