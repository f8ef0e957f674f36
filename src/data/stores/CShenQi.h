#pragma once
#include "data/records/ShenQi.h"
#include <deque>
#include <string>
#include <vector>

// Artifacts and the stage goals that lead to them. It owns the records that its lists point to, and uses them again and
// again instead of freeing them: a script may hold one for as long as it likes.
class CShenQi { // tolua_export
public:
	std::string goalText; // as the server sent it
	int chapter = 0; // in progress, from 1

	UnitTarget* AddUnit();
	SingleStageTarget* AddTarget();
	void ClearGoals(); // both lists
	bool HasAward() const; // one waits: an artifact's, or a goal's of the first that isn't taken

	const std::string& GetCurrGlobAllInfo() const { return goalText; } // tolua_export
	std::vector<SingleStageTarget*> GetAllTarget() const { return m_targets; } // tolua_export
	std::vector<UnitTarget*> GetAllUnit() const { return m_units; } // tolua_export
	// Chooses and orders the goals. Those left out can be chosen again until ClearGoals.
	void SetAllTarget(const std::vector<SingleStageTarget*>& targets); // tolua_export

private:
	std::vector<SingleStageTarget*> m_targets;
	std::vector<UnitTarget*> m_units;
	std::deque<SingleStageTarget> m_ownedTargets;
	std::deque<UnitTarget> m_ownedUnits;
	size_t m_usedTargets = 0; // the first of the owned ones
}; // tolua_export

CShenQi& ArtifactStore();
