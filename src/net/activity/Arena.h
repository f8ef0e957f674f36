#pragma once

class qov_Stream;

// Msg::kArena
namespace ArenaOp {
enum {
	kOpen = 0,
	kStanding = 1,
	kHeroes = 2,
	kRecords = 3,
	kChallenge = 5,
	kRules = 11,
	kCount = 13, // of challenges, for the main menu
	kClearCooldown = 14,
	kBuyChallenges = 15,
};
}

namespace MsgDealMgr { // tolua_export
void QueryArenaList(int op); // tolua_export
void QueryArenaChallenge(int op, int playerId, int rank, int extra); // tolua_export

bool DealMsgArenaInfo(qov_Stream& body); // true when the arena's window is to be refreshed // tolua_export
} // tolua_export

bool ShowArenaChallenges(int count); // false unless the page of rivals is open to show them
