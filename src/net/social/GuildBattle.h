#pragma once

class qov_Stream;

// Msg::kGuildBattle. `Cross` is of battles between servers, which have two modes.
namespace GuildBattleOp {
enum {
	kList = 1,
	kTimer = 2,
	kValue = 3,
	kScore = 4,
	kAttack = 5,
	kEnter = 6,
	kCrossList = 11,
	kCrossTimer = 12,
	kCrossValue = 13,
	kCrossScore = 14,
	kCrossAttack = 15,
	kCrossEnter = 16,
	kCrossList2 = 17,
	kCrossEnter2 = 18,
};
}

// Battles of guilds, and the city war, whose plan the scripts show.
namespace MsgDealMgr { // tolua_export
void QueryFactionBattleInfo(int op); // tolua_export
void QueryFactionBattle(int playerId, int op); // kAttack, kCrossAttack // tolua_export
void QueryShowChengZhanJiHua(); // the city war's plan // tolua_export

void DealMsgBangPaiBattle(qov_Stream& body); // tolua_export
} // tolua_export
