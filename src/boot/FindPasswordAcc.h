#pragma once
#include "control/LayerEx.h"

// The first step to recover a password: which account is it?
class FindPasswordAcc : public LayerEx {
public:
	static FindPasswordAcc* create();
};
