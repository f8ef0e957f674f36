#pragma once

class qov_Stream;
struct DZ_ItemInfo;
struct DZ_SelItemInfo;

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

// The forge. Scripts run it: they open its window, and show in it what the server answers.
namespace MsgDealMgr { // tolua_export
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

void DealMsgEnforceEquip(qov_Stream& body, int& first, int& second, int& third); // only scripts know what they mean // tolua_export
} // tolua_export
