#pragma once
#include "net/Common.h"

class qov_Stream;
namespace engine {
class Node;
}

// Msg::kMount
namespace MountOp {
enum {
	kList = 1,
	kStrengthen = 2,
	kAdvance = 3,
	kRide = 4, // mount 255 dismounts
	kCatalogue = 5,
	kBuy = 6,
};
}

// The mounts. Their window is the scripts'.
namespace MsgDealMgr { // tolua_export
// The last values go with kStrengthen only.
void QueryHorseInfo(int op, int sub, int first, int second); // tolua_export
void QueryHorseRideInfo(int op, int mountId); // tolua_export

void DealMsgHorseInfo(engine::Node* unused, qov_Stream& body); // tolua_export
} // tolua_export

// What a mount adds, into any of the records that describe one.
template <class Mount> void ReadMountValues(qov_Stream& body, Mount& mount) {
	for (int* value : {&mount.BasicDamage, &mount.BasicRecovery, &mount.BasicHP, &mount.BasicSpeed}) *value = ReadNumber(body);
}
