#pragma once

// Msg::kTower
namespace TowerOp {
enum {
	kLords = 2,
	kChallenge = 3,
	kFloorAction = 4, // the floor page's second button
	kTakeSeat = 5,
	kFloor = 6,
	kLordsChanged = 7,
	kAwards = 9,
	kReset = 10,
};
}

// The tower and its lords.
namespace MsgDealMgr { // tolua_export
void QueryTowerInfo(int op, int value); // the value is the seat of kTakeSeat // tolua_export
void QuerryShowTowerBtn(); // sends nothing; scripts call it // tolua_export
void QueryChallengeBazhu(); // a lord, at his NPC // tolua_export
} // tolua_export
