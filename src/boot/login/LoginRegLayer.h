#pragma once
#include "boot/account/AccountForm.h"

// The screen to register an account.
class LoginRegLayer : public AccountForm {
public:
	static LoginRegLayer* create();
	bool init() override;

	void checkName(bool isFree, const std::string& name); // the server's answer

private:
	void Judge(Field& field, Flaw flaw) override;
	engine::Label* AddReason(engine::Point at);
	void OnTerms();
	void ShowTerms();
	void Register();

	engine::RefPtr<engine::Label> m_accountTip, m_passwordTip; // why a text won't do
	engine::RefPtr<engine::Sprite> m_termsMark;
	bool m_termsAccepted = true;
};
