// What the game asks for when a map is loaded.
#include "boot/ResourceLoadLayer.h"
#include "data/stores/CHero.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/ScriptCalls.h"
#include "net/account/Security.h"
#include "net/activity/Activity.h"
#include "net/activity/Arena.h"
#include "net/activity/Champions.h"
#include "net/activity/DailyBoss.h"
#include "net/activity/DiceBoard.h"
#include "net/activity/Escort.h"
#include "net/activity/LingQi.h"
#include "net/activity/ShenQi.h"
#include "net/activity/Tournament.h"
#include "net/activity/TreasureMap.h"
#include "net/activity/Worship.h"
#include "net/battle/Dungeon.h"
#include "net/hero/Bag.h"
#include "net/hero/Equipment.h"
#include "net/hero/FeiSheng.h"
#include "net/hero/Medals.h"
#include "net/hero/Mounts.h"
#include "net/hero/Skills.h"
#include "net/hero/Wings.h"
#include "net/main/Quests.h"
#include "net/main/Settings.h"
#include "net/pet/LingShou.h"
#include "net/pet/PetArmour.h"
#include "net/pet/Pets.h"
#include "net/shop/Market.h"
#include "net/shop/Payment.h"
#include "net/shop/Vip.h"
#include "net/shop/Welfare.h"
#include "net/social/Friends.h"
#include "net/social/Guild.h"
#include "net/social/GuildBattle.h"
#include "net/social/Home.h"
#include "net/social/Mail.h"
#include "net/social/Manor.h"
#include "net/social/Masters.h"
#include "shell/GameScene.h"
#include <algorithm>
#include <utility>

using namespace MsgDealMgr;

static const int kWorshipScene = 11;
static const int kScriptsButton = 5; // behind WelfareEvent::kForScripts

// Requests that one sending per layer is enough for; what has to be asked again on each map
// belongs in AskForMap. Nothing here waits for an answer, and loading goes on to its next step
// right after the sending.
static void AskOnce() {
	QueryPackageList();
	QueryEquipList();
	QueryGotTaskList();
	QueryUnGetTaskList(OpenTaskOp::kIds);
	QueryPetListInfo();
	QueryHeroSkill();
	QueryHorseInfo(MountOp::kCatalogue, -1, -1, 0);
	QueryHorseInfo(MountOp::kList, -1, -1, 0);
	QuerySettingInfo();
	AskForMails();
	QueryFactionInfo();
	QueryHuoDongInfo();
	QueryPetArmorInfo();
	QueryVipInfo(VipOp::kAwards);
	QueryMedalList();
	QueryShenQiInfoNew(ShenQiOp::kFollowing);
	// The event decides which set of operations the second argument comes from: LevelPackOp here,
	// DiscountOp on the next line, WelfareOp or ButtonOp further down. These first two ask for
	// lists, while AskForMap asks for the state of the same two events on every map.
	QueryKaifuHuodong(WelfareEvent::kLevelPacks, LevelPackOp::kList, 0);
	QueryKaifuHuodong(WelfareEvent::kDiscount, DiscountOp::kList, 0);
	QueryKaifuHuodong(WelfareEvent::kSevenDays, WelfareOp::kState, 0);
	QueryKaifuHuodong(WelfareEvent::kEventPacks, WelfareOp::kState, 0);
	QueryDailyBossInfo(DailyBossOp::kList, 0, 0);
	QueryPayServerId();
	QueryCangBaotuInfo(TreasureOp::kState);
	QueryConvoyInitState();
	QueryKaifuHuodong(WelfareEvent::kRedPacket, ButtonOp::kRedPacket, 0);
	QueryShituList();
	QueryChiBangData();
	QueryMarketShiMing(MarketOp::kIdentity);
	QueryVipInfo(VipOp::kCards);
	QueryShenQiInfoNew(ShenQiOp::kCatalogue);
	QueryLingShouInfo(LingShouOp::kOwned);
	QueryFriendList();
	QueryFirstLoginKuaFuDuoBao();
	QueryFirstTangBaoCiFu();
	QueryFirstFanpai();
	QueryFirstShuQiHuoDong();
	QueryFirstXinFuKaiFu();
	QueryFirstRenShenGuo();
	QueryShowChengZhanJiHua();
	QueryKaifuHuodong(WelfareEvent::kLuckyBag, ButtonOp::kLuckyBag, 0);
	QueryKaifuHuodong(WelfareEvent::kForScripts, kScriptsButton, 0);
	QueryShowFeiSheng();
	QueryFirstYaoShiDuoBao();
	// The pages count from 0, and each needs a request of its own.
	for (int page = 0; page < 3; ++page) QueryJiaYuanCangKu(page);
}

// Runs on every load, the first included. It relies on MyHero() and MySceneType() already
// describing the new map when loading reaches step 1; otherwise the requests for the old scene
// would go out.
static void AskForMap() {
	QueryStageGoalsInfo();
	QueryKaifuHuodong(WelfareEvent::kOnlineAward, WelfareOp::kState, 0);
	QueryArenaList(ArenaOp::kCount);
	QueryLingQiButton(ActivityOp::kLingQi);
	QueryRushGateInfo(DiceOp::kCount, 0);
	QueryKaifuHuodong(WelfareEvent::kLevelPacks, WelfareOp::kState, 0);
	QueryKaifuHuodong(WelfareEvent::kFirstPay, WelfareOp::kState, 0);
	QueryKaifuHuodong(WelfareEvent::kDiscount, WelfareOp::kState, 0);
	QueryCopy(DungeonOp::kPlayCounts);
	if (MyHero().sid == kWorshipScene) QueryMobaiInfo(WorshipOp::kStatues);

	// A kind without a case gets just the common requests above.
	switch (MySceneType()) {
	case CHero::kGuildManor:
		QueryFactionList();
		QueryFactionPlantInfo();
		break;
	case CHero::kServerWar:
		QueryWWDXTimer();
		// The argument differs by scene: 0 here, 1 for the contest below.
		QueryXJDHTimer(0);
		QueryXJDHchampion();
		break;
	case CHero::kHomeYard:
		QueryJiaYuan(HomeOp::kYard);
		// The yard sends 0 and the room 1, and the yard alone adds the kYard request.
		QueryJiaYuanZx(0);
		break;
	case CHero::kHomeRoom:
		QueryJiaYuanZx(1);
		break;
	case CHero::kContest: // the team's leader hears of it
		if (MyHero().IsLeader()) QueryXJDHTimer(1);
		break;
	}
}

void GameLayer::DealFirstLoadRqest() {
	// The flag is set in the same expression that tests it and belongs to the layer, so it
	// outlasts map changes: the first load sends both groups of requests, the second and later
	// ones just AskForMap.
	if (!std::exchange(m_firstLoadSent, true)) {
		requestPicHttp();
		CallScript("requestGoWeb");
		AskOnce();
	}
	AskForMap();
	// The sheets may already have moved the bar, one percent for each, and it mustn't jump back: a
	// bar at 12 goes to 20, one at 35 stays there.
	if (ResourceLoadLayer* screen = GameScene::sharedGameScene()->GetLoadingLayer()) screen->setProgress(std::max(screen->GetProgress(), 20));
}
