#pragma once
#include "data/records/Activity.h"
#include "gameUI/main/tracker/ActivityTracker.h"

// The tracker of the flying fairies: what the field's level brings in each of its two cycles.
class TaskTrackFlyFairyLayer : public ActivityTracker {
public:
	static constexpr WindowPlace kPlace{16, 3};
	enum Tag { // on the cell
		kLongClock = -5,
		kShortClock = -6,
		kLongBar = -7,
		kShortBar = -8,
		kLevel = -9,
		kExp = -10,
		kNextLevel = -11,
		kLastLevel = -12,
		kNextValues = -13,
		kLastValues = -14,
		kExpPercent = -15
	};
	static TaskTrackFlyFairyLayer* create();
	bool init() override;

	void ReloadTaskInfo(const FlyFaryFieldInfo& field);

private:
	void BuildCell();
	float AddCycle(const char* icon, float y, Tag bar, Tag clock); // where the room beside its icon begins
	void ShowItems(float y);
	void ShowLevels();
	void ShowItem(int id);

	FlyFaryFieldInfo m_fieldInfo;
};
