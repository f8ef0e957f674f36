/*
 * Runs a shop whose goods cost arena points or guild contribution. SetMarketType chooses the shop
 * and requests its goods, ReloadGoods fills the grid, a tapped cell hands its price to the picker,
 * and Buy sends the item with the picked quantity. m_shop decides the currency, the balance and
 * the requests, so it has to be set before goods are loaded.
 */
#include "gameUI/activity/arena/CompeteMarket.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/ItemMgr.h"
#include "data/records/Item.h"
#include "data/records/Shop.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "gameUI/shop/market/MarketItemPage.h"
#include "net/shop/Market.h"
#include "net/social/Guild.h"

using namespace engine;

constexpr int kGridTag = 222, kMostAtOnce = 50, kArenaKind = 1;
constexpr int kPriceInMedals = 104, kPriceInContribution = 105;

CompeteMarket* CompeteMarket::create() { return Create<CompeteMarket>(); }

bool CompeteMarket::init() {
	static const Button<CompeteMarket> kButtons[] = {
		{100, &CompeteMarket::More},
		{101, &CompeteMarket::Less},
		{102, &CompeteMarket::Type},
		{103, &CompeteMarket::Buy},
	};
	SetClickingButtons("m_medalMenu", kButtons, kNoTag);
	if (!InitPage("ccb/jingji_shangdian.ccbi")) return false;
	auto* grid = Put(this, ObjGridScrollView::spriteWithData({615, 450}, 3), {calPosToUIByOffset({60, 490}), Anchor::kTopLeft, 1, kGridTag});
	grid->setStaySelEffect(true, 1);
	grid->setSelEffectFile("UI/yaopin_sel.qelp");
	grid->setSelCellSize({200, 123});
	grid->setCallBack({this, &CompeteMarket::CallBackShowInfo});
	FollowPriority(grid);
	goodsName->setColor(Style::kText);
	goodsDescribe->setColor(Style::kText);
	ShowDetails(false);
	m_picker.Attach(goodsNum, costLabel, kMostAtOnce);
	// The balance comes from the hero's values in one shop and from the guild's data in the other,
	// so both are followed.
	Follow(Own::kValues | Own::kGuild, {this, &CompeteMarket::ShowPoints});
	// The guild shop's balance is read from the guild data, which is requested here.
	MsgDealMgr::QueryFactionInfo();
	return true;
}

void CompeteMarket::SetMarketType(int kind) {
	// Each kind but 1 leads to the guild's shop.
	m_shop = kind == kArenaKind ? ShopType::kArena : ShopType::kGuild;
	ShowPoints();
	MsgDealMgr::QueryMarketInfo(MarketOp::kGoods, m_shop, 0, 0);
}

void CompeteMarket::ReloadGoods(const std::vector<MarketGoodsInfo>& goods) {
	auto* grid = ChildIn<ObjGridScrollView>(this, kGridTag);
	grid->ClearAll();
	m_offers.clear();
	// Cleared together with the offers, because its price belonged to one of them.
	m_picker.Clear();
	ShowDetails(false);
	for (const MarketGoodsInfo& one : goods) {
		// Offers are stored in the order in which cells are added, one for one; CallBackShowInfo
		// relies on this to find the offer by the cell's index.
		m_offers.push_back({one.itemId, one.price});
		ObjScrollCell* cell = ObjScrollCell::spriteWithSize({200, 130});
		cell->addChild(MarketItemPage::CreateGoodsCell(one, m_shop == ShopType::kArena ? kPriceInMedals : kPriceInContribution, {200, 122}));
		grid->addCell(cell);
	}
}

int CompeteMarket::Points() const { return m_shop == ShopType::kArena ? MyHero().DetailData.shopPoint : Guilds().info.selfBangGong; }

void CompeteMarket::ShowPoints() {
	ShowDigits(hadLabel, Points());
	m_picker.SetBalance(Points());
}

void CompeteMarket::ShowDetails(bool shows) {
	// The hint and the details take turns: what is listed here shows only while no goods are
	// chosen.
	ShowAll({describeBg, m_touxiangSprite, tipLabel}, !shows);
	goodsName->setVisible(shows);
	goodsDescribe->setVisible(shows);
}

void CompeteMarket::CallBackShowInfo(int index) {
	// The cast makes a negative index huge, so this rejects it as well as one past the end.
	if (size_t(index) >= m_offers.size()) return;
	const Offer& offer = m_offers[size_t(index)];
	const CItem* item = ItemMgr::GetInstance()->getItem(offer.itemId);
	ShowDetails(true);
	goodsName->setText(item ? "【" + item->m_name + "】" : "");
	goodsDescribe->setText(item ? item->m_desc : "");
	// An unknown item leaves both texts empty, and the picker drops the price of the item chosen
	// before.
	if (!item) return m_picker.Clear();
	m_chosenItem = offer.itemId;
	m_picker.Offer(offer.price, Points(), ItemMgr::GetInstance()->IsItemCanPile(offer.itemId));
}

void CompeteMarket::Buy() {
	// The order matters: Begin is reached only with an offer, so a press without one starts no
	// wait for an answer. If Begin refuses, nothing is sent.
	if (m_picker.HasOffer() && Welfare().purchase.Begin(AwaitedAnswer::kLongest)) MsgDealMgr::QueryMarketInfo(MarketOp::kBuy, m_shop, m_chosenItem, m_picker.Quantity());
}
