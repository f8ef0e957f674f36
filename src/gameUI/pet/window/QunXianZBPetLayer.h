#pragma once
#include "gameUI/pet/window/PetFrame.h"
#include "gameUI/pet/window/QunXianZBPetFormationPage.h"

// The pets that fight in the tournament. Scripts open it, fill it and hear what the player wants.
class QunXianZBPetLayer : public PetFrame { // tolua_export
public:
	static constexpr WindowPlace kPlace{2006, 10};
	static QunXianZBPetLayer* create();
	bool init() override;

	// The lists of a TournamentLineup.
	void setPetList(const std::vector<int>& offered, const std::vector<int>& blocked, const std::vector<int>& slots, const std::vector<int>& fighters); // tolua_export

private:
	void PageShown(int page) override;

	TournamentLineup m_lineup;
}; // tolua_export
