/*
 * Keeps the worship statues by position.
 */
#include "data/stores/CChallenge.h"
#include "data/stores/DataMgr.h"

CChallenge& ArenaStore() { return DataMgr::GetInstance()->GetChallenge(); }

void CChallenge::UpdateMbModelInfo(const WorshipModel& model, int pos) {
	// With two statues, position 2 replaces the last, 5 appends a third and 0 is ignored.
	if (pos > int(worshipModels.size()))
		worshipModels.push_back(model);
	else if (pos >= 1)
		worshipModels[size_t(pos) - 1] = model;
}
