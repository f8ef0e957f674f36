#pragma once
#include "boot/account/AccountForm.h"

class qov_Stream;

// The screen to log in with an account of the game's own. From here the player also registers one, gets his password back, or
// comes in through a messenger or chat app.
class LoginInputLayer : public AccountForm {
public:
	static LoginInputLayer* create();
	bool init() override;

	void DealCheckAcc(qov_Stream& body); // the steps to recover a password
	void DealFindPWYZM(); // a code for that was sent
	bool keyBackClicked() override;

private:
	void Judge(Field& field, Flaw flaw) override;
	void OnButton(int tag);
	void LogIn();
	template <class Page> Page* ShowRecovery();
	void DealRecoveryAccount(qov_Stream& body);
	void DealRecoveryProof(qov_Stream& body);
};
