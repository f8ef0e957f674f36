/*
 * Shows an NPC's goods in a grid with the details of the selected one, and sends purchases.
 * ReLoadData() turns the list into m_goods and into cells with the same indexes;
 * ShowItemDetailInfo() sets m_selected, from which the details, the currency and the picker's
 * price follow. The buy button and the keypad's OK both end in GetBuyItemNum(), which sends the
 * request. UpdateShopMoney() follows the player's money and takes a change in it as the answer to
 * a purchase.
 */
#include "gameUI/shop/npc/ShopLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/Money.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "data/stores/CWelfare.h"
#include "gameUI/shop/market/GoodsCell.h"
#include "net/shop/NpcShop.h"
#include <algorithm>
#include <utility>

using namespace engine;

namespace {

enum {
	kTextBagIsFull = 11635,
	kTextChooseGoods = 11646
};
// Types 5 and 6 share a title.
constexpr int kTitles[] = {27739, 27740, 27741, 27742, 27743, 27743}; // by the shop's type, from 1
constexpr int kPriceInCoins = 1;
constexpr int kMostAtOnce = 50;
constexpr int kColumns = 3, kRowsInSight = 4;
constexpr float kScrollToLaterRows = 255;

int KindOfPrice(bool costsCoins) { return costsCoins ? PriceKind::kCoins : PriceKind::kIngots; }

}

bool ShopLayer::Goods::operator==(const Goods& other) const {
	return position == other.position && itemId == other.itemId && price == other.price && costsCoins == other.costsCoins;
}

ShopLayer* ShopLayer::create() { return Create<ShopLayer>(); }

bool ShopLayer::init() {
	static const Button<ShopLayer> kButtons[] = {
		{100, &ShopLayer::CloseWindow},
		{101, &ShopLayer::Less},
		{102, &ShopLayer::Type},
		{103, &ShopLayer::More},
		{104, &ShopLayer::Buy},
	};
	SetClickingButtons("touchLayerMenu", kButtons);
	if (!InitWindow("ccb/shop_yaopin.ccbi")) return false;
	// Set before ShowItemDetailInfo() first calls UpdateShopMoney(): with m_money still 0, that
	// would take the money the player already has for a change and end the wait for a purchase.
	m_money = Coins() + Ingots();
	m_grid = Put(this, ObjGridScrollView::spriteWithData({616, 522}, kColumns), {calPosToUIByOffset({58, 554}), Anchor::kTopLeft, 0, kGridTag});
	m_grid->setSelEffectFile("UI/yaopin_sel.qelp");
	m_grid->setStaySelEffect(true, 0);
	m_grid->setCallBack({this, &ShopLayer::ShowItemDetailInfo});
	FollowPriority(m_grid, 2);
	m_picker.Attach(shuliang, jinbi, kMostAtOnce);
	// ReLoadData() can't be left to do this: with an empty list it returns early, as m_goods is
	// empty too.
	ShowItemDetailInfo(-1);
	ReLoadData(ItemStore().ShopItemList);
	Follow(Own::kValues, {this, &ShopLayer::UpdateShopMoney});
	return true;
}

void ShopLayer::SetShopType(int type) {
	// Any other type leaves the title as it is.
	if (type >= 1 && type <= int(std::size(kTitles))) shangdianTitle->setText(Str(kTitles[type - 1]));
}

// ---- The goods

void ShopLayer::ReLoadData(const std::vector<PItem>& list) {
	std::vector<Goods> goods;
	for (const PItem& item : list) goods.push_back({item.m_pos, item.m_id, item.m_price, item.m_priceType == kPriceInCoins});
	// When the same goods come again, the grid, the selection and the chosen quantity stay as they
	// are.
	if (goods == m_goods) return;
	m_goods = std::move(goods);
	m_grid->ClearAll();
	m_grid->ShowTop();
	for (const Goods& one : m_goods) {
		ObjScrollCell* cell = ObjScrollCell::spriteWithSize({203, 124});
		cell->addChild(CreateGoodsCell(one));
		m_grid->addCell(cell);
	}
	ShowItemDetailInfo(-1);
}

Node* ShopLayer::CreateGoodsCell(const Goods& goods) {
	GoodsCell* cell = GoodsCell::create({200, 120});
	cell->ShowItem(goods.itemId);
	cell->ShowPrice(goods.price, KindOfPrice(goods.costsCoins), Digits::kPlain, 1);
	return cell;
}

void ShopLayer::SelectItem(int itemId) {
	const auto found = std::find_if(m_goods.begin(), m_goods.end(), [=](const Goods& goods) { return goods.itemId == itemId; });
	if (found == m_goods.end()) return;
	const int index = int(found - m_goods.begin());
	// Index 12 is the first in the fifth row; 0 to 11 fill the four rows in sight.
	if (index >= kColumns * kRowsInSight) m_grid->ScrollTo(kScrollToLaterRows);
	m_grid->setSelectByIndex(index);
}

void ShopLayer::ShowItemDetailInfo(int index) {
	if (m_keypad) m_keypad->removeFromParent();
	// Has to be set before Selected() reads it. There -1 becomes a huge size_t, which gives null.
	m_selected = index;
	const Goods* goods = Selected();
	ShowAll({beauty, buyTipsBg, buyTips}, !goods);
	const CItem* item = goods ? ItemMgr::GetInstance()->getItem(goods->itemId) : nullptr;
	yaoming->setText(item ? "【" + item->m_name + "】" : "");
	jieShao->setText(item ? item->m_desc : "");
	const char* currency = PriceKind::Picture(KindOfPrice(!goods || goods->costsCoins));
	costType->setPicture(currency);
	hadType->setPicture(currency);
	// The balance of 0 is only for the moment: UpdateShopMoney() then sets the one in the currency
	// of the goods.
	goods ? m_picker.Offer(goods->price, 0) : m_picker.Clear();
	UpdateShopMoney();
}

void ShopLayer::UpdateShopMoney() {
	const int64_t money = Coins() + Ingots();
	// The sum catches a change in either currency: 500 coins and 20 ingots make 520, and paying 30
	// coins leaves 490, which ends the wait.
	if (std::exchange(m_money, money) != money) Welfare().purchase.Came(); // a trader has no other answer
	const Goods* goods = Selected();
	const int64_t balance = !goods || goods->costsCoins ? Coins() : Ingots();
	ShowDigits(had, balance);
	m_picker.SetBalance(balance);
}

// ---- Buying

void ShopLayer::Type() {
	if (!Selected()) return Tip(kTextChooseGoods);
	m_keypad = m_picker.OpenKeypad(this, {this, &ShopLayer::GetBuyItemNum});
}

void ShopLayer::GetBuyItemNum(int, int count) {
	const Goods* goods = Selected();
	if (!goods) return Tip(kTextChooseGoods);
	if (count < 1) return;
	m_picker.Set(count);
	if (ItemStore().IsPackFull()) return Tip(kTextBagIsFull);
	// Begin() comes after the checks, so that none of them leaves a wait without a request. The
	// quantity is read back from the picker, which was given a limit of 50, rather than taken from
	// count.
	if (Welfare().purchase.Begin()) MsgDealMgr::QuerySellOrBuyInfo(NpcDeal::kBuy, goods->position, m_picker.Quantity());
}
