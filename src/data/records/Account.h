#pragma once
#include "data/records/BaseStruct.h"
#include <string>

// What the player typed, held while the login runs.
struct UserAccount final : __BaseStruct {
	std::string account;
	std::string password;
};

// The answer to the game login.
struct AccountData final : __BaseStruct {
	int gameAccountId = 0; // the game server's for the account; payments and reports name it
	int heroId = 0; // 0: no hero on this server
	std::string heroName;
	int heroValues[4] = {}; // describe him shortly; which is which is the server's affair
	static constexpr int kReportedValue = 2; // the one that a channel's report takes
};

// One game server of the list.
struct ServerInfo final : __BaseStruct {
	int serverNum = -1; // shown; key of the account's heroes
	int page = -1;
	int serverId = -1;
	std::string name;
	std::string ip;
	int port = -1;
	std::string closeTip; // why it can't be entered
	int state = -1; // 2 preferred for a first login
	int onlineState = -1; // load 0 to 2
	int closed = -1;
	int picId = -1;
	bool needLineUp = false; // through the queue server
	std::string lineUpIp;
	int lineUpPort = 0;
};

// The account's hero on one server.
struct ServerHeroInfo final : __BaseStruct { // tolua_export
	ServerHeroInfo() = default; // tolua_export

	int serverNum = -1; // tolua_export
	std::string heroName; // tolua_export
	int sex = -1; // tolua_export
	int profession = -1; // tolua_export
	int level = -1; // tolua_export
}; // tolua_export

// A registration on its way from page to page.
struct RegisterData final : __BaseStruct {
	std::string account;
	std::string password;
	int channel = 0; // 0: none in progress
	int firstAccount = 0; // 1: none is saved on the device
	std::string imei;
	int extraFlag = 0;
	int needRealName = 0;
	int needPhone = 1;
	std::string m_realName;
	std::string m_idNumber;
	std::string phone;
	std::string checkCode;
};

// What a guest still has to do before he may trade.
struct MarketShiMingInfo final : __BaseStruct { // tolua_export
	int isGuest = 0; // 1: he has to complete his account // tolua_export
	int isRealNameReg = 0; // tolua_export
	int isBindPhone = 0; // tolua_export

	MarketShiMingInfo() = default; // tolua_export
	MarketShiMingInfo(int guest, int realName, int phone) : isGuest(guest), isRealNameReg(realName), isBindPhone(phone) {}
	int GetIsGuest() const { return isGuest; } // tolua_export
	int GetIsRealNameReg() const { return isRealNameReg; } // tolua_export
	int GetIsBindPhone() const { return isBindPhone; } // tolua_export
}; // tolua_export
