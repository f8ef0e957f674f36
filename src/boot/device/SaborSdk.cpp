#include "boot/device/SaborSdk.h"
#include "boot/device/GameProxy.h"
#include "boot/device/JavaSide.h"
#include "boot/device/NativeBridge.h"
#include "boot/update/qov_Download.h"
#include "data/Texts.h"
#include "engine/Director.h"
#include "engine/Log.h"
#include "engine/platform/Clock.h"
#include "shell/GameScene.h"
#include <algorithm>
#include <atomic>
#include <json/json.h>
#include <mutex>
#include <optional>

using namespace engine;

enum {
	kTextProduct = 25045,
	kTextNobody = 27754, // before the user's id
	kTextNoParty = 27755,
	kTextSomeZone = 27817
};

// ---- Who the player is. The SDK tells it on a thread of its own, and it stays out of the log.

static std::mutex s_userLock;
static SaborUser s_user; // kept until it reports another one, which it may never do
static std::optional<int64_t> s_left; // when it logged him out, in steady milliseconds: it is asked who comes next

SaborUser GetSaborUser() {
	std::lock_guard<std::mutex> held(s_userLock);
	return s_left ? SaborUser{} : s_user;
}

void SetQUIBUidAndToken(const std::string& id, const std::string& token) {
	std::lock_guard<std::mutex> held(s_userLock);
	s_user = {id, token};
	s_left.reset();
}

static void Leave() {
	std::lock_guard<std::mutex> held(s_userLock);
	s_left = steadyMilliseconds();
}

// The one who left, if nobody else is named. But the SDK gets time to ask: after a logout the player may want to be another.
static void ComeBack() {
	constexpr int64_t kPatience = 10000;
	std::lock_guard<std::mutex> held(s_userLock);
	if (s_left && steadyMilliseconds() - *s_left >= kPatience) s_left.reset();
}

// ---- What the SDK reports

namespace {

// It is asked for one thing at a time: to start, then to log in. A login that the player cancels may end without a report.
enum class Sdk {
	Off,
	Starting,
	Ready,
	LoggingIn,
	LoggedIn
};
std::atomic<Sdk> sdk{Sdk::Off};
bool Change(Sdk from, Sdk to) { return sdk.compare_exchange_strong(from, to); }

class JorvUserListenerImpl : public JorvUserListener {
public:
	void onLoginSuccess(const JorvUser& user, const std::string& text) override {
		LogInfo("QUIBBridge call GameProxy onLoginSuccess");
		if (user.userId.empty()) return onLoginFailed("nobody is named", text);
		const std::string last = GetSaborUser().id;
		SetQUIBUidAndToken(user.userId, user.token);
		sdk = Sdk::LoggedIn;
		if (!last.empty() && last != user.userId) director().post(NativeBridge_GoBackToLogin); // the last one may be in
	}
	void onLoginFailed(const std::string&, const std::string&) override {
		LogInfo("QUIBBridge call GameProxy onLoginFailed");
		Change(Sdk::LoggingIn, Sdk::Ready);
	}
	void onLogout(const std::string&) override {
		LogInfo("QUIBBridge call GameProxy onLogout");
		Leave();
		GameProxy::releaseResource();
		sdk = Sdk::Off;
		CallSdkApi("goSABORLogout");
	}
};

class InitCallBackImpl : public InitCallBack {
public:
	void onInitSuccess(const std::string& text) override {
		LogInfo("onInitSuccess:%s", text.c_str());
		LogInfo("GameProxy::Login");
		static JorvUserListenerImpl listener;
		GameProxy::SetUserListener(&listener);
		sdk = Sdk::LoggingIn;
		GameProxy::Login("login");
	}
	void onInitFailed(const std::string& reason) override {
		LogInfo("onInitFailed:%s", reason.c_str());
		sdk = Sdk::Off;
	}
};

// The purchase ends with the server's messages and NativeBridge_GoPayFinish.
class PayCallBackImpl : public PayCallBack {
public:
	void onPaySuccess(const std::string&) override { LogInfo("QUIBBridge call GameProxy onPaySuccess"); }
	void onPayFail(const std::string&) override { LogInfo("QUIBBridge call GameProxy onPayFail"); }
};

class ExitCallBackImpl : public ExitCallBack {
public:
	void onGameExit() override {
		LogInfo("QUIBBridge call GameProxy onGameExit");
		GameProxy::releaseResource();
		CallSdkApi("goSABORExit");
	}
	void onNo3rd() override { // it has no page that asks
		LogInfo("QUIBBridge call GameProxy onNo3rd");
		director().post([] {
			GameScene::Tell([](GameScene& scene) { scene.ShowExitDialog(); });
		});
	}
};

}

void StartSabor() {
	if (Change(Sdk::Ready, Sdk::LoggingIn)) return GameProxy::Login("login");
	if (!Change(Sdk::Off, Sdk::Starting)) return;
	LogInfo("GameProxy::Init");
	static InitCallBackImpl listener;
	GameProxy::Init(&listener);
}

void EndSaborLogin() {
	if (Change(Sdk::LoggingIn, Sdk::Ready) || sdk != Sdk::Ready) ComeBack(); // it hasn't answered
}

void DoubtSaborLogin() { Change(Sdk::LoggedIn, Sdk::Ready); }

void ExitSabor() {
	static ExitCallBackImpl listener;
	if (!GameProxy::Exit(&listener)) listener.onNo3rd();
}

// ---- Payments

void CallJava_goSABORPay(int accountId, int zoneId, int channel, int price) {
	constexpr int kHundredths = 100, kIngots = 10; // for one of the currency
	static PayCallBackImpl listener;
	const std::string order = Format("%d-%d-%d-%lld", zoneId, accountId, channel, wallSeconds() * 1000);
	const std::string notify = qov_Download::GetServer("pay_server", "pay/android_quibsdk_callback.php");
	GameProxy::Pay(price * kHundredths, Str(kTextProduct), price * kIngots, order, notify, &listener);
}

// ---- The role

void CallJava_goSaborExtData(const char* action, int roleId, const std::string& roleName, int roleLevel, int zoneId, const std::string& zoneName, int balance, int vip, const std::string& party) {
	LogInfo(">> CallJava_goSaborExtData()");
	const std::string userId = GetSaborUser().id;
	Json::Value role;
	role["_id"] = action;
	role["roleId"] = roleId >= 1 ? std::to_string(roleId) : userId;
	role["roleName"] = roleName.empty() ? Str(kTextNobody) + userId : roleName;
	role["roleLevel"] = std::max(roleLevel, 1);
	role["zoneId"] = zoneId;
	role["zoneName"] = zoneName.empty() ? Str(kTextNobody) + Str(kTextSomeZone) : zoneName;
	role["balance"] = balance;
	role["vip"] = std::max(vip, 1);
	role["partyName"] = party.empty() ? Str(kTextNoParty) : party;
	role["extra"] = "varsomel";
	Json::StreamWriterBuilder oneLine;
	oneLine["indentation"] = "";
	LogInfo("SetExtRoleData:%s", action); // the rest tells who plays
	GameProxy::SetExtRoleData(Json::writeString(oneLine, role));
}
