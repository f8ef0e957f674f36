#pragma once
#include "control/LayerEx.h"

// The second step to recover a password: the player proves that the account is his.
class FindPWYanZheng : public LayerEx {
public:
	static FindPWYanZheng* create();

	void loadData(int bindKind, const std::string& phone, int recoveryId);
	void DealYanZhengMa(); // a code was sent: the next one has to wait
};
