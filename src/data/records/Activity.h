#pragma once
#include "data/records/BaseStruct.h"
#include "shell/helpers/Deadline.h"
#include <string>
#include <vector>

// A help page, an announcement, or a task of apprentices and couples.
struct HelpInfo final : __BaseStruct { // tolua_export
	int id = 0;
	int opType = 0;
	std::string title;
	std::string text;

	HelpInfo() = default; // tolua_export
	HelpInfo(int id, int opType, std::string title, std::string text) : id(id), opType(opType), title(std::move(title)), text(std::move(text)) {} // tolua_export
	int Getid() const { return id; } // tolua_export
	int GetopType() const { return opType; } // tolua_export
	const std::string& Gettitle() const { return title; } // tolua_export
	const std::string& Gettext() const { return text; } // tolua_export
}; // tolua_export

// One activity of the day.
struct DailyTaskInfo final : __BaseStruct { // tolua_export
	int id = -1;
	int category = 0; // bits 1, 2, 4, 8, 16
	std::string name;
	std::string note;
	std::string remaining; // empty when nothing remains
	int progress = 0; // done less the day's limit
	std::string note2;
	Deadline opening;
	int requiredLevel = 0;
	std::string description;
	std::string headline;
	int buttonKind = 0; // 1 go, 2 and 3 unavailable, 4 not open yet
	bool finished = false;
	std::vector<int> rewards; // item ids; 0 and below: currencies
	int oneKeyPrice = 0; // 0: can't be done at once
	int oneKeyVip = 0;
	int oneKeyLevel = 0;
	int cardSweep = 0;
	int cardSweepsLeft = 0;
	int needsCard = 0;
}; // tolua_export

// The last level-up.
struct LevelUpInfo final : __BaseStruct { // tolua_export
	int oldLevel = 0; // -1 once shown
	int newLevel = 0;
	int heroPowerBefore = 0, heroPowerAfter = 0;
	int petPowerBefore = 0, petPowerAfter = 0;
	int openSlots = 0; // for fighting pets
	std::vector<int> petIds;
	std::vector<int> petValues;
}; // tolua_export

// The treasure map.
struct CangBaotuData final : __BaseStruct { // tolua_export
	int digsAllowed = 0, digsUsed = 0;
	int springTotal = 0, springUsed = 0;
	int digMode = 0; // 0 normal, 1 spring; sent with a search and a dig
	int springAvailable = 0;
	int value = 0; // sent with it; nothing shows it
	int siteScene = 0; // 0: no site
	int siteX = 0, siteY = 0;
}; // tolua_export

// The flying-fairy field.
struct FlyFaryFieldInfo final : __BaseStruct { // tolua_export
	Deadline longCycle;
	std::vector<int> itemIds;
	std::vector<int> itemCounts;
	int fieldLevel = 0; // 1 to 5
	int nextLevelValue1 = 0, nextLevelValue2 = 0;
	int prevLevelValue1 = 0, prevLevelValue2 = 0;
	int exp = 0, expPercent = 0;
	int shortCycleLength = 60; // seconds
	int transformFlag = 0; // 1: the hero is in the field
	Deadline shortCycle;
}; // tolua_export

struct ShakeMoneyTreeData final : __BaseStruct {
	int event = 17;
	int op = 0;
	int result = 0; // 1 done
	std::string text;
	int value = 0; // sent when the page opens; nothing shows it
	int freeTimes = 0;
	Deadline rest; // before the next shake
	int price = 0;
	int money = 0;
};

// The festival's button and the tree it leads to.
struct ChristmasData final : __BaseStruct {
	enum Kind { // others are Christmas
		kNewYear = 2,
		kSpringFestival = 3
	};

	bool isShown = false;
	int npcId = 221; // depends on the kind
	int sceneId = 0, posX = 0, posY = 0;
	int kind = 0;
	int count = 0;
	Deadline end;
};

// The April-fool event: an NPC for each text.
struct YuRenJie final : __BaseStruct {
	int leftNum = 0;
	int value = 0; // sent with it; nothing shows it
	int count = 0;
	std::vector<int> npcIds;
	std::vector<std::string> texts;
};

struct WorldLevelData final : __BaseStruct { // tolua_export
	int isShown = 0;
	int level = 0;
	std::string text;
}; // tolua_export
