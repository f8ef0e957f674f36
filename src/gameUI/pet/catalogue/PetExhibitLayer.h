#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"
#include "data/records/Pet.h"

// The catalogue: every kind of pet that the game offers, a tab for each of four qualities.
class PetExhibitLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{engine::kNoTag, 10}; // nobody looks for it
	static PetExhibitLayer* create();
	bool init() override;

private:
	void InitPetList();
	void PageShown(int page) override;
	void CloseWindow() override { removeFromParent(); }

	std::vector<PetData> m_pets;
};
