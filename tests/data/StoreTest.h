#pragma once
#include "data/stores/DataMgr.h"
#include "engine/Settings.h"
#include "tests/support/GameTest.h"

// Starts with an empty store, and with settings in memory.
class StoreTest : public GameTest {
public:
	~StoreTest() { DataMgr::FreeInstance(); }

	DataMgr& data = Fresh();

private:
	static DataMgr& Fresh() {
		engine::settings::open("");
		DataMgr::FreeInstance();
		return *DataMgr::GetInstance();
	}
};
