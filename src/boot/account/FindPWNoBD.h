#pragma once
#include "boot/account/RecoveryPage.h"

// Tells that a password can't be recovered: nothing is bound to the account.
class FindPWNoBD : public RecoveryPage {
public:
	static FindPWNoBD* create();
	bool init() override;
};
