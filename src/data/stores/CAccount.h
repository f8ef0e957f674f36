#pragma once
#include "data/records/Account.h"
#include "shell/helpers/Deadline.h"
#include <deque>
#include <string>
#include <vector>

// The account, and where it can play.
class CAccount { // tolua_export
public:
	std::vector<ServerInfo> servers;
	std::vector<ServerHeroInfo> heroes; // by server
	UserAccount user; // emptied when the game starts
	std::deque<std::string> newPasswords; // that this connection's server was asked for and hasn't answered yet
	AccountData data;
	int multiServerFlag = 0; // 1: players of several servers meet
	int loginAccountId = -1; // the account server's, or that of the last order to another server; the game logins go by it
	std::string loginTicket;
	std::string loginExtra;
	std::string loginExtraParts[3];
	int IsBindPhone = 0;
	std::string PhoneNum;
	int IsRealName = 0;
	MarketShiMingInfo guest;
	int guestModule = 0; // a YouKeSMBDControl::Module
	Deadline phoneCodePause; // no other code is sent before
	int64_t deletionTime = 0; // seconds since 1970; regional edition, as is its state
	int deletionState = 0;

	int IsFindHero(int serverNum) const; // tolua_export
	void UpdateServerHeroList(const ServerHeroInfo& info); // tolua_export

	int IsMultiServer() const { return multiServerFlag; } // tolua_export
	int GetIsBindPhone() const { return IsBindPhone; } // tolua_export
	const std::string& GetPhoneNum() const { return PhoneNum; } // tolua_export
	void SetPhoneNum(const std::string& value) { PhoneNum = value; } // tolua_export
	int GetIsRealName() const { return IsRealName; } // tolua_export
}; // tolua_export

CAccount& MyAccount();
bool IsCrossServer(); // the player is where players of several servers meet
