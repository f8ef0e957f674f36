#include "data/stores/CShenQi.h"
#include <unordered_set>

UnitTarget* CShenQi::AddUnit() { return m_units.emplace_back(m_ownedUnits.emplace_back(std::make_unique<UnitTarget>()).get()); }
SingleStageTarget* CShenQi::AddTarget() { return m_targets.emplace_back(m_ownedTargets.emplace_back(std::make_unique<SingleStageTarget>()).get()); }

void CShenQi::ClearGoals() {
	m_units.clear();
	m_targets.clear();
	m_ownedUnits.clear();
	m_ownedTargets.clear();
}

// Each once, and none that a script has kept from before ClearGoals.
void CShenQi::SetAllTarget(const std::vector<SingleStageTarget*>& targets) {
	std::unordered_set<const SingleStageTarget*> unused;
	for (const auto& target : m_ownedTargets) unused.insert(target.get());
	m_targets.clear();
	for (SingleStageTarget* target : targets)
		if (unused.erase(target)) m_targets.push_back(target);
}
