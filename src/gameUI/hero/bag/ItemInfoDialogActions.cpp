/*
 * Carries out what the buttons of an item's popup stand for. PressOption acts at once or opens a
 * question on the popup (a count, a price, a password or a confirmation), and the answer comes
 * back to one of the methods at the end, which sends the request. m_count, m_price and
 * m_discardCount carry numbers from one step to the next. Time passes between a question and its
 * answer, so requests on the bag check again that the slot still holds the item. A branch that
 * opens a question must leave the popup standing, since the question is its child.
 */
#include "control/Page.h"
#include "control/Window.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/InputMsgDialog.h"
#include "control/kit/Keypad.h"
#include "data/ItemMgr.h"
#include "data/Rules.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/hero/bag/ItemViews.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/shop/welfare/WelFareExchangeLayer.h"
#include "gameUI/social/friends/EmailPage.h"
#include "net/activity/DailyActivities.h"
#include "net/hero/Bag.h"
#include "net/hero/Equipment.h"
#include "net/shop/GiftExchange.h"
#include "net/shop/Market.h"
#include "net/shop/NpcShop.h"

using namespace engine;
using namespace MsgDealMgr;

namespace {

enum {
	kTextBagFull = 11635,
	kTextLockedSale = 16207,
	kTextNoCount = 16209,
	kTextDiscard = 27272,
};
constexpr int kQuestionTag = 120, kQuestionZ = 1000, kQuestionAhead = 2;
constexpr Point kKeypadPlace{40, 20};
// Also passed straight to the answering methods when no keypad is needed; they ignore that first
// argument.
constexpr int kCount = InputNumDialog::kUse;

bool Piles(const PItem& item) { return ItemMgr::GetInstance()->IsItemCanPile(item.m_id); }

const PItem* ShopGoods(int slot) {
	const std::vector<PItem>& goods = ItemStore().ShopItemList;
	// As size_t a negative slot becomes a huge number, so one comparison refuses both -1 and a
	// slot past the end.
	return size_t(slot) < goods.size() ? &goods[size_t(slot)] : nullptr;
}

}

// ---- Options

void ItemInfoDialog::PressOption(int tag) {
	// The option buttons have consecutive tags from kFirstOption on, so the difference is the
	// index into m_options.
	const int option = m_options[size_t(tag - kFirstOption)];
	switch (option) {
	// Returns instead of breaking, because Buy may put a keypad on the popup and the removal below
	// would take it away.
	case ItemOption::kBuy: return Buy();
	case ItemOption::kClaim: Claim(); break;
	case ItemOption::kRepair: SendUseItem(1); break;
	case ItemOption::kCompose: break;
	case ItemOption::kPutIn: m_context == kTrade ? m_saveTrade(this) : m_putIn(this); break;
	case ItemOption::kForge:
		if (GameLayer* layer = GameLayer::Current()) layer->LoadDuanZaoLayerWithItemPos(m_context, m_slot);
		break;
	case ItemOption::kTakeOff:
		// Goes out only while the slot still holds the piece that the popup shows. The popup
		// closes either way.
		if (size_t(m_slot) < HeroData::kEquipSlots && MyHero().equip[m_slot].m_id == m_item.m_id) QueryPutOffEquip(m_slot);
		break;
	default:
		// What is left needs the item in the bag. DoInBag decides for each option whether the
		// popup closes now or waits for an answer.
		if (const PItem* item = InBag()) DoInBag(option, *item);
		return;
	}
	removeFromParent();
}

// The options that aren't named here have only a caption.
void ItemInfoDialog::DoInBag(int option, const PItem& item) {
	switch (option) {
	case ItemOption::kUse: return Use(item);
	case ItemOption::kUnlock: return AskPassword();
	case ItemOption::kWear:
		// Take refuses when the item has gone or is already spoken for; the guide goes on and the
		// popup closes even then.
		if (Seen().Take(1)) QueryPutOnEquip(m_slot);
		GuideStep();
		return removeFromParent();
	case ItemOption::kBind:
		QueryBandItem(m_slot);
		return removeFromParent();
	case ItemOption::kLock:
		QueryLockItem(m_slot);
		return removeFromParent();
	case ItemOption::kDiscard:
		if (const int refusal = WhyNotDiscard(item)) return Tip(refusal);
		// A stack of 5 passes 5 as both the limit and the starting number, while a single item
		// skips the keypad. Both ways lead to the confirmation in GetDiscardItemNum.
		return item.m_num > 1 ? AskCount(kCount, item.m_num, item.m_num, {this, &ItemInfoDialog::GetDiscardItemNum}) : GetDiscardItemNum(kCount, 1);
	case ItemOption::kSell:
		if (item.m_locked) return Tip(kTextLockedSale);
		return Piles(item) ? AskCount(kCount, item.m_num, 0, {this, &ItemInfoDialog::SellItemNum}) : SellItemNum(kCount, 1);
	case ItemOption::kAttach:
		return Piles(item) ? AskCount(kCount, item.m_num, 0, {this, &ItemInfoDialog::GetAffixItemNum}) : GetAffixItemNum(kCount, 1);
	case ItemOption::kSellToShop:
		if (!Piles(item)) return;
		// The item's own price becomes the upper limit of the price keypad that follows the count.
		m_price = Truncate(double(item.m_price));
		m_asksPrice = true;
		// Two questions in a row: the count goes to ShopSellItemNum, which then asks for the
		// price. A single item starts with the second.
		return item.m_num == 1 ? ShopSellItemNum(kCount, 1) : AskCount(kCount, item.m_num, 0, {this, &ItemInfoDialog::ShopSellItemNum});
	}
}

void ItemInfoDialog::Use(const PItem& item) {
	const ItemUse use = UseInPopup(item);
	switch (use.action) {
	case ItemUse::kRefuse: return Tip(use.value);
	case ItemUse::kAskCount: return AskCount(kCount, item.m_num, 0, {this, &ItemInfoDialog::GetItemNum});
	// The popup stays when the guild can't be founded, with the tip that FoundGuildByItem gave.
	case ItemUse::kFoundGuild:
		if (FoundGuildByItem()) removeFromParent();
		return;
	default: return GetItemNum(kCount, 1);
	}
}

void ItemInfoDialog::Buy() {
	// A market item has no place in ShopItemList, so the popup's own item tells whether it piles.
	const PItem* goods = m_slot == kMarketSlot ? &m_item : ShopGoods(m_slot);
	if (!goods) return;
	if (!Piles(*goods)) return GetBuyItemNum(InputNumDialog::kBuy, 1);
	AskCount(InputNumDialog::kBuy, ItemMgr::kMostInStack, 0, {this, &ItemInfoDialog::GetBuyItemNum});
}

// The same option serves two windows, and the one that is open decides which request goes out.
// PressOption closes the popup afterwards.
void ItemInfoDialog::Claim() { IsWindowOpen<WelFareExchangeLayer>() ? QueryTakeChangeGift(m_x) : QueryDailyActivityList(DailyOp::kTakeAward, m_slot); }

// ---- Questions. They stand on the popup, one at a time, and go with it.

void ItemInfoDialog::ShowQuestion(Node* dialog, Point at) {
	// All questions share one tag, so a new one takes the place of the last, as when the price
	// follows the count.
	ReplaceChild(this, dialog, kQuestionZ, kQuestionTag);
	if (!dialog) return;
	dialog->setPosition(at);
	FollowPriority(dialog, kQuestionAhead);
}

void ItemInfoDialog::AskCount(int purpose, int most, int start, const Callback<int, int>& entered) {
	ShowQuestion(MakeKeypad(purpose, most, start, entered), kKeypadPlace);
}

void ItemInfoDialog::AskPassword() {
	InputMsgDialog* dialog = InputMsgDialog::create();
	if (!dialog) return;
	dialog->setMode(InputMsgDialog::kItemPassword);
	dialog->setSchdule({this, &ItemInfoDialog::onGetPassword});
	ShowQuestion(dialog, toNode(dialog->position()));
}

void ItemInfoDialog::GetDiscardItemNum(int, int count) {
	// A count of 0, or an item that has left its slot, ends here without a question and leaves the
	// popup open.
	DialogOKCancel* dialog = count != 0 && InBag() ? DialogOKCancel::create() : nullptr;
	if (!dialog) return;
	// Kept in a member because the confirmation calls back with a node and not with the count.
	m_discardCount = count;
	dialog->SetText("", Format("%s[c1]%s[/c]", Str(kTextDiscard), m_item.m_item->m_name));
	dialog->SetOKCallBack({this, &ItemInfoDialog::CheckDiscardItem});
	ShowQuestion(dialog, toNode(dialog->position()));
}

void ItemInfoDialog::ShopSellItemNum(int, int count) {
	m_count = count;
	// exchange clears the flag as it reads it, so one press of the option leads to one price
	// question.
	if (std::exchange(m_asksPrice, false)) AskCount(InputNumDialog::kPrice, m_price, 0, {this, &ItemInfoDialog::SellItemPrice});
}

// ---- Answers

void ItemInfoDialog::SendUse(int count, int target) {
	// A slot of -1 means that only the id is known. The place must be found before the request,
	// which names the slot.
	if (m_slot == -1) m_slot = ItemStore().FindPackageItemById(m_item.m_id);
	if (Seen().Take(count)) QueryItemUse(m_slot, count, target);
}

void ItemInfoDialog::SendUseItem(int count) { SendUse(count, UseOn::kHero); }
void ItemInfoDialog::SendUseItemToPet(int count) { SendUse(count, UseOn::kPet); }
void ItemInfoDialog::CheckUseItem(Node*) { SendUseItem(1); }

void ItemInfoDialog::GetItemNum(int, int count) {
	SendUseItem(count);
	removeFromParent();
}

void ItemInfoDialog::GetItemNumToPet(int, int count) {
	SendUseItemToPet(count);
	removeFromParent();
}

void ItemInfoDialog::CheckDiscardItem(Node*) {
	// The bag may have changed while the confirmation stood, so everything is checked once more.
	// Take comes last: it counts the items as gone, which must not happen when a check before it
	// fails.
	if (const PItem* item = InBag(); item && !WhyNotDiscard(*item) && Seen().Take(m_discardCount)) QueryDiscardItem(m_slot, m_discardCount);
	removeFromParent();
}

void ItemInfoDialog::SellItemNum(int, int count) {
	m_count = count;
	// DosellItem has the signature of a button's callback, so it reads the count from m_count.
	DosellItem(nullptr);
}

void ItemInfoDialog::DosellItem(Node*) {
	if (Seen().Take(m_count)) QuerySellOrBuyInfo(NpcDeal::kSell, m_slot, m_count);
	removeFromParent();
}

void ItemInfoDialog::GetBuyItemNum(int, int count) {
	m_count = count;
	// With a full bag the popup stays open, and nothing is sent to either the market or the shop.
	if (ItemStore().IsPackFull()) return Tip(kTextBagFull);
	if (m_slot != kMarketSlot) return DoBuyItem(nullptr);
	QueryMarketInfo(MarketOp::kBuy, m_y, m_x, count);
	removeFromParent();
}

void ItemInfoDialog::DoBuyItem(Node*) {
	const PItem* goods = ShopGoods(m_slot); // scripts may have a list of their own
	// Nothing is bought when the list has a different item in this slot by now. A slot that the
	// list doesn't reach can't be compared, so its request goes out.
	if (!goods || goods->m_id == m_item.m_id) QuerySellOrBuyInfo(NpcDeal::kBuy, m_slot, m_count);
	removeFromParent();
}

void ItemInfoDialog::SellItemPrice(int, int price) {
	m_price = price;
	// The price is only handed on, with the slot and the count; this method doesn't close the
	// popup.
	if (InBag()) m_sell(m_slot, m_count, price);
}

void ItemInfoDialog::GetAffixItemNum(int, int count) {
	m_count = count;
	if (count == 0) return Tip(kTextNoCount);
	// The mail page is looked for among the children of the popup's parent, so this must come
	// before the popup is removed.
	EmailPage* mail = FindChild<EmailPage>(parent(), EmailPage::kTag);
	if (const PItem* item = InBag(); item && mail) mail->AddAffixItem(*item, m_slot, count);
	removeFromParent();
}

void ItemInfoDialog::onGetPassword(int, const std::string& password) {
	// The password is sent only while the slot holds the same item; otherwise it would be tried on
	// another one.
	if (InBag()) QueryUnlockItem(m_slot, password);
	removeFromParent();
}
