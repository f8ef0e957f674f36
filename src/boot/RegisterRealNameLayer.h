#pragma once
#include "control/LayerEx.h"

struct RegisterData;

// Asks for the player's legal name and identity number.
class RegisterRealNameLayer : public LayerEx {
public:
	enum Type { kAccount, // for the account, or a registration in progress
		kCheck, // before a bound phone is replaced
		kMarket };
	static RegisterRealNameLayer* create();

	void setType(int type);
	void setRegData(const RegisterData& registration);
	void SetCloseVisible(bool visible);
	void SetClientCheckRealName(int closes); // 1: it closes once the answer is on its way
};
