/*
 * Builds one cell of goods: init lays the background and the item's frame, and ShowGoods puts
 * item, price and marks on top. The smaller methods can also be called singly, but after init,
 * since they draw on its size and frame. They add nodes and remove none, so each is meant to run
 * once per cell.
 */
#include "gameUI/shop/market/GoodsCell.h"
#include "control/kit/Countdown.h"
#include "control/kit/Digits.h"
#include "control/kit/Items.h"
#include "control/text/TimerLabel.h"
#include "data/Texts.h"
#include "gameUI/shop/market/MarketRules.h"

using namespace engine;

namespace {

constexpr int kTextArenaPoints = 27773;
constexpr int kPriceDigits = 20;
constexpr float kRealMoneyShift = -12;
constexpr Color kOldPriceColor = Style::kYellow;

}

const char* PriceKind::Picture(int kind) {
	switch (kind) {
	// Both kinds of coins share a picture, while bound ingots have their own. A kind without one
	// gives an empty name.
	case kCoins:
	case kBoundCoins: return "tbaoIcon_nor.qelp";
	case kIngots: return "moneyIcon_nor.qelp";
	case kBoundIngots: return "moneyIcon_lock.qelp";
	case kContribution: return "bangpai_banggong.qelp";
	case kRealMoney: return "wfr_iconImg.qelp";
	default: return "";
	}
}

GoodsCell* GoodsCell::create(Size size) { return Create<GoodsCell>(size); }

bool GoodsCell::init(Size size) {
	if (!Node::init()) return false;
	setContentSize(size);
	setAnchor(Anchor::kTopLeft);
	AddPanel(this, "bg_3x.qelp", size, {0, 0, Anchor::kBottomLeft});
	m_frame = AddPicture(this, "objectFrame.qelp", At(0.23f, 0.4f));
	return true;
}

void GoodsCell::ShowGoods(const MarketGoodsInfo& goods, int priceKind) {
	ShowItem(goods.itemId);
	// The number of pieces is shown just for goods sold for real money.
	if (priceKind == PriceKind::kRealMoney) ShowCount(goods.num);
	if (IsTimeLimited(goods)) ShowTimeLeft(goods.end);
	// The price's node is kept because the old price takes its place from it.
	const Node* price = ShowPrice(goods.price, priceKind, kPriceDigits, 0.8f);
	if (goods.oldPrice > 0) ShowOldPrice(goods.oldPrice, price);
	if (goods.hotFlag > 0) AddPicture(this, "remaibiaoqian_new.qelp", {At(0, 1), Anchor::kTopLeft});
}

bool GoodsCell::ShowItem(int itemId) {
	// An item without a picture gets no name either, and the caller learns of it by false.
	const std::string picture = ItemPicture(itemId);
	if (picture.empty()) return false;
	AddPicture(m_frame, picture, Middle(m_frame));
	AddLabel(this, ItemName(itemId), At(0.5f, 0.8f) + Point{0, 3});
	return true;
}

void GoodsCell::ShowCount(int count) { ShowDigits(m_frame, count, Digits::kPlain, {m_frame->size().width * 0.9f, m_frame->size().height * 0.2f, Anchor::kRight, 1}); }

Node* GoodsCell::ShowPrice(int64_t price, int priceKind, int digitKind, float scale) {
	AddPanel(this, "bg_money.png", {85, 24}, {At(0.53f, 0.23f), Anchor::kLeft});
	const Point shift{priceKind == PriceKind::kRealMoney ? kRealMoneyShift : 0, 0};
	// Arena points are named in words where the other kinds have an icon.
	if (priceKind == PriceKind::kArenaPoints)
		AddLabel(this, Str(kTextArenaPoints), {At(0.5f, 0.3f) + Point{10, 0}, Anchor::kCentre, 1}, {Style::kSmallSize});
	else
		AddPicture(this, PriceKind::Picture(priceKind), {At(0.53f, 0.24f) + shift, Anchor::kCentre, 1});
	Node* digits = ShowDigits(this, price, digitKind, {At(0.65f, 0.23f), Anchor::kLeft, 1});
	digits->setScale(scale);
	return digits;
}

// Above the price, and struck out.
void GoodsCell::ShowOldPrice(int oldPrice, const Node* price) {
	// The distance follows the height of the digits: 20 high puts the old price 26 above them.
	const Point place = price->position() + Point{0, 1.3f * price->size().height};
	Label* text = AddLabel(this, "", {place, Anchor::kLeft}, {16, kOldPriceColor});
	// The text has to be set before the line is added, as its width decides where the line goes.
	// The label is anchored at its left, so half its width leads to its middle.
	SetShadowedText(text, std::to_string(oldPrice));
	AddPicture(this, "UI/hong_xian.qelp", place + Point{text->size().width / 2, 0});
}

void GoodsCell::ShowTimeLeft(Deadline end) {
	Label* clock = AddLabel(this, "", {At(1, 0) + Point{-8, 65}, Anchor::kRight}, {Style::kTextSize, Style::kRed});
	// The label starts empty; the countdown writes the remaining seconds into it as a clock.
	ShowCountdown(clock, end, [](int left) { return CountdownText(left, TimerLabel::kClock); });
	AddPicture(this, "shop_limit_icon.qelp", {At(1, 1), Anchor::kTopRight, 10});
}
