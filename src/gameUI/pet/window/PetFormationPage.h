#pragma once
#include "gameUI/pet/window/PetFieldPage.h"

// Who fights. A tap on a row puts its pet in or takes it out; the field changes when the server has agreed.
class PetFormationPage : public PetFieldPage {
public:
	static PetFormationPage* create();
	bool init() override;

	void LoadPetList() override;
	void RefreshFormation() { LoadPetList(); } // the rows tell who fights, too

private:
	static Slots LoadCurFormation();
	void OnTouchPetList(int row) override;
	void OnTouchSlot(int slot) override;
	void OfferFormations();
	void OnChooseZhen(int formation);
	void OpenOtherPage(int button);
};
