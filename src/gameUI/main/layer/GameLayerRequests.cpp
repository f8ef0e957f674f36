// What the game asks for when a map is loaded.
#include "boot/ResourceLoadLayer.h"
#include "data/stores/CHero.h"
#include "data/stores/CJiaYuan.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/Account.h"
#include "net/Activity.h"
#include "net/Bag.h"
#include "net/Dungeon.h"
#include "net/Equipment.h"
#include "net/Escort.h"
#include "net/Friends.h"
#include "net/Growth.h"
#include "net/Guild.h"
#include "net/Mail.h"
#include "net/Manor.h"
#include "net/Payment.h"
#include "net/Pets.h"
#include "net/Rank.h"
#include "net/Relations.h"
#include "net/ShenQi.h"
#include "net/System.h"
#include "net/Task.h"
#include "net/Welfare.h"
#include "shell/GameScene.h"
#include "shell/LuaMgr.h"
#include <algorithm>
#include <utility>

using namespace MsgDealMgr;

static const int kWorshipScene = 11;

static void AskOnce() {
	QueryPackageList();
	QueryEquipList();
	QueryGotTaskList();
	QueryUnGetTaskList(4);
	QueryPetListInfo();
	QueryHeroSkill();
	QueryHorseInfo(5, -1, -1, 0);
	QueryHorseInfo(1, -1, -1, 0);
	QuerySettingInfo();
	QueryMailSend(2, 0, 0);
	QueryFactionInfo();
	QueryHuoDongInfo();
	QueryPetArmorInfo();
	QueryVipInfo(1);
	QueryMedalList();
	QueryShenQiInfoNew(5);
	QueryKaifuHuodong(7, 3, 0);
	QueryKaifuHuodong(10, 2, 0);
	QueryKaifuHuodong(5, 1, 0);
	QueryKaifuHuodong(12, 1, 0);
	QueryDailyBossInfo(3, 0, 0);
	QueryPayServerId();
	QueryCangBaotuInfo(1);
	QueryConvoyInitState();
	QueryKaifuHuodong(74, 5, 0);
	QueryShituList();
	QueryChiBangData();
	QueryMarketShiMing(255);
	QueryVipInfo(9);
	QueryShenQiInfoNew(1);
	QueryLingShouInfo(1);
	QueryFriendList();
	QueryFirstLoginKuaFuDuoBao();
	QueryFirstTangBaoCiFu();
	QueryFirstFanpai();
	QueryFirstShuQiHuoDong();
	QueryFirstXinFuKaiFu();
	QueryFirstRenShenGuo();
	QueryShowChengZhanJiHua();
	QueryKaifuHuodong(105, 8, 0);
	QueryKaifuHuodong(104, 5, 0);
	QueryShowFeiSheng();
	QueryFirstYaoShiDuoBao();
	for (int page = 0; page < 3; ++page) QueryJiaYuanCangKu(page);
}

static void AskForMap() {
	QueryStageGoalsInfo();
	QueryKaifuHuodong(4, 1, 0);
	QueryArenaList(13);
	QueryLingQiButton(6);
	QueryRushGateInfo(14, 0);
	QueryKaifuHuodong(7, 1, 0);
	QueryKaifuHuodong(9, 1, 0);
	QueryKaifuHuodong(10, 1, 0);
	QueryCopy(13);
	if (MyHero().sid == kWorshipScene) QueryMobaiInfo(1);

	DataMgr& data = *DataMgr::GetInstance();
	switch (MySceneType()) {
	case CHero::kGuildManor:
		QueryFactionList();
		QueryFactionPlantInfo();
		break;
	case CHero::kServerWar:
		QueryWWDXTimer();
		QueryXJDHTimer(0);
		QueryXJDHchampion();
		break;
	case CHero::kHomeYard:
		data.GetJiaYuan().isWarehouseOpened = false;
		QueryJiaYuan(8);
		QueryJiaYuanZx(0);
		break;
	case CHero::kHomeRoom:
		data.GetJiaYuan().isWarehouseOpened = false;
		QueryJiaYuanZx(1);
		break;
	case CHero::kContest: // the team's leader hears of it
		if (MyHero().IsLeader()) QueryXJDHTimer(1);
		break;
	}
}

void GameLayer::DealFirstLoadRqest() {
	if (!std::exchange(m_firstLoadSent, true)) {
		requestPicHttp();
		LuaMgr::GetInstance()->executeGlobalFunction("requestGoWeb");
		AskOnce();
	}
	AskForMap();
	if (ResourceLoadLayer* screen = GameScene::sharedGameScene()->GetLoadingLayer()) screen->setProgress(std::max(screen->GetProgress(), 20));
}
