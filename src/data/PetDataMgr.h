#pragma once
#include "engine/Singleton.h"
#include <vector>

struct PetData;

// The rules about pets that many windows share.
class PetDataMgr : public Singleton<PetDataMgr> {
public:
	int GetFightPetBattlePower(const std::vector<PetData>& pets) const; // of those that fight
	void ReadPetPicId(PetData& pet); // the picture of its kind
};
