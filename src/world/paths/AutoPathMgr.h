#pragma once
#include "data/records/Task.h"
#include "engine/Callback.h"
#include "engine/Singleton.h"
#include "engine/Types.h"
#include <vector>

// Plans walks over several scenes, from gate to gate. The map walks: it asks here for the next point and the next scene.
// Positions count from the map's top.
class AutoPathMgr : public Singleton<AutoPathMgr>, public engine::Target {
public:
	void SetCallBackSEL(const engine::Callback<engine::Point>& walkTo) { m_walkTo = walkTo; } // on the current map

	// The target's operation waits at the end of the way. The first step comes after the delay, in seconds.
	bool CreatePath(int fromScene, int toScene, engine::Point to, const TaskTrackData& target, bool skipFlaggedGates, float delay);
	bool CreatePath(int fromScene, int toScene, engine::Point to, int operation, bool skipFlaggedGates, float delay); // of an otherwise empty target
	// Has the server carry the hero to that scene, unless he is there. Answers the delay for a walk that begins there.
	static float ChangeCity(int scene);
	static constexpr int kTravelLevel = 21; // younger heroes walk all the way

	bool IsValidAutoPath() const { return m_isRunning; } // a walk is under way
	bool IsCurPathTypeValid() const { return m_pathType >= 0; } // it has an operation
	const TaskTrackData& GetTaskTrack() const { return m_track; }
	void PassGate(int scene); // the hero stands at the one that leads on
	void ResetPath(); // the walk is over
	void ResetTaskTrack() { m_track = {}; }

	engine::Point GetPathByScene(int scene) const; // where to walk to there; (-1, -1) when the way doesn't lead through it
	int GetNextPathSceneByScene(int scene) const; // -1 for none
	bool IsEndMap(int scene) const; // the way ends there

	static TaskTrackData TalkTo(int npc, int scene, int x = -1, int y = -1); // without a place he is sought

	// Where apprentices and masters are sent.
	static TaskTrackData GetTaskTrackDizhi(int type);
	static TaskTrackData GetTaskTrackShifu(int type);

private:
	struct ResultPath {
		int scene;
		engine::Point point;
	};
	void StartSearch(bool skipFlaggedGates, float delay);
	void StartWalk();
	void GiveUp();

	TaskTrackData m_track;
	int m_pathType = TaskTrackData::kNone;
	int m_startScene = 0, m_targetScene = 0;
	int m_gateScene = 0; // where a gate was last to let him through
	engine::Point m_targetPoint;
	bool m_isRunning = false;
	std::vector<ResultPath> m_result;
	engine::Callback<engine::Point> m_walkTo;
};
