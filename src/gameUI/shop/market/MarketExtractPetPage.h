#pragma once
#include "control/LayerEx.h"
#include "net/PetDraw.h"

// Where pets are drawn, in the market.
class MarketExtractPetPage : public LayerEx {
public:
	static constexpr int kTag = -3; // in MarketLayer
	static void SendExtractPetMsg(int op, int kind) { MsgDealMgr::QueryPetDraw(op, kind); }

	void UpdateLayer(); // from CPet::extract
	void ResetCD(int kind); // after a single draw
	void UpdateMoney(int64_t ingots);
	void ShowChongwuchouquRule(const std::string& text);
};
