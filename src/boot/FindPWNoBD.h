#pragma once
#include "control/LayerEx.h"

// Tells that a password can't be recovered: nothing is bound to the account.
class FindPWNoBD : public LayerEx {
public:
	static FindPWNoBD* create();
};
