#pragma once
#include "data/records/BaseStruct.h"
#include <string>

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

// What the server has accepted of him.
struct MarketShiMing {
	std::string name, idNumber;
};
struct MarketBind {
	std::string phone, code;
};

// Leads guests who want to trade to a real name and a phone: a notice, then GameLayer::ShowShiMingOrBinDing asks for both.
class YouKeSMBDControl { // tolua_export
public:
	static constexpr int kNoticeTag = 5007, kZ = 100; // in the in-game layer
	enum Module {
		kMarket = 1,
		kPrivilege,
		kLastModule = 4 // two more that scripts know
	};

	static YouKeSMBDControl* getInstance(); // tolua_export
	static MarketShiMingInfo mSMBDInfo;
	static int YouKeModuleType; // the window that led to the notice

	void DealShiMingMsg(const MarketShiMingInfo& info) { mSMBDInfo = info; } // tolua_export
	int IsShowWenWangWen() const; // 0 nothing is missing, 1 the real name, 2 the phone // tolua_export
	void ShowShiMingTip(); // the notice, if something is missing // tolua_export
	void setModuleType(int type) { YouKeModuleType = type; } // tolua_export
	int getModuleType() const { return YouKeModuleType; } // tolua_export
	const MarketShiMingInfo& getShiMingInfo() const { return mSMBDInfo; } // tolua_export
	int GetIsGuest() const { return mSMBDInfo.isGuest; } // tolua_export
	int GetIsRealNameReg() const { return mSMBDInfo.isRealNameReg; } // tolua_export
	int GetIsBindPhone() const { return mSMBDInfo.isBindPhone; } // tolua_export

	void DealShiMingSuccess(const MarketShiMing& accepted);
	void DealBindSuccess(const MarketBind& accepted);
}; // tolua_export
