#pragma once

class qov_Stream;

// Msg::kPetDungeon
namespace PetDungeonOp {
enum {
	kList = 1,
	kEnter = 2,
	kSweepInfo = 3, // opens the window
	kSweep = 4,
};
}

// Dungeons for pets.
namespace MsgDealMgr { // tolua_export
void QueryPetCopyList(); // tolua_export
void QueryEnterPetCopy(int id); // tolua_export
void QueryPetCopySweep(int op, int id, int rounds); // no rounds aren't sent // tolua_export

void DealMsgPetCopyInfo(qov_Stream& body); // tolua_export
} // tolua_export
