/*
 * Keeps the stored bag in step with the server. A bag list brings ids and counts, and for each
 * listed slot the details are then asked for; the bag page is redrawn when the last of them has
 * come. After that, news about single slots changes the store piece by piece and refreshes
 * whatever depends on items. The record of taken items is told of each answer, so that it can
 * settle what was still under way. Definitions missing from the client's tables are added later
 * and given to the items that wait for them.
 */
#include "net/hero/Bag.h"
#include "control/ScreenMgr.h"
#include "control/effects/WaitAniMgr.h"
#include "control/kit/Follow.h"
#include "control/kit/Level.h"
#include "data/ItemMgr.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/tables/DataConsts.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/bag/HeroBagPage.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/hero/character/HeroJingJie.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "net/ScriptCalls.h"
#include "net/hero/Equipment.h"
#include "net/pet/PetOperations.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/AskedOnce.h"
#include "shell/link/Request.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <memory>

namespace MsgDealMgr {

// ---- Requests

void QueryPackageList() { QueryMsgHeader(Msg::kBagList); }
void QueryPackageAdd() { Request(Msg::kBagExtend).Byte(1).Send(); }

void QueryDiscardItem(int slot, int count) { Request(Msg::kBag).Byte(BagOp::kDiscard).Byte(slot).Byte(count).Send(); }

int QueryItemUse(int slot, int count, int target) {
	// The slot goes out as one byte, and 255 isn't accepted as a slot, nor is -1.
	if (slot < 0 || slot > 254) return 0;
	// Use on the hero carries one more byte, 0 here. QueryUseHuiGuiFu sends the same message with
	// 1 in its place.
	Request(Msg::kBag).Byte(BagOp::kUse).Byte(slot).Byte(count).Byte(target).ByteIf(target == UseOn::kHero, 0).Send();
	return 1;
}

void QueryUseHuiGuiFu(int slot, int count) { Request(Msg::kBag).Byte(BagOp::kUse).Byte(slot).Byte(count).Byte(UseOn::kHero).Byte(1).Send(); }
void QueryMoveBagItem(int from, int to) { Request(Msg::kBag).Byte(BagOp::kMove).Byte(from).Byte(to).Send(); }
void QueryItemSwapPos(int from, int to) { QueryMoveBagItem(from, to); }
void QueryBandItem(int slot) { Request(Msg::kBag).Byte(BagOp::kBind).Byte(slot).Send(); }
void QueryLockItem(int slot) { Request(Msg::kBag).Byte(BagOp::kLock).Byte(slot).Send(); }
void QueryUnlockItem(int slot, const std::string& password) { Request(Msg::kBag).Byte(BagOp::kUnlock).Byte(slot).Text(password).Send(); }
void QuerySortPackage() { Request(Msg::kBag).Byte(BagOp::kSort).Send(); }

void QueryItemDetail(int where, int slot) { Request(Msg::kItemDetail).Byte(where).Byte(slot).Send(); }
void QueryItemServerDetail(int itemId) { Request(Msg::kItemDefinition).Word(itemId).Send(); }
void QueryPlayerPackge(int playerId, int slot) { Request(Msg::kShownItem).UInt(playerId).Byte(slot).Send(); }

// ---- The bag's content

static const size_t kLeastSlots = 200;
static const int kAscensionPill = 3193;

static void ShowStoredBag() {
	if (HeroBagPage* page = HeroBagPage::Find()) page->ReLoadData(MyBag());
}

// Takes a number of slots, not an index, and never shrinks the bag. Each new slot gets its own
// index as m_pos, so the two agree for empty slots too.
static void GrowBag(std::vector<PItem>& bag, size_t slots) {
	while (bag.size() < slots) {
		const int slot = int(bag.size());
		bag.emplace_back().m_pos = slot;
	}
}

void DealMsgPackageList(qov_Stream& body) {
	CEquip& items = ItemStore();
	items.packageList.clear();
	GrowBag(items.packageList, kLeastSlots);
	// Starts from 0 again, or details still awaited from an earlier list would be added to those
	// of this one.
	items.awaitedDetails = 0;
	items.taken.AllAnswered();
	ReadList(body, body.ReadByte(), [&](int) {
		PItem item;
		item.m_pos = body.ReadByte();
		item.m_id = body.ReadWord();
		item.m_num = body.ReadByte();
		item.m_item = item.m_id != 0 ? ItemMgr::GetInstance()->getItem(item.m_id) : nullptr;
		// Slot 210 needs 211 slots, more than the bag starts with; without this the next line
		// would write past its end.
		GrowBag(items.packageList, size_t(item.m_pos) + 1);
		items.packageList[size_t(item.m_pos)] = item;
		QueryItemDetail(ItemPlace::kBag, item.m_pos);
		++items.awaitedDetails;
	});
	if (items.awaitedDetails == 0) ShowStoredBag(); // else the last of them does it
	OwnChanged(Own::kItems);
	if (GameLayer* layer = GameLayer::Current()) layer->StartAutoUseItemCheck();
}

static void DealBagList(qov_Stream& body) {
	DealMsgPackageList(body);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->UpdateJingJieDot();
}

static void ShowAscension() {
	ToScripts::RebirthItemChanged();
	if (qov_hero* hero = GameMap::MyHeroNode()) hero->UpdateFsModel(MyHero());
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnFeiShengXiuLianButton(true);
}

static int ChangeSlot(GameLayer* layer, int news, qov_Stream& body) {
	std::vector<PItem>& bag = MyBag();
	// The three are read in the order they are declared, which is the order they are sent in.
	const int slot = body.ReadByte(), id = body.ReadWord(), count = body.ReadByte();
	// Nothing has been changed yet, so a slot outside the bag leaves the store alone.
	if (size_t(slot) >= bag.size()) return -1;
	PItem& item = bag[size_t(slot)];
	// The old values are kept before the piece is overwritten, as what follows compares against
	// them.
	const int idBefore = item.m_id, countBefore = std::exchange(item.m_num, count);
	TakenItems& taken = ItemStore().taken;
	const bool isAnother = id != idBefore || count == countBefore; // a piece that was taken off may be like the one that was put on
	// The same item going from 10 to 7 answers for 3, and going from 7 to 10 for 0. When the id
	// differs or the count stays the same, the difference says nothing, so whatever was taken from
	// this slot is answered for.
	taken.Answered(slot, isAnother ? taken.From(slot) : std::max(countBefore - count, 0));
	item.m_pos = slot;
	ReadItemData(&item, body);

	// Looks at what the slot held before, since using up the last pill leaves another id there.
	if (idBefore == kAscensionPill) ShowAscension();
	CheckPackageCanUp(slot, id, count);
	std::vector<int>& gained = BattleLayer::Params().m_award.itemIds;
	// Id 0 is an emptied slot. A count that grew is a gain whatever the kind of news.
	if (id != 0 && (news == BagNews::kGained || count > countBefore)) gained.push_back(id);
	if (layer && (news == BagNews::kGained || news == BagNews::kUsed)) layer->StartAutoUseItemCheck();
	// The list isn't emptied here, so ids left from an earlier change start the check as well.
	if (layer && !gained.empty()) layer->StartGetItemOrMoneyCheck();
	OwnChanged(Own::kItems);
	return slot;
}

int DealMsgUpdatePackage(engine::Node* gameLayer, qov_Stream& body) {
	const int news = body.ReadByte();
	if (news == BagNews::kSorted) {
		WaitAniMgr::GetInstance()->RemoveWaitAnimation(kWaitForSortedBag);
		const bool hasList = body.ReadByte() == 1;
		// Without a list the stored bag is drawn again as it is.
		hasList ? DealMsgPackageList(body) : ShowStoredBag();
		return -1;
	}
	// A list leaves at least kLeastSlots slots, so an empty bag is one whose list hasn't come, and
	// there is no slot to change.
	if (MyBag().empty() || news == BagNews::kNothing) return -1;
	// The cast gives null for any other node, and ChangeSlot then leaves out the checks that need
	// the layer.
	if (news != BagNews::kDiscarded) return ChangeSlot(dynamic_cast<GameLayer*>(gameLayer), news, body);
	const int slot = body.ReadByte(), count = body.ReadByte();
	// A refused discard is settled here with its count. One that succeeded changes no slot at this
	// point.
	if (!ReadResult(body)) ItemStore().taken.Answered(slot, count);
	return -1;
}

// All that counts items.
static void ShowSlot(int slot) {
	if (BagLayer* bag = FindWindow<BagLayer>()) bag->UpdatePackageData(slot);
	UpdatePetMaterials();
	if (GameLayer* layer = GameLayer::Current()) layer->UpdateDuanZaoStoneAndItemNum();
	if (GameMenu* menu = FindWindow<GameMenu>()) {
		menu->ChectZuoQiRed();
		menu->CheckShenQiRed();
		menu->ChectLingShouRed();
	}
}

static void DealBag(qov_Stream& body) {
	const int slot = DealMsgUpdatePackage(InGameLayer(), body);
	// -1 means that no single slot changed. The dots below are refreshed even then.
	if (slot != -1) ShowSlot(slot);
	if (!IsOpen(HeroJingJie::kGate)) return;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->UpdateJingJieDot();
	if (HeroLayer* window = FindWindow<HeroLayer>()) window->UpdateJingJieDot();
}

// ---- Single items

// One item with all its values. Those of the bag come after its list, which has the ids and the counts alone.
void DealMsgItemDetail(qov_Stream& body) {
	int where = body.ReadByte();
	size_t slot = body.ReadByte();
	if (where == ItemPlace::kWorn && slot < HeroData::kEquipSlots) ReadItemData(&MyHero().equip.Write(slot), body);
	if (where != ItemPlace::kBag) return;
	CEquip& equip = ItemStore();
	if (slot < equip.packageList.size()) ReadItemData(&equip.packageList[slot], body);
	// Counts details for slots outside the bag too, or the last one would never be reached. With 3
	// awaited, the first two leave 2 and 1 and return, and the third draws the bag. A detail asked
	// for later takes it below 0 and draws at once.
	if (--equip.awaitedDetails > 0) return;
	ShowStoredBag();
	OwnChanged(Own::kSteps);
}

static void GiveDefinition(std::vector<PItem>& items, CItem* definition) {
	// Items that already have a definition keep it.
	for (PItem& item : items)
		if (item.m_id == definition->m_id && !item.m_item) item.m_item = definition;
}

// The definition of an item that the client's tables lack.
void DealMsgUnExistItemInfo(qov_Stream& body) {
	auto item = std::make_unique<CItem>();
	item->m_id = body.ReadWord();
	item->m_type = body.ReadByte();
	item->m_level = body.ReadByte();
	item->m_sex = body.ReadByte() != 0;
	item->m_name = body.ReadString();
	item->m_pic = body.ReadWord();
	item->m_ok = true;
	// Taken before the move below, which leaves the owning pointer empty. Once AddItem has
	// refused, it isn't used again.
	CItem* definition = item.get();
	AskedOnce::Answered(AskedOnce::kItem, definition->m_id);
	if (!DataConsts::GetInstance()->AddItem(std::move(item))) return;

	// Items that came before their definition have none yet, so the bag, the shop and the mails
	// are gone through.
	CEquip& equip = ItemStore();
	GiveDefinition(equip.packageList, definition);
	GiveDefinition(equip.ShopItemList, definition);
	for (MailData& mail : Social().m_nrMailData) GiveDefinition(mail.item, definition);
}

void DealMsgPackgeInfo(engine::Node* gameLayer, qov_Stream& body) {
	if (!gameLayer) return;
	RemoveWindow<HeroInfoLayer>();
	body.ReadUInt(); // the player
	int slot = body.ReadByte();
	if (!ReadResult(body)) return;
	PItem item;
	ReadItemData(&item, body);
	// The dialog is left out for an item whose definition isn't known.
	if (!item.m_item) return;
	// Ten above the battle window while there is one, so that it doesn't cover the dialog.
	int z = FindWindow<BattleLayer>() ? BattleLayer::kPlace.z + 10 : 100;
	ItemInfoDialog* dialog = ItemMgr::GetInstance()->ShowItemInfoLayer(item.m_id, item, {290, 115}, gameLayer, -153, z);
	if (!dialog) return;
	dialog->reLoadData(item, slot, ItemInfoDialog::kView, -1, -1);
	ScreenMgr::GetInstance()->ConvertNodePoint(dialog);
}

static void DealItemTip(qov_Stream& body) {
	int kind = body.ReadByte();
	// The text is shown for kinds 3 to 5 only; it stands behind one more byte, which is skipped.
	if (kind < 3 || kind > 5) return;
	body.ReadByte();
	TipText(body);
}

// The bag has got more slots.
static void DealPackageAdd(qov_Stream& body) {
	body.ReadByte();
	if (!ReadResult(body)) return;
	// Read only after a success, as the refusal has already returned.
	int slot = body.ReadByte();
	if (HeroBagPage* page = HeroBagPage::Find()) page->UpdateSlot(slot);
}

static const Replies kBag{
	{Msg::kBagList, DealBagList},
	{Msg::kBag, DealBag},
	{Msg::kItemDetail, DealMsgItemDetail},
	{Msg::kItemDefinition, DealMsgUnExistItemInfo},
	{Msg::kShownItem, [](qov_Stream& body) { DealMsgPackgeInfo(InGameLayer(), body); }},
	{Msg::kItemTip, DealItemTip},
	{Msg::kBagExtend, DealPackageAdd},
};

}
