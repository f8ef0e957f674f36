/*
 * Sets one menu flag by position and ignores positions outside 0 to 42.
 */
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"

CMainMenu& MenuStore() { return DataMgr::GetInstance()->GetMainMenu(); }

void CMainMenu::setActive(bool value, int pos) {
	if (pos >= 0 && pos < kFlags) MenuActiveFlags[pos] = value;
}
