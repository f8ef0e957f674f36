#pragma once
#include <string>

// A player as the aggregator SDK knows him.
struct JorvUser {
	std::string userId, userName, token, channelId, productCode, channelUserId, channelLabel;
};

// What the SDK reports, on threads of its own.
class InitCallBack {
public:
	virtual void onInitSuccess(const std::string& text) = 0;
	virtual void onInitFailed(const std::string& reason) = 0;

protected:
	~InitCallBack() = default;
};
class JorvUserListener {
public:
	virtual void onLoginSuccess(const JorvUser& user, const std::string& customText) = 0;
	virtual void onLoginFailed(const std::string& reason, const std::string& customText) = 0;
	virtual void onLogout(const std::string& customText) = 0;

protected:
	~JorvUserListener() = default;
};
class PayCallBack {
public:
	virtual void onPaySuccess(const std::string& text) = 0;
	virtual void onPayFail(const std::string& text) = 0;

protected:
	~PayCallBack() = default;
};
class ExitCallBack {
public:
	virtual void onGameExit() = 0;
	virtual void onNo3rd() = 0; // the SDK has no page that asks the player

protected:
	~ExitCallBack() = default;
};
class QUIBExitCallBack { // of the SDK's newer way out
public:
	virtual void onGameExit() = 0;
	virtual void onChannelExit() = 0;

protected:
	~QUIBExitCallBack() = default;
};

// The aggregator SDK, which gathers the logins and payments of many others (SaborSdk.h is what the game does with it). From any
// thread. Listeners aren't owned; a new one takes the old one's place. Without Java nothing happens.
class GameProxy {
public:
	static void Init(InitCallBack* listener);
	static void SetUserListener(JorvUserListener* listener);
	static void Login(const char* customText); // comes back to the listener; null: none
	static void Logout(const char* customText);
	// The price is for one piece, in hundredths. The pay server gets the order's text at that address.
	static void Pay(int unitPrice, const std::string& unitName, int count, const std::string& order, const std::string& notifyAddress, PayCallBack* listener);
	// The same, where the player may change the count.
	static void Charge(int unitPrice, const std::string& unitName, int count, const std::string& order, const std::string& notifyAddress, PayCallBack* listener);
	static bool Exit(ExitCallBack* listener); // false without the SDK
	static bool Exit(QUIBExitCallBack* listener);
	static void SetExtRoleData(const std::string& json);
	static void releaseResource(); // before the game ends
	static void Release() { releaseResource(); }
	static std::string GetAndroidManifestMeta(const std::string& key); // empty when there is none
	static std::string GetChannelLabel(); // from the app's manifest
};
