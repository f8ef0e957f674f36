#pragma once
#include "data/records/BaseStruct.h"
#include <string>

// One level of the realm.
struct JingJieData final : __BaseStruct {
	int levelCode = 0;
	std::string name;
	int grade = 0; // colour 1 to 4; 0: there is no such level
	int attr1 = 0, attr2 = 0, attr3 = 0, attr4 = 0, attr5 = 0, attr6 = 0, attr7 = 0, attr8 = 0;
	int money = 0; // salary
};

struct JingJieInfo final : __BaseStruct {
	JingJieData cur, next;
	int salaryState = 0; // 0 waits, 1 taken, 2 none
	int itemId = 0, itemNum = 0; // needed for the next level
};
