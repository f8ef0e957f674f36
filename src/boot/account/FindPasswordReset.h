#pragma once
#include "boot/account/RecoveryPage.h"

// The last step to recover a password: the new one.
class FindPasswordReset : public RecoveryPage {
public:
	static FindPasswordReset* create();
	bool init() override;

	void loadData(int bindKind, int recoveryId, const std::string& proof);

private:
	void OnOK();

	engine::RefPtr<engine::EditBox> m_password, m_repeated;
	std::string m_proof; // goes back to the server
	int m_bindKind = 0, m_recoveryId = 0;
};
