/*
 * Holds the ways out that the message box can offer, as a table from a jump's number to its icon,
 * its conditions and the function that takes the player there. SetJumpItemInfo asks IsOffered
 * which of them to show and getIconName for their pictures. A press ends in OnJump, which checks
 * the gate, goes there and closes the box. A new way needs a row in the table, and a number below
 * 100 so that its press gets to OnJump.
 */
#include "control/dialogs/NoteDialog1.h"
#include "control/kit/Gates.h"
#include "control/kit/Money.h"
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
#include <algorithm>
#include <iterator>

// Where the message box can take the player.

using namespace From;

namespace {

constexpr GoTo::Npc kDonationKeeper{11, 1114, 491, 2};

// Ahead of the window that the box came from.
void Raise(LayerEx* window, int priority = -133) {
	// Openers pass on what OpenWindow or GoTo returns without a check of their own, so a null
	// window is passed over here.
	if (window) window->setPriority(priority);
}

void OpenDungeons(int preferred) { Raise(GoTo::Dungeons(GoTo::kHeroDungeons, preferred)); }

// A CopyLayer that is already open is removed first, so the dungeons asked for don't have to share
// the screen with an earlier choice. OpenDungeons leaves it where it is.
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

// Level and scene are tested when the box is filled, the gate only when the button is pressed.
// Rows that stop early get an empty gate and level 0. The money tree has an empty gate but level
// 22, so a player of level 21 doesn't see it and one of level 22 does.
const struct Jump {
	int id;
	const char* icon;
	bool leavesScene; // makes no sense in a special scene
	Destination go;
	Gate gate = {};
	int minLevel = 0; // it isn't offered below
} kJumps[] = {
	{kStoneDungeon, "jp_qianhuafubenIcon_nor.qelp", true, [] { OpenDungeonsAnew(GoTo::kHeroDungeons, 2); }},
	{kMarket, "shangcheng.qelp", false, [] { Raise(GoTo::Market(MarketLayer::kGoods), -132); }},
	{kComposing, "hechengbutton.qelp", false, [] { Raise(GoTo::Hero(2), -134); }},
	{kTower, "pata.qelp", false, [] { Raise(OpenWindow<ClimbTowerMonsterLayer>()); }, kTowerGate},
	{kPetDraw, "jp_chongwuxunfang_nor.qelp", false, [] { Raise(GoTo::Market(MarketLayer::kPetDraw)); }},
	{kArmourDungeon, "jp_chongkaifubenIcon_nor.qelp", true, [] { OpenDungeons(102); }},
	{kArena, "jingji.qelp", false, OpenArena},
	{kDiscountShop, "limitBuyBtn_nor.qelp", false, [] { Raise(OpenWindow<DiscountShopLayer>()); }},
	{kPetDungeons, "lookingforpet_button.qelp", true, [] { OpenDungeonsAnew(GoTo::kPetDungeons, 0); }},
	{kCoinDungeon, "jp_jinqianfubenIcon_nor.qelp", true, [] { OpenDungeonsAnew(GoTo::kHeroDungeons, 3); }},
	{kDailyActivities, "wanfa.qelp", true, [] { GoTo::DailyActivities(1); }, kDailyActivityGate, 22},
	{kUpgradeDungeon, "jp_shengjiefubenIcon_nor.qelp", true, [] { OpenDungeonsAnew(GoTo::kHeroDungeons, 4); }},
	{kTrial, "wanfa_yinyongshilian.qelp", true, GoTo::Trial},
	{kDonation, "shadiqubaoIcon_nor.qelp", true, WalkToDonation},
	{kFlyingFairies, "mainIcn_feixian.qelp", true, GoTo::FlyingFairies},
	{kMastersQuests, "shimenrenwuIcon_nor.qelp", true, [] { GoTo::Walk(AutoPathMgr::GetTaskTrackShifu(MyHero().professional)); }},
	{kTreasureMap, "wanfa_cangbaotu.qelp", true, [] { Raise(OpenWindow<CangBaotuPage>()); }},
	{kApprenticesQuests, "weihudanyuanIcon_nor.qelp", true, [] { GoTo::Walk(AutoPathMgr::GetTaskTrackDizhi(MyHero().professional)); }},
	{kDailyBoss, "rchangBoss.qelp", true, GoTo::Open<DailyBossLayer>},
	{kMoneyTree, "huodong_yaoqianshu.qelp", false, GoTo::MoneyTree, {}, 22},
	{kGemDungeon, "xiangqianfubenIcon.qelp", true, [] { OpenDungeons(101); }},
};

// The result points into the constant table, so it stays valid; null means that the number has no
// row.
const Jump* FindJump(int id) {
	const auto* jump = std::find_if(std::begin(kJumps), std::end(kJumps), [=](const Jump& one) { return one.id == id; });
	return jump != std::end(kJumps) ? jump : nullptr;
}

}

std::string NoteDialog1::getIconName(int jump) { return FindJump(jump) ? FindJump(jump)->icon : ""; }

bool NoteDialog1::IsSpacialType(int jump) { return FindJump(jump) && FindJump(jump)->leavesScene; }

bool NoteDialog1::IsOffered(int jump) {
	const Jump* to = FindJump(jump);
	// A number without a row counts as offered. It has no icon name, and its press just closes the
	// box.
	return !to || (MyHero().level >= to->minLevel && !(to->leavesScene && Heroes().IsInSpaicialScene()));
}

void NoteDialog1::OnJump(int jump) {
	// This happens before the gate is tested, so it takes effect even when the player is then
	// turned away.
	if (GameLayer* layer = GameLayer::Current()) layer->ChooseLayer(-1);
	if (const Jump* to = FindJump(jump)) {
		// When the gate refuses, the box stays open and its script handler isn't called, so the
		// player can choose another way.
		if (!Passes(to->gate)) return;
		to->go();
	}
	Leave();
}
