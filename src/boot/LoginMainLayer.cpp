/*
 * Makes the login layer and, when an account's data names a hero, asks to start the game with him
 * and shows a wait animation.
 */
#include "boot/LoginMainLayer.h"
#include "control/WaitAniMgr.h"
#include "data/Texts.h"
#include "data/records/Account.h"
#include "net/EnterGame.h"

LoginMainLayer* LoginMainLayer::create() { return engine::Create<LoginMainLayer>(); }

void LoginMainLayer::DealMsgAccountData(const AccountData& account) {
	if (account.heroId == 0) return;
	MsgDealMgr::QueryStartGame(4, account.heroId);
	WaitAniMgr::GetInstance()->SetWaitAniByKey(4, Str(kTextWait), 0, 10);
}
