#pragma once
#include "engine/Callback.h"
#include <atomic>
#include <initializer_list>
#include <string>

struct UpdateSettings;

extern std::atomic<int> AD_CODE; // the channel code once it has been read, 0 before
extern std::atomic<int> onlineChatFlag; // 1: the update server wants the online chat's buttons shown
extern std::atomic<int> payType; // which payment service some editions use, as the update server says

// Which of the many editions this build is.
class qov_Download {
public:
	static int GetClientADCode(); // the build's channel code, from the packaged "config.md"; 0 without that file
	static int GetRegistrationCode(); // the number by which the account server knows players of this build
	static std::string GetClientVerion(); // G_VERSION_CODE in decimal

	static bool IsChannel(std::initializer_list<int> codes); // one of these
	static bool IsDrovaneSDK(); // the editions of one publisher
	static bool IsDrovaneKP(); // some of them
	static bool IsDrovaneIos(); // those for the other kind of phone, which aren't among them
	static bool IsTaiWanSdk(); // regional editions
	static bool IsKoreaSdk();
	static bool IsBrelmOfficial(); // the official editions
	static bool IsCeldraSDK();
	static bool IsSDKLogin(); // players log in through the channel's SDK
	static bool IsNeedNewCDNPath(int code); // these editions have a folder each on the newer update server
	static bool IsSDKExit(); // which also has the last word when they leave
	static bool HasOwnAccounts(); // players have an account of the game's own; an SDK may be there besides
	static bool IsAccountFirst(); // some of these show no server before the login, and want a real name
	static bool IsNeedPopupRegisterPage(); // whoever has no account yet begins with the page for it

	// What lies there at the address that config_ip_version.lua gives under this name, which ends with a slash. "" when it gives
	// none: then nobody is asked.
	static std::string GetServer(const char* name, const std::string& path = "");

	// ---- The update server (ResourceUpdate.h)
	static std::string GetUrlPath(); // its address, or ""; ends with a slash, like the next two
	static std::string GetCheckPathHead(); // this edition's folder there
	static std::string GetLocalPath(); // where copied and updated resources lie; "" without storage
	static UpdateSettings GetUpdateSettings();
	static int GetOnLineChatConfig(); // onlineChatFlag as fetched last, 0 after a failure; the server is asked once more
	static std::atomic<int> updateTextType; // 1: the other wording of the question before an update
	// What it asks of new accounts.
	static std::atomic<int> regShowReal; // a real name
	static std::atomic<int> regShowBindPhone; // a phone

	// Tells the publisher of this installation. Whoever asked last hears whether it was counted.
	static void RecordActiveAppNum(const engine::Callback<bool>& answered = {});
};
