#pragma once
#include <string>

// What the app's Java part tells about the device, and what it is told.
std::string CallJava_GetAndroidVersion();
std::string CallJava_GetAndroidPanelRatio(); // screen size
std::string CallJava_GetAndroidMacAddress();
std::string CallJava_getDrovaneMid(); // the device's id in one publisher's editions
std::string CallJava_PhoneIMIE();
std::string CallJava_GetNetworkInfo();
std::string CallJava_GetAPKFullPath(); // where the installed package lies
std::string CallJava_GetStorageDirectory(); // where the game may write, without a slash at its end
int CallJava_GetStorageAvailableSize(); // free megabytes there
int CallJava_GetNetConnectType(); // 1 Wi-Fi, 3 none
void CallJava_InstallApp(); // the new version of the app that was loaded
int CallJava_GetAdCode(); // the channel code that the Java part was built for; 0 when it can't say

void CallJava_goWeb(int page); // one of its own pages: 1 is the customer service
void CallJava_exitWebView();

// ---- The channels' SDKs
enum class RoleEvent { Account, // logged in to the account server
	LoggedIn, // to a game server
	PayServerKnown,
	Created,
	Entered,
	Exit };
void ReportRole(RoleEvent event); // to the SDK that wants to know, with the account, hero and server as the stores have them
void CallJava_goSDKInit();
void CallJava_goSDKLogin(); // the player acts in the SDK's own window; these tell what came of it:
int CallJava_getLoginType(); // 2: the player wants an account of the game's own
std::string CallJava_GetSid(); // the user id
std::string CallJava_GetToken();
void CallJava_goSDKExit();
// Logins through a messenger and through a chat app: of the official editions, and of one publisher's.
void CallJava_goOfficalZephLogin();
void CallJava_goOfficalKeshLogin();
void CallJava_goDrovaneZephLogin();
void CallJava_goDrovaneKeshLogin();
void CallJava_goAdbrixAnalys(int kind, const std::string& event); // analytics of a regional edition
void CallJava_goRuoEvent(); // an advertisement has brought a player
// Target 1 or 2 is a place in the other app; the kind comes back when the player has shared.
void CallJava_TavloShare(int target, int kind); // to the chat app
void CallJava_zephShare(int target, int kind); // to the messenger app
void CallJava_goTaiWanLoginSuc(int serverId);
void CallJava_goFuloExit(); // that channel's own way out
void CallJava_goSABORLogout();
