/*
 * Keeps units and goals as lists of pointers into deques that only grow, so a pointer stays valid
 * as long as the store. ClearGoals empties the lists alone; later Add calls reset the old records
 * and hand them out again.
 */
#include "data/stores/CShenQi.h"
#include "data/stores/DataMgr.h"
#include <algorithm>
#include <unordered_set>

CShenQi& ArtifactStore() { return DataMgr::GetInstance()->GetShenQi(); }

// `index` may be at most the deque's size.
template <class Record> static Record* Fresh(std::deque<Record>& owned, size_t index) {
	if (index == owned.size()) return &owned.emplace_back();
	return &(owned[index] = {});
}

UnitTarget* CShenQi::AddUnit() { return m_units.emplace_back(Fresh(m_ownedUnits, m_units.size())); }
// Counted apart from `m_targets`, which SetAllTarget can shorten: its size would point at a record
// still in use.
SingleStageTarget* CShenQi::AddTarget() { return m_targets.emplace_back(Fresh(m_ownedTargets, m_usedTargets++)); }

void CShenQi::ClearGoals() {
	m_units.clear();
	m_targets.clear();
	m_usedTargets = 0;
}

// Each once, and none that is out of use.
void CShenQi::SetAllTarget(const std::vector<SingleStageTarget*>& targets) {
	std::unordered_set<const SingleStageTarget*> unused;
	// Erasing from this set on a match is what turns away repeats, null and foreign pointers.
	for (size_t i = 0; i < m_usedTargets; ++i) unused.insert(&m_ownedTargets[i]);
	m_targets.clear();
	for (SingleStageTarget* target : targets)
		if (unused.erase(target)) m_targets.push_back(target);
}

bool CShenQi::HasAward() const {
	const auto current = std::find_if(m_units.begin(), m_units.end(), [](const UnitTarget* unit) { return !unit->UnitLingQu; });
	if (std::any_of(current, m_units.end(), [](const UnitTarget* unit) { return unit->UnitWanCheng && !unit->UnitLingQu; })) return true;
	return current != m_units.end() && std::any_of(m_targets.begin(), m_targets.end(), [&](const SingleStageTarget* goal) {
		return goal->UnitId == (*current)->UnitId && goal->IsWancheng && !goal->IsLingqu;
	});
}
