/*
 * Shows the slots of the mystery shop with a countdown, and sends the requests to refresh them and
 * to buy. init() shows the stored list unless it is empty or its time is over, and then asks for
 * one; SetMysteryInfo() takes a list in and UpdateLayer() draws it. m_slots is the page's own
 * copy, and cells, selection and purchase all go by an index into it. m_hasState has to be set
 * before Refresh() does anything.
 */
#include "gameUI/shop/market/ShopMysteryLayer.h"
#include "control/kit/Countdown.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/Items.h"
#include "control/kit/Money.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/shop/market/GoodsCell.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "net/shop/Market.h"
#include "shell/link/PageRequests.h"

using namespace engine;

namespace {

enum {
	kRefresh = 111,
	kBuy = 112
};
enum {
	kTextLocked = 20006,
	kTextOpensAt = 20007, // VIP level
	kTextChooseFirst = 20008,
	kTextSlotNeeds = 27728,
	kTextSeePrivileges = 27729
};
constexpr int kSlotsThatReact = 9;
constexpr int kFirstOpenTag = 200, kFirstLockedTag = 700;
constexpr Color kClockColor = Style::kDarkGreen, kLevelColor = Style::kOrange, kLockedColor = Style::kBlue, kPriceColor = Style::kYellow;

// A slot for level 5 is locked at level 4 and open at 5.
bool IsLocked(const SMItemInfo& slot) { return slot.vipLevel > MyVip().vipLevel; }

// 3725 seconds give "01 : 02 : 05". Hours don't wrap at a day: 90000 seconds give "25 : 00 : 00".
std::string SpacedClock(int seconds) { return Format("%02d : %02d : %02d", seconds / 3600, seconds / 60 % 60, seconds % 60); }

Node* CreateGoodsCell(const SMItemInfo& slot, int index) {
	GoodsCell* cell = GoodsCell::create();
	cell->setPosition(0, -2);
	cell->setTag((IsLocked(slot) ? kFirstLockedTag : kFirstOpenTag) + index);
	if (IsLocked(slot)) {
		AddPicture(cell, "shop_mystery_questionSign.png", cell->Frame()->position());
		AddLabel(cell, Str(kTextOpensAt, slot.vipLevel), cell->At(0.5f, 0.8f), {Style::kTextSize, kLevelColor});
		AddLabel(cell, Str(kTextLocked), {cell->At(0.44f, 0.5f), Anchor::kTopLeft}, {Style::kTextSize, kLockedColor});
	} else if (cell->ShowItem(slot.itemId)) {
		cell->ShowCount(slot.leftNum);
		cell->ShowPrice(slot.price, PriceKind::kIngots, Digits::kPlain, 1)->setColor(kPriceColor);
		if (slot.leftNum == 0) AddPicture(cell, "shop_mystery_showOver.png", {Middle(cell), Anchor::kCentre, 2})->setRotation(-30);
	}
	return cell;
}

}

ShopMysteryLayer* ShopMysteryLayer::create() { return Create<ShopMysteryLayer>(); }

bool ShopMysteryLayer::init() {
	static const Button<ShopMysteryLayer> kButtons[] = {
		{kRefresh, &ShopMysteryLayer::Refresh},
		{kBuy, &ShopMysteryLayer::Buy},
	};
	SetButtons(kSelector, kButtons);
	if (!InitGoods("ccb/shop_mystery.ccbi", {615, 350}, {60, 460})) return false;
	m_grid->setSelCellPoint({0, -2});
	AttachDescription(goodsName, goodsDescribe);
	leftTimeText->setColor(kClockColor);
	m_refreshNeed->setColor(kClockColor);
	// Fills the labels for no selection, as a list may not be there yet.
	SelectSlot(kNothing);

	const ShopMysteryInfo& known = Welfare().mystery;
	if (known.items.empty() || known.refresh.IsOver())
		AskForGoods();
	else
		SetMysteryInfo(known);
	PageRequests::AskLater(this, {this, &ShopMysteryLayer::AskForGoods});
	Follow(Own::kValues, {this, &ShopMysteryLayer::AskAnew});
	return true;
}

// A higher VIP level has opened slots whose goods nobody has told.
void ShopMysteryLayer::AskAnew() {
	// std::exchange() stands last, so m_hasState is dropped only when a request goes out. This
	// makes it one request until SetMysteryInfo() sets the flag again, however often the values
	// change.
	if (!m_slots.empty() && Welfare().mystery.items.empty() && std::exchange(m_hasState, false)) AskForGoods();
}

void ShopMysteryLayer::AskForGoods() { MsgDealMgr::QueryMarketInfo(MarketOp::kMysteryShop, 0); }

void ShopMysteryLayer::SetMysteryInfo(const ShopMysteryInfo& shop) {
	const int selected = m_selIndex;
	// Worked out before m_slots is replaced, as it needs the old goods. If slot 2 was selected and
	// still has the same goodsId, it stays selected; other goods there clear the selection, so
	// Buy() can't take something the player hasn't chosen.
	const bool isSame = selected != kNothing && size_t(selected) < shop.items.size() && shop.items[size_t(selected)].goodsId == m_slots[size_t(selected)].goodsId;
	m_slots = shop.items;
	m_hasState = true;
	m_selIndex = isSame ? selected : kNothing;
	ShowCountdown(leftTimeText, shop.refresh, SpacedClock);
	UpdateLayer();
}

void ShopMysteryLayer::UpdateCountByIndex(int index, int count) {
	// Changes only the data; the cell shows it after UpdateLayer(). A negative index becomes a
	// huge size_t and is ignored.
	if (size_t(index) < m_slots.size()) m_slots[size_t(index)].leftNum = count;
}

void ShopMysteryLayer::UpdateLayer() {
	m_grid->ClearAll();
	for (size_t i = 0; i < m_slots.size(); ++i) AddCell(CreateGoodsCell(m_slots[i], int(i)));
	SelectSlot(m_selIndex);
}

void ShopMysteryLayer::UpdateYuanBao() {
	const int price = m_selIndex == kNothing ? 0 : m_slots[size_t(m_selIndex)].price;
	ShowDigits(myMoneyText, Ingots());
	ShowDigits(costLabel, price, Digits::ForCost(price, Ingots()));
}

void ShopMysteryLayer::CallBackShowInfo(int index) {
	if (index >= kSlotsThatReact) return SelectSlot(m_selIndex);
	const SMItemInfo& slot = m_slots[size_t(index)];
	const bool hasGoods = !ItemPicture(slot.itemId).empty(); // not one that was locked when it came
	SelectSlot(hasGoods ? index : kNothing);
	// A slot that came locked and has opened since selects nothing and asks nothing, as it has no
	// goods yet.
	if (IsLocked(slot)) OfferPrivileges(slot.vipLevel);
}

void ShopMysteryLayer::SelectSlot(int index) {
	// An empty record stands for no selection, so the labels are filled the same way in both
	// cases.
	const SMItemInfo slot = index == kNothing ? SMItemInfo() : m_slots[size_t(index)];
	Select(index, slot.itemId);
	numLabel->setText(std::to_string(slot.leftNum));
	UpdateYuanBao();
}

void ShopMysteryLayer::OfferPrivileges(int vipLevel) {
	Ask(Format("%s[c3]%s%d[/c],%s", Str(kTextSlotNeeds), Str(kTextVipMark), vipLevel, Str(kTextSeePrivileges)), {this, &ShopMysteryLayer::OpenPrivileges});
}

void ShopMysteryLayer::OpenPrivileges() {
	// This page is inside the market window, so nothing after this line may use its members.
	RemoveWindow<MarketLayer>();
	GoTo::Recharge();
}

void ShopMysteryLayer::Refresh() {
	if (m_hasState && Welfare().newMysteryGoods.Begin(AwaitedAnswer::kLongest)) MsgDealMgr::QueryMarketInfo(MarketOp::kRefreshMystery, 0);
}

void ShopMysteryLayer::Buy() {
	if (m_selIndex == kNothing) return Tip(kTextChooseFirst);
	// The bag is checked before Begin(), so that a full one doesn't start a wait without a
	// request. ShopLayer uses the same purchase wait.
	if (HasRoomInBag() && Welfare().purchase.Begin(AwaitedAnswer::kLongest)) MsgDealMgr::QueryMarketInfo(MarketOp::kBuyMystery, m_selIndex, m_slots[size_t(m_selIndex)].goodsId, 1);
}
