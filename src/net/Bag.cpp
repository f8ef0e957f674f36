/*
 * Sends the requests for the bag, single items and footprints, and stores or shows what comes
 * back. Item details are written into the slots of the hero or the bag, and the bag's page is
 * redrawn once the awaited ones are in. A definition that the tables lacked is added to DataConsts
 * and then linked to the items already held. The table at the end ties each message to its
 * handler.
 */
#include "net/Bag.h"
#include "control/ScreenMgr.h"
#include "data/ItemMgr.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/bag/HeroBagPage.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "net/Common.h"
#include "net/Market.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/OpenQuestions.h"
#include "shell/link/Request.h"
#include <memory>

namespace MsgDealMgr {

// ---- Requests

void QueryPackageList() { QueryMsgHeader(Msg::kBagList); }
void QueryPackageAdd() { Request(Msg::kBagExtend).Byte(1).Send(); }

void QueryDiscardItem(int slot, int count) { Request(Msg::kBag).Byte(BagOp::kDiscard).Byte(slot).Byte(count).Send(); }

int QueryItemUse(int slot, int count, int target) {
	// The slot travels as one byte, and 255 is refused along with everything above it.
	if (slot < 0 || slot > 254) return 0;
	// Use on the hero needs one more byte, 0 here and 1 in QueryUseHuiGuiFu. For a pet the message
	// ends with the target.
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

void QueryFoodItemList() { Request(Msg::kMarket).Byte(MarketOp::kFootprints).Send(); }
void QueryBuyFoot(int id) { Request(Msg::kMarket).Byte(MarketOp::kBuyFootprint).UInt(id).Send(); }
void QueryEquipFoot(int id) { Request(Msg::kMarket).Byte(MarketOp::kWearFootprint).UInt(id).Send(); }
void QueryUnEquipFoot(int id) { Request(Msg::kMarket).Byte(MarketOp::kTakeOffFootprint).UInt(id).Send(); }

// ---- Replies

// One item with all its values. Those of the bag come after its list, which has the ids and the counts alone.
void DealMsgItemDetail(qov_Stream& body) {
	int where = body.ReadByte();
	size_t slot = body.ReadByte();
	// The slot comes from the message, so it is checked against the array here and against the
	// list's size below. A detail that doesn't fit is not stored.
	if (where == ItemPlace::kWorn && slot < HeroData::kEquipSlots) ReadItemData(&MyHero().equip[slot], body);
	if (where != ItemPlace::kBag) return;
	CEquip& equip = DataMgr::GetInstance()->GetEquip();
	if (slot < equip.packageList.size()) ReadItemData(&equip.packageList[slot], body);
	// Counts down one for each bag detail, even one that found no slot. With 3 awaited, the first
	// two return here and the third reaches 0 and redraws the page, which saves a redraw for each
	// item.
	if (--equip.awaitedDetails > 0) return;
	if (HeroBagPage* page = FindChild<HeroBagPage>(FindWindow<BagLayer>(), HeroBagPage::kTag)) page->ReLoadData(equip.packageList);
}

// Links the definition to items with its id that have none yet, and leaves existing links alone.
// The items hold a plain pointer and don't own it.
static void GiveDefinition(std::vector<PItem>& items, CItem* definition) {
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
	// Taken before the move below, which leaves item empty. The pointer may be used only if
	// AddItem accepts the definition.
	CItem* definition = item.get();
	// The question is closed before AddItem, so a refused definition counts as answered too.
	OpenQuestions::Answered(OpenQuestions::kItem, definition->m_id);
	if (!DataConsts::GetInstance()->AddItem(std::move(item))) return;

	CEquip& equip = DataMgr::GetInstance()->GetEquip();
	// The bag, the shop and the mails may hold items that came before their definition, so all
	// three are gone through.
	GiveDefinition(equip.packageList, definition);
	GiveDefinition(equip.ShopItemList, definition);
	for (MailData& mail : DataMgr::GetInstance()->GetSocial().m_nrMailData) GiveDefinition(mail.item, definition);
}

void DealMsgPackgeInfo(engine::Node* gameLayer, qov_Stream& body) {
	if (!gameLayer) return;
	// Closes before the result is read, so the window goes even when the reply is a failure.
	RemoveWindow<HeroInfoLayer>();
	body.ReadUInt(); // the player
	int slot = body.ReadByte();
	if (!ReadResult(body)) return;
	PItem item;
	ReadItemData(&item, body);
	// An item without a definition isn't shown. It is a local copy that GiveDefinition doesn't
	// reach, so a definition that comes later won't open the dialog.
	if (!item.m_item) return;
	// During a battle the dialog must lie above the battle window, so its z is taken from there.
	int z = FindWindow<BattleLayer>() ? BattleLayer::kPlace.z + 10 : 100;
	ItemInfoDialog* dialog = ItemMgr::GetInstance()->ShowItemInfoLayer(item.m_id, item, {290, 115}, gameLayer, -153, z);
	if (!dialog) return;
	dialog->reLoadData(item, slot, ItemInfoDialog::kView, -1, -1);
	ScreenMgr::GetInstance()->ConvertNodePoint(dialog);
}

static void DealItemTip(qov_Stream& body) {
	int kind = body.ReadByte();
	// Only kinds 3, 4 and 5 show their text. The byte before the text is read just to get past it.
	if (kind < 3 || kind > 5) return;
	body.ReadByte();
	TipText(body);
}

// The bag has got more slots.
static void DealPackageAdd(qov_Stream& body) {
	body.ReadByte();
	if (!ReadResult(body)) return;
	int slot = body.ReadByte();
	BagLayer* bag = FindWindow<BagLayer>();
	HeroBagPage* page = FindChild<HeroBagPage>(bag, HeroBagPage::kTag);
	// The page is looked for inside the bag, so finding it also proves that bag isn't null. With
	// the bag closed the new slots are not noted here.
	if (!page) return;
	page->ShowMyMoney();
	bag->UpdatePackageData(slot);
}

// The shown item needs a wrapper, because its handler also takes the layer to put the dialog on.
static const Replies kBag{
	{Msg::kItemDetail, DealMsgItemDetail},
	{Msg::kItemDefinition, DealMsgUnExistItemInfo},
	{Msg::kShownItem, [](qov_Stream& body) { DealMsgPackgeInfo(InGameLayer(), body); }},
	{Msg::kItemTip, DealItemTip},
	{Msg::kBagExtend, DealPackageAdd},
};

}
