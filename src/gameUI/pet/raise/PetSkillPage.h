#pragma once
#include "gameUI/pet/raise/SkillBooks.h"
#include "gameUI/pet/window/PetListPage.h"
#include <map>

// The skills that a pet learns from books: twelve slots behind its own four.
class PetSkillPage : public PetListPage {
public:
	static constexpr int kTag = -5; // in the pet window
	static PetSkillPage* create();
	bool init() override;
	// UsableBooks of the player's bag; none for an index outside the list.
	static std::vector<int> InitSkillBookPosVec(const std::vector<PetData>& pets, int petIndex, int use, int slots);

	void LoadPetList() override;
	void UpdateSkillLayer() { LoadPetList(); }

private:
	static constexpr int kShownSlots = 12;
	void OnTouchPetList(int row) override;
	void ShowSlots();

	void onTouchSkillMenu(int button);
	void XiLianPetSkill(int option); // what the skill's popup was told
	bool FindBooks(BookUse use);
	void QueryLearnSkill(); // lists them
	void GetWantLearnSkillId(int, int bagSlot);
	void QueryChangePetSkill();
	void QueryRandPetSkill();

	WIDGET(Menu, m_skillMenu);
	WIDGETS(Label, m_Label, kShownSlots);

	// What the player is about to do, through popups and questions.
	PetRef m_learner;
	int m_slot = 0; // of its skills
	BookUse m_use = kBookFills;
	std::map<int, int> m_books; // their ids by slot of the bag
	int m_bagSlot = 0; // of the chosen one
	engine::WeakPtr<engine::Node> m_bookList;
};
