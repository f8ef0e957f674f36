#pragma once
#include "engine/Singleton.h"

struct PetData;

// The rules about pets that many windows share.
class PetDataMgr : public Singleton<PetDataMgr> {
public:
	void ReadPetPicId(PetData& pet); // the picture of its kind
};
