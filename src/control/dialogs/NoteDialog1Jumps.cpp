#include "control/dialogs/NoteDialog1.h"
#include "control/kit/Gates.h"
#include "data/records/Task.h"
#include "data/stores/CHero.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/activity/daily/CangBaotuPage.h"
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "world/paths/AutoPathMgr.h"
#include <iterator>

// Where the message box can take the player.

namespace {

constexpr GoTo::Npc kDonationKeeper{11, 1114, 491, 2};

// Ahead of the window that the box came from.
void Raise(LayerEx* window, int priority = -133) {
	if (window) window->setPriority(priority);
}

void OpenDungeons(int preferred) { Raise(GoTo::Dungeons(GoTo::kHeroDungeons, preferred)); }

void OpenDungeonsAnew(GoTo::DungeonKind kind, int preferred) {
	RemoveWindow<CopyLayer>();
	Raise(GoTo::Dungeons(kind, preferred));
}

void OpenArena() {
	if (CompeteMainLayer* arena = OpenWindow<CompeteMainLayer>()) arena->RadioCallBack(0);
}

void WalkToDonation() {
	GoTo::Walk(kDonationKeeper);
	RemoveWindow<AnimaDonateLayer>();
}

const struct Jump {
	const char* icon;
	bool leavesScene; // makes no sense in a special scene
	Destination go;
	Gate gate = {};
	int minLevel = 0; // it isn't offered below
} kJumps[] = {
	{"jp_qianhuafubenIcon_nor.qelp", true, [] { OpenDungeonsAnew(GoTo::kHeroDungeons, 2); }},
	{"shangcheng.qelp", false, [] { Raise(GoTo::Market(MarketLayer::kGoods), -132); }},
	{"hechengbutton.qelp", false, [] { Raise(GoTo::Hero(2), -134); }},
	{"pata.qelp", false, [] { Raise(OpenWindow<ClimbTowerMonsterLayer>()); }, kTowerGate},
	{"jp_chongwuxunfang_nor.qelp", false, [] { Raise(GoTo::Market(MarketLayer::kPetDraw)); }},
	{"jp_chongkaifubenIcon_nor.qelp", true, [] { OpenDungeons(102); }},
	{"jingji.qelp", false, OpenArena},
	{"limitBuyBtn_nor.qelp", false, [] { Raise(OpenWindow<DiscountShopLayer>()); }},
	{"lookingforpet_button.qelp", true, [] { OpenDungeonsAnew(GoTo::kPetDungeons, 0); }},
	{"jp_jinqianfubenIcon_nor.qelp", true, [] { OpenDungeonsAnew(GoTo::kHeroDungeons, 3); }},
	{"wanfa.qelp", true, [] { GoTo::DailyActivities(1); }, kDailyActivityGate, 22},
	{"jp_shengjiefubenIcon_nor.qelp", true, [] { OpenDungeonsAnew(GoTo::kHeroDungeons, 4); }},
	{"wanfa_yinyongshilian.qelp", true, GoTo::Trial},
	{"shadiqubaoIcon_nor.qelp", true, WalkToDonation},
	{"mainIcn_feixian.qelp", true, GoTo::FlyingFairies},
	{"shimenrenwuIcon_nor.qelp", true, [] { GoTo::Walk(AutoPathMgr::GetTaskTrackShifu(MyHero().professional)); }},
	{"wanfa_cangbaotu.qelp", true, [] { Raise(OpenWindow<CangBaotuPage>()); }},
	{"weihudanyuanIcon_nor.qelp", true, [] { GoTo::Walk(AutoPathMgr::GetTaskTrackDizhi(MyHero().professional)); }},
	{"rchangBoss.qelp", true, GoTo::Open<DailyBossLayer>},
	{"huodong_yaoqianshu.qelp", false, GoTo::MoneyTree, {}, 22},
	{"xiangqianfubenIcon.qelp", true, [] { OpenDungeons(101); }},
};

const Jump* FindJump(int id) { return id >= 0 && id < int(std::size(kJumps)) ? kJumps + id : nullptr; }

}

std::string NoteDialog1::getIconName(int jump) { return FindJump(jump) ? FindJump(jump)->icon : ""; }

bool NoteDialog1::IsSpacialType(int jump) { return FindJump(jump) && FindJump(jump)->leavesScene; }

bool NoteDialog1::IsOffered(int jump) {
	const Jump* to = FindJump(jump);
	return !to || (MyHero().level >= to->minLevel && !(to->leavesScene && Heroes().IsInSpaicialScene()));
}

void NoteDialog1::OnJump(int jump) {
	if (GameLayer* layer = GameLayer::Current()) layer->ChooseLayer(-1);
	if (const Jump* to = FindJump(jump)) {
		if (!Passes(to->gate)) return;
		to->go();
	}
	Leave();
}
