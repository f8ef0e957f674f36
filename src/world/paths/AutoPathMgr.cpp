/*
 * Searches the scenes and their gates breadth first and keeps the way as a list of scenes, each
 * with the point to walk to there. CreatePath() drops the former walk and searches; after the
 * delay StartWalk() hands the first point to the walk callback. Further on, the way is read scene
 * by scene through the two lookups, and PassGate() asks the server for the next scene and sets a
 * time limit. The delayed calls check the running flag and the hero's scene before they act.
 */
#include "world/paths/AutoPathMgr.h"
#include "data/records/Map.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/world/Scenes.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <deque>

float AutoPathMgr::ChangeCity(int scene) {
	constexpr float kUntilArrived = 0.5f;
	if (MyHero().sid == scene) return 0;
	MsgDealMgr::QueryChangeCity(scene);
	return kUntilArrived;
}

bool AutoPathMgr::CreatePath(int fromScene, int toScene, engine::Point to, const TaskTrackData& target, bool skipFlaggedGates, float delay) {
	// Has to come before the type is stored, because it clears it. It also leaves the running flag
	// down until a way is found.
	ResetPath();
	m_track = target;
	m_pathType = target.Op;
	m_startScene = fromScene;
	m_targetScene = toScene;
	m_targetPoint = to;
	m_result.clear();
	StartSearch(skipFlaggedGates, delay);
	return true;
}

bool AutoPathMgr::CreatePath(int fromScene, int toScene, engine::Point to, int operation, bool skipFlaggedGates, float delay) {
	TaskTrackData target;
	target.Op = operation;
	return CreatePath(fromScene, toScene, to, target, skipFlaggedGates, delay);
}

// Where to walk in the scene before, to come in.
static engine::Point EntryOf(const MapGateData& gate) {
	if (!gate.flag) return gate.pos;
	engine::Point cell = GameMap::CellOf(gate.pos);
	if (GameMap* map = FindWindow<GameMap>()) map->FindNearestPath(gate.pos, cell);
	return cell * GameMap::kCellSize;
}

// From scene to scene, the nearest first. A scene that is found again before its turn comes is entered from its latest finder.
void AutoPathMgr::StartSearch(bool skipFlaggedGates, float delay) {
	const DataConsts& consts = *DataConsts::GetInstance();
	const std::vector<MapInfo>& scenes = consts.GetMapPathInfoList();
	const int start = consts.FindMapInfoBySceneID(m_startScene);
	// From a scene that isn't in the list he walks straight to the point: without the delay, with
	// an empty result and with the running flag down.
	if (start < 0) return m_walkTo(m_targetPoint);

	struct Found {
		int from = -1;
		const MapGateData* gate = nullptr;
		bool isDone = false;
	};
	std::vector<Found> found(scenes.size());
	std::deque<int> queue;
	int current = start;
	while (scenes[size_t(current)].id != m_targetScene) {
		// The start is done before its gates are read, so its `from` stays -1 and ends the walk
		// back below.
		found[size_t(current)].isDone = true;
		for (const MapGateData& gate : scenes[size_t(current)].gates) {
			if (skipFlaggedGates && gate.flag) continue;
			const int next = consts.FindMapInfoBySceneID(gate.targetScene);
			if (next < 0 || found[size_t(next)].isDone) continue;
			// If A leads to B and then C, and both lead to D, D is noted from B first and then
			// from C: the way is A, C, D.
			found[size_t(next)].from = current;
			found[size_t(next)].gate = &gate;
			queue.push_back(next);
		}
		if (queue.empty()) return; // no way leads there
		current = queue.front();
		queue.pop_front();
	}

	// A point with a coordinate of 0 or less names no place, and the way then ends at the gate
	// into the target scene.
	if (m_targetPoint.x > 0 && m_targetPoint.y > 0) m_result.push_back({m_targetScene, m_targetPoint});
	// Goes from the target back to the start. Each entry pairs the scene before with the point of
	// its gate, so the list comes out backwards.
	for (; found[size_t(current)].from >= 0; current = found[size_t(current)].from) m_result.push_back({scenes[size_t(found[size_t(current)].from)].id, EntryOf(*found[size_t(current)].gate)});
	std::reverse(m_result.begin(), m_result.end());
	m_isRunning = true;
	if (GameLayer* layer = GameLayer::Current()) layer->schedule({this, &AutoPathMgr::StartWalk}, delay, 0, delay);
}

void AutoPathMgr::StartWalk() {
	if (m_isRunning && MyHero().sid == m_startScene) m_walkTo(GetPathByScene(m_startScene)); // from another scene the map goes on by itself
}

void AutoPathMgr::PassGate(int scene) {
	constexpr float kLongestWait = 10;
	m_gateScene = scene;
	MsgDealMgr::QueryGotoNextScene(0, GetNextPathSceneByScene(scene));
	if (GameLayer* layer = GameLayer::Current()) layer->schedule({this, &AutoPathMgr::GiveUp}, kLongestWait, 0, kLongestWait);
}

// The gate has stayed closed.
void AutoPathMgr::GiveUp() {
	// Once the hero is in another scene, or the walk has been reset, there is nothing to stop.
	GameMap* map = m_isRunning && MyHero().sid == m_gateScene ? FindWindow<GameMap>() : nullptr;
	if (map) map->StopHeroMove();
}

void AutoPathMgr::ResetPath() {
	if (GameLayer* layer = GameLayer::Current()) layer->unschedule({this, &AutoPathMgr::GiveUp});
	m_isRunning = false;
	m_pathType = TaskTrackData::kNone;
}

// ---- The way

engine::Point AutoPathMgr::GetPathByScene(int scene) const {
	if (m_result.empty()) return m_targetPoint;
	for (const ResultPath& part : m_result)
		if (part.scene == scene) return part.point;
	return {-1, -1};
}

int AutoPathMgr::GetNextPathSceneByScene(int scene) const {
	if (m_result.empty()) return -1;
	for (size_t i = 0; i + 1 < m_result.size(); ++i)
		if (m_result[i].scene == scene) return m_result[i + 1].scene;
	// The last entry has no successor in the list. Without a target point it is the scene before
	// the target, so the target comes next. A scene off the way gets the same answer.
	return scene != m_targetScene ? m_targetScene : -1;
}

bool AutoPathMgr::IsEndMap(int scene) const { return scene == m_targetScene || DataConsts::GetInstance()->FindMapInfoBySceneID(m_startScene) < 0; }

// ---- Apprentices and masters

TaskTrackData AutoPathMgr::TalkTo(int npc, int scene, int x, int y) {
	TaskTrackData target;
	target.Op = TaskTrackData::kTalk;
	target.OpVal = npc;
	target.PosX = x;
	target.PosY = y;
	target.SceneId = scene;
	return target;
}

// Types 1 and 2 lead to scenes 13 and 14, any other value to scene 12.
TaskTrackData AutoPathMgr::GetTaskTrackDizhi(int type) {
	if (type == 1) return TalkTo(59, 13, 535, 361);
	if (type == 2) return TalkTo(60, 14, 743, 445);
	return TalkTo(58, 12, 462, 272);
}

TaskTrackData AutoPathMgr::GetTaskTrackShifu(int type) {
	if (type == 1) return TalkTo(56, 13, 1043, 245);
	if (type == 2) return TalkTo(57, 14, 265, 296);
	return TalkTo(55, 12, 997, 186);
}
