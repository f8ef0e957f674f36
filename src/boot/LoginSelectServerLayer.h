#pragma once
#include "control/LayerEx.h"

// The login console's list of servers, with the account's phone, name and password.
class LoginSelectServerLayer : public LayerEx {
public:
	void updateBindPhoneBtnState();
	void updateRealNameBtn();
	void updateGetCheckCodeTime(); // a code was sent: the next one has to wait
	void showModifyPasswordLayer(const std::string& phone);
	void showModifyBindVerifyPhoneCodeLayer(const std::string& name, const std::string& idNumber);
};
