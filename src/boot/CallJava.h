#pragma once
#include <string>

// What the app's Java part tells about the device, and what it is told.
std::string CallJava_GetAndroidVersion();
std::string CallJava_GetAndroidPanelRatio(); // screen size
std::string CallJava_GetAndroidMacAddress();
std::string CallJava_getDrovaneMid(); // the device's id in one publisher's editions
std::string CallJava_PhoneIMIE();
std::string CallJava_GetNetworkInfo();

// ---- The channels' SDKs
enum class RoleEvent { LoggedIn, // to a game server
	PayServerKnown,
	Created,
	Entered,
	Exit };
void ReportRole(RoleEvent event); // to the SDK that wants to know, with the account, hero and server as the stores have them
// Target 1 or 2 is a place in the other app; the kind comes back when the player has shared.
void CallJava_TavloShare(int target, int kind); // to the chat app
void CallJava_zephShare(int target, int kind); // to the messenger app
void CallJava_goTaiWanLoginSuc(int serverId);
void CallJava_goFuloExit(); // that channel's own way out
void CallJava_goSABORLogout();
void CallJava_goSDKExit(); // the SDK asks whether to leave
