#include "boot/account/FindPasswordReset.h"
#include "boot/account/Credentials.h"
#include "control/Page.h"
#include "net/account/Security.h"

using namespace engine;

enum {
	kTextPassword = 28229,
	kTextHint = 27726,
	kTextEmpty = 28231,
	kTextNotRepeated = 28232,
	kTextDifferent = 28233
};

FindPasswordReset* FindPasswordReset::create() { return Create<FindPasswordReset>(); }

bool FindPasswordReset::init() {
	static const Button<FindPasswordReset> kButtons[] = {{kClose, &FindPasswordReset::CloseWindow}, {kOK, &FindPasswordReset::OnOK}};
	SetButtons(kSelector, kButtons);
	if (!InitRecovery("ccb/tishiScreen_findpw.ccbi")) return false;
	const InputLook look{kTextHint, Credentials::kLongestPassword, true};
	m_password = AddLine(kTextPassword, 95, look, {135, 210}, 112);
	m_repeated = AddLine(kTextPassword, 95, look, {135, 150}, 113);
	return true;
}

void FindPasswordReset::loadData(int bindKind, int recoveryId, const std::string& proof) {
	m_bindKind = bindKind;
	m_recoveryId = recoveryId;
	m_proof = proof;
}

void FindPasswordReset::OnOK() {
	const std::string &password = m_password->text(), &repeated = m_repeated->text();
	if (password.empty()) return Tip(kTextEmpty);
	if (repeated.empty()) return Tip(kTextNotRepeated);
	if (password == repeated) return MsgDealMgr::QueryFindPWMiMaReset(RecoverOp::kNewPassword, m_recoveryId, m_bindKind, m_proof, password, repeated);
	Tip(kTextDifferent);
	m_password->setText("");
	m_repeated->setText("");
}
