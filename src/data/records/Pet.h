#pragma once
#include "data/PetRef.h"
#include "data/records/Skill.h"
#include "shell/helpers/Deadline.h"
#include <string>
#include <vector>

struct petAbility final : __BaseStruct { // tolua_export
	int ad = 0, ap = 0, def = 0; // physical and magic attack, defence
	int value4 = 0; // sent, but nothing shows it
	int speed = 0;
	int aptitude[5] = {}; // of the five above
}; // tolua_export

struct petGrowUp final : __BaseStruct {
	int freePoints = 0;
	int points[5] = {}; // spent on each ability
};

struct petProperty final : __BaseStruct { // tolua_export
	petProperty() = default; // tolua_export

	int level = 0;
	int loyal = 0;
	int life = 0;
	int sign = 0;
	int tradeLevel = 0;
	int culwaterNum = 0;
	int HP = 0, HPMax = 0;
	int MP = 0, MPMax = 0;
	int EXP = 0, EXPMax = 0;
	int zhandouli = 0; // fight power
	int avoluteExp = 0; // towards the next star
	int maxSkillNum = 0;
	int zizhi = 0; // aptitude
	int TransId = 0; // the kind it can turn into
	std::string TransName;
	int qualityStar = 0; // quality 1 to 9
	int avoluteStar = 0; // 0 to 3 within a quality
	double adRatio = 0, adStepRatio = 0;
	double apRatio = 0, apStepRatio = 0;
	double speedRatio = 0, speedStepRatio = 0;
	double hpmaxRatio = 0, hpmaxStepRatio = 0;
	double defRatio = 0, defStepRatio = 0;
	petAbility ability;

	int Getlevel() const { return level; } // tolua_export
	int Getloyal() const { return loyal; } // tolua_export
	int Getlife() const { return life; } // tolua_export
	int Getsign() const { return sign; } // tolua_export
	int GettradeLevel() const { return tradeLevel; } // tolua_export
	int GetculwaterNum() const { return culwaterNum; } // tolua_export
	int GetHP() const { return HP; } // tolua_export
	int GetHPMax() const { return HPMax; } // tolua_export
	int GetMP() const { return MP; } // tolua_export
	int GetMPMax() const { return MPMax; } // tolua_export
	int GetEXP() const { return EXP; } // tolua_export
	int GetEXPMax() const { return EXPMax; } // tolua_export
	int Getzhandouli() const { return zhandouli; } // tolua_export
	int GetavoluteExp() const { return avoluteExp; } // tolua_export
	int GetmaxSkillNum() const { return maxSkillNum; } // tolua_export
	int Getzizhi() const { return zizhi; } // tolua_export
	int GetTransId() const { return TransId; } // tolua_export
	const std::string& GetTransName() const { return TransName; } // tolua_export
	int GetqualityStar() const { return qualityStar; } // tolua_export
	int GetavoluteStar() const { return avoluteStar; } // tolua_export
	double GetadRatio() const { return adRatio; } // tolua_export
	double GetadStepRatio() const { return adStepRatio; } // tolua_export
	double GetapRatio() const { return apRatio; } // tolua_export
	double GetapStepRatio() const { return apStepRatio; } // tolua_export
	double GetspeedRatio() const { return speedRatio; } // tolua_export
	double GetspeedStepRatio() const { return speedStepRatio; } // tolua_export
	double GethpmaxRatio() const { return hpmaxRatio; } // tolua_export
	double GethpmaxStepRatio() const { return hpmaxStepRatio; } // tolua_export
	double GetdefRatio() const { return defRatio; } // tolua_export
	double GetdefStepRatio() const { return defStepRatio; } // tolua_export
}; // tolua_export

// One bloodline.
struct PetXueMai final : __BaseStruct {
	int level = 0;
	int step = 0;
	bool operator==(const PetXueMai& other) const { return level == other.level && step == other.step; }
};

// An owned pet, or the template of a kind.
struct PetData final : __BaseStruct { // tolua_export
	PetData() = default; // tolua_export

	static constexpr int kSkillSlots = 16;
	enum State {
		kAtLook = 1,
		kFight = 2,
		kMarked = 4
	};

	std::string name;
	int pos = 0; // place in the player's list: the key of every request
	int value = 0; // sent between name and petType
	int petType = 0; // 1 physical, 2 magic, 3 defence, 4 vitality, 5 speed
	int fightPos = 0; // slot in the current formation, 255 none
	int curForm = 0; // the formation it stands in, negative none
	int id = 0; // kind; negative for a placeholder
	int state = 0; // State bits
	int picId = 0;
	bool isLocked = false;
	bool isCanJueXing = false; // can be awakened
	bool inTourLineup = false, isTourList = false, isTourBlocked = false; // tournament
	bool isExhibit = false; // template: shown in the catalogue
	bool fourthXueMai = false; // template: can open a fourth bloodline
	int nextPetId = 0; // template: what it becomes
	bool isZhuZhan = false; // assists
	petProperty Property;
	petGrowUp growUp;
	SkillDetail skills[kSkillSlots];
	std::vector<int> skillIds; // template
	std::vector<PetXueMai> xueMai;

	bool IsFight() const { return state & kFight; } // tolua_export
	bool IsAtLook() const { return state & kAtLook; } // tolua_export
	bool IsEvoEnd() const { return Property.avoluteStar == 3 && Property.qualityStar == 9; } // tolua_export
	bool IsXianLingPet() const { return Property.qualityStar >= 8 || (Property.qualityStar == 7 && Property.avoluteStar == 3); } // tolua_export
	void GetNaturalSkills(std::vector<SkillDetail>& out) const; // tolua_export
	std::vector<SkillDetail> GetAttackSkills() const; // tolua_export
	const std::string& Getname() const { return name; } // tolua_export
	int Getpos() const { return pos; } // tolua_export
	int GetpetType() const { return petType; } // tolua_export
	int GetfightPos() const { return fightPos; } // tolua_export
	int GetcurForm() const { return curForm; } // tolua_export
	int Getid() const { return id; } // tolua_export
	int Getstate() const { return state; } // tolua_export
	bool GetisZhuZhan() const { return isZhuZhan; } // tolua_export
	petProperty& GetProperty() { return Property; } // tolua_export
	void SetProperty(const petProperty& value) { Property = value; } // tolua_export
}; // tolua_export

// A pet that was drawn or won, for the show that presents it.
struct PetShowInfo final : __BaseStruct { // tolua_export
	int id = 0;
	int quality = 0; // from 1; above 2 is rare
	int petType = 0;
	int star = 0;
	std::string name;
	int showKind = 0; // what "again" draws
	int value = 0; // sent behind petType; nothing shows it
	int drawMode = 0; // 1 hides the button for another draw
	std::vector<int> skillIds;
}; // tolua_export

// One gem slot.
struct Diamond final : __BaseStruct {
	int kind = 0; // 0 empty
	int level = 0;
	int attrType1 = 0, attrValue1 = 0;
	int attrType2 = 0, attrValue2 = 0;
};

// The gems of one fighting position.
struct PetDiamond final : __BaseStruct {
	int openSlots = 0;
	int totalLevel = 0;
	int percentA = 0;
	int percentB = 0; // multiplies the gems' attributes
	std::vector<Diamond> gems;
	std::vector<int> gemIds; // item ids, 0 none; at least five
};

// One offer of the pet exchange.
struct Pet_Exchange { // tolua_export
	int kind = 0; // 0 empty, 1 a pet is given, 2 an item
	int source = 0; // the pet's position or the item's id
	int rewardItemId = 0;
	int rewardCount = 0;
	int ownedCount = 0; // kind 2
	int costPerExchange = 0; // kind 2
	int qualityStar = 0; // of the pet, for sorting
}; // tolua_export

// The pet draw's page.
struct ExtractLayerInfo final : __BaseStruct { // tolua_export
	std::vector<PetData> drawShowPets;
	int drawFreeCount = 0;
	Deadline drawCD1, drawCD2, drawCD3; // a kind is free again then
	int drawPrice1 = 0, drawPrice2 = 0, drawPrice3 = 0, drawPrice4 = 0;
	std::string drawNotice; // a number; negative shows a picture instead

	Deadline FreeAgain(int kind) const { return kind == 1 ? drawCD1 : (kind == 2 ? drawCD2 : drawCD3); } // single draws are of kind 1 to 3
	bool IsFree(int kind) const { return kind >= 1 && kind <= 3 && FreeAgain(kind).IsOver() && (kind != 1 || drawFreeCount != 0); }
}; // tolua_export

struct FormationInfo final : __BaseStruct { // tolua_export
	static constexpr int kEmptySlot = 255; // PetData::fightPos of the others

	std::vector<std::vector<PetRef>> formations; // by slot
	int current = 0;
	int count = 0;
	int slots = 0; // of each formation
	int beastKind = 0; // spirit beast of the formation, 0 none
}; // tolua_export
