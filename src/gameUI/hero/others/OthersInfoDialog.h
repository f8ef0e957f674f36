#pragma once
#include "control/LayerEx.h"

struct HeroData;

// A player's mount, artifact or medal.
class OthersInfoDialog : public LayerEx {
public:
	static OthersInfoDialog* create();

	void SetHorseInfo(const HeroData& owner, int mount); // -1: the one he rides
};
