/*
 * Carries out the buttons of the page. Press copies the selection into m_asked, and the questions
 * and their answers go by that copy, so selecting another cell meanwhile doesn't redirect them.
 * The answers look at the bag again through InBag or Take before they send a request about an
 * item, since it may have changed while the dialog was open.
 */
#include "control/Page.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/InputMsgDialog.h"
#include "control/kit/Keypad.h"
#include "control/kit/Place.h"
#include "control/kit/Popup.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "engine/Action.h"
#include "engine/Effects.h"
#include "engine/Sprite.h"
#include "gameUI/hero/bag/HeroBagPage.h"
#include "gameUI/hero/bag/ItemViews.h"
#include "gameUI/shop/exchange/ExchangeLayer.h"
#include "gameUI/social/chat/TrumPetDialog.h"
#include "net/ScriptCalls.h"
#include "net/account/CreateHero.h"
#include "net/hero/Bag.h"
#include "net/hero/Equipment.h"
#include "net/hero/Forge.h"

using namespace engine;

namespace {

enum {
	kTextBuySlots = 11800,
	kTextChangeSex = 11807, // from, to
	kTextUseExtension = 11812,
	kTextSortedJustNow = 15800,
	kTextDiscard = 26735,
	kTextMale = 27024,
	kTextFemale = 27025,
	kTextSelectFirst = 28303,
};
constexpr int kTextLacksPair = 13664; // plus the item's id
constexpr int kSortPause = 10; // seconds
constexpr int kPauseTag = -2, kLoudspeakerZ = 904;
constexpr Point kKeypadPlace{240, 65};

void OpenLoudspeaker(Node* window, int itemId) {
	TrumPetDialog* dialog = TrumPetDialog::create();
	if (!dialog) return;
	ReplaceChild(window, dialog, kLoudspeakerZ, TrumPetDialog::kTag);
	dialog->setLayerByItemId(itemId);
}

}

// ---- Buttons

void HeroBagPage::Press(int tag) {
	PlayClick();
	// Sorting and storing don't go by m_asked, so they leave before it is set.
	if (tag == kSort) return Sort();
	if (tag == kStore) return Store();
	if (tag == kExchange) {
		OpenWindow<ExchangeLayer>();
		// Takes the page away with its window, so nothing of it may be used afterwards.
		return parent()->removeFromParent();
	}

	const PItem* item = m_selected.InBag();
	if (!item) {
		// With no item just the discard button says why; the others stay silent.
		if (tag == kDiscard) Tip(WhyNotDiscard({}));
		return;
	}
	m_asked = m_selected;
	switch (tag) {
	case kDiscard: return Discard(*item);
	case kLock: return Lock(*item);
	case kUse: return Use(*item);
	case kCompose: return Compose();
	}
}

void HeroBagPage::Sort() {
	if (!m_sortPause.IsOver()) return Tip(kTextSortedJustNow);
	// Set before the picture is tried, so the pause holds even without the shade, which runs down
	// over the same 10 seconds.
	m_sortPause = Deadline::In(kSortPause);
	ItemMgr::GetInstance()->NewResetBagItem();

	Sprite* shade = Sprite::create("UI/zhenglimengbai.qelp");
	if (!shade) return;
	Progress* pause = Put(Item(kSort), Progress::create(shade), {Middle(Item(kSort)), Anchor::kCentre, 100, kPauseTag});
	pause->setBar({0, 0}, {0, 1});
	pause->setPercent(99);
	pause->runAction(action::sequence({action::progress(kSortPause, 99, 0), action::removeSelf()}));
}

void HeroBagPage::Store() {
	if (MyAccount().IsMultiServer()) return Tip(kTextNotAcrossServers);
	const PItem* item = m_selected.InBag();
	if (!item) return Tip(kTextSelectFirst);
	if (m_selected.MayTake(item->m_num)) CallScript("QueryCangCuStore", m_selected.slot);
}

void HeroBagPage::Discard(const PItem& item) {
	if (const int refusal = WhyNotDiscard(item)) return Tip(refusal);
	// A single item goes straight to the question with a count of 1. Otherwise the keypad starts
	// at the whole stack, while Use starts it at 1.
	if (item.m_num < 2 || !ItemMgr::GetInstance()->isNeedShowInputNumDialog(item.m_id)) return AskDiscard(InputNumDialog::kUse, 1);
	AskCount(item.m_num, item.m_num, {this, &HeroBagPage::AskDiscard});
}

void HeroBagPage::Lock(const PItem& item) {
	// Locking needs no question; taking the lock off needs the password.
	if (!item.m_locked) return MsgDealMgr::QueryLockItem(m_asked.slot);
	AskText(InputMsgDialog::kItemPassword, {this, &HeroBagPage::SendPassword});
}

void HeroBagPage::Compose() {
	const int needed = ItemMgr::GetInstance()->GetCompoundItemNum(m_asked.id);
	// Begin comes after the check and before Take, so nothing is taken when either refuses.
	if (!m_asked.MayTake(needed) || !Welfare().purchase.Begin()) return;
	m_asked.Take(needed);
	MsgDealMgr::QueryComponItem(m_asked.slot);
}

void HeroBagPage::Use(const PItem& item) {
	// The meaning of use.value depends on the action: a text for kRefuse, a dialog mode for
	// kRename, the id of the other item for kAskPairs.
	const ItemUse use = UseInBagPage(item);
	switch (use.action) {
	case ItemUse::kUseOne: return UseCount(InputNumDialog::kUse, 1);
	case ItemUse::kAskCount: return AskCount(item.m_num, 1, {this, &HeroBagPage::UseCount});
	case ItemUse::kWear:
		if (m_asked.Take(1)) MsgDealMgr::QueryPutOnEquip(m_asked.slot);
		return;
	case ItemUse::kRefuse: return Tip(use.value);
	case ItemUse::kRename: return AskText(use.value, {this, &HeroBagPage::SendName});
	case ItemUse::kLoudspeaker: return OpenLoudspeaker(parent(), item.m_id);
	case ItemUse::kFoundGuild: FoundGuildByItem(); return;
	case ItemUse::kAskPairs: {
		// The scarcer of the two items sets the limit: 5 of this and 3 of the other allow up to 3.
		const int pairs = std::min(item.m_num, CountInBag(use.value));
		return pairs > 0 ? AskCount(pairs, 1, {this, &HeroBagPage::UseCount}) : Tip(kTextLacksPair + item.m_id);
	}
	case ItemUse::kChangeSex: {
		const bool isFemale = MyHero().sex == 1;
		Ask(Str(kTextChangeSex, Str(isFemale ? kTextFemale : kTextMale), Str(isFemale ? kTextMale : kTextFemale)), {this, &HeroBagPage::SendSexChange});
		return;
	}
	}
}

// ---- Questions

void HeroBagPage::AskCount(int most, int start, const Callback<int, int>& entered) {
	if (Node* keypad = MakeKeypad(InputNumDialog::kUse, most, start, entered)) ShowPopup(this, keypad, kKeypadPlace);
}

void HeroBagPage::AskText(int mode, const Callback<int, const std::string&>& entered) {
	InputMsgDialog* dialog = InputMsgDialog::create();
	if (!dialog) return;
	dialog->setMode(mode);
	dialog->setSchdule(entered);
	ShowPopup(this, dialog);
}

void HeroBagPage::AskDiscard(int, int count) {
	const PItem* item = m_asked.InBag();
	if (count == 0 || !item || !item->m_item) return;
	// Kept in a member because the dialog's answer brings no arguments.
	m_discardCount = count;
	Ask(Format("%s[c1]%s[/c]?", Str(kTextDiscard), item->m_item->m_name), {this, &HeroBagPage::SendDiscard});
}

// With the item that opens slots, or else for ingots.
void HeroBagPage::OfferExtension() {
	// A tap on a cell doesn't come through Press, so m_asked is set here. Its id is 0 when the bag
	// has no such item, and Extend reads the same id to choose the way.
	m_asked = SeenItem::At(ItemStore().FindPackageItemById(kExtensionItem));
	Ask(Str(m_asked.id != 0 ? kTextUseExtension : kTextBuySlots), {this, &HeroBagPage::Extend});
}

// ---- Answers

void HeroBagPage::Extend() {
	// The way offered is kept: if the item has gone since the question, the next check sends
	// nothing rather than buying slots for ingots.
	if (m_asked.id == 0) return MsgDealMgr::QueryPackageAdd();
	const PItem* item = m_asked.InBag();
	if (!item) return;
	if (item->m_num > 1 && ItemMgr::GetInstance()->isNeedShowInputNumDialog(item->m_id)) return AskCount(item->m_num, 1, {this, &HeroBagPage::UseCount});
	UseCount(InputNumDialog::kUse, 1);
}

void HeroBagPage::UseCount(int, int count) {
	if (m_asked.Take(count)) MsgDealMgr::QueryItemUse(m_asked.slot, count, UseOn::kHero);
}

void HeroBagPage::SendDiscard() {
	if (m_asked.Take(m_discardCount)) MsgDealMgr::QueryDiscardItem(m_asked.slot, m_discardCount);
}

void HeroBagPage::SendPassword(int, const std::string& password) {
	// A password uses nothing up, so InBag is enough and Take isn't called.
	if (m_asked.InBag()) MsgDealMgr::QueryUnlockItem(m_asked.slot, password);
}

void HeroBagPage::SendName(int, const std::string& name) {
	// The request names the item by id, but the check is still on the slot asked about.
	if (m_asked.InBag()) MsgDealMgr::QueryChangeName(m_asked.id, name);
}

void HeroBagPage::SendSexChange() {
	if (m_asked.InBag()) MsgDealMgr::QueryChangeGender(m_asked.id);
}
