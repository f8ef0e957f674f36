#pragma once
#include "data/records/ShenQi.h"
#include <string>
#include <vector>

// Artifacts and the stage goals that lead to them. It owns the records that its lists point to.
class CShenQi { // tolua_export
public:
	CShenQi() = default;
	CShenQi(const CShenQi&) = delete;
	~CShenQi();

	std::string goalText; // as the server sent it
	int chapter = 0; // in progress, from 1
	int followIndex = 0; // of the artifact that follows the hero, from 1, 0 none

	UnitTarget* AddUnit();
	SingleStageTarget* AddTarget();
	void ClearGoals(); // both lists

	const std::string& GetCurrGlobAllInfo() const { return goalText; } // tolua_export
	std::vector<SingleStageTarget*> GetAllTarget() const { return m_targets; } // tolua_export
	std::vector<UnitTarget*> GetAllUnit() const { return m_units; } // tolua_export
	// The list takes over the records it is given; those that it no longer holds are deleted.
	void SetAllTarget(const std::vector<SingleStageTarget*>& targets); // tolua_export

private:
	std::vector<SingleStageTarget*> m_targets;
	std::vector<UnitTarget*> m_units;
}; // tolua_export
