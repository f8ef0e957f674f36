#pragma once
#include "data/records/Arena.h"
#include "world/map/MapObject.h"

// The statue of one of the three best players.
class WorshipNode : public MapObject {
public:
	static constexpr int kFigureTag = 1, kRingTag = 3;

	static WorshipNode* create();
	WorshipNode();
	void InitData(const WorshipModel& statue);
	void UpdateData(const WorshipModel& statue) { m_statue = statue; } // it keeps its looks
	const WorshipModel& GetData() const { return m_statue; }

private:
	WorshipModel m_statue;
};
