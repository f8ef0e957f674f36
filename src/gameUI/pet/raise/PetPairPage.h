#pragma once
#include "gameUI/pet/window/PetListPage.h"

// A page on which the player chooses two pets from the list: first the one that is given up, then the one that gains by it.
// Their rows get a seal. A tap on a chosen one lets it go.
class PetPairPage : public PetListPage {
public:
	static constexpr int kTag = -12; // in the pet window

	void LoadPetList() override;

protected:
	bool InitPairPage(const std::string& layout);
	const PetData* SubPet() const { return m_sub.Get(); } // null; don't keep them
	const PetData* MainPet() const { return m_main.Get(); }
	void ReleaseSub();
	void ReleaseMain();

	virtual void updataUiInfo() = 0; // the pets or the choice have changed
	// Who refuses says why.
	virtual bool MayTouch(const PetData&) const { return true; }
	virtual bool MayPair(const PetData& /*main*/, const PetData& /*sub*/, bool /*isMainNew*/) const { return true; }
	virtual void OnPaired() {}

private:
	void OnTouchPetList(int row) override;
	void FillRow(ListRow* row, const PetData& pet) override;
	void ShowSeal(ListRow* row, const PetData& pet) const;
	void ChoiceChanged();

	PetRef m_sub, m_main;
};
