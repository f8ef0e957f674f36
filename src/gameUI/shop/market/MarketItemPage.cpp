/*
 * Shows the goods of one shop, lets the player choose an item and a quantity, and sends the
 * purchase. SelectShop fixes the shop type, on which currency, look and the way to pay depend, and
 * asks for the goods; ReloadGoodsInfo then fills the grid and the panel of limited offers.
 * SelectGoods passes each choice on to the description and to the quantity picker, which Buy
 * reads. The limited offers have a countdown and a repeated query for their stock.
 */
#include "gameUI/shop/market/MarketItemPage.h"
#include "control/kit/Countdown.h"
#include "control/kit/Digits.h"
#include "control/kit/Items.h"
#include "control/kit/Money.h"
#include "data/ItemMgr.h"
#include "data/stores/CWelfare.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/shop/market/GoodsCell.h"
#include "gameUI/shop/market/MarketRules.h"
#include "net/shop/Market.h"
#include "shell/GameScene.h"
#include "shell/Recharge.h"
#include <algorithm>

using namespace engine;

namespace {

enum {
	kFirstOffer = 109,
	kLastOffer = 110,
	kRecharge = 111,
	kLess = 112,
	kMore = 113,
	kType = 114,
	kBuy = 115
};
constexpr int kFirstOfferIconTag = 209;
constexpr int kBalanceDecorations[] = {103, 200}; // in the layout's root
constexpr float kStockInterval = 5;

}

MarketItemPage* MarketItemPage::create() { return Create<MarketItemPage>(); }

bool MarketItemPage::init() {
	static const Button<MarketItemPage> kButtons[] = {
		{kFirstOffer, kLastOffer, &MarketItemPage::ShowLimitedGoodsDialog},
		{kRecharge, &MarketItemPage::Recharge},
		{kLess, &MarketItemPage::Less},
		{kMore, &MarketItemPage::More},
		{kType, &MarketItemPage::Type},
		{kBuy, &MarketItemPage::Buy},
	};
	SetButtons(kSelector, kButtons);
	if (!InitGoods("ccb/shangcheng1.ccbi", {615, 450}, {60, 490})) return false;
	// Needs the grid that InitGoods has just made, because it selects nothing at once.
	AttachDescription(m_goodsName, m_goodsDescription);
	ShowLimitedPanel(false);
	return true;
}

// ---- The shop

void MarketItemPage::SelectShop(int shopType) {
	// Set before all else, since IsPaid, GetPriceKind and Balance read it in the steps below.
	m_shopType = shopType;
	m_yuanbao1->setPicture(PriceKind::Picture(GetPriceKind()));
	m_yuanbao2->setPicture(PriceKind::Picture(GetPriceKind()));
	// An offer for real money is bought once, and the quantity says what it holds.
	m_picker.Attach(IsPaid() ? nullptr : static_cast<Label*>(m_inputNum), m_costNumLabel, ItemMgr::kMostInStack);
	if (IsPaid()) ShowAsPaidShop();
	UpdateYuanBao();
	MsgDealMgr::QueryMarketInfo(IsPaid() ? MarketOp::kPaidGoods : MarketOp::kGoods, shopType, 0, 0);
}

// Another tab's may come late. Any other number may mean this shop, but no price in ingots becomes one in real money.
bool MarketItemPage::TakesGoodsOf(int shopType) const {
	const bool hasTab = shopType == ShopType::kIngots || shopType == ShopType::kBoundIngots || shopType == kPaidShop;
	return hasTab ? shopType == m_shopType : !IsPaid();
}

void MarketItemPage::ShowAsPaidShop() {
	// Moved from where it stands: a second call would push it another 12 to the left.
	m_yuanbao1->setPosition(m_yuanbao1->position() + Point{-12, 0});
	ShowAll({m_yuanbao2, m_hadNumLabel, Item(kLess), Item(kMore)}, false);
	for (int tag : kBalanceDecorations) Child<Node>(tag)->setVisible(false);
	Item(kType)->setEnabled(false);
	if (NineSlice* field = NineSlice::create("shangcheng_shurukuang.qelp")) {
		field->setContentSize({170, 40});
		Item(kType)->setPicture(MenuItem::Normal, field);
	}
}

int MarketItemPage::GetPriceKind() const {
	if (IsPaid()) return PriceKind::kRealMoney;
	return m_shopType == ShopType::kBoundIngots ? PriceKind::kBoundIngots : PriceKind::kIngots;
}

// For the paid shop this still gives the ingots, but the label that would show them is hidden
// there.
int64_t MarketItemPage::Balance() const { return m_shopType == ShopType::kBoundIngots ? BoundIngots() : Ingots(); }

void MarketItemPage::UpdateYuanBao() {
	ShowDigits(m_hadNumLabel, Balance());
	m_picker.SetBalance(Balance());
}

void MarketItemPage::ReloadGoodsInfo(const std::vector<MarketGoodsInfo>& normal, const std::vector<MarketGoodsInfo>& limited) {
	// A copy and not a reference, because the list it comes from is replaced a few lines below.
	const MarketGoodsInfo selected = m_selIndex == kNothing ? MarketGoodsInfo() : m_normalGoods[size_t(m_selIndex)];
	// Kept aside because SelectGoods gives the picker a new offer or clears it. It is set again
	// once the selection stands.
	const int quantity = m_picker.Quantity();

	m_normalGoods = normal;
	SortLimitTimeGoods(m_normalGoods);
	m_grid->ClearAll();
	for (const MarketGoodsInfo& goods : m_normalGoods) AddCell(CreateGoodsCell(goods, GetPriceKind(), GoodsCell::kSize));

	// Offers for real money may differ only in how many they hold.
	const auto again = std::find_if(m_normalGoods.begin(), m_normalGoods.end(), [&](const MarketGoodsInfo& goods) { return goods.itemId == selected.itemId && goods.num == selected.num; });
	// The new order may differ: an item chosen at index 4 that now stands at index 1 is selected
	// as 1. m_selIndex still holds the old choice here, and the test for kNothing keeps an empty
	// record from passing for a match. Goods that are gone leave nothing selected.
	SelectGoods(m_selIndex == kNothing || again == m_normalGoods.end() ? kNothing : int(again - m_normalGoods.begin()));
	m_picker.Set(quantity);

	// After the selection, because ShowLimitedPanel looks at m_selIndex to decide whether the
	// picture called beauty is shown.
	m_limitGoods = limited;
	ShowLimitedGoodsInfo();
}

Node* MarketItemPage::CreateGoodsCell(const MarketGoodsInfo& goods, int priceKind, Size size) {
	GoodsCell* cell = GoodsCell::create(size);
	cell->ShowGoods(goods, priceKind);
	return cell;
}

Node* MarketItemPage::CreateGoodsCell(const PItem& item, Size size) {
	Node* cell = Node::create();
	cell->setContentSize(size);
	cell->setAnchor(Anchor::kTopLeft);
	// Shares of the size, so that they follow the cell: at 200 by 122 the icon's middle is (100,
	// 73.2) and the number's is (100, 18.3).
	const Point icon{size.width / 2, size.height * 0.6f}, count{size.width / 2, size.height * 0.15f};
	AddPicture(cell, "shangdian_kuang.qelp", icon);
	AddPicture(cell, ItemPicture(item.m_id), icon);
	const Sprite* ground = AddPicture(cell, "shuzhi_diwenlan.png", count);
	AddPicture(cell, PriceKind::Picture(PriceKind::kIngots), count - Point{ground->size().width / 2, 0});
	ShowDigits(cell, item.m_num, Digits::kPlain, count);
	return cell;
}

// ---- Buying

void MarketItemPage::CallBackShowInfo(int index) {
	// An item without a picture can't be chosen; the tap is undone by selecting the former index
	// again, with its quantity.
	if (!ItemPicture(m_normalGoods[size_t(index)].itemId).empty()) return SelectGoods(index);
	const int quantity = m_picker.Quantity();
	SelectGoods(m_selIndex); // nobody buys what has no name: the frame goes back
	m_picker.Set(quantity);
}

void MarketItemPage::SelectGoods(int index) {
	const MarketGoodsInfo goods = index == kNothing ? MarketGoodsInfo() : m_normalGoods[size_t(index)];
	Select(index, goods.itemId);
	// Select shows this picture whenever nothing is chosen, but it has to stay hidden while there
	// are limited offers.
	if (!m_limitGoods.empty()) beauty->setVisible(false);
	// The picker was given no quantity label in the paid shop, so the number is written here.
	if (IsPaid()) m_inputNum->setText(std::to_string(goods.num));
	if (index == kNothing) return m_picker.Clear();
	// The last argument is true just for items that pile up, and never in the paid shop, where one
	// purchase is one whole offer.
	m_picker.Offer(goods.price, Balance(), !IsPaid() && ItemMgr::GetInstance()->IsItemCanPile(goods.itemId));
}

void MarketItemPage::Less() { m_picker.Less(); }
void MarketItemPage::More() { m_picker.More(); }
void MarketItemPage::Type() { m_picker.OpenKeypad(this, {this, &MarketItemPage::GetBuyItemNum}); }

void MarketItemPage::GetBuyItemNum(int, int quantity) {
	// Zero or less keeps the quantity as it was, and so does a full bag, which HasRoomInBag
	// reports to the player.
	if (quantity > 0 && HasRoomInBag()) m_picker.Set(quantity);
}

// Whether bag and balance suffice is for the server to say.
void MarketItemPage::Buy() {
	if (m_selIndex == kNothing) return;
	const MarketGoodsInfo& goods = m_normalGoods[size_t(m_selIndex)];
	// Real money goes through the store's payment page, where the price alone determines the
	// product; quantity and shop type aren't passed on.
	if (IsPaid())
		GameScene::sharedGameScene()->IosOfficialPayPage_onTouchMenu(goods.price, StoreProductId(goods.price));
	else if (Welfare().purchase.Begin(AwaitedAnswer::kLongest))
		MsgDealMgr::QueryMarketInfo(MarketOp::kBuy, m_shopType, goods.itemId, m_picker.Quantity());
}

void MarketItemPage::Recharge() { GameScene::sharedGameScene()->ChongZhi(); }

// ---- The limited offers

void MarketItemPage::ShowLimitedGoodsInfo() {
	// The end of the first offer stands for all of them, here and in the countdown.
	if (m_limitGoods.empty() || m_limitGoods.front().end.IsOver() || m_shopType == ShopType::kBoundIngots) return EndLimitedOffers();
	const struct {
		Label *name, *stock, *price;
	} slots[] = {
		{m_wupinmingcheng1Label, m_shengyushuliang1Label, m_yuanbaoshuliang2Label},
		{m_wupinmingcheng2Label, m_shengyushuliang2Label, m_yuanbaoshuliang3Label},
	};
	// Two slots, whatever the list holds: a third offer isn't shown, and with just one the texts
	// of the second slot are blanked.
	for (int i = 0; i < int(std::size(slots)); ++i) {
		const MarketGoodsInfo* offer = size_t(i) < m_limitGoods.size() ? &m_limitGoods[size_t(i)] : nullptr;
		AddPicture(this, offer ? ItemPicture(offer->itemId) : "", {Item(kFirstOffer + i)->position(), Anchor::kCentre, 1, kFirstOfferIconTag + i});
		slots[i].name->setText(offer ? ItemName(offer->itemId) : "");
		slots[i].stock->setText(offer ? std::to_string(offer->num) : "");
		slots[i].price->setText(offer ? std::to_string(offer->price) : "");
	}
	ShowLimitedPanel(true);
	ShowCountdown(m_shengyushijianLabel, m_limitGoods.front().end, HoursClock, {this, &MarketItemPage::EndLimitedOffers});
	schedule(&MarketItemPage::RemainQueryServer, kStockInterval); // for as long as the page lives
}

void MarketItemPage::EndLimitedOffers() {
	// With the list empty, a tap on an offer opens nothing and SelectGoods no longer hides the
	// picture called beauty.
	m_limitGoods.clear();
	// Runs over 0 and 1, which are the icon tags 209 and 210.
	for (int offer = 0; offer <= kLastOffer - kFirstOffer; ++offer) removeChildByTag(kFirstOfferIconTag + offer);
	ShowLimitedPanel(false);
}

void MarketItemPage::ShowLimitedPanel(bool isShown) {
	Node* const panel[] = {
		m_touxiangdituSprite, m_touxiangSprite, m_hotSprite, m_xianshiqianggouSprite, m_shengyushijianSprite, m_shengyushijianLabel,
		Item(kFirstOffer), m_ditu1Sprite, m_wupinmingcheng1Label, m_shengyu1Label, m_shengyushuliang1Label, m_tbao2Sprite, m_yuanbaoshuliang2Label,
		Item(kLastOffer), m_ditu2Sprite, m_wupinmingcheng2Label, m_shengyu2Label, m_shengyushuliang2Label, m_tbao3Sprite, m_yuanbaoshuliang3Label};
	for (Node* part : panel) part->setVisible(isShown);
	beauty->setVisible(!isShown && m_selIndex == kNothing);
}

void MarketItemPage::RemainQueryServer() { MsgDealMgr::QueryMarketInfo(MarketOp::kLimitedStock, 0, 0, 0); }

void MarketItemPage::ShowStocks(const std::vector<int>& stocks) {
	Label* const labels[] = {m_shengyushuliang1Label, m_shengyushuliang2Label};
	// The smallest of the three sizes is the limit: two stocks for one offer change one label. The
	// query goes on after the offers have ended, but then the list is empty and a late answer
	// writes nothing.
	for (size_t i = 0; i < std::min({stocks.size(), m_limitGoods.size(), std::size(labels)}); ++i) labels[i]->setText(std::to_string(stocks[i]));
}

void MarketItemPage::ShowLimitedGoodsDialog(int button) {
	// Button 110 gives slot 1, which exists only if there are two offers.
	const size_t slot = size_t(button - kFirstOffer);
	ItemInfoDialog* popup = slot < m_limitGoods.size() ? ShowItemPopup(this, m_limitGoods[slot].itemId) : nullptr;
	if (!popup) return;
	// Copied out first, because the same popup is then loaded again with it, this time for buying
	// from the limited shop.
	const PItem item = popup->GetItem();
	popup->reLoadData(item, ItemInfoDialog::kMarketSlot, ItemInfoDialog::kBuying, item.m_id, ShopType::kLimited);
}
