#pragma once

class qov_Stream;

// Msg::kRankList
namespace RankKind {
enum {
	kLevel = 1,
	kPower,
	kWealth,
	kPets,
	kGuilds,
	kScore1, // of the two contests between servers
	kScore2,
	kScore3, // only scripts ask for it
	kHomes,
};
}

// Msg::kArena
namespace ArenaOp {
enum {
	kOpen = 0,
	kStanding = 1,
	kHeroes = 2,
	kRecords = 3,
	kCooldown = 4,
	kChallenge = 5,
	kRules = 11,
	kCount = 13, // of challenges, for the main menu
	kClearCooldown = 14,
	kBuyChallenges = 15,
};
}

// Msg::kWorship
namespace WorshipOp {
enum {
	kStatues = 1,
	kPage = 2,
	kDespise = 3,
	kPraise = 4,
};
}

// Msg::kLunDao
namespace LunDaoOp {
enum {
	kEnter = 1,
	kRanking = 2,
	kInfo = 3,
	kRooms = 4,
	kChangeRoom = 5,
	kTask = 6,
};
}

// Msg::kTournament. Up to 8 the solo challenge; the bracket has other operations for its later rounds.
namespace TournamentOp {
enum {
	kOpen = 1,
	kOpenSolo = 2,
	kGroupRanking = 3,
	kRival = 4,
	kNewRivals = 5,
	kBuyChallenge = 6,
	kEndCooldown = 7,
	kGroup = 8,
	kBracket = 21,
	kNode = 22,
	kBet = 23,
	kWatch = 24,
	kTimer = 25,
	kScore = 26,
	kScoreChanged = 27,
	kLaterBracket = 28,
	kLaterNode = 29,
};
}

// Msg::kTournamentAwards
namespace TournamentAwardOp {
enum {
	kList = 8,
	kTake = 9,
};
}

// Msg::kChampions
namespace ChampionsOp {
enum {
	kTimer = 11,
	kList = 12,
};
}

// Rankings, the arena, worshipped players and tournaments.
namespace MsgDealMgr { // tolua_export
void QueryRankList(int type); // 1 to 9 // tolua_export

void QueryArenaList(int op); // tolua_export
void QueryArenaChallenge(int op, int playerId, int rank, int extra); // tolua_export

void QueryMobaiInfo(int op); // tolua_export
void QueryWorshipInfo(int op, int statue, int playerId, int roleType); // kPage sends the statue alone // tolua_export

void QueryLunDaoInfo(int op, int value); // the value is the room to change to // tolua_export

// The bracket tournament.
void QueryWWDXFinalInfo(int page, int series); // tolua_export
void QueryWWDXNodeInfo(int page, int node, int series); // tolua_export
void QueryWWDXBet(int page, int node, int playerId); // tolua_export
void QueryWWDXBattle(); // watches the current fight // tolua_export
void QueryWWDXTimer(); // tolua_export
void QueryWWDXScore(); // tolua_export
void QuerySingleImmortalInfo(int op, int value); // the value is a group or a rival // tolua_export

// The tournament's awards, and its champions.
void QueryQunXianZBByOP(int op); // tolua_export
void QueryQunXianZBByOP1(int op, int index); // tolua_export
void QueryXJDHTimer(int kind); // tolua_export
void QueryXJDHchampion(); // tolua_export

void DealMsgRankList(qov_Stream& body); // tolua_export
void DealMsgMobaiInfo(qov_Stream& body); // tolua_export
} // tolua_export
