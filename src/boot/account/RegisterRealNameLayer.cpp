#include "boot/account/RegisterRealNameLayer.h"
#include "boot/account/VerifyPhoneLayer.h"
#include "boot/login/LoginMainLayer.h"
#include "control/text/InputBox.h"
#include "data/Texts.h"
#include "net/account/Security.h"
#include <climits>

using namespace engine;

static const int kClose = 108;
static const int kLongest = 18;
static const size_t kIdNumberSize = 18;

enum {
	kTextYourName = 28187,
	kTextCheck = 28194,
	kTextRegister = 28195,
	kTextYourNumber = 28196,
	kTextRegisterTitle = 28197,
	kTextNoName = 28201,
	kTextNoNumber = 28202,
	kTextCheckTitle = 28207,
	kTextWrongNumber = 28237
};

RegisterRealNameLayer* RegisterRealNameLayer::create() { return Create<RegisterRealNameLayer>(); }

bool RegisterRealNameLayer::init() {
	static const Button<RegisterRealNameLayer> kButtons[] = {
		{kClose, &RegisterRealNameLayer::CloseWindow},
		{INT_MIN, INT_MAX, &RegisterRealNameLayer::OnOK},
	};
	SetButtons("touchguanbiMenu", kButtons);
	if (!InitWindow("ccb/real_name_register.ccbi", {-132})) return false;
	m_zhanghaoLabel1->setText("");
	m_zhanghaoLabel2->setText("");
	m_name = AddInput(nullptr, {kTextYourName, kLongest, false, {220, 40}, 18}, {400, 390}, 100);
	m_idNumber = AddInput(nullptr, {kTextYourNumber, kLongest, false, {220, 40}, 18}, {400, 316}, 100);
	return true;
}

void RegisterRealNameLayer::setType(int type) {
	m_type = type;
	const bool registers = type == kAccount || type == kMarket;
	m_pLabelBtn->setText(Str(registers ? kTextRegister : kTextCheck));
	m_pLabelTitle->setText(Str(registers ? kTextRegisterTitle : kTextCheckTitle));
}

void RegisterRealNameLayer::SetCloseVisible(bool visible) { Item(kClose)->setVisible(visible); }

void RegisterRealNameLayer::OnOK() {
	const std::string &name = m_name->text(), &idNumber = m_idNumber->text();
	if (name.empty()) return Tip(kTextNoName);
	if (idNumber.empty()) return Tip(kTextNoNumber);
	if (idNumber.size() != kIdNumberSize) return Tip(kTextWrongNumber);
	if (m_type == kAccount && m_registration.channel != 0) return GoOnWithPhone();
	if (m_type == kAccount)
		MsgDealMgr::QueryBindRealName(name, idNumber);
	else if (m_type == kMarket)
		MsgDealMgr::QueryMarketSMAndBD(IdentityOp::kRealName, name, idNumber);
	else
		MsgDealMgr::QueryCheckRealName(name, idNumber);
	if (m_closesAfterwards) removeFromParent();
}

// That page sends the registration.
void RegisterRealNameLayer::GoOnWithPhone() {
	m_registration.m_realName = m_name->text();
	m_registration.m_idNumber = m_idNumber->text();
	if (auto* page = LoginMainLayer::Current()->Require<VerifyPhoneLayer>(VerifyPhoneLayer::kRegister, LoginMainLayer::kPhoneTag)) page->setRegData(m_registration);
	removeFromParent();
}
