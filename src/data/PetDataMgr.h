#pragma once
#include "engine/Singleton.h"
#include <vector>

class MonsterNode;
struct PetData;
namespace engine {
class Sprite;
}

// The rules about pets that many windows share. Kinds are looked up in the templates (DataConsts::GetPetTemplate).
class PetDataMgr : public Singleton<PetDataMgr> { // tolua_export
public:
	static PetDataMgr* GetInstance() { return Singleton::GetInstance(); } // tolua_export
	static void FreeInstance() { Singleton::FreeInstance(); } // tolua_export

	// ---- Kinds
	bool FindPetDataById(int id, PetData* out) const; // fills the record, unless it is null // tolua_export
	void ReadPetPicId(PetData& pet) const; // the picture of its kind // tolua_export
	int GetSkillLvById(int id, int skillId) const; // 1 when the kind has that skill, else 0 // tolua_export
	bool IsRecomPet(const std::vector<int>& recommended, int id) const; // tolua_export

	// ---- How many may fight
	int PetFightPosOpenLevel(int slot) const; // the hero's level // tolua_export
	int GetMaxFightPetNum(int heroLevel) const; // tolua_export

	// ---- What a pet is worth
	float GetNatureRatio(int aptitude, int column) const; // columns from 1; 0 // tolua_export
	void ReadNatureData(PetData& pet) const; // attributes and fight power, from its kind, aptitude and level // tolua_export
	int GetSkillPower(int id) const; // fight power of the kind's skills // tolua_export
	int GetNatureValue(int stage, int step) const; // of a piece of armour // tolua_export
	int GetNAturePower(int value, int piece) const; // fight power of that value; pieces 0 to 3 // tolua_export
	int GetFightPetBattlePower(const std::vector<PetData>& pets) const; // of those that fight // tolua_export
	int ConvertPetZiZhi(int value) const { return value * value * 20 + 1000; } // tolua_export

	// ---- Lists
	PetData GetPetDataByPos(const std::vector<PetData>& pets, int pos) const; // or an empty one // tolua_export
	bool GetPetIdByPos(int pos, const std::vector<PetData>& pets, PetData& out) const; // tolua_export
	// Moves those that fight over to their slots. `out` begins with a placeholder for each slot; those left over are dropped.
	void GetAllFightPetList(std::vector<PetData>& out, std::vector<PetData>& pets) const; // tolua_export
	// The player's pets of a type (1 to 5) that are free: neither in the formation nor assisting.
	void GetPetListByPosTypeAndSort(std::vector<PetData>& out, int petType) const; // tolua_export
	void SortPetListByBattlePower(std::vector<PetData>& pets) const; // the strongest first // tolua_export
	// These drop placeholders; among equals the strongest comes first.
	void ResetPetListBattlePosPro(std::vector<PetData>& pets) const; // fighting, in the formation, assisting, others
	void ResetPetListByZhuZhan(std::vector<PetData>& pets) const; // assisting, fighting, others
	void ResetPetListBattlePosLater(std::vector<PetData>& pets) const; // those in the formation last
	// Scripts are also told how many there are.
	void ResetPetListBattlePosPro(std::vector<PetData>& pets, int& count) const; // tolua_export
	void ResetPetListByZhuZhan(std::vector<PetData>& pets, int& count) const; // tolua_export

	// ---- Pictures
	engine::Sprite* CreatePetHead(int id, float scale, bool holyBeast, bool glows) const; // null for an unknown kind // tolua_export
	MonsterNode* CreateMoveMonsterPet(int id, int face, bool holyBeast) const; // the same // tolua_export
}; // tolua_export
