/*
 * Handles the new-year beast: requests for its event, the cooldowns of firecracker and torch, its
 * health, its going, the fireworks and its moves. Requests and most replies travel under
 * Msg::kWelfare, where DealNianShou picks the reader by operation; moves have a message of their
 * own. The buttons are on the marriage bar and the wait is the wedding's, so the answers must end
 * that one.
 */
#include "net/activity/NianShou.h"
#include "control/effects/WaitAniMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/social/marriage/MarriageMenu.h"
#include "net/Common.h"
#include "net/Operations.h"
#include "net/ReadIn.h"
#include "net/activity/ServerBoss.h"
#include "net/shop/Welfare.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

void MsgDealMgr::QueryNianshouInfo(int op) { Request(Msg::kWelfare).Byte(WelfareEvent::kNianShou).Byte(op).Send(); }

namespace {

// Its bar is the wedding's, and so is the wait.
void EndBeastWait() { WaitAniMgr::GetInstance()->RemoveWaitAnimation(Msg::kMarriage); }

template <MarriageMenu::Action Action> void DealBeastCooldown(qov_Stream& body) {
	const Deadline end = ReadDeadline(body);
	// Ended before the bar is looked for, or a bar closed in the meantime would leave the wait
	// running.
	EndBeastWait();
	MarriageMenu* bar = FindWindow<MarriageMenu>();
	if (!bar) return;
	bar->Answered(Action);
	bar->setCDTime(Action, end);
}

void DealBeastState(qov_Stream& body) {
	const BossHealth beast = ReadBossHealth(body);
	// A beast with no health left brings up no bar. This doesn't take away one already there.
	if (FindWindow<GameMap>() && beast.health > 0) beast.Show();
}

void DealBeastGone(qov_Stream& body) {
	GameMap* map = FindWindow<GameMap>();
	// The picture's number must be 304, the new-year beast's; another one leaves the map's menu
	// alone.
	if (map && body.ReadWord() == kNewYearBeast) map->showNianshouMenu(false);
}

void ShowFireworks(qov_Stream&) {
	// Both fireworks operations end the wait, even when there is no map to play the effect on.
	EndBeastWait();
	if (GameMap* map = FindWindow<GameMap>()) map->playMarrigeFireEffect();
}

const Reply kOperations[] = {
	{NianShouOp::kFirecracker, DealBeastCooldown<MarriageMenu::kFirecracker>},
	{NianShouOp::kTorch, DealBeastCooldown<MarriageMenu::kTorch>},
	{NianShouOp::kState, DealBeastState},
	{NianShouOp::kGone, DealBeastGone},
	{NianShouOp::kFireworks, ShowFireworks},
	{NianShouOp::kMoreFireworks, ShowFireworks},
};

}

void DealNianShou(qov_Stream& body) { DealOperation(kOperations, body.ReadByte(), body); }

void GameLayer::MSG_DEAL_NIANSHOU_MOVE(qov_Stream& body) {
	// This byte isn't used, but must be read to get to the id.
	body.ReadByte();
	const int id = int(body.ReadUInt());
	const engine::Point to = ReadPoint(body);
	if (GameMap* map = FindWindow<GameMap>()) map->SetNianshouPos(id, to);
}

static const Replies kNianShou{{Msg::kNianShouMove, ReadInLayer<GameLayer, &GameLayer::MSG_DEAL_NIANSHOU_MOVE>}};
