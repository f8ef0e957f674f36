/*
 * Checks what the player types, asks the server whether the account name is free and gathers the
 * data for a registration. A text without a flaw is enough for a password, but an account name
 * counts as valid only once checkName has brought the answer. Register reads these two verdicts
 * and the mark for the terms, then hands the data to the login console or to a page that collects
 * more first.
 */
#include "boot/login/LoginRegLayer.h"
#include "boot/account/RegisterRealNameLayer.h"
#include "boot/account/VerifyPhoneLayer.h"
#include "boot/device/CallJava.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/login/LoginRuleLayer.h"
#include "boot/update/qov_Download.h"
#include "control/Page.h"
#include "control/widgets/LabelButton.h"
#include "data/Texts.h"
#include "net/account/Account.h"
#include "shell/UserConfig.h"

using namespace engine;

namespace {

enum {
	kAccountFrame = 103,
	kPasswordFrame = 104,
	kTerms = 106,
	kRegister = 107,
	kBack = 108
};
constexpr int kTermsZ = 100;
constexpr Color kTermsColor{0, 235, 255};

enum {
	kTextTerms = 12301,
	kTextNoAccount = 16407,
	kTextNoPassword = 16408,
	kTextNoTerms = 16409,
	kTextAccountTaken = 27775,
	kTextAccountTooShort = 27776,
	kTextAccountCharacters = 27777,
	kTextPasswordTooShort = 27778,
	kTextPasswordCharacters = 27779
};

}

LoginRegLayer* LoginRegLayer::create() { return Create<LoginRegLayer>(); }

bool LoginRegLayer::init() {
	static const Button<LoginRegLayer> kButtons[] = {
		{kTerms, &LoginRegLayer::OnTerms},
		{kRegister, &LoginRegLayer::Register},
		{kBack, &LoginRegLayer::CloseScreen},
	};
	SetButtons("touchguanbiMenu", kButtons);
	if (!InitWindow("ccb/denglu3.ccbi", {-130, false})) return false;
	for (int frame : {kAccountFrame, kPasswordFrame}) Item(frame)->setPressAnimation(1.02f);
	AddFields({380, 392}, {380, 326}, {620, 375}, {620, 310});
	m_accountTip = AddReason({388, 350});
	m_passwordTip = AddReason({388, 285});

	// Starts as Good to match m_termsAccepted, which is true from the beginning.
	m_termsMark = AddMark(this, calPosToUIByOffset({334, 215}), 0.5f);
	SetMark(m_termsMark, Mark::Good);
	LabelButton* terms = LabelButton::create(0, Str(kTextTerms), 20);
	terms->setColor(kTermsColor);
	terms->setCallBack({this, &LoginRegLayer::ShowTerms});
	adaptPosToUIByOffset(terms, {505, 229});
	addChild(terms, 4);
	FollowPriority(terms, 10);
	return true;
}

Label* LoginRegLayer::AddReason(Point at) {
	Label* reason = Label::create("", GetGlobalFontName(), 20);
	reason->setColor(Style::kRed);
	reason->setAnchor({0, 0});
	adaptPosToUIByOffset(reason, at);
	addChild(reason, 3);
	return reason;
}

// ---- Is the text any good?

void LoginRegLayer::Judge(Field& field, Flaw flaw) {
	const bool isAccount = &field == &m_account;
	// Indexed by the Flaw value, so the order has to follow that enum: value 2 on the account
	// field picks 27776, value 3 picks 27777.
	const int reasons[] = {0, 0, isAccount ? kTextAccountTooShort : kTextPasswordTooShort, isAccount ? kTextAccountCharacters : kTextPasswordCharacters};
	(isAccount ? m_accountTip : m_passwordTip)->setText(Str(reasons[flaw]));
	// A password is finished here; only an account name without a flaw is worth a question to the
	// server.
	if (!isAccount || flaw != kNothing) return;
	field.isValid = false; // until the server says so
	SetMark(field.mark, Mark::None);
	// The question needs the account server, so the connection is seen to before it is sent.
	LoginMainLayer::Current()->ConnectACLoginIfNeeded(false);
	MsgDealMgr::QueryACCheckNickName(field.text());
}

void LoginRegLayer::checkName(bool isFree, const std::string& name) {
	// If "anna" became "anna1" before the reply, the answer for "anna" is dropped and the field
	// stays invalid until the one for "anna1" comes.
	if (name != m_account.text()) return; // the player has typed another one since
	m_account.Accept(isFree);
	m_accountTip->setText(isFree ? "" : Str(kTextAccountTaken));
}

// ---- Buttons

void LoginRegLayer::OnTerms() {
	PlayClick();
	m_termsAccepted = !m_termsAccepted;
	SetMark(m_termsMark, m_termsAccepted ? Mark::Good : Mark::None);
}

void LoginRegLayer::ShowTerms() {
	if (LoginRuleLayer* terms = LoginRuleLayer::create()) LoginMainLayer::Current()->addChild(terms, kTermsZ);
}

void LoginRegLayer::Register() {
	PlayClick();
	// The first condition that fails is the one the player reads. An account name still waiting
	// for its answer fails here too.
	if (!m_account.isValid) return Tip(kTextNoAccount);
	if (!m_password.isValid) return Tip(kTextNoPassword);
	if (!m_termsAccepted) return Tip(kTextNoTerms);

	UserConfig& config = *UserConfig::GetInstance();
	// An empty name keeps LoginSelectServerLayer from looking up the last server, so a new account
	// isn't offered the one used before.
	config.SetLastSelServerName("", false);
	config.SetIsMusicClosed(false);
	config.SetIsEffectClosed(false);
	LoginMainLayer* console = LoginMainLayer::Current();
	console->ConnectACLoginIfNeeded(false);

	RegisterData data;
	data.account = m_account.text();
	data.password = m_password.text();
	data.channel = qov_Download::GetRegistrationCode();
	// True when no account is kept in the configuration yet.
	data.firstAccount = config.GetUserAccount().empty();
	data.imei = CallJava_PhoneIMIE();
	data.needRealName = qov_Download::regShowReal;
	data.needPhone = qov_Download::regShowBindPhone;
	// These pages go on with the registration and send it in the end.
	if (data.needPhone == 1 && data.needRealName == 1) {
		auto* page = console->Require<RegisterRealNameLayer>(RegisterRealNameLayer::kAccount, LoginMainLayer::kRealNameTag);
		// Without the page nothing is sent, and the player can press the button again.
		if (!page) return;
		page->SetCloseVisible(false);
		page->setRegData(data);
	} else if (data.needPhone == 1) {
		if (auto* page = console->Require<VerifyPhoneLayer>(VerifyPhoneLayer::kRegister, LoginMainLayer::kPhoneTag)) page->setRegData(data);
	} else {
		// Also taken when needRealName is 1 but needPhone is not: the flag then travels with the
		// data, and no page opens here.
		console->Register(data);
	}
}
