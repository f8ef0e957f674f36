#pragma once
#include "gameUI/pet/window/PetCell.h"

// The row of the lists beside a formation. It is always lazy.
class PetFormationCell : public PetCell {
public:
	static PetFormationCell* create();
	bool init() override;

	void InitRealy(const PetData& pet); // builds it
	using PetCell::ReloadData;
	void ReloadData(const PetData& pet, bool showsMarks, bool showsStars);
	void ReloadData(const PetData& pet, bool showsForm, bool showsStars, bool isRecommended, bool showsMarks) override; // as lists ask; builds it

private:
	void ShowHead(const PetData& pet);
	engine::Menu* CellMenu() const override;
};
