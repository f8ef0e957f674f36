#pragma once
#include <string>

class qov_Stream;
namespace engine {
class Node;
}

// Msg::kDungeon. The others from 15 to 34 are settlements: the operation is their kind.
namespace DungeonOp {
enum {
	kNote = 2,
	kExit = 4,
	kOldPlayCounts = 10, // with ids of one byte
	kList = 11,
	kEnter = 12,
	kPlayCounts = 13, // how often today
	kDrawAward = 14,
	kSweepInfo = 19, // what sweeping gives
	kSweep = 20,
	kStopSweep = 21,
	kSweepState = 22,
	kSweepRound = 23, // one is over
	kDied = 28,
	kRevive = 29,
	kClearCooldown = 30, // sweeps on without waiting
	kCooldownPrice = 31,
	kPetAwards = 33,
	kEnterMaterial = 35,
};
}

// Msg::kDungeonDrop
namespace DropOp {
enum {
	kAppear = 1,
	kGone = 2,
	kTake = 3,
};
}

constexpr int kSettingDungeonCount = 61; // of the settings that the server keeps; it begins anew with each dungeon

// Dungeons, and what lies on their maps.
namespace MsgDealMgr { // tolua_export
void QueryCopy(int op); // tolua_export
void QueryCopyMsg(int op, int copyId); // the dungeon goes with kEnter and kSweepInfo // tolua_export
void QueryCopyZhuZhen(int copyId, int flag); // enters with help // tolua_export
void QueryCopySweep(int op, int copyId, int rounds); // tolua_export
void QueryClearCopyTime(int op); // kClearCooldown, kCooldownPrice // tolua_export
void QueryCopyExit(); // tolua_export
void QueryCopyDeadRevive(bool revive); // tolua_export
void QueryCopyEndAnswer(int kind); // the settlement has been shown // tolua_export
void QueryResetCopyTime(); // tolua_export
void QueryTakeCopyDrop(int dropId, int lock); // tolua_export
void QueryDieReset(); // tolua_export

int DealMsgCopyInfo(engine::Node* unused, qov_Stream& body); // its operation // tolua_export
void DealMsgCopyAwardDrop(qov_Stream& body); // tolua_export
void DealMsgCopyAccount(qov_Stream& body); // the lines of a settlement, each followed by a "|" // tolua_export

// What a round of sweeping brought, as a line for a label: "-5|1001|3|" is three items 1001.
std::string FormatSweepText(const std::string& text);
} // tolua_export
