/*
 * Holds the tracker's decisions apart from its windows: in which order quests are listed, and what
 * a tap or a call from the server leads to. InOrder gathers pointers from the store's lists and
 * sorts them in several passes that build on each other. OnTap and OnServersCall judge a quest
 * against a Situation and share WayTo for the choice between staying, walking and changing city.
 * Nothing here moves the hero; the caller acts on the Tap.
 */
#include "gameUI/main/tracker/QuestRules.h"
#include "data/stores/CHero.h"
#include "data/stores/CTask.h"
#include "gameUI/main/tracker/QuestEntries.h"
#include "world/paths/AutoPathMgr.h"
#include <algorithm>

namespace QuestRules {

// Into [first, last) come the newest of all rows from `first` on. Who is pushed out takes the place of who came in.
static void BringNewestForward(Rows::iterator first, Rows::iterator last, Rows::iterator end) {
	// With times 5 and 2 in front and 7 and 3 behind, 7 changes places with 2, and 3 stays because
	// 5 is now the oldest in front. The sort then gives 7, 5. The front range must not be empty,
	// as its oldest row is dereferenced.
	const auto isOlder = [](const TaskTrackData* one, const TaskTrackData* other) { return one->_getTime < other->_getTime; };
	for (auto later = last; later != end; ++later)
		if (const auto oldest = std::min_element(first, last, isOlder); isOlder(*oldest, *later)) std::iter_swap(oldest, later);
	std::stable_sort(first, last, [&](const TaskTrackData* one, const TaskTrackData* other) { return isOlder(other, one); });
}

Rows InOrder(const CTask& quests) {
	// The rows point into the store's lists, so they hold only until those lists change.
	Rows rows;
	for (const TaskTrackData& quest : quests.specialList) rows.push_back(&quest);
	for (const TaskTrackData& quest : quests.trackList) rows.push_back(&quest);
	if (quests.IsUngetTaskInfo())
		for (const TaskTrackData& quest : quests.ungetList) rows.push_back(&quest);
	if (rows.empty()) return rows;

	std::stable_sort(rows.begin(), rows.end(), [](const TaskTrackData* one, const TaskTrackData* other) { return one->TaskType < other->TaskType; });
	// The leader is left out of this pass. The sort is stable, so rows of equal state keep their
	// order by TaskType.
	std::stable_sort(rows.begin() + 1, rows.end(), [](const TaskTrackData* one, const TaskTrackData* other) { return one->_getState > other->_getState; });
	const int byTime = int(quests.trackList.size()) - (rows.front()->_getState == kAccepted);
	// byTime is at most the number of tracked quests, so the range ends within the rows. At 1 or
	// less it would be empty or reversed.
	if (byTime > 1) BringNewestForward(rows.begin() + 1, rows.begin() + byTime, rows.end());
	return rows;
}

static bool IsGuildBattle(int sceneKind) {
	return sceneKind == CHero::kGuildBattleLobby || sceneKind == CHero::kGuildBattle || sceneKind == CHero::kServerGuildBattleLobby || sceneKind == CHero::kServerGuildBattle;
}

static Tap WayTo(const TaskTrackData& quest, const Situation& situation) {
	if (situation.followsLeader) return kStayWithLeader;
	return situation.level >= AutoPathMgr::kTravelLevel && situation.scene != quest.SceneId ? kChangeCity : kWalk;
}

bool TapSeeksNpc(const TaskTrackData& quest) {
	return (quest.Op == TaskTrackData::kTalk || quest.Op == TaskTrackData::kWalk) && (quest.PosX < 0 || quest.PosY < 0);
}

Tap OnTap(const TaskTrackData& quest, const Situation& situation) {
	const bool isHeld = IsGuildBattle(situation.sceneKind);
	// In a guild battle a quest that opens a window is refused only if the window is a dungeon's;
	// the line below refuses all the others.
	if (quest.State == TaskTrackData::kOpensWindow) return isHeld && QuestEntries::IsDungeon(quest.PopLayerIdx) ? kRefuse : kOpenWindow;
	if (isHeld) return kRefuse;
	return TapSeeksNpc(quest) && situation.isBesideNpc ? kTalk : WayTo(quest, situation);
}

Tap OnServersCall(const TaskTrackData& quest, const Situation& situation) {
	if (quest.Op == TaskTrackData::kTalk && situation.isBesideNpc) return kTalk;
	const Tap way = WayTo(quest, situation);
	// The change of city is kept only where sceneKind is 0; from other kinds of scene the hero
	// walks, whatever his level.
	return way == kChangeCity && situation.sceneKind != 0 ? kWalk : way;
}

}
