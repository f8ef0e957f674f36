#include "data/stores/CShenQi.h"
#include <algorithm>

CShenQi::~CShenQi() { ClearGoals(); }

UnitTarget* CShenQi::AddUnit() { return m_units.emplace_back(new UnitTarget); }
SingleStageTarget* CShenQi::AddTarget() { return m_targets.emplace_back(new SingleStageTarget); }

void CShenQi::ClearGoals() {
	for (UnitTarget* unit : m_units) delete unit;
	m_units.clear();
	SetAllTarget({});
}

void CShenQi::SetAllTarget(const std::vector<SingleStageTarget*>& targets) {
	std::vector<SingleStageTarget*> kept;
	for (SingleStageTarget* target : targets)
		if (target && std::find(kept.begin(), kept.end(), target) == kept.end()) kept.push_back(target);
	m_targets.swap(kept);
	for (SingleStageTarget* old : kept)
		if (std::find(m_targets.begin(), m_targets.end(), old) == m_targets.end()) delete old;
}
