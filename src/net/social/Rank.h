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

// Rankings.
namespace MsgDealMgr { // tolua_export
void QueryRankList(int type); // 1 to 9 // tolua_export

void DealMsgRankList(qov_Stream& body); // tolua_export
void DealMsgRankList_QXZB(qov_Stream& body); // the contest's ranking; no message leads to it // tolua_export
} // tolua_export
