#pragma once
#include "data/tables/DataConsts.h"
#include "tests/data/StoreTest.h"

// The sample's tables and an empty store.
class RulesTest : public StoreTest {
public:
	RulesTest() {
		DataConsts::FreeInstance();
		DataConsts::GetInstance()->LoadFromFile();
	}
	~RulesTest() { DataConsts::FreeInstance(); }
};
