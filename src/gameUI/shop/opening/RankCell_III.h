#pragma once
#include "gameUI/shop/opening/ClaimRow.h"
#include "net/shop/Welfare.h"
#include <cstdint>

struct AwardInfo;

// A rung of the ladder for recharging or for spending.
class RankCell_III : public ClaimRow {
public:
	static RankCell_III* create();
	bool init() override;

	void InitShowInfo(const AwardInfo& rung, int event, int64_t amount);

private:
	void SendClaim() override;

	WIDGET(Label, m_chongzhi);
	int m_event = WelfareEvent::kAll; // none: nothing is sent
	int m_rung = 0;
};
