#pragma once
#include "data/records/BaseStruct.h"
#include <string>

// What a medal or an artifact adds.
struct AdditionInfo final : __BaseStruct { // tolua_export
	AdditionInfo() = default; // tolua_export

	int id = 0;
	int addHp = 0, addHurt = 0, addRecovery = 0;
	int zhandouli = 0;
	int addSpeed = 0;
	std::string name; // artifacts
	int addValues[4] = {}; // artifacts
	int addPetHp = 0, addPetHurt = 0, addPetRecovery = 0, addPetSpeed = 0;

	int Getid() const { return id; } // tolua_export
	int GetaddHp() const { return addHp; } // tolua_export
	int GetaddHurt() const { return addHurt; } // tolua_export
	int GetaddRecovery() const { return addRecovery; } // tolua_export
	int Getzhandouli() const { return zhandouli; } // tolua_export
	int GetaddSpeed() const { return addSpeed; } // tolua_export
	const std::string& Getname() const { return name; } // tolua_export
	int GetaddPetHp() const { return addPetHp; } // tolua_export
	int GetaddPetHurt() const { return addPetHurt; } // tolua_export
	int GetaddPetRecovery() const { return addPetRecovery; } // tolua_export
	int GetaddPetSpeed() const { return addPetSpeed; } // tolua_export
	void Setname(const std::string& value) { name = value; } // tolua_export
}; // tolua_export

struct MedalInfo final : __BaseStruct { // tolua_export
	int id = 0;
	int worn = 0;
	int ticked = 0; // counts in the sum that the medal page shows
	int value = 0; // sorts the list
	int times = 1; // that he holds it: one that is renewed ends once more
}; // tolua_export
