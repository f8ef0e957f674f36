/*
 * Leads the player from the account login to the start of the game: it swaps the login screens,
 * sends the login to the account server, then to the chosen game server, perhaps by way of a
 * queue, and reacts to the answers. One request at a time is remembered in m_awaited and m_retry,
 * so that OnReLoginUpdate can repeat it after silence or a refused connection. The account's data
 * lies in MyAccount(), which the answers fill and the next request reads. A connection to the
 * account server has to be made before a request is noted, since making one forgets the last.
 */
#include "boot/login/LoginMainLayer.h"
#include "boot/account/RegisterRealNameLayer.h"
#include "boot/account/VerifyPhoneLayer.h"
#include "boot/device/CallJava.h"
#include "boot/device/SaborSdk.h"
#include "boot/login/LoginCreateHeroLayer.h"
#include "boot/login/LoginInputLayer.h"
#include "boot/login/LoginNotifyLayer.h"
#include "boot/login/LoginRegLayer.h"
#include "boot/login/LoginSelectServerLayer.h"
#include "boot/login/LoginStartLayer.h"
#include "boot/login/ServerChoice.h"
#include "boot/update/qov_Download.h"
#include "control/Page.h"
#include "control/ScreenMgr.h"
#include "control/TabWindow.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/NotifyLineUpDialog.h"
#include "control/effects/WaitAniMgr.h"
#include "control/text/EffectStrokeLabel.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/tables/DataConsts.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/NineSlice.h"
#include "engine/platform/Clock.h"
#include "net/Common.h"
#include "net/account/Account.h"
#include "net/account/EnterGame.h"
#include "shell/GameApplication.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"
#include "shell/helpers/ObjectHelper.h"
#include "shell/helpers/SystemHelper.h"
#include "shell/link/Messages.h"
#include "shell/link/qov_Stream.h"
#include "world/UrvaAnim.h"

using namespace engine;

namespace {

constexpr char kSheet[] = "ccb_res/cm_login.plist";
constexpr int kCraneZ = 1, kSignsZ = 2, kScreenZ = 10;
constexpr float kVersionHeight = 20; // of the line in the upper left corner
constexpr Point kCraneStart{900, -30}, kCraneEnd{0, 600};
constexpr Color kHintColor{255, 242, 158};

// An unanswered request is repeated after 60 seconds; a refused connection is tried again after 3.
constexpr float kRetryUnanswered = 60, kRetryRefused = 3; // seconds
constexpr int kDeletionTag = 363;

enum {
	kTextExitTitle = 15416,
	kTextAccountDeleted = 15424,
	kTextDeletedAt = 15425, // the date
	kTextLogin = 16403,
	kTextPlace = 16439, // in the queue
	kTextHint = 27774,
	kTextVersion = 27818
};

// The screens, all above the logo and the hint but for those that need the room.
const struct {
	// One row per screen, and SetCurrentLayer finds it by state. The pages all go under one tag,
	// so at most one of them stands at a time.
	int state;
	LayerEx* (*make)();
	bool showsLogo;
	float y;
} kScreens[] = {
	{LoginMainLayer::kStart, PageOf<LoginStartLayer>, true, 0},
	{LoginMainLayer::kInput, PageOf<LoginInputLayer>, true, -40},
	{LoginMainLayer::kRegister, PageOf<LoginRegLayer>, true, -40},
	{LoginMainLayer::kServers, PageOf<LoginSelectServerLayer>, false, 0},
	{LoginMainLayer::kCreateHero, PageOf<LoginCreateHeroLayer>, false, 0},
};

}

LoginMainLayer* LoginMainLayer::create() { return Create<LoginMainLayer>(); }
LoginMainLayer* LoginMainLayer::Current() { return GameScene::Current() ? GameScene::Current()->GetLoginConsole() : nullptr; }
LoginMainLayer::~LoginMainLayer() { frames().removeSheet(kSheet); }

bool LoginMainLayer::init() {
	if (!Layer::init()) return false;
	setBackKeyEnabled(true);
	frames().addSheet(kSheet);
	AddBackground(this, "Logon_bg.qelj");
	m_logo = Sprite::create("UI/MainSceenlogo.qelp");
	if (m_logo) {
		m_logo->setPosition(ScreenMgr::GetInstance()->GetRelativePoint_DefMiddle({480, 505}));
		addChild(m_logo, kSignsZ);
	}
	AddCrane();
	AddVersion();
	AddHint();
	if (onlineChatFlag == 1) AddContactButton();
	// With no frame there is nothing to repeat but the connection; a real request replaces this
	// through Await.
	m_retry.Keep(SERVER_HOST, SERVER_PORT, false, "");
	const bool isNew = UserConfig::GetInstance()->GetUserAccount().empty();
	SetCurrentLayer(isNew && qov_Download::IsNeedPopupRegisterPage() ? kInput : kStart);
	return true;
}

// It flies across the picture again and again.
void LoginMainLayer::AddCrane() {
	UrvaAnim* crane = UrvaAnim::create();
	crane->initAnimWithName("LogUI/he1.qelp", "LogUI/he1.ani");
	crane->PlayActionRepeat(0, 0.1f, true);
	crane->setPosition(kCraneStart);
	// place puts the crane back at once, so every flight starts from the same point.
	crane->runAction(action::repeatForever(action::sequence({action::moveTo(15, kCraneEnd), action::place(kCraneStart)})));
	addChild(crane, kCraneZ);
}

void LoginMainLayer::AddVersion() {
	const std::string text = Str(kTextVersion, SystemHelper::GetVersionStr(G_SHOW_VERSION_CODE)) + Format(" (%d)", qov_Download::GetClientADCode());
	Node* version = CEffectStrokeLabel::create(text, GetGlobalFontName(), 16, 0.5f, Style::kWhite, Style::kBlack);
	ScreenMgr::GetInstance()->ConvertNodePoint(version, {10, 620});
	addChild(version, kSignsZ);
}

void LoginMainLayer::AddHint() {
	Label* text = Label::create(Str(kTextHint), GetGlobalFontName(), 12);
	text->setColor(kHintColor);
	ObjectHelper::textAddShadow(text, text->text(), 1, 200, true);
	const float width = director().windowSize().width, height = text->size().height;
	m_hint = NineSlice::create("UI/gameTipbg.qelp");
	if (!m_hint) m_hint = Node::create();
	m_hint->setContentSize({width, height});
	m_hint->setPosition(width / 2, height / 2);
	text->setAnchor({0.5f, 0});
	text->setPosition(width / 2, 2);
	m_hint->addChild(text);
	addChild(m_hint, kSignsZ);
}

void LoginMainLayer::AddContactButton() {
	MenuItem* button = MenuItem::create("UI/login_contact_server_btn.qelp");
	if (!button) return;
	button->setScale(0.8f);
	// Just under the version line: in a window 640 high, a button of 60 is centred at 640 - 30 -
	// 20 = 590.
	button->setPosition(50, director().windowSize().height - button->size().height / 2 - kVersionHeight);
	button->setCallback({this, &LoginMainLayer::onClickContactBtn});
	Menu* menu = Menu::create();
	menu->setPriority(-141);
	menu->addChild(button);
	addChild(menu, kSignsZ);
}

void LoginMainLayer::onClickContactBtn() { CallJava_goWeb(1); }

// ---- Screens

LoginSelectServerLayer* LoginMainLayer::getLoginSelectServerLayer() const { return Screen<LoginSelectServerLayer>(); }

void LoginMainLayer::SetCurrentLayer(int state) {
	m_curState = state;
	// Here the player is about to name an account anew, so an earlier request must not be repeated
	// behind his back.
	if (state == kInput || state == kRegister) ForgetLogin();
	// The start screen is kept if it stands already and only shows its buttons again; any other
	// way here builds it anew.
	if (LoginStartLayer* start = Screen<LoginStartLayer>(); start && state == kStart) return start->ShowButtons();
	if (state == kInput && Screen<LoginInputLayer>()) return; // the player corrects what he has written there
	for (const auto& screen : kScreens) {
		if (screen.state != state) continue;
		for (const RefPtr<Node>& sign : {m_logo, m_hint})
			if (sign) sign->setVisible(screen.showsLogo);
		// The old page goes first, since the new one takes the same tag. It may be the caller
		// itself, as with LoginInputLayer's buttons, so callers must not touch their members
		// afterwards.
		removeChildByTag(kScreenTag);
		LayerEx* page = screen.make();
		if (!page) return;
		page->setPosition(0, screen.y);
		addChild(page, kScreenZ, kScreenTag);
	}
}

void LoginMainLayer::CloseCurrentLayer() {
	if (m_curState == kCreateHero) ConnectACLoginIfNeeded(true); // it is the game server's
	SetCurrentLayer(m_curState == kInput ? kStart : kInput);
}

bool LoginMainLayer::keyBackClicked() {
	GameScene* scene = GameScene::sharedGameScene();
	if (scene->position().y > 0) scene->setPosition({}); // the keyboard had pushed it up
	if (qov_Download::IsSDKExit())
		CallJava_goSDKExit();
	else
		scene->ShowExitDialog();
	return true;
}

void LoginMainLayer::exitGame() { GameApplication::EndGame(); }

void LoginMainLayer::onLoginNotifyCallBack(LoginNotifyLayer* notice, int button, int extra) {
	if (button == 100 || (button == 101 && extra == 0)) notice->removeFromParent();
}

// ---- Requests

void LoginMainLayer::ConnectACLoginIfNeeded(bool force) {
	GameScene* scene = GameScene::sharedGameScene();
	if (!force && scene->IsConnectedTo(SERVER_HOST, SERVER_PORT)) return;
	scene->ReconnectServer(SERVER_HOST, SERVER_PORT);
	unschedule(&LoginMainLayer::OnReLoginUpdate);
	// The awaited answer would have come over the old connection. Callers therefore note a new
	// request only after this, or it would be forgotten at once.
	ForgetLogin();
}

void LoginMainLayer::ForgetLogin() {
	m_awaited = 0;
	m_retry.Keep(SERVER_HOST, SERVER_PORT, false, "");
}

void LoginMainLayer::LogIn(const std::string& account, const std::string& password) {
	MyAccount().user.account = account;
	MyAccount().user.password = password;
	StartACLogin(account, password, qov_Download::GetRegistrationCode());
}

void LoginMainLayer::Register(const RegisterData& account) {
	MyAccount().user.account = account.account;
	MyAccount().user.password = account.password;
	MsgDealMgr::QueryACReg(account.account, account.password, qov_Download::GetClientVerion(), account.channel, CallJava_GetAndroidVersion(), CallJava_GetAndroidPanelRatio(), CallJava_GetAndroidMacAddress(), account.firstAccount, 0, account.imei, account.extraFlag, account.m_realName, account.m_idNumber, account.phone, account.checkCode);
	WaitFor(Msg::kRegister);
}

void LoginMainLayer::StartACLogin(const std::string& account, const std::string& password, int channel) {
	ConnectACLoginIfNeeded(false);
	MyAccount().heroes.clear();
	Await(Msg::kAccountLogin, 300, SERVER_HOST, SERVER_PORT, MsgDealMgr::QueryACLogin(account, password, qov_Download::GetClientVerion(), channel, CallJava_PhoneIMIE()));
}

void LoginMainLayer::StartGameLogin(const ServerInfo& server) {
	// A server with a queue is first entered at its queue address. DealMsgLineUp calls this again
	// with needLineUp cleared when the turn has come, and then it goes to the server itself.
	const std::string& ip = server.needLineUp ? server.lineUpIp : server.ip;
	const int port = server.needLineUp ? server.lineUpPort : server.port;
	GameScene::sharedGameScene()->ReconnectServer(ip, port, true);
	if (server.needLineUp)
		Await(Msg::kLoginQueue, 150, ip, port, MsgDealMgr::QueryLineUpServer(server.serverId));
	else
		Await(Msg::kGameLogin, 150, ip, port, MsgDealMgr::QueryGameLogin(MyAccount().loginAccountId, MyAccount().loginTicket, qov_Download::GetClientVerion(), server.serverId, MyAccount().loginExtra));
	SaveLastServer(server);
}

bool LoginMainLayer::EnterServer(const ServerInfo& server) {
	if (server.closed == 0)
		StartGameLogin(server);
	else
		Tip(server.closeTip);
	return server.closed == 0;
}

void LoginMainLayer::Await(int message, float seconds, const std::string& ip, int port, const std::string& frame) {
	m_awaited = message;
	m_retry.Keep(ip, port, message != Msg::kAccountLogin, frame);
	WaitAniMgr::GetInstance()->SetWaitAniByKey(message, Str(kTextLogin), 0, seconds);
	schedule(&LoginMainLayer::OnReLoginUpdate, kRetryUnanswered);
}

// Runs from the timer and from LoginAgain. While an answer is awaited it tries again even on a
// standing connection, as the silence itself is the trouble; with nothing awaited, being connected
// is enough to stop.
void LoginMainLayer::OnReLoginUpdate() {
	if (!m_awaited && GameScene::sharedGameScene()->IsConnected()) return unschedule(&LoginMainLayer::OnReLoginUpdate); // that was all it wanted
	// Back to 60 seconds, in case OnLoginConnectFail had set 3. It precedes Again(), so that a
	// refusal reported during that call can still set 3 and keep it.
	schedule(&LoginMainLayer::OnReLoginUpdate, kRetryUnanswered);
	if (!m_retry.Again()) unschedule(&LoginMainLayer::OnReLoginUpdate);
}

void LoginMainLayer::OnLoginConnectFail() { schedule(&LoginMainLayer::OnReLoginUpdate, kRetryRefused); }

void LoginMainLayer::ReturnToAccount() {
	ConnectACLoginIfNeeded(true);
	const UserAccount user = MyAccount().user; // its password may have changed since
	if (!user.account.empty()) LogIn(user.account, user.password);
}

void LoginMainLayer::LoginAgain() {
	// The kept frame may hold an old password, so an account login is put together anew. Anything
	// else is repeated as it was kept, at once and not at the timer's next tick.
	if (m_awaited == Msg::kAccountLogin && !MyAccount().user.account.empty()) return ReturnToAccount();
	m_retry.BeginAnew();
	if (m_awaited) WaitAniMgr::GetInstance()->SetWaitAniByKey(m_awaited, Str(kTextLogin), 0, 150);
	OnReLoginUpdate();
}

// ---- Answers of the account server

void LoginMainLayer::DealMsgAcLogining(qov_Stream& body) {
	GameScene::sharedGameScene()->DealLoginAnswered();
	if (!ReadSuccess(body)) {
		for (int page : {kPhoneTag, kGuestRealNameTag}) removeChildByTag(page); // they were for whoever had got in before
		DoubtSaborLogin();
		// With an SDK the credentials don't come from the form, so there is nothing to correct
		// there and the start screen is shown.
		return SetCurrentLayer(qov_Download::IsSDKLogin() ? kStart : kInput);
	}
	DealLoginInfo(body);
	RequirePhone();
}

void LoginMainLayer::RequirePhone() {
	// The page is for accounts without a phone, and only where the setting is 1. Otherwise one
	// left from an earlier login is taken away.
	if (qov_Download::regShowBindPhone != 1 || MyAccount().IsBindPhone != 0) return removeChildByTag(kPhoneTag);
	if (childByTag(kPhoneTag)) return; // the login was repeated, and the player goes on typing
	if (auto* page = Require<VerifyPhoneLayer>(VerifyPhoneLayer::kBind, kPhoneTag)) page->SetCloseVisible(false);
}

void LoginMainLayer::DealMsgAcLoginReg(qov_Stream& body) {
	// The first byte chooses the layout of the rest: a name check has no success field, and just a
	// registration goes on to ReadSuccess.
	const int op = body.ReadByte();
	if (op == RegisterOp::kCheckName) {
		const std::string name = body.ReadString();
		const bool isFree = body.ReadByte() == 1;
		if (LoginRegLayer* screen = Screen<LoginRegLayer>()) screen->checkName(isFree, name);
	}
	if (op != RegisterOp::kRegister) return;
	if (!ReadSuccess(body)) return;
	for (int page : {kRealNameTag, kPhoneTag}) removeChildByTag(page);
	MyAccount().heroes.clear();
	DealLoginInfo(body);
	// LoginAgain goes by this value: it makes a later reconnect log in with the new account where
	// it would otherwise repeat the kept request.
	m_awaited = Msg::kAccountLogin; // from now on he has one
}

static void SaveAccount(bool isGuest) {
	const UserAccount& user = MyAccount().user;
	if (user.account.empty()) return; // an SDK's
	UserConfig& config = *UserConfig::GetInstance();
	if (user.account != config.GetUserAccount()) config.SetUserPassword("", false); // the last one's would stay if the new one can't be kept
	config.SetUserAccount(user.account, false);
	config.SetUserPassword(user.password, false);
	if (isGuest) {
		config.SetIsFirstLogin("false", false);
		config.SetIsFirstFastLogin("false", false);
	}
	config.Flush();
}

void LoginMainLayer::DealMsgAcLoginFast(qov_Stream& body) {
	if (!ReadSuccess(body)) {
		return SetCurrentLayer(kInput);
	}
	ReadGuestAccount(body);
	SaveAccount(true);
	m_awaited = Msg::kAccountLogin; // from now on he has one
	ShowServer();
	if (LoginStartLayer* start = Screen<LoginStartLayer>()) start->ShowRealNameLayer();
}

void LoginMainLayer::DealLoginInfo(qov_Stream& body) {
	ReadLoginInfo(body);
	// Asked before SaveAccount, which would fill in the account and hide that none had been saved
	// until now.
	if (UserConfig::GetInstance()->GetUserAccount().empty()) {
		if (qov_Download::IsKoreaSdk())
			for (const char* event : {"try_join", "_install"}) CallJava_goAdbrixAnalys(1, event);
		if (qov_Download::IsChannel({310, 315, 317, 319, 322, 323, 324, 328, 329, 330, 331, 332, 333, 334})) CallJava_goRuoEvent();
	}
	SaveAccount(false);
	ReportRole(RoleEvent::Account);
	SetCurrentLayer(kStart);
	// If AsksAboutDeletion returns true, ShowServer isn't called here: it follows the OK of a
	// pending deletion, and after a finished one both buttons end the game.
	if (!qov_Download::IsKoreaSdk() || !AsksAboutDeletion()) ShowServer();
}

// In the regional edition a player can have his account deleted, and think better of it until then.
bool LoginMainLayer::AsksAboutDeletion() {
	constexpr int kHoursEast = 8 * 3600;
	if (MyAccount().deletionState == 1) {
		if (DialogOKCancel* dialog = AskBeforeExit(Str(kTextAccountDeleted))) dialog->SetOKCallBack({this, &LoginMainLayer::exitGame});
		return true;
	}
	if (MyAccount().deletionTime < 1) return false;
	// Shifting the time by 8 * 3600 = 28800 seconds makes utcTime yield the clock of UTC+8,
	// whatever zone the device is set to: 3600 prints as 1970-01-01 09:00:00.
	const CalendarTime at = utcTime(MyAccount().deletionTime + kHoursEast);
	const std::string date = Format("%04d-%02d-%02d %02d:%02d:%02d", at.year, at.month, at.day, at.hour, at.minute, at.second);
	if (DialogOKCancel* dialog = AskBeforeExit(Str(kTextDeletedAt, date))) dialog->SetOKCallBack({this, &LoginMainLayer::ShowServer});
	return true;
}

// Both uses want the same dialog: cancelling ends the game, there is no close button to dodge the
// question, and the caller adds what OK does. It returns null if the dialog can't be made.
DialogOKCancel* LoginMainLayer::AskBeforeExit(const std::string& text) {
	DialogOKCancel* dialog = DialogOKCancel::create();
	if (!dialog) return nullptr;
	dialog->SetText(Str(kTextExitTitle), text);
	dialog->SetPriority(-201);
	dialog->ChangeButtonColor();
	dialog->HideCloseButton();
	dialog->SetCancelCallBack({this, &LoginMainLayer::exitGame});
	ReplaceChild(this, dialog, 10000, kDeletionTag); // of a login that was repeated
	return dialog;
}

void LoginMainLayer::DealMsgServerHeroes(qov_Stream& body) {
	ReadServerHeroes(body);
	ShowServer();
}

void LoginMainLayer::ShowServer() {
	m_selServer = ChooseServer(MyAccount().servers, UserConfig::GetInstance()->GetLastSelServerId());
	if (LoginStartLayer* start = Screen<LoginStartLayer>()) start->showServerInfo(m_selServer);
}

// ---- Answers on the way into the game

void LoginMainLayer::DealMsgLineUp(qov_Stream& body) {
	GameScene::sharedGameScene()->DealLoginAnswered();
	// The id has to be read before DealMsgLineUpServer takes its part of the body; declarators run
	// from left to right, as that order needs.
	const int id = int(body.ReadUInt()), place = MsgDealMgr::DealMsgLineUpServer(body);
	const int index = FindBy(&ServerInfo::serverId, id, MyAccount().servers);
	if (index < 0) return;
	// A copy, so that clearing needLineUp below holds for this login alone and the list still says
	// that the server has a queue.
	ServerInfo server = MyAccount().servers[size_t(index)];
	GameScene* scene = GameScene::sharedGameScene();
	// A place of 0 or more means waiting; a negative one means that the turn has come.
	if (place >= 0) {
		if (NotifyLineUpDialog* dialog = scene->ShowLineUpDialog()) dialog->setData(server.name, Str(kTextPlace, place));
		return;
	}
	scene->HideLineUpDialog();
	server.needLineUp = false;
	StartGameLogin(server);
}

void LoginMainLayer::DealMsgAccountData(const AccountData& account) {
	// Hero id 0 means that there is none on this server yet.
	if (account.heroId == 0) return SetCurrentLayer(kCreateHero);
	MsgDealMgr::QueryStartGame(Msg::kStartGame, account.heroId);
	WaitFor(Msg::kStartGame);
}

// The game's own accounts are logged in anew: the ticket may have expired. For others only the SDK or the service can do it.
void LoginMainLayer::DealMsgGameLoginRefused() {
	const bool hasOwnAccounts = qov_Download::HasOwnAccounts(), isOwn = !MyAccount().user.account.empty();
	// ReturnToAccount leaves the screen as it is, which won't do for the hero screen: it depends
	// on the game server's connection and has to give way to the form.
	if (hasOwnAccounts && isOwn && m_curState != kCreateHero) return ReturnToAccount();
	ConnectACLoginIfNeeded(true);
	// SetCurrentLayer keeps a start or input screen that stands already; removing it first makes
	// sure of a new one.
	removeChildByTag(kScreenTag);
	SetCurrentLayer(hasOwnAccounts ? kInput : kStart);
}

void LoginMainLayer::DealMsgCreateHeroRefused() {
	// The answer may come after the player has left the screen; Screen then finds none, and it is
	// dropped. The same holds for the handlers below.
	if (LoginCreateHeroLayer* screen = Screen<LoginCreateHeroLayer>()) screen->DealMsgRefused();
}

void LoginMainLayer::DealMsgCheckHeroName(qov_Stream& body) {
	if (LoginCreateHeroLayer* screen = Screen<LoginCreateHeroLayer>()) screen->DealMsgCheckHeroName(body);
}

void LoginMainLayer::DealMsgCheckAcc(qov_Stream& body) {
	if (LoginInputLayer* screen = Screen<LoginInputLayer>()) screen->DealCheckAcc(body);
}

void LoginMainLayer::DealMsgZHMMYanZM() {
	if (LoginInputLayer* screen = Screen<LoginInputLayer>()) screen->DealFindPWYZM();
}
