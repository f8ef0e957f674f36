#pragma once

class GameLayer;
class qov_Stream;

// Msg::kDiceBoard
namespace DiceOp {
enum {
	kOpen = 1,
	kPlayers = 2,
	kRoll = 3,
	kArrived = 4,
	kTip = 5,
	kFingerGuess = 6, // a DuelStep follows
	kPlayUsed = 7,
	kNewDay = 8,
	kEndCooldown = 9,
	kReport = 10,
	kBox = 11, // the player's Consent follows, or the server's EncounterStep
	kThief = 12, // likewise
	kCooldown = 13,
	kCount = 14, // for the main menu
};
}

namespace DuelStep {
enum {
	kOffer = 1,
	kPlay = 2,
	kCheat = 3,
	kOutcome = 4,
	kDecline = 5,
};
}

namespace EncounterStep {
enum {
	kOffer = 2,
	kOutcome = 3,
};
}

namespace MsgDealMgr { // tolua_export
void QueryRushGateInfo(int op, int value); // the value is the player's choice // tolua_export

void DealMsgAdvancePath(GameLayer* layer, qov_Stream& body); // nothing without a layer // tolua_export
} // tolua_export
