#pragma once
#include "data/records/BaseStruct.h"
#include "engine/Types.h"
#include <string>
#include <vector>

// One step of a cutscene; its kind says which members count.
struct CGData final : __BaseStruct {
	int m_kind = 0; // 1 to 9
	engine::Point m_cameraPos;
	engine::Point m_targetPos;
	engine::Size m_size;
	int m_animParam = 0;
	int m_actorId = 0; // 0 the hero, to 9999 an NPC, from 10000 a monster
	int m_param = 0;
	std::string m_name; // effect or model
	std::string m_text; // speech
};

struct CGPlot final : __BaseStruct {
	int m_plotId = 0;
	int m_stepCount = 0;
	std::vector<CGData> m_steps;
};
