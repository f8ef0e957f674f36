#include "boot/update/qov_Download.h"
#include "control/Window.h"
#include "control/dialogs/NoteDialog1.h"
#include "data/Texts.h"
#include "data/records/Task.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/activity/daily/CangBaotuPage.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "net/Activity.h"
#include "net/Dungeon.h"
#include "net/Task.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"
#include <iterator>

// Where the message box can take the player.

namespace {

enum {
	kTextTowerGate = 22615,
	kTextDailyTaskGate = 22632
};
constexpr int kDonationTag = 68; // in the in-game layer
constexpr int kMoneyTree = 17; // as an event
constexpr int kOpenPage = 1;

template <class Window> Window* Open(int priority) {
	Window* window = OpenWindow<Window>();
	if (window) window->setPriority(priority);
	return window;
}

void OpenMarket(int priority, int tab) {
	if (MarketLayer* market = Open<MarketLayer>(priority)) market->RadioCallBack(tab);
}

enum CopyKind {
	kHeroes,
	kPets
};
enum CopyList {
	kKeep,
	kAnew
}; // even when it is open
void OpenDungeons(CopyList list, CopyKind kind, int dungeon) {
	if (list == kAnew) RemoveWindow<CopyLayer>();
	CopyLayer* window = Open<CopyLayer>(-133);
	if (!window) return;
	window->SetCopyLayerType(kind);
	window->SelectWhenListed(dungeon);
}

void OpenHero() {
	if (HeroLayer* hero = Open<HeroLayer>(-134)) hero->SelPageByIndex(2);
}

void OpenArena() {
	if (CompeteMainLayer* arena = OpenWindow<CompeteMainLayer>()) arena->RadioCallBack(0);
}

void OpenDailyTasks() {
	if (GameLayer* layer = GameLayer::Current()) layer->ShowDailyTaskLayerFunc(1);
}

void WalkTo(TaskTrackData target) {
	if (GameMap* map = FindWindow<GameMap>()) map->AutoPath(target, true);
}

void WalkToDonation() {
	TaskTrackData keeper;
	keeper.SceneId = 11;
	keeper.PosX = 1114;
	keeper.PosY = 491;
	keeper.Op = TaskTrackData::kTalk;
	keeper.OpVal = 2;
	WalkTo(keeper);
	if (engine::Node* layer = InGameLayer()) layer->removeChildByTag(kDonationTag);
}

const struct Jump {
	const char* icon;
	bool leavesScene; // makes no sense in a special scene
	void (*go)();
	int gate = 0; // a text that names the level it needs
	int minLevel = 0; // it isn't offered below
} kJumps[] = {
	{"jp_qianhuafubenIcon_nor.qelp", true, [] { OpenDungeons(kAnew, kHeroes, 2); }},
	{"shangcheng.qelp", false, [] { OpenMarket(-132, qov_Download::IsDrovaneSDK() || qov_Download::IsDrovaneIos() ? 3 : 2); }},
	{"hechengbutton.qelp", false, OpenHero},
	{"pata.qelp", false, [] { Open<ClimbTowerMonsterLayer>(-133); }, kTextTowerGate},
	{"jp_chongwuxunfang_nor.qelp", false, [] { OpenMarket(-133, (qov_Download::IsDrovaneSDK() && !qov_Download::IsDrovaneKP()) || qov_Download::IsDrovaneIos() ? 4 : 3); }},
	{"jp_chongkaifubenIcon_nor.qelp", true, [] { OpenDungeons(kKeep, kHeroes, 102); }},
	{"jingji.qelp", false, OpenArena},
	{"limitBuyBtn_nor.qelp", false, [] { Open<DiscountShopLayer>(-133); }},
	{"lookingforpet_button.qelp", true, [] { OpenDungeons(kAnew, kPets, 0); }},
	{"jp_jinqianfubenIcon_nor.qelp", true, [] { OpenDungeons(kAnew, kHeroes, 3); }},
	{"wanfa.qelp", true, OpenDailyTasks, kTextDailyTaskGate, 22},
	{"jp_shengjiefubenIcon_nor.qelp", true, [] { OpenDungeons(kAnew, kHeroes, 4); }},
	{"wanfa_yinyongshilian.qelp", true, [] { MsgDealMgr::QueryShiLianInfo(kOpenPage); }},
	{"shadiqubaoIcon_nor.qelp", true, WalkToDonation},
	{"mainIcn_feixian.qelp", true, [] { MsgDealMgr::QueryFlyFaryField(kOpenPage); }},
	{"shimenrenwuIcon_nor.qelp", true, [] { WalkTo(AutoPathMgr::GetTaskTrackShifu(MyHero().professional)); }},
	{"wanfa_cangbaotu.qelp", true, [] { Open<CangBaotuPage>(-133); }},
	{"weihudanyuanIcon_nor.qelp", true, [] { WalkTo(AutoPathMgr::GetTaskTrackDizhi(MyHero().professional)); }},
	{"rchangBoss.qelp", true, [] { OpenWindow<DailyBossLayer>(); }},
	{"huodong_yaoqianshu.qelp", false, [] { MsgDealMgr::QueryShakeMoneyTree(kMoneyTree, kOpenPage); }, 0, 22},
	{"xiangqianfubenIcon.qelp", true, [] { OpenDungeons(kKeep, kHeroes, 101); }},
};

const Jump* FindJump(int id) { return id >= 0 && id < int(std::size(kJumps)) ? kJumps + id : nullptr; }

}

std::string NoteDialog1::getIconName(int jump) { return FindJump(jump) ? FindJump(jump)->icon : ""; }

bool NoteDialog1::IsSpacialType(int jump) { return FindJump(jump) && FindJump(jump)->leavesScene; }

bool NoteDialog1::IsOffered(int jump) {
	const Jump* to = FindJump(jump);
	return !to || (MyHero().level >= to->minLevel && !(to->leavesScene && DataMgr::GetInstance()->GetHero().IsInSpaicialScene()));
}

void NoteDialog1::OnJump(int jump) {
	if (GameLayer* layer = GameLayer::Current()) layer->ChooseLayer(-1);
	if (const Jump* to = FindJump(jump)) {
		std::string message;
		if (to->gate && DataConsts::IsLimitedLevel(Str(to->gate), MyHero().level, message)) return Tip(message);
		to->go();
	}
	Leave();
}
