/*
 * Tells whether the privilege card has something to claim for an owned entry 1 or 2, and lets an
 * awaited list end a purchase's wait just once.
 */
#include "data/stores/CWelfare.h"
#include "data/stores/DataMgr.h"
#include <utility>

CWelfare& Welfare() { return DataMgr::GetInstance()->GetWelfare(); }

bool CWelfare::GetPrivilegeShowRed() const {
	const std::vector<int>& owned = privilegeCard.owned;
	return privilegeCard.canClaim != 0 && ((owned.size() > 1 && owned[1] != 0) || (owned.size() > 2 && owned[2] != 0));
}

void CWelfare::ListCame() {
	if (std::exchange(isListAwaited, false)) purchase.Came();
}
