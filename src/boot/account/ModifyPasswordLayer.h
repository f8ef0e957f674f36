#pragma once
#include "control/LayerEx.h"

// Asks for the account's new password.
class ModifyPasswordLayer : public LayerEx {
public:
	static ModifyPasswordLayer* create();
	bool init() override;

	void setPhoneNum(const std::string& phone); // the bound one, which it names

private:
	void OnOK();

	WIDGET(Label, m_zhanghaoLabel2);
	WIDGET(Label, m_labelDesc);
	engine::RefPtr<engine::EditBox> m_password;
};
