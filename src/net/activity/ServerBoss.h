#pragma once
#include <string>

class qov_Stream;

// Msg::kCrossServerBoss
namespace ServerBossOp {
enum {
	kJoin = 1,
	kRanking = 2,
	kRooms = 3,
	kChangeRoom = 4,
	kBosses = 5,
	kDot = 6,
	kShowHealth = 7,
	kHideHealth = 8,
	kTimer = 9,
	kRevive = 10,
	kAskHealth = 11,
};
}

// The boss of all servers.
namespace MsgDealMgr { // tolua_export
void QueryJoinMsBoss(); // tolua_export
void QueryMsBossRankList(); // tolua_export
void QueryMsBossRoomInfo(); // tolua_export
void QueryMsBossChangeRoom(int room); // tolua_export
void QueryMsBossInfo(); // tolua_export
void QueryMsBossReBorn(int revive); // 0 refuses // tolua_export
void QueryMsBossUpdateHpBar(); // tolua_export
} // tolua_export

// Of a boss on the map, for the bar over it.
struct BossHealth {
	int picture = 0;
	std::string name;
	int health = 0, fullHealth = 0;

	void Show() const;
};
BossHealth ReadBossHealth(qov_Stream& body);
