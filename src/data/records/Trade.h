#pragma once
#include <cstdint>
#include <string>
#include <vector>

// Ingots that a player offers for coins.
struct tradeInfo {
	int orderId = 0;
	int seq = 0; // among orders of one price, the lowest stands first
	int num = 0;
	int price = 0; // of one ingot
};

struct exchangeInfo {
	std::string rule;
	int refPrice = 0; // a seller's price lies around it
	std::vector<tradeInfo> trades;
};

struct TradeRecord {
	int64_t time = 0; // seconds since 1970
	std::string text;
};
