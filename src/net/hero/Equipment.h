#pragma once

class qov_Stream;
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

// What the hero wears. Slots of worn pieces are 0 to 9.
namespace MsgDealMgr { // tolua_export
void QueryEquipList(); // tolua_export
void QueryPutOffEquip(int slot); // tolua_export
void QueryPutOnEquip(int bagSlot); // tolua_export
void QueryItemWear(int op, int slot); // the slot of a worn piece, or of the bag // tolua_export

void DealMsgEquipList(qov_Stream& body); // tolua_export
void DealMsgUpdateEquip(qov_Stream& body); // tolua_export
int DealMsgUpdateEquipItem(qov_Stream& body); // the bag slot that changed, or -1 // tolua_export

// An item came: what may have become possible with it.
void CheckPackageCanUp(int slot, int itemId, int count); // tolua_export
// Suggests the best of the pieces that came last, if it beats what the hero wears.
void DealMsgPushEquip(engine::Node* sender); // tolua_export
} // tolua_export
