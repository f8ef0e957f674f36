#pragma once
#include "boot/account/CodeCooldown.h"
#include "control/LayerEx.h"
#include "data/records/Account.h"

// Asks for a phone and the code that was sent to it.
class VerifyPhoneLayer : public LayerEx {
public:
	enum Type {
		kBind,
		kVerify, // the bound one, before the password is changed
		kReplace,
		kShow, // the bound one
		kRegister // sends the registration
	};
	static VerifyPhoneLayer* create();
	bool init() override;

	void setType(int type);
	void setRegData(const RegisterData& registration) { m_registration = registration; }
	void setRealNameAndIDCode(const std::string& name, const std::string& idNumber);
	void SetCloseVisible(bool visible);
	void setCDTime(); // a code was sent: the next one has to wait

private:
	void OnSendCode();
	void OnSubmit();
	bool AsksServerForPhone() const; // it knows the number, and this page needn't send it

	WIDGET(Label, m_pLabelTitle);
	WIDGET(Label, m_pLabelDesc);
	WIDGET(Label, m_pLabelButton1); // submit
	WIDGET(Label, m_pLabelButton2); // send the code
	WIDGET(Label, m_zhanghaoLabel1); // the layout's stand-ins for the lines to type into
	WIDGET(Label, m_zhanghaoLabel2);
	engine::RefPtr<engine::EditBox> m_phone, m_code;
	CodeCooldown m_cooldown;
	RegisterData m_registration;
	std::string m_realName, m_idNumber; // for kReplace
	int m_type = kBind;
};
