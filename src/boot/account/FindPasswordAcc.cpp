#include "boot/account/FindPasswordAcc.h"
#include "boot/account/Credentials.h"
#include "control/Page.h"
#include "net/account/Security.h"
#include "shell/helpers/StringHelper.h"

using namespace engine;

enum {
	kTextAccount = 28223,
	kTextHint = 27381,
	kTextEmpty = 16407,
	kTextTooShort = 28224
};

FindPasswordAcc* FindPasswordAcc::create() { return Create<FindPasswordAcc>(); }

bool FindPasswordAcc::init() {
	static const Button<FindPasswordAcc> kButtons[] = {{kClose, &FindPasswordAcc::CloseWindow}, {kOK, &FindPasswordAcc::OnOK}};
	SetButtons(kSelector, kButtons);
	if (!InitRecovery("ccb/tishiScreen_findpw.ccbi")) return false;
	m_account = AddLine(kTextAccount, 80, {kTextHint, Credentials::kLongestAccount}, {110, 180}, 112);
	return true;
}

void FindPasswordAcc::OnOK() {
	const std::string& account = m_account->text();
	if (account.empty()) return Tip(kTextEmpty);
	if (StringHelper::get_utf8_length(account) < Credentials::kShortest) return Tip(kTextTooShort);
	MsgDealMgr::QueryCheckAccount(RecoverOp::kAccount, account);
}
