#pragma once
#include "control/LayerEx.h"

class LoginNotifyLayer;
class LoginSelectServerLayer;
class qov_Stream;
struct AccountData;

// The login console: everything that the player sees before the game.
class LoginMainLayer : public LayerEx {
public:
	static constexpr int kTag = 1; // in the game scene

	static LoginMainLayer* create();

	LoginSelectServerLayer* getLoginSelectServerLayer() const; // null while another screen is shown

	void OnReLoginUpdate(); // one more try with the saved login
	void OnLoginConnectFail();
	void onLoginNotifyCallBack(LoginNotifyLayer* notice, int button, int unused);

	void DispatchACCNetMsg(qov_Stream& body); // 501 to 508 and 600; reads the header again
	void DealMsgAccountData(const AccountData& account); // the game login has succeeded
	void DealMsgCheckHeroName(qov_Stream& body);
	void DealMsgCheckAcc(qov_Stream& body);
	void DealMsgZHMMYanZM(); // a code to recover the password was sent
};
