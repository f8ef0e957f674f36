#pragma once

class qov_Stream;

constexpr int kEscortBeasts[] = {12, 17, 21, 35, 43}; // their pictures, by quality

// Msg::kEscort
namespace EscortOp {
enum {
	kPage = 1,
	kQuality = 2,
	kAccept = 3,
	kNote = 4,
	kConfirmFight = 5,
	kGoToNpc = 6,
	kFight = 7,
	kAskBack = 8, // to the escort's NPC
	kConfirmGoldFight = 9,
	kGoldFight = 10,
	kMineStep = 11,
	kMineOver = 12,
	kFinish = 13,
	kGoldInfo = 14,
	kMineChange = 15,
	kMineReached = 16,
	kNextMine = 17,
	kState = 18,
};
}

// The divine beast's escort, attacks on escorts, and the way to a mine.
namespace MsgDealMgr { // tolua_export
void QueryConvoyQuality(int quality); // a better beast; 0: whichever comes // tolua_export
void QueryConvoyTaskRecv(); // tolua_export
void QueryConvoyNote(); // tolua_export
void QueryConvoyFightConfirm(int playerId); // tolua_export
void QueryConvoyGoToNpc(); // tolua_export
void QueryConvoyFight(int playerId); // tolua_export
void QueryConvoyGoldFightConfirm(int playerId);
void QueryConvoyGoldFight(int playerId); // tolua_export
void QueryConvoyFinish(); // tolua_export
void QueryConvoyGoldInfo(); // where the next mine is // tolua_export
void QueryConvoyInitState(); // tolua_export

void ShowEscort(); // what follows the player, and the menu's buttons for it, are as his record says
} // tolua_export

void DealEscortCart(qov_Stream& body); // behind ActivityOp::kEscortCarts
