#pragma once
#include "data/records/Activity.h"
#include "data/records/XiuXian.h"
#include "data/stores/DataMgr.h"
#include "shell/helpers/AwaitedAnswer.h"
#include <cstdint>
#include <vector>

// When an event runs, in seconds since 1970.
struct EventTime final : __BaseStruct { // tolua_export
	int64_t startTime = 0;
	int64_t endTime = 0;

	int64_t GetStartTime() const { return startTime; } // tolua_export
	int64_t GetEndTime() const { return endTime; } // tolua_export
}; // tolua_export

class CActivity {
public:
	std::vector<DailyTaskInfo> m_TaskList;
	std::vector<XiuXianInfo> m_XiuXianList;
	LevelUpInfo m_LevelUpInfo;
	CangBaotuData baoZang;
	FlyFaryFieldInfo flyFary;
	ShakeMoneyTreeData moneyTree;
	AwaitedAnswer escortDraw; // the next one may cost, and takes the place of this beast
	int fishingRoomId = -1;
	EventTime tangBaoCiFu;
	EventTime yaoShiDuoBao;
	EventTime innerBindPhone;
	EventTime renShenGuo;
	int64_t tianShuStart = 0, tianShuLength = 0; // the sky book, seconds
};

inline CActivity& ActivityStore() { return DataMgr::GetInstance()->GetActivity(); }
