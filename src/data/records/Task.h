#pragma once
#include "data/records/BaseStruct.h"
#include <cstdint>
#include <string>
#include <vector>

// An accepted quest.
struct TaskData final : __BaseStruct {
	int taskId = 0;
	std::string name;
	int targetNum = 0;
	int doneNum = 0;
};

// A quest as the tracker and the auto-walk see it.
struct TaskTrackData final : __BaseStruct { // tolua_export
	TaskTrackData() = default; // tolua_export

	enum Operation {
		kNone = -1,
		kTalk = 0,
		kFight = 1,
		kWalk = 2,
		kUseItem = 3
	};
	static constexpr int kOpensWindow = 2; // State: no place to walk to

	int TaskId = 0;
	std::string Name;
	std::string Info;
	int State = 0;
	int SceneId = 0;
	bool IsMain = false;
	int TaskType = 0;
	int PosX = 0, PosY = 0;
	int Op = kNone;
	int OpVal = 0; // the NPC to talk to
	int PopLayerIdx = 0; // the window it opens
	int _getState = 0; // 0 not accepted, 1 accepted, 2 special
	int64_t _getTime = 0; // seconds since 1970

	// "scene,x,y,value", or "-1,window".
	void SetTrackData(const std::string& text); // tolua_export
	int GetTaskId() const { return TaskId; } // tolua_export
	const std::string& GetName() const { return Name; } // tolua_export
	const std::string& GetInfo() const { return Info; } // tolua_export
	int GetState() const { return State; } // tolua_export
	int GetSceneId() const { return SceneId; } // tolua_export
	int GetTaskType() const { return TaskType; } // tolua_export
	int GetPosX() const { return PosX; } // tolua_export
	int GetPosY() const { return PosY; } // tolua_export
	int GetOp() const { return Op; } // tolua_export
	int GetOpVal() const { return OpVal; } // tolua_export
	int GetPopLayerIdx() const { return PopLayerIdx; } // tolua_export
	int Get_getState() const { return _getState; } // tolua_export
	int64_t Get_getTime() const { return _getTime; } // tolua_export
	bool CheckIsMain() const { return IsMain; } // tolua_export
	void SetName(const std::string& value) { Name = value; } // tolua_export
	void SetInfo(const std::string& value) { Info = value; } // tolua_export
}; // tolua_export

// One page of an NPC's talk.
struct NpcChatData final : __BaseStruct { // tolua_export
	std::string npcName;
	std::string chatText;
	std::vector<std::string> optionTexts;
	std::vector<int> optionIds;
	int portraitKind = 0; // 0 NPC, 1 player, 2 monster, 3 mount, 9 none
	int portraitId = 0;
	int lineFlag = 0; // plot: 3 is the last line
}; // tolua_export
