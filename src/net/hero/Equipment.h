#pragma once

class qov_Stream;
struct DZ_ItemInfo;
struct DZ_SelItemInfo;
namespace engine {
class Node;
}

// Msg::kWearEquip
namespace WearOp {
enum {
	kTakeOff = 0,
	kPutOn = 1,
};
}

// Msg::kForgeRefine
namespace RefineOp {
enum {
	kCuiLianCount = 1,
	kCuiLian = 2,
	kXiLian = 3,
	kKeepXiLian = 4,
	kStonePreview = 5, // what a stone would add
};
}

// Msg::kForgeCompose
namespace ComposeOp {
enum {
	kCompose = 4,
	kUpgrade = 8,
	kUpgradePlain = 9, // names no piece: only scripts send it
};
}

// Msg::kPetGems
namespace GemOp {
enum {
	kAll = 1,
	kSet = 2,
	kTakeOut = 3,
	kUpgrade = 4,
};
}

// What the hero wears, and forging. Slots of worn pieces are 0 to 9.
namespace MsgDealMgr { // tolua_export
void QueryEquipList(); // tolua_export
void QueryPutOffEquip(int slot); // tolua_export
void QueryPutOnEquip(int bagSlot); // tolua_export
void QueryItemWear(int op, int slot); // the slot of a worn piece, or of the bag // tolua_export

// A material with a count of 0 is none.
void QueryEnforceInfo(const DZ_ItemInfo& item, const DZ_SelItemInfo& charms);
void QueryEnforceEquip(const DZ_ItemInfo& item, const DZ_SelItemInfo& stones, const DZ_SelItemInfo& charms, bool check);

void QueryItemCuiLianNum(); // tolua_export
void QueryItemCuiLian(const DZ_SelItemInfo& item, const DZ_SelItemInfo& stone, int hole); // tolua_export
void QueryItemXiLian(const DZ_ItemInfo& item, int lockBits, int stoneSlot); // tolua_export
void QuerySaveXiLianResult(const DZ_ItemInfo& item); // tolua_export
void QueryLianhuashiAddVal(const DZ_SelItemInfo& item, int hole, int stoneId, int count); // tolua_export

void QueryComponItem(int bagSlot); // tolua_export
void QueryUpgradeEquip(); // tolua_export
void QueryUpgradeEquip(int kind, int pos, int check); // tolua_export

// Gems of a fighting position's pet.
void QueryDiamondInfo(int op); // tolua_export
void QueryDiamondXiangQian(int op, int pet, int slot, int gemId); // tolua_export

void DealMsgEquipList(qov_Stream& body); // tolua_export
void DealMsgUpdateEquip(qov_Stream& body); // tolua_export
int DealMsgUpdateEquipItem(qov_Stream& body); // the bag slot that changed, or -1 // tolua_export
void DealMsgEnforceEquip(qov_Stream& body, int& first, int& second, int& third); // only scripts know what they mean // tolua_export

// An item came: what may have become possible with it.
void CheckPackageCanUp(int slot, int itemId, int count); // tolua_export
// Suggests the best of the pieces that came last, if it beats what the hero wears.
void DealMsgPushEquip(engine::Node* sender); // tolua_export
} // tolua_export
