#pragma once
#include "boot/account/RecoveryPage.h"

// The first step to recover a password: which account is it?
class FindPasswordAcc : public RecoveryPage {
public:
	static FindPasswordAcc* create();
	bool init() override;

private:
	void OnOK();
	engine::RefPtr<engine::EditBox> m_account;
};
