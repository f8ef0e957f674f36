/*
 * Keeps what the hero wears in step with the server and looks at what new items make possible.
 * Requests to put on or take off change nothing locally; the worn pieces are written when the full
 * list or a single update comes. The answer to a request mainly settles a refusal, or tells which
 * bag slot received a piece that was taken off. New items are matched against a table of
 * improvements, and better equipment is offered in a dialog.
 */
#include "net/hero/Equipment.h"
#include "control/ScreenMgr.h"
#include "control/kit/Follow.h"
#include "data/MyPets.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "engine/Log.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

// ---- Requests

void QueryEquipList() { QueryMsgHeader(Msg::kEquipList); }
void QueryPutOffEquip(int slot) { QueryItemWear(WearOp::kTakeOff, slot); }
void QueryPutOnEquip(int bagSlot) { QueryItemWear(WearOp::kPutOn, bagSlot); }
void QueryItemWear(int op, int slot) { Request(Msg::kWearEquip).Byte(op).Byte(slot).Send(); }

// ---- Replies

void DealMsgEquipList(qov_Stream& body) {
	// The message has no slot numbers: the pieces come in slot order, one for each slot, so the
	// loop must read them all.
	for (int slot = 0; slot < HeroData::kEquipSlots; ++slot) {
		PItem& item = MyHero().equip.Write(slot);
		item.m_pos = slot;
		ReadItemData(&item, body);
	}
	if (GameMap* map = FindWindow<GameMap>()) map->CheckHeroWeaponEffect();
	OwnChanged(Own::kSteps);
}

void DealMsgUpdateEquip(qov_Stream& body) {
	int slot = body.ReadByte();
	// A slot out of range is ignored, but the windows below are refreshed all the same.
	if (slot < HeroData::kEquipSlots) ReadItemData(&MyHero().equip.Write(slot), body);
	if (GameMap* map = FindWindow<GameMap>()) map->CheckHeroWeaponEffect();
	if (HeroLayer* window = FindWindow<HeroLayer>()) window->UpdatebagEquipData();
	const auto* offer = FindWindow<ItemOrSkillRecvDialog>();
	if (offer && offer->IsToWear()) GameLayer::Current()->StartAutoUseItemCheck(); // he may have put that on himself
}

// The answer to taking off or putting on. What the hero wears then comes with Msg::kEquipUpdate and Msg::kBag.
int DealMsgUpdateEquipItem(qov_Stream& body) {
	int op = body.ReadByte();
	const int slot = body.ReadByte();
	// Putting on has one more byte before the result. Left unread, it would be taken for the
	// result.
	if (op == WearOp::kPutOn) body.ReadByte();
	if (op > WearOp::kPutOn) return -1;
	bool done = ReadResult(body);
	if (op == WearOp::kPutOn) {
		// The piece never left the bag, so the one that was counted as taken is answered for.
		// After a success the bag's own news does that.
		if (!done) ItemStore().taken.Answered(slot, 1);
		return -1;
	}
	if (!done) {
		LogInfo(">>> unEquip item failed.");
		return -1;
	}
	// The bag slot follows only when taking off succeeded.
	int bagSlot = body.ReadByte();
	if (HeroLayer* window = FindWindow<HeroLayer>()) window->UpdatebagEquipData();
	if (BagLayer* bag = FindWindow<BagLayer>()) bag->UpdatePackageData(bagSlot);
	return bagSlot;
}

// ---- New items

// The improvements that items can make possible; a row for each.
static const struct {
	// Both ends belong to the range, and ranges overlap: item 300 is in the first three rows, item
	// 475 only in the third.
	int first, last; // ids
	Improvement::Kind kind;
	bool needsPet = false;
} kImproving[] = {
	{1, 474, Improvement::kUpgradeEquip},
	{1, 474, Improvement::kInlayEquip},
	{1, 476, Improvement::kStrengthenEquip},
	{506, 518, Improvement::kUpgradeEquip},
	{519, 519, Improvement::kInlayEquip},
	{540, 570, Improvement::kLearnPetSkill, true},
	{540, 570, Improvement::kRaisePetSkill, true},
	{610, 610, Improvement::kStrengthenEquip},
	{631, 631, Improvement::kPetForm, true},
	{834, 834, Improvement::kPetLevel},
	{2251, 2254, Improvement::kStrengthenMount},
	{2301, 2303, Improvement::kAdvanceMount},
	{2310, 2313, Improvement::kPetArmour},
	{2370, 2370, Improvement::kEvolvePet},
};

// Goes on after a match, since one item can serve several improvements. Item 550 leads to two
// checks with a pet and to none without. The slot and the count don't matter.
void CheckPackageCanUp(int, int itemId, int) {
	const bool hasPet = !MyPets().empty();
	for (const auto& items : kImproving)
		if (itemId >= items.first && itemId <= items.last && (hasPet || !items.needsPet)) CheckImproveMgr::getInstance()->CheckImproveItemByIdx(items.kind);
}

static const engine::Point kPushPos{700, 65};

void DealMsgPushEquip(engine::Node* sender) {
	if (!sender) return;
	CEquip& items = ItemStore();
	if (const PItem* piece = items.FindBetterEquip()) {
		// An offer still open is replaced, so that two never lie on top of each other.
		RemoveWindow<ItemOrSkillRecvDialog>();
		if (ItemOrSkillRecvDialog* dialog = OpenWindow<ItemOrSkillRecvDialog>()) {
			dialog->setPosition(kPushPos);
			dialog->MSG_DEAL_REWARD(*piece);
			ScreenMgr::GetInstance()->ConvertNodePoint(dialog);
		}
	}
	// Done even when nothing was better, so that the next call weighs only pieces that come after
	// this one.
	items.ResetGotEquip();
}

static const Replies kEquipment{
	{Msg::kEquipList, DealMsgEquipList},
	{Msg::kWearEquip, [](qov_Stream& body) { DealMsgUpdateEquipItem(body); }},
	{Msg::kEquipUpdate, DealMsgUpdateEquip},
};

}
