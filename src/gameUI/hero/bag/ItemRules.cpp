/*
 * Answers what may be done with an item: which buttons its popup gets, what using it leads to,
 * what speaks against discarding it, and whether a request may still take from its slot. The first
 * three follow from the item's fields and the tables below. The last also depends on the store's
 * record of what earlier requests took, which Take adds to and MayTake reads. Callers ask Take
 * right before they send a request and send nothing when it refuses.
 */
#include "gameUI/hero/bag/ItemRules.h"
#include "control/dialogs/InputMsgDialog.h"
#include "data/ItemMgr.h"
#include "data/Rules.h"
#include "data/stores/CEquip.h"

namespace {

enum {
	kTextLockedUse = 16200,
	kTextNotFromBag = 16202,
	kTextCannotDiscard = 16205,
	kTextLockedDiscard = 16206,
	kTextNothingToDiscard = 16210,
	kTextUsedElsewhere = 11811,
};

// A row covers the ids from first to last, both included; a single id has the same number twice.
struct UseRow {
	int first, last;
	ItemUse use;
};

// For the pairs the value is the id of the other item, here 4 higher: 2549 goes with 2553.
constexpr UseRow kBagUses[] = {
	{1100, 1100, {ItemUse::kUseOne}},
	{1105, 1105, {ItemUse::kUseOne}},
	{1816, 1816, {ItemUse::kFoundGuild}},
	{1834, 1834, {ItemUse::kRefuse, kTextNotFromBag}},
	{2375, 2378, {ItemUse::kUseOne}},
	{2503, 2503, {ItemUse::kRename, InputMsgDialog::kHeroName}},
	{2504, 2504, {ItemUse::kRename, InputMsgDialog::kOtherName}},
	{2548, 2548, {ItemUse::kAskPairs, 2552}},
	{2549, 2549, {ItemUse::kAskPairs, 2553}},
	{2550, 2550, {ItemUse::kAskPairs, 2554}},
	{2551, 2551, {ItemUse::kAskPairs, 2555}},
	{2571, 2571, {ItemUse::kChangeSex}},
	{2815, 2815, {ItemUse::kLoudspeaker}},
	{2919, 2919, {ItemUse::kRefuse, kTextUsedElsewhere}},
	{2930, 2930, {ItemUse::kUseOne}},
	{3234, 3234, {ItemUse::kLoudspeaker}},
};

// Differs from the bag page's table. A stack of item 1100, for example, is used singly there but
// asks for a count in the popup, as it has no row here.
constexpr UseRow kPopupUses[] = {
	{851, 860, {ItemUse::kUseOne}},
	{1800, 1802, {ItemUse::kUseOne}},
	{1816, 1816, {ItemUse::kFoundGuild}},
	{1834, 1834, {ItemUse::kRefuse, kTextNotFromBag}},
	{2375, 2378, {ItemUse::kUseOne}},
};

// Indices into ItemOptions, which has nine places, so 8 is the last one.
enum Place {
	kLockButton = 3,
	kBindButton = 4,
	kDiscardButton = 5,
	kMainButton = 6,
	kThirdButton = 8
};

constexpr struct {
	int context;
	ItemOption::Id option;
} kMainOptions[] = {
	{ItemContext::kWorn, ItemOption::kTakeOff},
	{ItemContext::kSelling, ItemOption::kSell},
	{ItemContext::kBuying, ItemOption::kBuy},
	{ItemContext::kPuttingInGear, ItemOption::kPutIn},
	{ItemContext::kMail, ItemOption::kAttach},
	{ItemContext::kShopSelling, ItemOption::kSellToShop},
	{ItemContext::kPuttingIn, ItemOption::kPutIn},
	{ItemContext::kTrade, ItemOption::kPutIn},
	{ItemContext::kChat, ItemOption::kPutIn},
	{ItemContext::kReward, ItemOption::kClaim},
};

// Both the type and the id have to match. The last row takes type 21 with any id up to 65535.
constexpr struct {
	int type, firstId, lastId;
	Place place;
	ItemOption::Id option;
} kSpecialOptions[] = {
	{16, 750, 750, kMainButton, ItemOption::kUseOnPet},
	{16, 780, 780, kMainButton, ItemOption::kUseOnPet},
	{19, 1804, 1805, kThirdButton, ItemOption::kUseOnPet},
	{19, 1815, 1815, kThirdButton, ItemOption::kRecord},
	{19, 1822, 1825, kThirdButton, ItemOption::kUseOnPet},
	{19, 1827, 1831, kMainButton, ItemOption::kRepair},
	{21, 0, 0xFFFF, kMainButton, ItemOption::kLearn},
};

ItemOptions OptionsInBag(const PItem& item) {
	const ItemMgr& items = *ItemMgr::GetInstance();
	// Starts with kNone everywhere, so a button that no rule fills stays without an option.
	ItemOptions options{};
	options[kLockButton] = item.m_locked ? ItemOption::kUnlock : ItemOption::kLock;
	options[kBindButton] = ItemOption::kBind;
	if (items.CanDiscard(item)) options[kDiscardButton] = ItemOption::kDiscard;
	// From here on the order matters, as a later rule overwrites the main button. An item of type
	// 19 with id 1828 ends with kRepair even if it can be used, while 1804 gets its option on the
	// third button and keeps the main one.
	if (items.CanUse(item)) options[kMainButton] = ItemOption::kUse;
	if (items.IsCompoundItem(item)) options[kMainButton] = ItemOption::kCompose;
	if (item.IsEquip()) options[kMainButton] = ItemOption::kWear;
	for (const auto& row : kSpecialOptions)
		if (item.m_type == row.type && item.m_id >= row.firstId && item.m_id <= row.lastId) options[row.place] = row.option;
	return options;
}

const PItem* ItemAt(int slot) {
	const std::vector<PItem>& bag = MyBag();
	// A negative slot turns into a huge number and fails the size check. An id of 0 marks an empty
	// slot.
	return size_t(slot) < bag.size() && bag[size_t(slot)].m_id != 0 ? &bag[size_t(slot)] : nullptr;
}

}

SeenItem SeenItem::At(int slot) {
	const PItem* item = ItemAt(slot);
	return {slot, item ? item->m_id : 0};
}

const PItem* SeenItem::InBag() const {
	const PItem* item = ItemAt(slot);
	// The id is compared, not the single piece: another item with the same id in this slot passes
	// as the same.
	return item && item->m_id == id ? item : nullptr;
}

bool SeenItem::MayTake(int count) const {
	const PItem* item = InBag();
	const int before = ItemStore().taken.From(slot);
	// With 5 in the slot and 3 already taken, 2 more may go (5 >= 5) but 3 may not (5 < 6). As
	// long as nothing was taken, the count isn't compared.
	return item && (before == 0 || item->m_num >= before + count);
}

bool SeenItem::Take(int count) const {
	const bool may = MayTake(count);
	// Recorded before the caller sends its request, so a second press is measured against what is
	// left.
	if (may) ItemStore().taken.Take(slot, count);
	return may;
}

ItemUse UseInBagPage(const PItem& item) {
	// Gear comes before the lock, so a locked piece can still be worn from the bag page.
	if (item.IsEquip()) return {ItemUse::kWear};
	if (item.m_locked) return {ItemUse::kRefuse, kTextLockedUse};
	if (const UseRow* row = FindRange(kBagUses, item.m_id)) return row->use;
	// A single item never asks for a count; a stack asks only if the item manager wants it for
	// this id.
	return {item.m_num > 1 && ItemMgr::GetInstance()->isNeedShowInputNumDialog(item.m_id) ? ItemUse::kAskCount : ItemUse::kUseOne};
}

ItemUse UseInPopup(const PItem& item) {
	if (item.m_locked) return {ItemUse::kRefuse, kTextLockedUse};
	if (const UseRow* row = FindRange(kPopupUses, item.m_id)) return row->use;
	return {item.m_num > 1 ? ItemUse::kAskCount : ItemUse::kUseOne};
}

int WhyNotDiscard(const PItem& item) {
	// The type is checked before the lock, so a locked item of these types gets this text and not
	// the one about the lock.
	if (item.m_type == 17 || item.m_type == 18) return kTextCannotDiscard; // what is for pets
	if (item.m_locked) return kTextLockedDiscard;
	return item.m_id == 0 ? kTextNothingToDiscard : 0;
}

ItemOptions OptionsOf(const PItem& item, int context) {
	if (context == ItemContext::kBag) return OptionsInBag(item);
	ItemOptions options{};
	const bool isWeaponOrArmour = (item.m_type >= 1 && item.m_type <= 5) || (item.m_type >= 31 && item.m_type <= 42);
	// Only types 1 to 5 and 31 to 42 can be put in here; for others the popup has no button at
	// all.
	if (context == ItemContext::kPuttingInGear && !isWeaponOrArmour) return options;
	// A context without a row, such as kView or kBuff, also leaves all buttons empty.
	for (const auto& row : kMainOptions)
		if (row.context == context) options[kMainButton] = row.option;
	return options;
}
