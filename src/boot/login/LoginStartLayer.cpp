/*
 * Puts up the first login screen and takes the player from it to an account login. init picks the
 * buttons by edition and plans either a login with the saved account or one through the SDK. On
 * the SDK path StartSDKInitLogin opens the login, then CheckSDKLogin polls for an id and a token
 * and hands them to the console. showServerInfo fills m_server, and its number decides what the
 * enter button does: below 1 it leads to a login, from 1 on into the game.
 */
#include "boot/login/LoginStartLayer.h"
#include "boot/account/RegisterRealNameLayer.h"
#include "boot/device/CallJava.h"
#include "boot/device/SaborSdk.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/login/ServerChoice.h"
#include "boot/update/qov_Download.h"
#include "control/Page.h"
#include "control/effects/WaitAniMgr.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "net/account/Account.h"
#include "shell/UserConfig.h"
#include "shell/helpers/StringHelper.h"

using namespace engine;

namespace {

// Tags of the menu's items, by which the press handlers tell them apart. kEnter also serves as the
// tag of the fading actions, see ShowButtons.
enum {
	kEnter = 100,
	kGuest = 101,
	kNewAccount = 102,
	kDrovaneMessenger = 104,
	kDrovaneChatApp = 105,
	kServer = 107
};
// Marks the badge on the server button, so that showServerInfo can take the old one away before it
// adds another.
constexpr int kPreferredTag = 1;

constexpr float kFade = 0.3f;
constexpr Color kServerColor = Style::kGreen, kChangeColor = Style::kOchre;

enum {
	kTextWaited = 16404, // seconds
	kTextStillWaiting = 16405,
	kTextWaiting = 16406,
	kTextSavedAccount = 16440,
	kTextSDKFailed = 16441,
	kTextChange = 28219
};

// How the account server tells the logins of the official editions apart.
struct OfficialLogin {
	const char* prefix; // before the user's id
	int firstChannel; // sent by the edition of channel 1
	int lastDigit; // the others put it behind their code
};

// With no service chosen the prefix is empty, channel 1 stays 1 and other channels get a 1 behind
// their code.
OfficialLogin OfficialLoginOf(LoginStartLayer::Service service) {
	if (service == LoginStartLayer::kMessenger) return {"zeph_", 301, 3};
	if (service == LoginStartLayer::kChatApp) return {"keshg_", 306, 2};
	return {"", 1, 1};
}

// Here the player sees no server before he has logged in.
bool HidesServer() { return qov_Download::GetClientADCode() > 799 || qov_Download::IsAccountFirst(); }

// The first-login flag is text and counts once it isn't empty. DelayMItemClick stores "false" in
// it when the enter button is pressed, and that already satisfies this check.
bool HasSavedAccount() {
	const UserConfig& config = *UserConfig::GetInstance();
	return !config.GetIsFirstLogin().empty() && !config.GetUserAccount().empty() && !config.GetUserPassword().empty();
}

}

LoginStartLayer* LoginStartLayer::create() { return Create<LoginStartLayer>(); }

bool LoginStartLayer::init() {
	if (!Layer::init()) return false;
	m_menu = Menu::create();
	m_menu->setPriority(-130);
	addChild(m_menu, 1);

	const float middle = director().windowSize().width / 2;
	const bool isDrovane = qov_Download::IsDrovaneSDK() && !qov_Download::HasOwnAccounts();
	// The enter and server buttons are created even where they start hidden, because
	// showServerInfo looks both up by tag and shows them.
	AddButton(kEnter, "LogUI/LoginST_Nor1.qelp", {middle, 190}, 0.6f, !isDrovane);
	AddServerButton(!isDrovane && !HidesServer());
	if (isDrovane) {
		AddButton(kDrovaneMessenger, "LogUI/zeph_button_blue.qelp", {middle - 200, 150}, 1, true);
		AddButton(kDrovaneChatApp, "LogUI/zeph_button_green.qelp", {middle + 200, 150}, 1, true);
	}
	if (qov_Download::HasOwnAccounts()) { // the account screen offers both; here they wait for an edition that wants them
		AddButton(kGuest, "LogUI/LoginST_FastNor.qelp", {middle, 230}, 1, false);
		AddButton(kNewAccount, "LogUI/LoginST_RegNor.qelp", {middle - 140, 230}, 1, false);
		if (HasSavedAccount() && !UserConfig::GetInstance()->GetIsThirdLogin()) scheduleOnce(&LoginStartLayer::DelayStartLogin, 0.5f);
	} else {
		// The timer repeats, but StartSDKInitLogin takes itself off it, so the login starts once,
		// a second from now.
		schedule(&LoginStartLayer::StartSDKInitLogin, 1);
	}
	return true;
}

MenuItem* LoginStartLayer::AddButton(int tag, const std::string& picture, Point at, float scale, bool shows) {
	MenuItem* button = MenuItem::create(picture);
	// Without its picture the button becomes an empty item, so that its tag can still be found in
	// the menu.
	if (!button) button = MenuItem::create();
	button->setPosition(at);
	button->setScale(scale);
	button->setVisible(shows);
	button->setCallback({this, &LoginStartLayer::OnMainMenuClick});
	m_menu->addChild(button, 0, tag);
	return button;
}

void LoginStartLayer::AddServerButton(bool shows) {
	const Size window = director().windowSize();
	MenuItem* button = AddButton(kServer, "LogUI/login_server_bg_yellow.qelp", {window.width / 2, window.height / 4 + 170}, 1, shows);
	// Replaces the callback set by AddButton: a press here neither fades the buttons nor drops a
	// login through m_service.
	button->setCallback({this, &LoginStartLayer::OnClickServerBtn});
	m_serverLabel = AddLabel(button, "", {40, 30, Anchor::kLeft, 1}, {20, kServerColor});
	m_serverLabel->setScale(1.1f);
	AddLabel(button, Str(kTextChange), {220, 30, Anchor::kLeft, 1}, {18, kChangeColor});
	AddPicture(button, "LogUI/login_server_flag.qelp", {23, 30});
}

void LoginStartLayer::showServerInfo(const ServerInfo& server) {
	unschedule(&LoginStartLayer::DelayStartLogin); // the player is logged in
	m_server = server;
	m_serverLabel->setText(server.name);
	MenuItem* button = ChildIn<MenuItem>(m_menu, kServer);
	button->removeChildByTag(kPreferredTag);
	if (server.state == kPreferredServer) AddPicture(button, "ServerChoose/xingfu_tubiao.qelp", {0, 60, Anchor::kTopLeft, 0, kPreferredTag})->setScale(0.8f);
	for (int tag : {kServer, kEnter}) ChildIn<MenuItem>(m_menu, tag)->setVisible(true);
	// These two exist just in the Drovane editions, hence the check for null.
	for (int tag : {kDrovaneMessenger, kDrovaneChatApp})
		if (MenuItem* login = m_menu->item(tag)) login->setVisible(false);
	ShowButtons();
}

void LoginStartLayer::ShowRealNameLayer() {
	// The page opens when the account's real name state is 0, the regShowReal switch is on and the
	// edition logs in before it shows servers. It can't be closed by the player.
	if (MyAccount().IsRealName != 0 || qov_Download::regShowReal == 0 || !qov_Download::IsAccountFirst()) return;
	auto* page = LoginMainLayer::Current()->Require<RegisterRealNameLayer>(RegisterRealNameLayer::kAccount, LoginMainLayer::kGuestRealNameTag);
	if (!page) return;
	page->SetCloseVisible(false);
	page->SetClientCheckRealName(1);
}

// ---- Buttons. They fade away under the press, and what they do follows.

void LoginStartLayer::OnMainMenuClick(Node* sender) {
	const int tag = sender->tag();
	if (tag != kEnter || m_server.serverNum < 1) UserConfig::GetInstance()->SetIsThirdLogin(false); // else he is in, and may come back the same way
	if (std::exchange(m_service, kNoService) != kNoService) { // the player gives that login up: what still comes of it is another account's
		unschedule(&LoginStartLayer::StartSDKInitLogin);
		unschedule(&LoginStartLayer::CheckSDKLogin);
	}
	// Leaves before the fade: in SDK editions the enter button acts at once, and DelayMItemClick
	// never sees it.
	if (tag == kEnter && !qov_Download::HasOwnAccounts()) return EnterThroughSDK();
	if (tag == kDrovaneMessenger) CallJava_goDrovaneZephLogin();
	if (tag == kDrovaneChatApp) CallJava_goDrovaneKeshLogin();
	if (tag == kDrovaneMessenger || tag == kDrovaneChatApp) WaitForSDKLogin(); // after a refusal nobody asks any more
	// The Drovane buttons have no case in DelayMItemClick, so for them the delayed call just
	// restores the buttons.
	sender->runAction(action::sequence({action::delay(kFade), action::call(this, &LoginStartLayer::DelayMItemClick)}));
	for (int faded : {kEnter, kGuest, kNewAccount}) {
		MenuItem* button = m_menu->item(faded);
		// The guest and register items are absent without own accounts. The enter button fades
		// just for codes above 799.
		if (!button || (faded == kEnter && qov_Download::GetClientADCode() <= 799)) continue;
		button->runAction(action::fadeOut(kFade))->setTag(kEnter);
	}
}

void LoginStartLayer::ShowButtons() {
	for (Node* button : m_menu->children()) {
		// Stops the fades alone, as they carry this tag. The delayed call from OnMainMenuClick
		// isn't given it, so showing the buttons doesn't cancel the press.
		button->stopActions(kEnter);
		button->setOpacity(255);
	}
}

void LoginStartLayer::DelayMItemClick(Node* sender) {
	ShowButtons();
	LoginMainLayer* console = LoginMainLayer::Current();
	switch (sender->tag()) {
	case kEnter:
		UserConfig::GetInstance()->SetIsFirstLogin("false", true);
		// Reached with own accounts only, since OnMainMenuClick sends the others to
		// EnterThroughSDK. No server yet means nobody is logged in, so the player types an
		// account.
		if (m_server.serverNum < 1) return console->SetCurrentLayer(LoginMainLayer::kInput);
		console->EnterServer(m_server);
		break;
	case kGuest: return FastLogin();
	case kNewAccount: return console->SetCurrentLayer(LoginMainLayer::kRegister);
	}
}

// The list offers the way back to the accounts of the game's own. Without these it waits until it has servers.
void LoginStartLayer::OnClickServerBtn() {
	if (!qov_Download::HasOwnAccounts() && m_server.serverNum < 1) return EnterThroughSDK();
	LoginMainLayer::Current()->SetCurrentLayer(LoginMainLayer::kServers);
}

// ---- Accounts of the game's own

void LoginStartLayer::DelayStartLogin() {
	const UserConfig& config = *UserConfig::GetInstance();
	LoginMainLayer::Current()->LogIn(config.GetUserAccount(), config.GetUserPassword());
}

void LoginStartLayer::FastLogin() {
	// The connection is requested and the former login dropped before the query goes out.
	LoginMainLayer::Current()->ConnectACLoginIfNeeded(false);
	LoginMainLayer::Current()->ForgetLogin();
	MyAccount().user = {};
	// Despite its name, the call's answer is read as a number here.
	const int packageNumber = StringHelper::StrToInt(CallJava_GetAPKFullPath());
	const bool isFirst = UserConfig::GetInstance()->GetUserAccount().empty();
	MsgDealMgr::QueryACFastRegAndLogin(qov_Download::GetClientVerion(), qov_Download::GetRegistrationCode(), CallJava_GetAndroidVersion(), packageNumber, CallJava_GetAndroidMacAddress(), isFirst, CallJava_PhoneIMIE());
}

// ---- The SDK's login. The player acts in its window; this screen asks again and again what came of it.

void LoginStartLayer::EnterThroughSDK() {
	// Removes a start that is still pending, so that repeated presses leave one planned start, a
	// full second after the last press.
	unschedule(&LoginStartLayer::StartSDKInitLogin);
	if (m_server.serverNum >= 1) {
		LoginMainLayer::Current()->EnterServer(m_server);
		return;
	}
	EndSaborLogin();
	schedule(&LoginStartLayer::StartSDKInitLogin, 1);
}

void LoginStartLayer::LoginThrough(Service service) {
	// Has to be set before the polling gets an answer: CheckSDKLogin derives the account's prefix
	// and the channel from it.
	m_service = service;
	if (service == kMessenger)
		CallJava_goOfficalZephLogin();
	else
		CallJava_goOfficalKeshLogin();
	schedule(&LoginStartLayer::StartSDKInitLogin);
}

void LoginStartLayer::StartSDKInitLogin() {
	CallJava_goSDKInit();
	CallJava_goSDKLogin();
	// Both schedules that lead here repeat. Without this line the SDK would be asked to log in
	// again and again.
	unschedule(&LoginStartLayer::StartSDKInitLogin);
	WaitForSDKLogin();
}

void LoginStartLayer::WaitForSDKLogin() {
	constexpr float kFirstLook = 0.5f;
	// Starts below zero by the first delay, so that the count stands near 0 at the first look, if
	// its dt covers that delay, and then grows by about a second per look.
	m_sdkWaitTime = -kFirstLook;
	schedule(&LoginStartLayer::CheckSDKLogin, 1, kForever, kFirstLook);
}

void LoginStartLayer::TellWaiting() {
	const int seconds = int(m_sdkWaitTime);
	if (qov_Download::IsDrovaneSDK()) return;
	// The fraction is dropped first, so with looks a second apart the tips come at 0, 3, 6, 9 and
	// 12 seconds, then at 15, 20, 25 and so on with the time waited.
	if (seconds < 15 && seconds % 3 == 0) Tip(kTextWaiting);
	if (seconds >= 15 && seconds % 5 == 0) {
		Tip(Str(kTextWaited, seconds));
		Tip(kTextStillWaiting);
	}
}

// One look at the SDK's answer. It returns early while there is nothing usable, which leaves the
// timer running for the next look, and ends the polling once an account goes to the console.
void LoginStartLayer::CheckSDKLogin(float dt) {
	enum {
		kOwnAccount = 2
	};
	m_sdkWaitTime += dt;
	LoginMainLayer* console = LoginMainLayer::Current();
	if (CallJava_getLoginType() == kOwnAccount) {
		WaitAniMgr::GetInstance()->ForceRemoveWaitAnimation();
		return console->SetCurrentLayer(LoginMainLayer::kInput);
	}
	TellWaiting();

	std::string account = CallJava_GetSid(), password = CallJava_GetToken();
	if (account.empty() && password.empty() && HasSavedAccount()) Tip(kTextSavedAccount);
	// An id of two characters is enough to go on. On channels 25, 32 and 34 a token will do
	// instead: an empty id with the token "ab12" passes on 32 but keeps waiting on 4.
	if (account.size() < 2 && (password.size() < 2 || !qov_Download::IsChannel({25, 32, 34}))) return;
	// These refusals are long enough to pass the check above and would be sent as an account.
	// Polling goes on after the tip, so a later good answer still gets through.
	if (qov_Download::IsDrovaneSDK())
		for (const std::string& answer : {account, password})
			if (answer == "uid_error" || answer == "uid_empty" || answer == "token_error" || answer == "token_empty") return Tip(kTextSDKFailed);

	int channel = qov_Download::GetClientADCode();
	// Some channels send one value alone: 5 the token, 601 the id, and 3 and 30 the id in the
	// password's place, so "abc" becomes an empty account with the password "abc".
	if (channel == 5) account.clear();
	if (channel == 3 || channel == 30) password = std::exchange(account, "");
	if (channel == 601) password.clear();
	if (qov_Download::IsBrelmOfficial()) {
		const OfficialLogin login = OfficialLoginOf(m_service);
		account = login.prefix + account;
		// A messenger player with the id 77 becomes "zeph_77", on channel 301 if the edition is 1
		// and on 3273 if it is 327.
		channel = channel == 1 ? login.firstChannel : channel * 10 + login.lastDigit;
	}
	// Both timers stop before the login is sent, or the next look would send the same answer
	// again.
	unschedule(&LoginStartLayer::StartSDKInitLogin);
	unschedule(&LoginStartLayer::CheckSDKLogin);
	MyAccount().user = {}; // a name typed before isn't this player's
	console->StartACLogin(account, password, channel);
}
