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

// Rankings, worshipped players and the debate.
namespace MsgDealMgr { // tolua_export
void QueryRankList(int type); // 1 to 9 // tolua_export

void QueryMobaiInfo(int op); // tolua_export
void QueryWorshipInfo(int op, int statue, int playerId, int roleType); // kPage sends the statue alone // tolua_export

void QueryLunDaoInfo(int op, int value); // the value is the room to change to // tolua_export

void DealMsgRankList(qov_Stream& body); // tolua_export
void DealMsgRankList_QXZB(qov_Stream& body); // the contest's ranking; no message leads to it // tolua_export
void DealMsgMobaiInfo(qov_Stream& body); // tolua_export
} // tolua_export
