#pragma once
#include "control/LayerEx.h"

// Asks for the account's new password.
class ModifyPasswordLayer : public LayerEx {
public:
	static ModifyPasswordLayer* create();

	void setPhoneNum(const std::string& phone); // the bound one, which it names
};
