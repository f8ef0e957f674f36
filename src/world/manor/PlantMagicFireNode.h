#pragma once
#include "world/manor/Landmark.h"

// The fire of a manor: raiders light it, its guild puts it out.
class PlantMagicFireNode : public Landmark {
public:
	static constexpr int kFlameTag = 1, kFlagTag = 4;

	static PlantMagicFireNode* create();
	PlantMagicFireNode() : Landmark({-45, 0, 90, 130}) {}
	void InitData();
	void UpdateData(bool isLit);
	void SetFlagFire(bool isShown, bool asksToLight); // a sign over it; else it asks to put it out

	// The requests.
	void Light();
	void PutOut();
};
