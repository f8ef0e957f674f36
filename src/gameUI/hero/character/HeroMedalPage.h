#pragma once
#include "control/LayerEx.h"

// The medals, over the attributes.
class HeroMedalPage : public LayerEx {
public:
	static constexpr int kTag = -3; // in HeroStatePage

	void SetDefaultMedal();
	void WearMedal(int id, int isWorn);
	void showSelect(int id, int isTicked);
	void updateMedalShow();
};
