/*
 * Carries out what QuestRules decides for a quest, for the player's tap and for the server's call.
 * Both gather a Situation from the stores and the map, get a Tap back, and either act on it at
 * once or work out a target and pass it to AutoPathMgr. Without a GameMap neither does anything.
 * The target is worked out before WalkUndisturbed, and a change of city is asked for before the
 * path is created.
 */
#include "gameUI/main/tracker/FollowQuest.h"
#include "control/Page.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/tracker/QuestEntries.h"
#include "gameUI/main/tracker/QuestRules.h"
#include "net/world/Scenes.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"
#include <utility>

using engine::Point;
using namespace QuestRules;

static constexpr int kEscortQuest = 213;
static constexpr int kTextEscortStops = 18000, kTextOnlyLeaderWalks = 18001, kTextNotFromHere = 14407;

// The values fill Situation by position. The first three are plain numbers, so a changed order
// would still compile and give wrong decisions.
static Situation SituationFor(const TaskTrackData& quest, GameMap& map) {
	CHero& heroes = Heroes();
	return {MyHero().sid, MySceneType(), MyHero().level, map.IsBesideNpc(quest.OpVal), heroes.IsTeam() && !heroes.IsLeader()};
}

// Beside the NPC where it is in sight; no place at all when the hero is as good as there.
static Point TargetOf(const TaskTrackData& quest, bool seeksNpc, const GameMap& map) {
	constexpr float kThere = 2; // cells
	Point target{float(quest.PosX), float(quest.PosY)};
	// Without an NPC to seek, the distance is -1 and the quest's own place stands. With one, 1.5
	// cells gives {-1, -1}, while 2 cells or more keep the target.
	const float distance = seeksNpc ? map.CalcHeroBetweenNPCDistance(quest.OpVal, target) : -1;
	return distance >= 0 && distance < kThere ? Point{-1, -1} : target;
}

static void WalkUndisturbed() {
	GameLayer* layer = GameLayer::Current();
	// The exchange comes first in the condition, so the flag is cleared even when there is no
	// layer to tell.
	if (std::exchange(WorldStore().isHook, false) && layer) layer->CheckHook(false);
	BattleLayer::Params().m_autoTask = true;
	MsgDealMgr::QueryCanBattle(Encounter::kHunt);
}

// The escort walks by itself while its own quest is followed, and not when another one leads elsewhere.
static void SteerEscort(const TaskTrackData& quest) {
	GameMenu* menu = FindWindow<GameMenu>();
	if (!menu) return;
	// The same call follows in both branches, to start the escort and to stop it, so the present
	// state has to be tested before it.
	const bool isAutomatic = MyEscort().IsMineWaiting;
	if (quest.TaskId == kEscortQuest) {
		if (quest._getState == kAccepted && !isAutomatic) menu->ChangeConvoyBtnState(nullptr);
	} else if (isAutomatic && quest.State != TaskTrackData::kOpensWindow) {
		Tip(kTextEscortStops);
		menu->ChangeConvoyBtnState(nullptr);
	}
}

void FollowTappedQuest(const TaskTrackData& quest) {
	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	SteerEscort(quest);
	const Tap tap = OnTap(quest, SituationFor(quest, *map));
	if (tap == kRefuse) return Tip(kTextNotFromHere);
	if (tap == kTalk) return void(map->CheckNearNpc(quest.OpVal));
	if (tap == kOpenWindow) {
		MsgDealMgr::QueryCanBattle(Encounter::kStopHunt);
		return QuestEntries::Open(quest.PopLayerIdx);
	}

	const Point target = TargetOf(quest, TapSeeksNpc(quest), *map);
	WalkUndisturbed();
	if (tap == kStayWithLeader) return Tip(kTextOnlyLeaderWalks);
	map->StopHeroMove();
	// A journey to another city yields the delay that the path is given; a plain walk starts with
	// 0.
	const float delay = tap == kChangeCity ? AutoPathMgr::ChangeCity(quest.SceneId) : 0;
	const bool escorts = MyHero().ConvoyState != 0 && quest.TaskId == kEscortQuest;
	AutoPathMgr::GetInstance()->CreatePath(MyHero().sid, quest.SceneId, target, quest, escorts, delay);
}

void FollowQuestForServer(const TaskTrackData& quest) {
	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	// Neither kRefuse nor kOpenWindow can come back from OnServersCall, so they need no branch
	// here.
	const Tap tap = OnServersCall(quest, SituationFor(quest, *map));
	if (tap == kTalk) return void(map->CheckNearNpc(quest.OpVal));

	const Point target = TargetOf(quest, quest.Op == TaskTrackData::kTalk, *map);
	WalkUndisturbed();
	if (tap == kStayWithLeader) return;
	if (tap == kChangeCity) MsgDealMgr::QueryChangeCity(quest.SceneId);
	AutoPathMgr::GetInstance()->CreatePath(MyHero().sid, quest.SceneId, target, quest, false, 0);
}
