#pragma once
#include "data/records/Account.h"
#include <string>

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

	void DealShiMingMsg(const MarketShiMingInfo& info); // tolua_export
	int IsShowWenWangWen() const; // 0 nothing is missing, 1 the real name, 2 the phone // tolua_export
	void ShowShiMingTip(); // the notice, if something is missing // tolua_export
	void setModuleType(int type); // the window that led to the notice // tolua_export
	int getModuleType() const; // tolua_export
	const MarketShiMingInfo& getShiMingInfo() const; // tolua_export
	int GetIsGuest() const { return getShiMingInfo().isGuest; } // tolua_export
	int GetIsRealNameReg() const { return getShiMingInfo().isRealNameReg; } // tolua_export
	int GetIsBindPhone() const { return getShiMingInfo().isBindPhone; } // tolua_export

	void DealShiMingSuccess(const MarketShiMing& accepted);
	void DealBindSuccess(const MarketBind& accepted);
}; // tolua_export
