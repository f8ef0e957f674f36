#pragma once
#include "data/records/Plant.h"
#include "world/map/MapObject.h"

// A guard's post in a manor or a yard: the hero who stands there, or a scarecrow.
class PlantGuardNode : public MapObject {
public:
	static constexpr int kFigureTag = 1;

	static PlantGuardNode* create();
	PlantGuardNode();
	void InitData(bool isOpen, const PlantGuard& guard);
	void UpdateData(const PlantGuard& guard);
	const PlantGuard& GetData() const { return m_guard; }

private:
	void CheckTime();

	PlantGuard m_guard;
};
