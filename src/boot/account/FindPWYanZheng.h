#pragma once
#include "boot/account/CodeCooldown.h"
#include "boot/account/RecoveryPage.h"

// The second step to recover a password: the player proves that the account is his, by a code sent to his phone or by the real
// name that he has registered with.
class FindPWYanZheng : public RecoveryPage {
public:
	static FindPWYanZheng* create();
	bool init() override;

	void loadData(const std::string& phone, int recoveryId);
	void DealYanZhengMa(); // a code was sent: the next one has to wait

private:
	enum Proof {
		kNone = -1,
		kCode = 1,
		kRealName = 2
	};
	void updateLayer(int reported); // the other tab
	void OnOK();
	void AskForCode();

	WIDGET(Menu, m_okmenu);
	WIDGET(Menu, mShouJiMenu);
	WIDGET(Layer, mPhoneLayer);
	WIDGET(Layer, mShiMingLayer);
	engine::RefPtr<engine::EditBox> m_code, m_realName;
	engine::RefPtr<class RadioButtonConsole> m_tabs;
	CodeCooldown m_cooldown;
	std::string m_phone;
	int m_recoveryId = 0;
	int m_proof = kNone;
};
