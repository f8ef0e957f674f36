#pragma once
#include "control/kit/Place.h"
#include "shell/helpers/Deadline.h"

struct MarketGoodsInfo;

// What a price is paid in. Another number shows no mark.
namespace PriceKind {
enum {
	kCoins = 100,
	kIngots = 101,
	kBoundCoins = 102,
	kBoundIngots = 103,
	kArenaPoints = 104,
	kContribution = 105,
	kRealMoney = 106
};
const char* Picture(int kind); // empty without one
}

// One place in a shop's grid: a ground and an empty frame, and what is added. It hangs below its position.
class GoodsCell : public engine::Node {
public:
	static constexpr engine::Size kSize{200, 122};
	static GoodsCell* create(engine::Size size = kSize);
	using Node::init;
	bool init(engine::Size size);

	void ShowGoods(const MarketGoodsInfo& goods, int priceKind); // all that a list of goods says of one

	bool ShowItem(int itemId); // its picture and name; false for an unknown one
	void ShowCount(int count); // in the frame
	engine::Node* ShowPrice(int64_t price, int priceKind, int digitKind, float scale); // gives the digits
	engine::Node* Frame() const { return m_frame; }
	engine::Point At(float across, float up) const { return {size().width * across, size().height * up}; }

private:
	void ShowOldPrice(int oldPrice, const engine::Node* price);
	void ShowTimeLeft(Deadline end);

	engine::RefPtr<engine::Node> m_frame;
};
