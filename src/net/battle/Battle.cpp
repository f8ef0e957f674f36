#include "net/battle/Battle.h"
#include "data/Fields.h"
#include "data/stores/CChat.h"
#include "engine/draw/Texture.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fight/BattleStatTips.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/battle/BattleReaders.h"
#include "shell/GameScene.h"
#include "shell/link/Messages.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"

namespace MsgDealMgr {

void QueryBattleAct(int action, int value, int target) { Request(Msg::kBattleRound).Byte(action).UInt(value).Byte(target).Byte(0).UInt(0).Byte(0).Send(); }

static constexpr size_t kMostWaiting = 3; // battles; the server has long gone on behind them

static qov_NetMsg Copy(const qov_Stream& body, size_t length) { return {std::string(body.Data(), length), Deadline::Now()}; }
static qov_NetMsg Copy(const qov_Stream& body) { return Copy(body, body.Size()); }

// The server fights one battle after another: while the last that it has begun waits, so do its rounds and its end.
static bool Waits(const qov_Stream& body) {
	std::deque<WaitingBattle>& waiting = GameScene::sharedGameScene()->m_fightMsgs;
	if (!waiting.empty()) waiting.back().messages.push_back(Copy(body));
	return !waiting.empty();
}

static void DealBattleStart(qov_Stream& body) {
	GameScene& scene = *GameScene::sharedGameScene();
	GameLayer* game = scene.GetGameLayer();
	AutoPathMgr::GetInstance()->ResetPath();
	if (game) game->SetBattleMode(true);
	if (GameMap* map = FindWindow<GameMap>()) map->StopCommonCollect();
	if (scene.IsReCreateBattle()) FindWindow<BattleLayer>()->MakeWayForNext();
	if (!game || scene.IsInBattle()) {
		if (scene.m_fightMsgs.size() == kMostWaiting) scene.m_fightMsgs.pop_front();
		scene.m_fightMsgs.push_back(Copy(body));
		return;
	}

	ReadBattleParams(body, BattleLayer::Params());
	// To read them takes longer than a frame, and the next battle may be minutes away.
	scene.m_battlePictures = engine::textures().loadedBy([&] {
		if (BattleLayer* battle = OpenWindow<BattleLayer>()) battle->setData(body);
	});
	RemoveWindow<PlotChatLayer>();
	RemoveWindow<HeroInfoLayer>();
}

static void DealBattleRound(qov_Stream& body) {
	const bool isOfNext = Waits(body);
	BattleLayer* battle = FindWindow<BattleLayer>();
	if (!battle) return;
	if (isOfNext)
		battle->EndSoon(); // if its end hasn't come by now, it won't
	else
		battle->MSG_DEAL_BATTLE(body);
}

static void DealBattleEnd(qov_Stream& body) {
	BattleLayer* battle = FindWindow<BattleLayer>();
	const bool isOver = !battle || battle->IsEnded(); // else it is this one's, also behind the start of the next
	std::deque<WaitingBattle>& waiting = GameScene::sharedGameScene()->m_fightMsgs;
	if (isOver && !waiting.empty()) {
		waiting.back().messages.push_back(Copy(body, kFrameHeader));
		if (BattleStatTips* tips = FindWindow<BattleStatTips>()) tips->AddRewards(ReadBattleEnd(body)); // now: it may never be shown
		return;
	}
	if (!battle) return;
	battle->closeBattleLayer(body);
	if (ChatMiniShowLayer* chat = FindWindow<ChatMiniShowLayer>(); chat && ChatStore().GetIsVoiceClick()) chat->ResetBtnState();
}

// In a moment, since several may come: it may be over, or just begin.
static void ShowAfterBattle() { GameScene::sharedGameScene()->scheduleOnce(&GameScene::ShowWhatWaited, 0.1f); }

// Each line ends with a bar.
static void DealBattleTips(qov_Stream& body) {
	BattleStatTips* tips = FindWindow<BattleStatTips>();
	if (!tips) return;
	Fields lines(body.ReadString(), '|');
	for (std::string line; lines.Read(line);) tips->AddLine(line);
	ShowAfterBattle();
}

static void DealBattleReward(qov_Stream& body) {
	BattleStatTips* tips = FindWindow<BattleStatTips>();
	if (!tips) return;
	if (GameScene::sharedGameScene()->IsInBattle())
		tips->AddReward(body); // it would cover them
	else
		tips->DealReward(body);
}

static void DealBattleText(qov_Stream& body) {
	BattleLayer::Params().m_delayTips.push_back(body.ReadString());
	ShowAfterBattle();
}

void DealMsgBattleAccount(qov_Stream& body) { TipText(body); }

static const Replies kBattle{
	{Msg::kBattleStart, DealBattleStart},
	{Msg::kBattleRound, DealBattleRound},
	{Msg::kBattleEnd, DealBattleEnd},
	{Msg::kBattleTips, DealBattleTips},
	{Msg::kBattleReward, DealBattleReward},
	{Msg::kBattleText, DealBattleText},
};

}
