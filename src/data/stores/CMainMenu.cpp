#include "data/stores/CMainMenu.h"

void CMainMenu::setActive(bool value, int pos) {
	if (pos >= 0 && pos < kFlags) MenuActiveFlags[pos] = value;
}
