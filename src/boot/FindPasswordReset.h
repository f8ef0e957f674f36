#pragma once
#include "control/LayerEx.h"

// The last step to recover a password: the new one.
class FindPasswordReset : public LayerEx {
public:
	static FindPasswordReset* create();

	void loadData(int bindKind, int recoveryId, const std::string& first, const std::string& proof);
};
