/*
 * Sends the requests of the shops and reads the replies, which DealMsgMarketInfo splits by their
 * first byte. Ordinary goods and discount boxes go straight to the open page and are lost if there
 * is none, while the mystery shop is kept in Welfare(). The purchases read here first report to
 * Welfare().purchase that the answer came, so that a refusal ends the wait too, and then take over
 * the new balance or stock.
 */
#include "net/shop/Market.h"
#include "boot/account/YouKeSMBDControl.h"
#include "control/kit/Follow.h"
#include "data/Texts.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "data/stores/CWelfare.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/activity/arena/CompeteMarket.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/pet/catalogue/PetShowLayer.h"
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "gameUI/shop/market/MarketItemPage.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/shop/market/ShopMysteryLayer.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "net/hero/Footprints.h"
#include "net/shop/PetExchange.h"
#include "shell/link/Request.h"

void MsgDealMgr::QueryMarketInfo(int op, int kind, int value, int count) {
	Request request(Msg::kMarket);
	request.Byte(op);
	// Operations without a case send nothing but their byte. Those that return from within the
	// switch skip the waiting at the end.
	switch (op) {
	case MarketOp::kGoods: request.Byte(kind); break;
	case MarketOp::kBuy: request.Byte(kind).UInt(value).Byte(count).Send(); return; // the player goes on shopping meanwhile
	case MarketOp::kLimitedStock: request.Send(); return; // asked every few seconds
	// Here the value goes ahead of the kind, and as a word; in a purchase of ordinary goods it
	// follows as a full number.
	case MarketOp::kBuyMystery: request.Word(value).Byte(kind); break;
	}
	request.SendAndWait(kTextWait);
}

void MsgDealMgr::QueryMarketInfo(int op, int value) {
	Request request(Msg::kMarket);
	request.Byte(op);
	if (op == MarketOp::kBuyDiscountBox) request.Word(value & 0xFF);
	request.SendAndWait(kTextWait);
}

namespace {

constexpr int kTextBought = 11644;

using GoodsList = std::vector<MarketGoodsInfo>;

template <class Page> Page* MarketPage() { return FindChild<Page>(FindWindow<MarketLayer>(), Page::kTag); }

// ---- Goods

bool TakesPoints(int shop) { return shop == ShopType::kArena || shop == ShopType::kGuild; }
// Only for shops that TakesPoints accepts: any shop but the arena gets the guild's points. It
// returns a reference so that a purchase can write the new balance.
int& Points(int shop) { return shop == ShopType::kArena ? MyHero().DetailData.shopPoint : Guilds().info.selfBangGong; }

// Both windows use the same page class under different tags. As in Points, whatever is not the
// arena counts as the guild.
CompeteMarket* PointsPage(int shop) {
	if (shop == ShopType::kArena) return FindChild<CompeteMarket>(WindowAt(CompeteMainLayer::kPlace), CompeteMarket::kArenaTag);
	return FindChild<CompeteMarket>(WindowAt(BangPaiLayer::kPlace), CompeteMarket::kGuildTag);
}

void ShowGoods(int shop, const GoodsList& normal, const GoodsList& limited) {
	MarketItemPage* page = MarketPage<MarketItemPage>();
	// The player may have turned to another shop before the reply came; its goods must not replace
	// those on display.
	if (page && page->TakesGoodsOf(shop)) page->ReloadGoodsInfo(normal, limited);
}

void DealGoods(qov_Stream& body) {
	const int shop = body.ReadByte();
	// Both counts stand ahead of both lists, the limited one first.
	const int limitedCount = body.ReadByte();
	const int normalCount = body.ReadByte();
	GoodsList limited, normal;
	ReadList(body, limitedCount, [&](int) {
		MarketGoodsInfo& goods = limited.emplace_back();
		// The two kinds of goods are laid out differently: limited ones have a stock and send the
		// hot flag behind the deadline, normal ones have no stock and send it before. The loops
		// can't share one reader.
		for (int* field : {&goods.itemId, &goods.price, &goods.oldPrice, &goods.num}) *field = ReadNumber(body);
		goods.end = ReadDeadline(body);
		goods.hotFlag = ReadNumber(body);
	});
	ReadList(body, normalCount, [&](int) {
		MarketGoodsInfo& goods = normal.emplace_back();
		for (int* field : {&goods.itemId, &goods.price, &goods.oldPrice, &goods.hotFlag}) *field = ReadNumber(body);
		goods.end = ReadDeadline(body);
	});
	// Shops that take points show the normal goods alone; limited ones are read, as they stand in
	// front, but not passed on.
	if (!TakesPoints(shop)) return ShowGoods(shop, normal, limited);
	if (CompeteMarket* page = PointsPage(shop)) page->ReloadGoods(normal);
}

void DealPaidGoods(qov_Stream& body) {
	GoodsList offers;
	ReadList(body, body.ReadUInt(), [&](int) {
		MarketGoodsInfo& offer = offers.emplace_back();
		// Here the price comes ahead of the item.
		for (int* field : {&offer.price, &offer.itemId, &offer.num}) *field = ReadNumber(body);
	});
	// This reply names no shop, so the page's own number for paid goods stands in.
	ShowGoods(MarketItemPage::kPaidShop, offers, {});
}

void DealBought(qov_Stream& body) {
	Welfare().purchase.Came();
	const int shop = body.ReadByte();
	if (!ReadResult(body)) return;
	// Shops that take points send one new balance, the others two. Each replaces the old value.
	if (TakesPoints(shop)) {
		Points(shop) = ReadNumber(body);
	} else {
		MyHero().DetailData.yuanbao = body.ReadUInt();
		MyHero().DetailData.BindTongBao = body.ReadUInt();
	}
	OwnChanged(Own::kValues);
	Tip(kTextBought);
}

void DealStock(qov_Stream& body) {
	std::vector<int> stocks;
	// The stocks come without item ids, so only their order tells which goods they belong to.
	ReadList(body, body.ReadByte(), [&](int) { stocks.push_back(ReadNumber(body)); });
	if (MarketItemPage* page = MarketPage<MarketItemPage>()) page->ShowStocks(stocks);
}

// ---- The discount shop

void ReadContent(qov_Stream& body, discountBoxItemsInfo& content) {
	content.kind = body.ReadByte();
	// How much follows depends on the kind; for an unknown one nothing more is read.
	switch (content.kind) {
	case discountBoxItemsInfo::kItem:
		content.item.itemId = body.ReadWord();
		content.item.count = body.ReadByte();
		break;
	case discountBoxItemsInfo::kPet: MsgDealMgr::ReadPetInfo(content.pet, body); break;
	case discountBoxItemsInfo::kEgg: content.eggId = body.ReadByte(); break;
	}
}

void ReadBox(qov_Stream& body, discountShopData& box) {
	box.boxId = body.ReadWord();
	box.name = body.ReadString();
	box.desc = body.ReadString();
	box.oldPrice = body.ReadWord();
	box.price = body.ReadWord();
	box.discount = body.ReadByte();
	box.leftNum = body.ReadByte();
	box.vipLevel = body.ReadByte();
	ReadList(body, body.ReadByte(), [&](int) { ReadContent(body, box.contents.emplace_back()); });
}

void DealDiscountShop(qov_Stream& body) {
	discountShopInfo shop;
	shop.timed = body.ReadByte() == 1;
	// The deadline is sent only for a timed shop. Reading it in other cases would shift everything
	// behind it.
	if (shop.timed) shop.end = ReadDeadline(body);
	ReadList(body, body.ReadByte(), [&](int) { ReadBox(body, shop.boxes.emplace_back()); });
	if (DiscountShopLayer* window = FindWindow<DiscountShopLayer>()) {
		window->SetShopInfo(std::move(shop));
		window->UpdateLayer();
	}
}

void ShowWonPet(qov_Stream& body) {
	PetData pet;
	// The whole record has to be read even though few fields are shown, because the text of the
	// tip follows it.
	MsgDealMgr::ReadPetInfo(pet, body);
	PetShowInfo shown;
	shown.id = pet.id;
	shown.name = pet.name;
	shown.petType = pet.petType;
	shown.quality = pet.Property.qualityStar;
	shown.star = pet.Property.avoluteStar;
	shown.drawMode = PetShowLayer::kNoAgain;
	// Skill places without an id above 0 are left out.
	for (const auto& skill : pet.skills)
		if (skill.id > 0) shown.skillIds.push_back(skill.id);
	// Replaces pets from an earlier draw, and has to be done before the animation starts.
	PetStore().showPets = {shown};
	if (GameLayer* layer = GameLayer::Current()) layer->PlayPetShowAnimate(PetShowLayer::kDraw, false);
}

void DealBoxBought(qov_Stream& body) {
	Welfare().purchase.Came();
	if (!ReadSuccess(body)) return;
	// The pet's record stands between the kind and the text, so this can't be moved behind the
	// tip. For other kinds the text follows at once.
	if (body.ReadByte() == discountBoxItemsInfo::kPet) ShowWonPet(body);
	TipText(body);
	const int boxId = body.ReadWord();
	const int left = body.ReadByte();
	if (DiscountShopLayer* window = FindWindow<DiscountShopLayer>()) {
		window->UpdateCountByItemId(boxId, left);
		window->UpdateLayer();
	}
	// With the last box gone the whole shop is asked for again.
	if (left == 0) MsgDealMgr::QueryMarketInfo(MarketOp::kDiscountShop, 0);
}

// ---- The mystery shop

void DealMysteryShop(qov_Stream& body) {
	// Empties the stored shop and refers to it, so what is read below lands in the store directly
	// and no old slot survives.
	ShopMysteryInfo& shop = Welfare().mystery = {};
	shop.refresh = ReadDeadline(body);
	ReadList(body, body.ReadByte(), [&](int) {
		SMItemInfo& slot = shop.items.emplace_back();
		slot.vipLevel = body.ReadByte();
		// A slot that needs a VIP level sends nothing else. It still takes its place in the list,
		// because purchases name slots by number: with slot 1 locked, the next one stays slot 2.
		if (slot.vipLevel != 0) return;
		slot.goodsId = body.ReadWord();
		slot.itemId = body.ReadWord();
		slot.leftNum = body.ReadByte();
		slot.price = body.ReadWord();
	});
	Welfare().newMysteryGoods.Came();
	if (ShopMysteryLayer* page = MarketPage<ShopMysteryLayer>()) page->SetMysteryInfo(shop);
}

// The new goods come by themselves.
void DealMysteryRefreshed(qov_Stream& body) {
	// After a success the wait goes on until DealMysteryShop has the goods. After a refusal none
	// will come, so it ends here.
	if (!ReadSuccess(body)) Welfare().newMysteryGoods.Came();
}

void DealMysteryBought(qov_Stream& body) {
	Welfare().purchase.Came();
	if (ReadResultAndTip(body) != Result::kDone) return;
	// Not used, but the slot and its stock stand behind it.
	body.ReadString();
	const int slot = body.ReadByte();
	const int left = body.ReadByte();
	std::vector<SMItemInfo>& slots = Welfare().mystery.items;
	// The slot number comes from the server and is checked before use. The stock is kept even if
	// the page is closed.
	if (size_t(slot) < slots.size()) slots[size_t(slot)].leftNum = left;
	if (ShopMysteryLayer* page = MarketPage<ShopMysteryLayer>()) {
		page->UpdateCountByIndex(slot, left);
		page->UpdateLayer();
	}
}

// ---- The message

void DealIdentity(qov_Stream& body) {
	const int isGuest = body.ReadByte();
	const int hasRealName = body.ReadByte();
	// The third value is derived from the first: anything but 1 counts as not a guest.
	YouKeSMBDControl::getInstance()->DealShiMingMsg({isGuest, hasRealName, isGuest != 1});
}

const Replies kShops{{Msg::kMarket, MsgDealMgr::DealMsgMarketInfo}};

}

void MsgDealMgr::DealMsgMarketInfo(qov_Stream& body) {
	switch (const int op = body.ReadByte()) {
	case MarketOp::kGoods: return DealGoods(body);
	case MarketOp::kBuy: return DealBought(body);
	case MarketOp::kLimitedStock: return DealStock(body);
	case MarketOp::kDiscountShop: return DealDiscountShop(body);
	case MarketOp::kBuyDiscountBox: return DealBoxBought(body);
	case MarketOp::kMysteryShop: return DealMysteryShop(body);
	case MarketOp::kBuyMystery: return DealMysteryBought(body);
	case MarketOp::kRefreshMystery: return DealMysteryRefreshed(body);
	case MarketOp::kExchangeList: return DealPetExchangeList(body);
	case MarketOp::kExchange: return DealPetExchanged(body);
	case MarketOp::kPaidGoods: return DealPaidGoods(body);
	case MarketOp::kIdentity: return DealIdentity(body);
	// The operation is already read from the body, so it has to be passed along.
	default: DealFootprints(op, body);
	}
}
