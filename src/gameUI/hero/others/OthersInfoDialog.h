#pragma once
#include "control/LayerEx.h"

struct HeroData;

// A player's mount, artifact or medal.
class OthersInfoDialog : public LayerEx {
public:
	static OthersInfoDialog* create();

	void SetHorseInfo(const HeroData& owner, int mount); // -1: the one he rides
	void SetMedalInfo(const HeroData& owner, int medalId, const std::vector<std::string>& cells); // its row of the table
};
