/*
 * Maps the number in a quest's PopLayerIdx to the window it opens. One static table holds the
 * numbers, what to call and whether the place is a dungeon; Open and IsDungeon both look a number
 * up there through Find. QuestRules asks IsDungeon before a window is opened, so the flag in the
 * table decides what is refused during a guild battle.
 */
#include "gameUI/main/tracker/QuestEntries.h"
#include "control/kit/OpenAsking.h"
#include "data/stores/CGuide.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/activity/daily/CangBaotuPage.h"
#include "gameUI/activity/daily/DailyTaskLayer.h"
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "gameUI/activity/games/DailySignInLayer.h"
#include "gameUI/activity/goals/StageGoalLayer.h"
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "gameUI/main/menu/GoTo.h"
#include "net/activity/DailyActivities.h"

namespace QuestEntries {

static void OpenFirstPetDungeon() {
	// While a guide is running, entry 11 does nothing.
	if (!GuideStore().isGuiding) GoTo::Dungeons(GoTo::kPetDungeons, 0);
}

static void OpenDailyActivities() {
	OpenAsking<DailyTaskLayer>([] { MsgDealMgr::QueryDailyActivityList(DailyOp::kList, 0); });
}

static constexpr bool kDungeon = true;
// Rows are found by id and not by position, so gaps such as the one at 23 do no harm, and two ids
// may share a window, as 3 and 4 do. Of two rows with the same id the first would win. A new row
// that leads to a dungeon needs kDungeon, since the flag is false when left out and the tap would
// then go through in a guild battle.
static const struct Entry {
	int id;
	Destination open;
	bool isDungeon = false;
} kEntries[] = {
	{1, [] { GoTo::Forge(0); }},
	{2, [] { GoTo::Forge(1); }},
	{3, [] { GoTo::Forge(2); }},
	{4, [] { GoTo::Forge(2); }},
	{5, [] { GoTo::Hero(2); }},
	{6, [] { GoTo::Pets(2); }},
	{7, [] { GoTo::Pets(6); }},
	{8, [] { GoTo::Pets(5); }},
	{9, [] { GoTo::Mounts(1); }},
	{10, [] { GoTo::Mounts(2); }},
	{11, OpenFirstPetDungeon, kDungeon},
	{12, GoTo::Open<ClimbTowerMonsterLayer>},
	{13, [] { GoTo::Market(); }},
	{14, GoTo::Arena},
	{15, GoTo::Open<AnimaDonateLayer>},
	{16, GoTo::DiceBoard},
	{17, GoTo::Open<DailySignInLayer>},
	{18, [] { GoTo::Hero(1); }},
	{19, GoTo::Open<DailyBossLayer>},
	{20, [] { GoTo::Hero(2); }},
	{21, OpenDailyActivities},
	{22, GoTo::FingerGuessForFun},
	{24, [] { GoTo::Pets(4); }},
	{25, [] { GoTo::Dungeons(GoTo::kHeroDungeons, 3); }, kDungeon},
	{26, [] { GoTo::Dungeons(GoTo::kHeroDungeons, 5); }, kDungeon},
	{27, GoTo::SevenDays},
	{28, [] { GoTo::Dungeons(GoTo::kHeroDungeons, 2); }, kDungeon},
	{29, [] { GoTo::Pets(); }},
	{30, [] { GoTo::Dungeons(GoTo::kHeroDungeons, 101); }, kDungeon},
	{31, [] { GoTo::Dungeons(GoTo::kPetDungeons, 2); }, kDungeon},
	{32, [] { GoTo::Dungeons(GoTo::kHeroDungeons, 4); }, kDungeon},
	{33, [] { GoTo::Guild(); }},
	{34, [] { GoTo::Pets(3); }},
	{35, [] { GoTo::Forge(3); }},
	{36, GoTo::Open<CangBaotuPage>},
	{37, [] { GoTo::Pets(0); }},
	{38, GoTo::MoneyTree},
	{39, [] { GoTo::Dungeons(GoTo::kPetDungeons, 1); }, kDungeon},
	{40, GoTo::Open<StageGoalLayer>},
};

// The result points into the static table and so stays valid; it is null for an id without a row.
static const Entry* Find(int id) {
	for (const Entry& entry : kEntries)
		if (entry.id == id) return &entry;
	return nullptr;
}

// An unknown number counts as no dungeon: for 23 Find gives null and the second lookup is skipped.
bool IsDungeon(int entry) { return Find(entry) && Find(entry)->isDungeon; }

void Open(int entry) {
	if (const Entry* found = Find(entry)) found->open();
}

}
