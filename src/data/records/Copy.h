#pragma once
#include "data/records/BaseStruct.h"
#include <string>
#include <vector>

// A dungeon.
struct CopyInfo final : __BaseStruct { // tolua_export
	int id = 0;
	std::string name;
	int sweepLevel = 0; // hero level from which it can be swept
	int value1 = 0, value2 = 0; // sent with it; nothing shows them
	int maxCount = 0, usedCount = 0; // today
	bool canSweep = false;
	int grade = 0; // 0 not open yet
	std::string desc;
	int cost = 0; // coins for one round of sweeping
	std::string detail1, detail2;
	std::vector<int> awardIds; // below 1: currencies
}; // tolua_export

// A mine, or a pet dungeon.
struct MineInfo final : __BaseStruct { // tolua_export
	int id = 0;
	std::string name;
	int level = 0;
	bool isLocked = false;
	int costKind = 0; // pet dungeons: 0 coins, 2 an item
	int cost = 0; // coins, or the item's id
	int amount = 0;
	std::string desc2;
	std::string desc;
	std::vector<int> awardIds; // below 0: currencies
	std::vector<int> awardNums;
	int redDot = 0; // 255: the card's own rule decides
	std::string detail1, detail2;
	int maxCount = 0, usedCount = 0; // sweeping rounds
	int value = 0; // sent with pet dungeons; nothing shows it
}; // tolua_export

// An award that lies on a dungeon's map.
struct CopyDropAward final : __BaseStruct { // tolua_export
	int id = 0;
	int kind = 0; // 1 an egg, others a box
	int petId = 0; // kind 1
	int value = 0;
	int itemId = 0; // kind 2
	int quality = 0; // from 1
	bool isLocked = false;
	int priceKind = 0; // 1 and 2 currencies, 3 an item
	int price = 0;
	int priceItemId = 0;
}; // tolua_export

// A line of the war log.
struct WarCast final : __BaseStruct { // tolua_export
	int id = 0; // kind
	std::string text;

	int Getid() const { return id; } // tolua_export
	const std::string& Gettext() const { return text; } // tolua_export
}; // tolua_export

// What a settlement shows. It waits in the queue of notices as text.
struct CopyAwardData final : __BaseStruct { // tolua_export
	int kind = 0;
	int flag = 0;
	int amountA = 0, amountB = 0, amountC = 0; // three currencies
	int prize = 0; // pet id, or number of the item's picture
	std::vector<int> ids;
	std::vector<int> reserved; // nothing fills it; the text form has it
	std::vector<std::string> texts;
	std::vector<int> counts;
	std::vector<int> prizeKinds; // 1 a pet, others an item

	// Numbers and texts, each followed by a comma. Reading adds to the lists; a text mustn't hold a comma.
	std::string ToStr() const override; // tolua_export
	void FromStr(const std::string& text) override; // tolua_export
}; // tolua_export
