#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/Account.h"

// Asks for the player's legal name and identity number.
class RegisterRealNameLayer : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{5008, 100}; // in the game
	enum Type {
		kAccount, // for the account, or a registration in progress
		kCheck, // before a bound phone is replaced
		kMarket
	};
	static RegisterRealNameLayer* create(); // tolua_export
	bool init() override;

	void setType(int type); // tolua_export
	void setRegData(const RegisterData& registration) { m_registration = registration; }
	void SetCloseVisible(bool visible); // tolua_export
	void SetClientCheckRealName(int closes) { m_closesAfterwards = closes == 1; } // once the answer is on its way

private:
	void OnOK();
	void GoOnWithPhone();

	WIDGET(Label, m_pLabelTitle);
	WIDGET(Label, m_pLabelBtn);
	WIDGET(Label, m_zhanghaoLabel1); // the layout's stand-ins for the lines to type into
	WIDGET(Label, m_zhanghaoLabel2);
	engine::RefPtr<engine::EditBox> m_name, m_idNumber;
	RegisterData m_registration;
	int m_type = kAccount;
	bool m_closesAfterwards = false;
}; // tolua_export
