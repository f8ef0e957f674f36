/*
 * Sends the requests for the boss of all servers and hands each reply, by its operation, to the
 * menu, a window, a tip or the health bar. BossHealth and its reader also serve the new-year
 * beast, which shows its health on the same bar. Rooms are read by Kunlun's reader.
 */
#include "net/activity/ServerBoss.h"
#include "gameUI/activity/boss/MultiServerBossLayer.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/menu/ScoreRankDialog.h"
#include "gameUI/main/notices/NoticeQueue.h"
#include "net/Common.h"
#include "net/Operations.h"
#include "net/ReadIn.h"
#include "net/activity/KunLun.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {
void QueryJoinMsBoss() { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kJoin).Send(); }
void QueryMsBossRankList() { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kRanking).Send(); }
void QueryMsBossRoomInfo() { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kRooms).Send(); }
// The room goes as a UInt, where Kunlun and the debate send a word.
void QueryMsBossChangeRoom(int room) { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kChangeRoom).UInt(room).Send(); }
void QueryMsBossInfo() { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kBosses).Send(); }
void QueryMsBossReBorn(int revive) { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kRevive).UInt(revive).Send(); }
void QueryMsBossUpdateHpBar() { Request(Msg::kCrossServerBoss).Byte(ServerBossOp::kAskHealth).Send(); }
}

void BossHealth::Show() const {
	constexpr int kBarZ = 9;
	// Without a current game layer there is nowhere to put the bar, and the call does nothing.
	if (GameLayer* layer = GameLayer::Current()) layer->ShowMsBossHpBar(true, picture, name, health, fullHealth, kBarZ, 0, {});
}

// Two messages have these four fields, the boss's and the beast's, so their order here must suit
// both.
BossHealth ReadBossHealth(qov_Stream& body) {
	BossHealth boss;
	boss.picture = int(body.ReadUInt());
	boss.name = body.ReadString();
	boss.health = int(body.ReadUInt());
	boss.fullHealth = int(body.ReadUInt());
	return boss;
}

namespace {

void ReadBossRoomChanged(qov_Stream& body) {
	// Takes the room off the body so that the text comes next; a word, as in the debate's reply,
	// would stop short of it.
	body.ReadUInt(); // the room
	TipText(body);
}

void ReadBossDot(qov_Stream& body) {
	// Just 1 lights the dot; any other value puts it out.
	const bool on = body.ReadByte() == 1;
	if (auto* menu = FindWindow<GameMenu>()) menu->addEffectToMenuItem(MenuButton::kServerBoss, on, MenuButton::kDot);
}

void ShowBossHealth(qov_Stream& body) {
	const BossHealth boss = ReadBossHealth(body);
	GameLayer* layer = GameLayer::Current();
	// The body is read by now, but during a battle the health is dropped, so the bar isn't put
	// over the fight.
	if (!layer || IsWindowOpen<BattleLayer>()) return;
	boss.Show();
	// The bar comes up without the buff's icon.
	layer->ShowMsBossBuffIcon(false, {});
}

void HideBossHealth(qov_Stream&) {
	// The same call that Show makes, with false. As the beast uses that bar too, its health goes
	// with it.
	if (GameLayer* layer = GameLayer::Current()) layer->ShowMsBossHpBar(false, 0, "", 0, 0, 0, 0, {});
}

void ReadBossTimer(qov_Stream& body) {
	// The deadline becomes the seconds left at this moment, since the menu's timer takes a plain
	// number.
	const int seconds = ReadDeadline(body).SecondsLeft();
	if (auto* menu = FindWindow<GameMenu>()) menu->ShowMsBossTimer(seconds);
}

// Links each operation to its reader. A reply to kRevive has nothing read from it: it just queues
// the notice that asks about reviving.
const Reply kBossOperations[] = {
	{ServerBossOp::kJoin, [](qov_Stream& body) { ReadResult(body); }},
	{ServerBossOp::kRanking, ReadIn<ScoreRankDialog, &ScoreRankDialog::ReadMiJingRank>},
	{ServerBossOp::kRooms, MsgDealMgr::ReadRoomInfo},
	{ServerBossOp::kChangeRoom, ReadBossRoomChanged},
	{ServerBossOp::kBosses, ReadIn<MultiServerBossLayer, &MultiServerBossLayer::LoadBossList>},
	{ServerBossOp::kDot, ReadBossDot},
	{ServerBossOp::kShowHealth, ShowBossHealth},
	{ServerBossOp::kHideHealth, HideBossHealth},
	{ServerBossOp::kTimer, ReadBossTimer},
	{ServerBossOp::kRevive, [](qov_Stream&) { QueueNotice(QueueData::kMsBossRevive); }},
};

// The operation's byte is taken here, so the readers begin with their own fields.
const Replies kServerBoss{{Msg::kCrossServerBoss, [](qov_Stream& body) { DealOperation(kBossOperations, body.ReadByte(), body); }}};

}
