#pragma once
#include "control/LayerEx.h"

struct RegisterData;

// Asks for a phone and the code that was sent to it.
class VerifyPhoneLayer : public LayerEx {
public:
	enum Type { kBind,
		kVerify, // the bound one, before the password is changed
		kReplace,
		kRegister = 4 };
	static VerifyPhoneLayer* create();

	void setType(int type);
	void setRegData(const RegisterData& registration);
	void setRealNameAndIDCode(const std::string& name, const std::string& idNumber);
	void SetCloseVisible(bool visible);
	void setCDTime(); // how long the next code has to wait
};
