#pragma once
#include <string>

// What the server has accepted of a guest.
struct MarketShiMing {
	std::string name, idNumber;
};
struct MarketBind {
	std::string phone, code;
};

// Leads guests to a real name and a phone.
class YouKeSMBDControl {
public:
	static YouKeSMBDControl* getInstance();

	void DealShiMingSuccess(const MarketShiMing& accepted);
	void DealBindSuccess(const MarketBind& accepted);
};
