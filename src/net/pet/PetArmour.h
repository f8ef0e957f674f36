#pragma once
#include <string>

class qov_Stream;

// Msg::kPetArmour
namespace ArmourOp {
enum {
	kAll = 1,
	kStrengthen = 2,
};
}

// The armour of the fighting positions.
namespace MsgDealMgr { // tolua_export
void QueryPetArmorInfo(); // tolua_export
void QueryPetArmor(int position, int piece, int autoUse); // both from 0 // tolua_export

int DealMsgPetArmour(qov_Stream& body, int& result, std::string& text); // the operation // tolua_export
} // tolua_export
