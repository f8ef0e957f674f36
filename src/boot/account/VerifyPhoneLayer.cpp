#include "boot/account/VerifyPhoneLayer.h"
#include "boot/login/LoginMainLayer.h"
#include "control/text/InputBox.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "net/account/Security.h"

using namespace engine;

enum {
	kSubmit = 107,
	kClose = 108,
	kSendCode = 109
};
static const int kLongest = 18;

enum {
	kTextVerifyTitle = 28186,
	kTextYourPhone = 28188,
	kTextBindTitle = 28189,
	kTextWhy = 28190,
	kTextYourCode = 28191,
	kTextBind = 28193,
	kTextVerify = 28194,
	kTextNoPhone = 28204,
	kTextNoCode = 28205,
	kTextRegister = 28329
};

VerifyPhoneLayer* VerifyPhoneLayer::create() { return Create<VerifyPhoneLayer>(); }

bool VerifyPhoneLayer::init() {
	static const Button<VerifyPhoneLayer> kButtons[] = {
		{kSubmit, &VerifyPhoneLayer::OnSubmit},
		{kClose, &VerifyPhoneLayer::CloseWindow},
		{kSendCode, &VerifyPhoneLayer::OnSendCode},
	};
	SetButtons("touchguanbiMenu", kButtons);
	if (!InitWindow("ccb/verify_phone_code.ccbi", {-132})) return false;
	m_zhanghaoLabel1->setText("");
	m_zhanghaoLabel2->setText("");
	m_phone = AddInput(nullptr, {kTextYourPhone, kLongest}, {380, 367});
	m_phone->setPlaceholderFont(GetGlobalFontName(), 18);
	m_code = AddInput(nullptr, {kTextYourCode, kLongest, false, {176, 32}, 18}, {380, 301});
	m_code->setPlaceholderFont(GetGlobalFontName(), 16);
	return true;
}

void VerifyPhoneLayer::setType(int type) {
	m_type = type;
	const bool isBound = type == kVerify || type == kShow;
	m_pLabelTitle->setText(Str(isBound ? kTextVerifyTitle : kTextBindTitle));
	m_pLabelDesc->setText(isBound ? "" : Str(kTextWhy));
	const int unboundCaption = type == kRegister ? kTextRegister : kTextBind;
	m_pLabelButton1->setText(Str(isBound ? kTextVerify : unboundCaption));
	if (isBound) m_phone->setText(MyAccount().PhoneNum);
	m_phone->setEnabled(!isBound);
	setCDTime();
}

void VerifyPhoneLayer::setRealNameAndIDCode(const std::string& name, const std::string& idNumber) {
	m_realName = name;
	m_idNumber = idNumber;
}

void VerifyPhoneLayer::SetCloseVisible(bool visible) { Item(kClose)->setVisible(visible); }
void VerifyPhoneLayer::setCDTime() { m_cooldown.Start(Item(kSendCode), m_pLabelButton2, Style::kRed); }

bool VerifyPhoneLayer::AsksServerForPhone() const { return m_type == kVerify && MyAccount().IsBindPhone != 0; }

void VerifyPhoneLayer::OnSendCode() {
	if (m_phone->text().empty()) return Tip(kTextNoPhone);
	if (AsksServerForPhone()) return MsgDealMgr::QueryPhoneCheckCode("", 0); // the wait begins when it says that the code was sent
	MsgDealMgr::QueryPhoneCheckCode(m_phone->text(), 0);
	CodeCooldown::Answered(true); // until the server says otherwise
	setCDTime();
}

void VerifyPhoneLayer::OnSubmit() {
	const std::string &phone = m_phone->text(), &code = m_code->text();
	if (phone.empty()) return Tip(kTextNoPhone);
	if (code.empty()) return Tip(kTextNoCode);
	switch (m_type) {
	case kBind: return MsgDealMgr::QueryBindPhone(phone, code);
	case kVerify: return MsgDealMgr::VerifyPhoneCheckCode(AsksServerForPhone() ? "" : phone, code);
	case kReplace: return MsgDealMgr::QueryModifyBindPhone(m_realName, m_idNumber, phone, code);
	case kRegister:
		m_registration.phone = phone;
		m_registration.checkCode = code;
		LoginMainLayer::Current()->Register(m_registration);
	}
}
