#pragma once
#include "data/records/ShenQi.h"
#include <memory>
#include <string>
#include <vector>

// Artifacts and the stage goals that lead to them. It owns the records that its lists point to.
class CShenQi { // tolua_export
public:
	std::string goalText; // as the server sent it
	int chapter = 0; // in progress, from 1

	UnitTarget* AddUnit();
	SingleStageTarget* AddTarget();
	void ClearGoals(); // both lists

	const std::string& GetCurrGlobAllInfo() const { return goalText; } // tolua_export
	std::vector<SingleStageTarget*> GetAllTarget() const { return m_targets; } // tolua_export
	std::vector<UnitTarget*> GetAllUnit() const { return m_units; } // tolua_export
	// Chooses and orders the goals. Those left out live on until ClearGoals, since a script may still hold them.
	void SetAllTarget(const std::vector<SingleStageTarget*>& targets); // tolua_export

private:
	std::vector<SingleStageTarget*> m_targets;
	std::vector<UnitTarget*> m_units;
	std::vector<std::unique_ptr<SingleStageTarget>> m_ownedTargets;
	std::vector<std::unique_ptr<UnitTarget>> m_ownedUnits;
}; // tolua_export
