/*
 * Takes an account and password, prefilled from the saved ones, and passes them to LoginMainLayer,
 * which does the login itself. The same buttons lead to registration, to a login through another
 * app, or to the recovery pages. Recovery is driven by the server: each answer arrives in
 * DealCheckAcc, and if it succeeded the next page takes the last one's place under one tag, until
 * the new password is set and the page goes.
 */
#include "boot/login/LoginInputLayer.h"
#include "boot/account/FindPWNoBD.h"
#include "boot/account/FindPWYanZheng.h"
#include "boot/account/FindPasswordAcc.h"
#include "boot/account/FindPasswordReset.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/login/LoginStartLayer.h"
#include "boot/login/ServerChoice.h"
#include "control/Page.h"
#include "net/Common.h"
#include "net/account/Security.h"
#include "shell/GameApplication.h"
#include "shell/UserConfig.h"
#include "shell/link/qov_Stream.h"

using namespace engine;

namespace {

enum {
	kBack = 100,
	kRegister = 101,
	kLogIn = 102,
	kAccountFrame = 103,
	kPasswordFrame = 104,
	kRecover = 105,
	kMessenger = 106,
	kChatApp = 107
};
constexpr int kRecoveryTag = 360;

enum {
	kTextAccountTooShort = 16412,
	kTextAccountCharacters = 16413,
	kTextPasswordTooShort = 16414,
	kTextPasswordCharacters = 16415,
	kTextNoAccount = 16416,
	kTextNoPassword = 16417,
	kTextPasswordSet = 28234
};

}

LoginInputLayer* LoginInputLayer::create() { return Create<LoginInputLayer>(); }

bool LoginInputLayer::init() {
	// The range 100 to 107 takes in the two input frames as well; for them OnButton just clears
	// the third-party flag and clicks.
	static const Button<LoginInputLayer> kButtons[] = {{kBack, kChatApp, &LoginInputLayer::OnButton}};
	SetButtons("touchguanbiMenu", kButtons);
	if (!InitWindow("ccb/denglu2_960.ccbi", {-130, false})) return false;
	setBackKeyEnabled(true);
	Root()->setPosition(Root()->position() + Point{2, 0});
	for (int frame : {kAccountFrame, kPasswordFrame}) Item(frame)->setPressAnimation(1.02f);
	AddFields({378, 388}, {378, 326}, {630, 374}, {630, 310});

	const UserConfig& config = *UserConfig::GetInstance();
	const std::string account = config.GetUserAccount(), password = config.GetUserPassword();
	// Both or nothing. Saved values count as valid without being judged, so LogIn accepts them
	// untouched.
	if (account.empty() || password.empty()) return true;
	m_account.box->setText(account);
	m_password.box->setText(password);
	m_account.isValid = m_password.isValid = true;
	return true;
}

// Whoever plays with another account has another server and hero.
static void ForgetLastHero() {
	ForgetLastServer();
	UserConfig& config = *UserConfig::GetInstance();
	config.SetLastHeroProfession(-1, false);
	config.SetLastHeroSex(-1, false);
	config.SetLastHeroLevel(-1, false);
	config.SetLastHeroName("", false);
	config.setCreateTime(0);
}

void LoginInputLayer::Judge(Field& field, Flaw flaw) {
	const bool isAccount = &field == &m_account;
	if (flaw == kTooShort) Tip(isAccount ? kTextAccountTooShort : kTextPasswordTooShort);
	if (flaw == kOddCharacters) Tip(isAccount ? kTextAccountCharacters : kTextPasswordCharacters);
	// Without a flaw, whichever field was judged, the account is compared with the saved one; a
	// different name drops the saved server and hero.
	if (flaw == kNothing && m_account.text() != UserConfig::GetInstance()->GetUserAccount()) ForgetLastHero();
}

// ---- Buttons

bool LoginInputLayer::keyBackClicked() {
	GameApplication::EndGame();
	return true;
}

void LoginInputLayer::OnButton(int tag) {
	const bool isService = tag == kMessenger || tag == kChatApp;
	// Set on every tap, so that any other button takes back an earlier choice of a messenger or
	// chat app.
	UserConfig::GetInstance()->SetIsThirdLogin(isService);
	if (tag == kBack) return CloseScreen();
	PlayClick();
	LoginMainLayer* console = LoginMainLayer::Current();
	if (tag == kRegister) console->SetCurrentLayer(LoginMainLayer::kRegister);
	if (tag == kLogIn) LogIn();
	if (tag == kRecover) ShowRecovery<FindPasswordAcc>();
	if (!isService) return;
	// The start screen has to be current before Screen can find it. The switch removes this layer,
	// so only locals are used from here on.
	console->SetCurrentLayer(LoginMainLayer::kStart);
	console->Screen<LoginStartLayer>()->LoginThrough(tag == kMessenger ? LoginStartLayer::kMessenger : LoginStartLayer::kChatApp);
}

void LoginInputLayer::LogIn() {
	if (!m_account.isValid) return Tip(kTextNoAccount);
	if (!m_password.isValid) return Tip(kTextNoPassword);
	LoginMainLayer::Current()->LogIn(m_account.text(), m_password.text());
}

// ---- A forgotten password

template <class Page> Page* LoginInputLayer::ShowRecovery() {
	Page* page = Page::create();
	if (page) page->setPosition(260, 180);
	ReplaceChild(this, page, 1000, kRecoveryTag);
	return page;
}

void LoginInputLayer::DealCheckAcc(qov_Stream& body) {
	switch (body.ReadByte()) {
	case RecoverOp::kAccount: return DealRecoveryAccount(body);
	case RecoverOp::kProof: return DealRecoveryProof(body);
	case RecoverOp::kNewPassword:
		// Fields have to be read in order even when unneeded, or ReadSuccess would start in the
		// wrong place.
		body.ReadUInt();
		body.ReadByte();
		for (int i = 0; i < 3; ++i) body.ReadString();
		if (!ReadSuccess(body)) return;
		removeChildByTag(kRecoveryTag);
		Tip(kTextPasswordSet);
	}
}

void LoginInputLayer::DealRecoveryAccount(qov_Stream& body) {
	body.ReadString(); // the account
	if (!ReadSuccess(body)) return;
	const int recoveryId = int(body.ReadUInt()), bindKind = body.ReadByte();
	const std::string phone = body.ReadString();
	// Kind 0 with a phone still goes to the proof page; only without either does the player get
	// FindPWNoBD.
	if (bindKind == 0 && phone.empty()) {
		ShowRecovery<FindPWNoBD>();
	} else if (FindPWYanZheng* page = ShowRecovery<FindPWYanZheng>()) {
		page->loadData(phone, recoveryId);
	}
}

void LoginInputLayer::DealRecoveryProof(qov_Stream& body) {
	// Here the kind precedes the id, the reverse of DealRecoveryAccount.
	const int bindKind = body.ReadByte(), recoveryId = int(body.ReadUInt());
	body.ReadString(); // no page needs it
	if (!ReadSuccess(body)) return;
	const std::string proof = body.ReadString();
	if (FindPasswordReset* page = ShowRecovery<FindPasswordReset>()) page->loadData(bindKind, recoveryId, proof);
}

void LoginInputLayer::DealFindPWYZM() {
	// The player may have left the page before the answer came.
	if (auto* page = childByTag<FindPWYanZheng>(kRecoveryTag)) page->DealYanZhengMa();
}
