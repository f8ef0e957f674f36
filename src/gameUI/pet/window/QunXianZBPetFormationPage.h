#pragma once
#include "gameUI/pet/window/PetFieldPage.h"

// As the scripts tell it: two pairs of lists. An entry without a partner in the other list of its pair is ignored.
struct TournamentLineup {
	std::vector<int> offered, blocked; // positions of pets; 1 for one that can't be used
	std::vector<int> slots, fighters; // 0 to 4; the position of the pet there, or 255
};

// The formation page of the tournament: scripts fill it, and send what the player wants.
class QunXianZBPetFormationPage : public PetFieldPage {
public:
	static QunXianZBPetFormationPage* create();
	bool init() override;

	void setPetList(const TournamentLineup& lineup);
	void LoadPetList() override;

private:
	void FillRow(ListRow* row, const PetData& pet) override;
	void OnTouchPetList(int row) override;
	void OnTouchSlot(int slot) override;
	void OnMenuClick();

	std::vector<PetRef> m_offered, m_blocked;
	Slots m_slots;
};
