#pragma once
#include <string>

// A player as the aggregator SDK knows him.
struct JorvUser {
	std::string userId, userName, token, channelId, productCode, channelUserId, channelLabel;
};

// What the SDK reports, on threads of its own.
class InitCallBack {
public:
	virtual ~InitCallBack() = default;
	virtual void onInitSuccess(const char* text) = 0;
	virtual void onInitFailed(const char* text) = 0;
};
class JorvUserListener {
public:
	virtual ~JorvUserListener() = default;
	virtual void onLoginSuccess(const JorvUser& user, const char* customText) = 0;
	virtual void onLoginFailed(const char* reason, const char* customText) = 0;
	virtual void onLogout(const char* customText) = 0;
};

// The aggregator SDK of channel 35, which gathers the logins of many others. Listeners aren't owned.
class GameProxy {
public:
	static void Init(InitCallBack* listener);
	static void SetUserListener(JorvUserListener* listener);
	static void Login(const char* customText);
	static void releaseResource();
};

// The account login's name and password. From any thread.
void SetQUIBUidAndToken(const std::string& userId, const std::string& token);
