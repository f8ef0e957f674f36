#include "net/account/Security.h"
#include "boot/account/CodeCooldown.h"
#include "boot/account/VerifyPhoneLayer.h"
#include "boot/account/YouKeSMBDControl.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/login/LoginSelectServerLayer.h"
#include "control/Window.h"
#include "data/stores/CAccount.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/UserConfig.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

void QueryModifyPassword(const std::string& password) {
	if (Request(Msg::kAccountSecurity).Byte(SecurityOp::kPassword).Text(password).Send()) MyAccount().newPasswords.push_back(password);
}
void QueryBindPhone(const std::string& phone, const std::string& code) { Request(Msg::kAccountSecurity).Byte(SecurityOp::kBindPhone).Text(phone).Text(code).Send(); }
void QueryModifyBindPhone(const std::string& name, const std::string& idNumber, const std::string& phone, const std::string& code) {
	Request(Msg::kAccountSecurity).Byte(SecurityOp::kChangePhone).Text(name).Text(idNumber).Text(phone).Text(code).Send();
}
void QueryBindRealName(const std::string& name, const std::string& idNumber) { Request(Msg::kAccountSecurity).Byte(SecurityOp::kRealName).Text(name).Text(idNumber).Send(); }
void QueryCheckRealName(const std::string& name, const std::string& idNumber) { Request(Msg::kAccountSecurity).Byte(SecurityOp::kCheckRealName).Text(name).Text(idNumber).Send(); }
void QueryPhoneCheckCode(const std::string& phone, int purpose) { Request(Msg::kSendPhoneCode).Text(phone).UInt(purpose).Send(); }
void VerifyPhoneCheckCode(const std::string& phone, const std::string& code) { Request(Msg::kVerifyPhoneCode).Text(phone).Text(code).Send(); }
void QueryCheckAccount(int op, const std::string& account) { Request(Msg::kRecoverPassword).Byte(op).Text(account).Send(); }
void QueryFindPWYZM(int op, int kind, int recoveryId, const std::string& text) { Request(Msg::kRecoverPassword).Byte(op).Byte(kind).UInt(recoveryId).Text(text).Send(); }
void QueryFindPWMiMaReset(int op, int recoveryId, int kind, const std::string& proof, const std::string& password, const std::string& repeated) {
	Request(Msg::kRecoverPassword).Byte(op).UInt(recoveryId).Byte(kind).Text(proof).Text(password).Text(repeated).Send();
}
void QueryMarketShiMing(int op) { Request(Msg::kMarket).Byte(op).Send(); }
void QueryMarketSMAndBD(int op, const std::string& nameOrPhone, const std::string& proof) { Request(Msg::kMarketIdentity).Byte(op).Text(nameOrPhone).Text(proof).Send(); }

void DealMsgMarketShiMing(qov_Stream& body) {
	const int op = body.ReadByte();
	if (op != IdentityOp::kRealName && op != IdentityOp::kPhone) return;
	const std::string first = body.ReadString(), second = body.ReadString();
	if (!ReadResult(body)) return;
	if (op == IdentityOp::kPhone) return YouKeSMBDControl::getInstance()->DealBindSuccess({first, second});
	MyAccount().IsRealName = 1;
	YouKeSMBDControl::getInstance()->DealShiMingSuccess({first, second});
}

}

static const Replies kMarketIdentity{{Msg::kMarketIdentity, MsgDealMgr::DealMsgMarketShiMing}};

// ---- Read in every state

static LoginSelectServerLayer* ServerList() {
	LoginMainLayer* console = LoginMainLayer::Current();
	return console ? console->getLoginSelectServerLayer() : nullptr;
}

static void Close(engine::Node* parent, int tag) {
	if (parent) parent->removeChildByTag(tag);
}

// The next login goes by it, also that of the next start.
static void DealPassword(bool isChanged) {
	CAccount& account = MyAccount();
	if (account.newPasswords.empty()) return;
	const std::string password = std::move(account.newPasswords.front());
	account.newPasswords.pop_front();
	if (!isChanged || account.user.account.empty()) return; // an SDK keeps its own
	account.user.password = password;
	UserConfig::GetInstance()->SetUserPassword(password, true);
}

static void DealSecurityChange(qov_Stream& body) {
	LoginSelectServerLayer* list = ServerList();
	const int op = body.ReadByte();
	if (op < SecurityOp::kPassword || op > SecurityOp::kCheckRealName) return;
	std::string name, idNumber;
	if (op >= SecurityOp::kRealName) {
		name = body.ReadString();
		idNumber = body.ReadString();
	}
	const bool done = body.ReadByte() == Result::kDone;
	if (op == SecurityOp::kPassword) DealPassword(done);
	if (op != SecurityOp::kCheckRealName || !done) TipText(body);
	if (!done) return;
	if (op == SecurityOp::kPassword) Close(list, LoginSelectServerLayer::kPasswordPage);
	if (op == SecurityOp::kBindPhone || op == SecurityOp::kChangePhone) {
		MyAccount().IsBindPhone = 1;
		MyAccount().PhoneNum = body.ReadString();
		Close(LoginMainLayer::Current(), LoginMainLayer::kPhoneTag);
		Close(list, LoginSelectServerLayer::kPhonePage);
	}
	if (op == SecurityOp::kRealName) {
		MyAccount().IsRealName = 1;
		Close(LoginMainLayer::Current(), LoginMainLayer::kGuestRealNameTag);
	}
	if (op >= SecurityOp::kRealName) Close(list, LoginSelectServerLayer::kRealNamePage);
	if (!list) return;
	if (op == SecurityOp::kCheckRealName) return list->showModifyBindVerifyPhoneCodeLayer(name, idNumber);
	if (op != SecurityOp::kPassword) list->updateBindPhoneBtnState();
	if (op == SecurityOp::kRealName) list->updateRealNameBtn();
}

static bool DealCodeSent(qov_Stream& body) {
	body.ReadString(); // the phone
	body.ReadUInt();
	const bool isSent = ReadResult(body);
	CodeCooldown::Answered(isSent);
	LoginMainLayer* console = LoginMainLayer::Current();
	if (LoginSelectServerLayer* list = ServerList()) list->updateGetCheckCodeTime();
	if (auto* page = FindChild<VerifyPhoneLayer>(console, LoginMainLayer::kPhoneTag)) page->setCDTime();
	if (console) console->DealMsgZHMMYanZM();
	return isSent;
}

static void DealCodeVerified(qov_Stream& body) {
	body.ReadString();
	body.ReadString();
	if (!ReadResult(body)) return;
	LoginSelectServerLayer* list = ServerList();
	if (!list) return;
	Close(list, LoginSelectServerLayer::kPhonePage);
	list->showModifyPasswordLayer(MyAccount().PhoneNum);
}

bool DealAccountSecurity(int id, qov_Stream& body) {
	switch (id) {
	case Msg::kAccountSecurity: DealSecurityChange(body); break;
	case Msg::kSendPhoneCode: return DealCodeSent(body);
	case Msg::kVerifyPhoneCode: DealCodeVerified(body); break;
	case Msg::kRecoverPassword:
		if (LoginMainLayer* console = LoginMainLayer::Current()) console->DealMsgCheckAcc(body);
		break;
	}
	return true;
}
