#pragma once
#include "engine/Types.h"

struct TaskTrackData;

// Plans walks over several scenes.
class AutoPathMgr {
public:
	static AutoPathMgr* GetInstance();

	bool IsValidAutoPath() const; // a walk is under way
	// The target's operation waits at the end of the way. The first step comes after the delay, in seconds.
	bool CreatePath(int fromScene, int toScene, engine::Point to, const TaskTrackData& target, bool skipFlaggedGates, float delay);

	// Where apprentices and masters are sent.
	static TaskTrackData GetTaskTrackDizhi(int type);
	static TaskTrackData GetTaskTrackShifu(int type);
};
