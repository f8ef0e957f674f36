#pragma once
#include <string>

// What the game asks of the app's Java part. What that part lacks is logged and does nothing, or gives the value named here.
// On the main thread. What Java says by itself comes through NativeBridge.h. tests/java/ holds a small app with both sides.

// ---- The device. It is asked once for what doesn't change, unless it can't answer.
std::string CallJava_GetStorageDirectory(); // where the game may write, without a slash at its end
int CallJava_GetStorageAvailableSize(); // free megabytes there
int CallJava_GetNetConnectType(); // 1 Wi-Fi, 3 none
std::string CallJava_GetAndroidVersion();
std::string CallJava_GetAndroidPanelRatio(); // screen size
std::string CallJava_GetAndroidMacAddress();
std::string CallJava_getDrovaneMid(); // the device's id in one publisher's editions
std::string CallJava_PhoneIMIE();
std::string CallJava_GetNetworkInfo();
std::string CallJava_GetAPKFullPath(); // where the installed package lies
int CallJava_GetTimeZone(); // hours from UTC; 8
int CallJava_GetAdCode(); // the channel code that the Java part was built for; 0 when it can't say
int CallJava_GetAvailleMemory(); // megabytes; 0
int CallJava_GetTotalMemory();
void ForgetDevice(); // for tests: the next one is another device

// ---- What it does for the player
void CallJava_OnStartTalk(); // listens,
void CallJava_OnStopTalk(); // writes "upVoice.wav" to the storage and reports the text (NativeBridge_talkAysText)
std::string CallJava_GetVoicePath(); // where its recording lies
void CallJava_ClearData(); // what it has kept of the player
void CallJava_InstallApp(); // the new version of the app that was loaded
void CallJava_goWebView(const std::string& address, int mode);
void CallJava_goWeb(int page); // one of its own pages: 1 is the customer service
void CallJava_exitWebView();
// Target 1 or 2 is a place in the other app; the kind comes back when the player has shared (NativeBridge_GoBackToShare).
void CallJava_TavloShare(int target, int kind); // to the chat app
void CallJava_zephShare(int target, int kind); // to the messenger app

// ---- The channel's SDK
void CallJava_goSDKInit();
void CallJava_goSDKLogin(); // the player acts in the SDK's own window; these tell what came of it:
int CallJava_getLoginType(); // 2: the player wants an account of the game's own
std::string CallJava_GetSid(); // the user id
std::string CallJava_GetToken();
void CallJava_goSDKExit(); // asks whether to leave
// Logins through a messenger and through a chat app: of the official editions, and of one publisher's.
void CallJava_goOfficalZephLogin();
void CallJava_goOfficalKeshLogin();
void CallJava_goDrovaneZephLogin();
void CallJava_goDrovaneKeshLogin();
void CallJava_goDrovaneLoginOut();

enum class RoleEvent {
	Account, // logged in to the account server
	LoggedIn, // to a game server
	PayServerKnown,
	Created,
	Entered,
	LevelUp,
	Exit
};
void ReportRole(RoleEvent event); // to the SDK that wants to know, with the account, hero and server as the stores have them

// ---- Payments. The goods come from the game server; NativeBridge_GoPayFinish tells that the pay page was closed.
// False when the Java part lacks the call: no page is shown then.
// The official editions' online payment service, and the chat app's.
bool CallJava_dunsaPay(int accountId, int payServerId, int price, const std::string& currency, const std::string& product);
bool CallJava_TavloPay(int accountId, int payServerId, int price, const std::string& currency, const std::string& product);
bool CallJava_goSDKPay(int accountId, int payServerId, int price); // the channel's own
bool CallJava_goDrovanePay(int accountId, int payServerId, int price);
bool CallJava_goTaiWanPay(int accountId, int payServerId, const std::string& product);
bool CallJava_goTaiWanKRBrembPay(int accountId, int payServerId, const std::string& product, int price);
bool CallJava_goStorePay(int accountId, int payServerId, const std::string& product); // the platform's own store
void CallJava_goTaiWanGetStoreCoin(const std::string& price, int coins); // reports what was bought
// One channel pays through a card service: online, or with a point card.
void CallJava_goWendaOnlinePay(int accountId, int payServerId);
void CallJava_goWendaDianKaPay(int accountId, int payServerId);
// One channel hears of each recharge that was credited, through both of these.
void CallJava_goHollomarPay(const std::string& kind, const std::string& name, const std::string& id, int count, const std::string& channel, const std::string& currency, int isCompleted, int price);
void CallJava_goHolloMainPay(int mapId, const std::string& roleName, int payServerId, const std::string& serverName, int price, const std::string& currency);

// ---- What single channels have besides
void CallJava_goAdbrixAnalys(int kind, const std::string& event); // analytics of a regional edition
void CallJava_goRuoEvent(); // an advertisement has brought a player
void CallJava_goTaiWanLoginSuc(int serverId);
void CallJava_goFuloExit(); // that channel's own way out
void CallJava_MorvAntiAddiction(int value, const std::string& text); // the play-time check
void CallJava_showPaskCenter(); // the user centre
void CallJava_goZintTribe(); // the community
void CallJava_goZintAddZephFriend(const std::string& account, const std::string& name, const std::string& ownAccount);
