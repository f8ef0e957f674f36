#pragma once
#include "control/LayerEx.h"

struct HeroData;

// What the hero wears, beside the attributes.
class HeroEquipPage : public LayerEx {
public:
	static constexpr int kTag = -2; // in HeroStatePage

	void UpdateData(const HeroData& hero);
	void ShowTransformTips(int shapeId, int seconds);
	void setShapeState(int state);
	void updateFsModel();
};
