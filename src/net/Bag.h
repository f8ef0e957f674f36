#pragma once
#include <string>

class qov_Stream;
namespace engine {
class Node;
}

// The bag, single items and footprints.
namespace MsgDealMgr { // tolua_export
void QueryPackageList(); // tolua_export
void QueryPackageAdd(); // tolua_export
void QuerySortPackage(); // tolua_export
void QueryDiscardItem(int slot, int count); // tolua_export
// Target 0 is the hero, 1 a pet. Answers 0 and sends nothing when there is no such slot, else 1.
int QueryItemUse(int slot, int count, int target); // tolua_export
void QueryUseHuiGuiFu(int slot, int count); // tolua_export
void QueryMoveBagItem(int from, int to); // tolua_export
void QueryItemSwapPos(int from, int to); // tolua_export
void QueryBandItem(int slot); // tolua_export
void QueryLockItem(int slot); // tolua_export
void QueryUnlockItem(int slot, const std::string& password); // tolua_export

// Where: 0 what the hero wears, 1 the bag.
void QueryItemDetail(int where, int slot); // tolua_export
void QueryItemServerDetail(int itemId); // tolua_export
void QueryPlayerPackge(int playerId, int slot); // tolua_export

void QueryFoodItemList(); // tolua_export
void QueryBuyFoot(int id); // tolua_export
void QueryEquipFoot(int id); // tolua_export
void QueryUnEquipFoot(int id); // tolua_export

void DealMsgItemDetail(qov_Stream& body); // tolua_export
void DealMsgUnExistItemInfo(qov_Stream& body); // tolua_export
void DealMsgPackgeInfo(engine::Node* gameLayer, qov_Stream& body); // an item that another player showed // tolua_export
} // tolua_export
