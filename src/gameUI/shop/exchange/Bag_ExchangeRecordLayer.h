#pragma once
#include "control/LayerEx.h"
#include "data/records/Trade.h"

// The player's past trades, in two lists.
class Bag_ExchangeRecordLayer : public LayerEx {
public:
	static constexpr int kFirstListTag = 100, kSecondListTag = 101;
	static Bag_ExchangeRecordLayer* create();
	bool init() override;

	void loadListInfo(const std::vector<TradeRecord>& first, const std::vector<TradeRecord>& second);

	// The oldest first, each below its date on a clock that is so many hours ahead of UTC.
	static std::vector<std::string> Lines(std::vector<TradeRecord> records, int timeZone);

private:
	WIDGET(Label, m_tips);
	int m_timeZone = 0;
};
