#include "boot/account/FindPWNoBD.h"
#include <climits>

static const int kTextNothingBound = 27397;

FindPWNoBD* FindPWNoBD::create() { return engine::Create<FindPWNoBD>(); }

bool FindPWNoBD::init() {
	static const Button<FindPWNoBD> kButtons[] = {{INT_MIN, INT_MAX, &FindPWNoBD::CloseWindow}};
	SetButtons(kSelector, kButtons);
	if (!InitRecovery("ccb/tishiScreen_findpassqueding.ccbi")) return false;
	AddText(kTextNothingBound, {220, 152})->setArea({360, 200});
	return true;
}
