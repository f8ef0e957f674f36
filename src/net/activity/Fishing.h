#pragma once

// Msg::kFishing
namespace FishingOp {
enum {
	kRooms = 1,
	kEnter = 2,
	kPlayers = 3,
	kBasket = 4,
	kCast = 5,
	kCatch = 6,
	kOtherBasket = 7, // picks from it
	kStop = 10,
	kTime = 11,
	kOpens = 12,
	kCloses = 13,
	kPlayerInOut = 14,
};
}

namespace MsgDealMgr { // tolua_export
// The id is a room or a player.
void QueryFishingInfo(int op, int id, int value); // tolua_export
} // tolua_export

// An operation with its room or player, where it has one.
void AskFishing(int op, int id = -1);
