// The events with rooms that the players of all servers share: the debate and the boss.
#include "gameUI/activity/boss/MultiServerBossLayer.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/menu/ScoreRankDialog.h"
#include "gameUI/main/notices/Notices.h"
#include "gameUI/main/tracker/TaskLunDaoLayer.h"
#include "net/Common.h"
#include "net/Operations.h"
#include "net/ReadIn.h"
#include "net/activity/Escort.h"
#include "net/social/Rank.h"

namespace {

// Stands in both tables, as joining the debate and joining the boss are answered alike.
void ReadJoined(qov_Stream& body) { ReadResult(body); }

// ---- The debate

void ReadDebateRoomChanged(qov_Stream& body) {
	// The debate gives the room as a word and the boss as a UInt, which is why each has its own
	// function for the same kind of answer.
	body.ReadWord(); // the room
	TipText(body);
}

void ReadDebateTask(qov_Stream& body) {
	const int kind = body.ReadByte();
	const int value = int(body.ReadUInt());
	const int task = body.ReadByte();
	// The tracker gets the task as it was sent; when it isn't there, nothing is kept for later.
	if (auto* tracker = FindWindow<TaskLunDaoLayer>()) tracker->updateTask(kind, value, task);
}

// Each row pairs an operation with the function that reads what follows its byte. The ReadIn rows
// name a window and the method of it that does the reading.
const Reply kDebateOperations[] = {
	{LunDaoOp::kEnter, ReadJoined},
	{LunDaoOp::kRanking, ReadIn<ScoreRankDialog, &ScoreRankDialog::ReadLunDaoRank>},
	{LunDaoOp::kInfo, ReadIn<TaskLunDaoLayer, &TaskLunDaoLayer::ReadLunDaoInfo>},
	{LunDaoOp::kRooms, MsgDealMgr::ReadRoomInfo},
	{LunDaoOp::kChangeRoom, ReadDebateRoomChanged},
	{LunDaoOp::kTask, ReadDebateTask},
};

// ---- The boss

void ReadBossRoomChanged(qov_Stream& body) {
	// Skipping the whole UInt brings the stream to the text.
	body.ReadUInt(); // the room
	TipText(body);
}

void ReadBossDot(qov_Stream& body) {
	// On for 1 only, so any other byte removes the dot.
	const bool on = body.ReadByte() == 1;
	if (auto* menu = FindWindow<GameMenu>()) menu->addEffectToMenuItem(MenuButton::kServerBoss, on, MenuButton::kDot);
}

void ReadBossHealth(qov_Stream& body) {
	constexpr int kBarZ = 9;
	// Picture, name, health and full health must be read in this order. Unlike the function of
	// this name in ServerBoss.h, this one gives nothing back and shows the bar itself.
	const int picture = int(body.ReadUInt());
	const std::string name = body.ReadString();
	const int health = int(body.ReadUInt());
	const int fullHealth = int(body.ReadUInt());
	GameLayer* layer = GameLayer::Current();
	// Without the game layer, or while a battle is open, the health is dropped after reading.
	if (!layer || IsWindowOpen<BattleLayer>()) return;
	layer->ShowMsBossHpBar(true, picture, name, health, fullHealth, kBarZ, 0, {});
	// Follows the bar at once, so that it starts without a buff's icon.
	layer->ShowMsBossBuffIcon(false, {});
}

void HideBossHealth(qov_Stream&) {
	// False takes the bar away; the empty values just fill the places of picture, name and health.
	if (GameLayer* layer = GameLayer::Current()) layer->ShowMsBossHpBar(false, 0, "", 0, 0, 0, 0, {});
}

void ReadBossTimer(qov_Stream& body) {
	// The number is passed on as seconds, with no deadline made from it.
	const int seconds = int(body.ReadUInt());
	if (auto* menu = FindWindow<GameMenu>()) menu->ShowMsBossTimer(seconds);
}

// The numbers of these operations are apart from the debate's, so the two tables can't be merged.
const Reply kBossOperations[] = {
	{ServerBossOp::kJoin, ReadJoined},
	{ServerBossOp::kRanking, ReadIn<ScoreRankDialog, &ScoreRankDialog::ReadMiJingRank>},
	{ServerBossOp::kRooms, MsgDealMgr::ReadRoomInfo},
	{ServerBossOp::kChangeRoom, ReadBossRoomChanged},
	{ServerBossOp::kBosses, ReadIn<MultiServerBossLayer, &MultiServerBossLayer::LoadBossList>},
	{ServerBossOp::kDot, ReadBossDot},
	{ServerBossOp::kShowHealth, ReadBossHealth},
	{ServerBossOp::kHideHealth, HideBossHealth},
	{ServerBossOp::kTimer, ReadBossTimer},
	{ServerBossOp::kRevive, [](qov_Stream&) { QueueNotice(QueueData::kMsBossRevive); }},
};

// The message picks the table and the first byte picks the row: 1 is kEnter under Msg::kLunDao and
// kJoin under Msg::kCrossServerBoss.
const Replies kServerEvents{
	{Msg::kLunDao, [](qov_Stream& body) { DealOperation(kDebateOperations, body.ReadByte(), body); }},
	{Msg::kCrossServerBoss, [](qov_Stream& body) { DealOperation(kBossOperations, body.ReadByte(), body); }},
};

}
