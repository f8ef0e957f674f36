#pragma once
#include "data/stores/DataMgr.h"
#include "engine/platform/Settings.h"
#include "tests/support/GameTest.h"
#include <vector>

// The ids of a list of records, in its order.
template <class Record> std::vector<int> Ids(const std::vector<Record>& list) {
	std::vector<int> ids;
	for (const Record& one : list) ids.push_back(one.id);
	return ids;
}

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
