#pragma once
#include <string>

class qov_Stream;
namespace engine {
class Node;
}

// Msg::kBag
namespace BagOp {
enum {
	kDiscard = 0,
	kUse = 1,
	kMove = 2,
	kBind = 3,
	kLock = 4,
	kUnlock = 5,
	kSort = 6,
};
}
// Msg::kBag from the server. Any other number tells a slot's new content too.
namespace BagNews {
enum {
	kDiscarded = 0,
	kGained = 1,
	kUsed = 2,
	kSorted = 6,
	kNothing = 7,
};
}

// Whom an item is used on.
namespace UseOn {
enum {
	kHero = 0,
	kPet = 1,
};
}

// Where an item is.
namespace ItemPlace {
enum {
	kWorn = 0,
	kBag = 1,
};
}

// The bag, and single items.
namespace MsgDealMgr { // tolua_export
void QueryPackageList(); // tolua_export
void QueryPackageAdd(); // tolua_export
void QuerySortPackage(); // tolua_export
void QueryDiscardItem(int slot, int count); // tolua_export
// The target is one of UseOn. Answers 0 and sends nothing when there is no such slot, else 1.
int QueryItemUse(int slot, int count, int target); // tolua_export
void QueryUseHuiGuiFu(int slot, int count); // tolua_export
void QueryMoveBagItem(int from, int to); // tolua_export
void QueryItemSwapPos(int from, int to); // tolua_export
void QueryBandItem(int slot); // tolua_export
void QueryLockItem(int slot); // tolua_export
void QueryUnlockItem(int slot, const std::string& password); // tolua_export

void QueryItemDetail(int where, int slot); // an ItemPlace // tolua_export
void QueryItemServerDetail(int itemId); // tolua_export
void QueryPlayerPackge(int playerId, int slot); // tolua_export

void DealMsgPackageList(qov_Stream& body); // tolua_export
int DealMsgUpdatePackage(engine::Node* gameLayer, qov_Stream& body); // the slot that changed, or -1 // tolua_export
void DealMsgItemDetail(qov_Stream& body); // tolua_export
void DealMsgUnExistItemInfo(qov_Stream& body); // tolua_export
void DealMsgPackgeInfo(engine::Node* gameLayer, qov_Stream& body); // an item that another player showed // tolua_export
} // tolua_export
