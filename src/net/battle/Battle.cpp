#include "net/battle/Battle.h"
#include "data/Fields.h"
#include "data/stores/CChat.h"
#include "data/stores/DataMgr.h"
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

static void DealBattleStart(qov_Stream& body) {
	GameScene& scene = *GameScene::sharedGameScene();
	GameLayer* game = scene.GetGameLayer();
	AutoPathMgr::GetInstance()->ResetPath();
	if (game) game->SetBattleMode(true);
	if (GameMap* map = FindWindow<GameMap>()) map->StopCommonCollect();
	if (BattleLayer* old = FindWindow<BattleLayer>(); old && old->AwaitsRestart()) old->MakeWayForNext();
	if (!game || IsWindowOpen<BattleLayer>()) return scene.m_fightMsgs.push_back({std::string(body.Data(), body.Size())});

	ReadBattleParams(body, BattleLayer::Params());
	if (BattleLayer* battle = OpenWindow<BattleLayer>()) battle->setData(body);
	RemoveWindow<PlotChatLayer>();
	RemoveWindow<HeroInfoLayer>();
}

static void DealBattleRound(qov_Stream& body) {
	if (BattleLayer* battle = FindWindow<BattleLayer>()) battle->MSG_DEAL_BATTLE(body);
}

static void DealBattleEnd(qov_Stream& body) {
	BattleLayer* battle = FindWindow<BattleLayer>();
	if (!battle) return;
	battle->closeBattleLayer(body);
	if (ChatMiniShowLayer* chat = FindWindow<ChatMiniShowLayer>(); chat && DataMgr::GetInstance()->GetChat().GetIsVoiceClick()) chat->ResetBtnState();
}

// Each line ends with a bar.
static void DealBattleTips(qov_Stream& body) {
	BattleStatTips* tips = FindWindow<BattleStatTips>();
	if (!tips) return;
	Fields lines(body.ReadString(), '|');
	for (std::string line; lines.Read(line);) tips->AddLine(line);
}

static void DealBattleReward(qov_Stream& body) {
	if (BattleStatTips* tips = FindWindow<BattleStatTips>()) tips->DealReward(body);
}

static void DealBattleText(qov_Stream& body) { BattleLayer::Params().m_delayTips.push_back(body.ReadString()); }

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
