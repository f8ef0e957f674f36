#pragma once
#include "data/records/BaseStruct.h"
#include <string>
#include <vector>

// A stage of the cultivation trials. Ids run through all chapters, five to each.
struct xiuXianChapInfo final : __BaseStruct {
	int m_stageId = 0;
	std::string m_name;
	int m_result = 0;
	int m_mark = 0; // 1 cleared
	int m_locked = 0;
	int m_headKind = 0; // 1 a monster, 2 a player
	int m_monsterHeadId = 0;
	int m_headProf = 0, m_headSex = 0;
};

struct XiuXianInfo final : __BaseStruct {
	int m_chapterId = 0;
	std::string m_name;
	int m_stageCount = 0;
	std::vector<xiuXianChapInfo> m_stages;
};
