#pragma once
#include "data/records/Hero.h"
#include <string>

// A player in brief: an applicant or inviter, or a team of the finder by its leader.
struct BrifHeroInfo final : __BaseStruct { // tolua_export
	int id = 0;
	int type = 0; // the finder's list, 0 to 3
	int sex = 0;
	int level = 0;
	int profession = 0;
	int memberNum = 0;
	int serverId = 0;
	std::string name;
}; // tolua_export

// One place of the team's formation.
struct TeamFormation final : __BaseStruct { // tolua_export
	enum Kind {
		kHero = 1,
		kPet
	};
	int pos = 0;
	int kind = 0;
	HeroData hero;
	PetData pet;
}; // tolua_export
