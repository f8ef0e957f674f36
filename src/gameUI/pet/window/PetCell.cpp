/*
 * Holds what pet rows share: it loads the layout once, keeps the selection in the enabled state of
 * one menu button, and looks up its pet by position. Subclasses supply the menu through CellMenu
 * and set m_pos.
 */
#include "gameUI/pet/window/PetCell.h"
#include "control/kit/Place.h"
#include "data/MyPets.h"

using namespace engine;

constexpr int kSelectionButton = 200;
constexpr int kAssistTag = 700;
constexpr float kAssistBelowTop = 31;

bool PetCell::Build(const char* layout) {
	static const Button<PetCell> kButtons[] = {{kSelectionButton, &PetCell::OnButton}};
	// A second call succeeds without loading again, so a row can ask for this before each fill.
	if (Root()) return true;
	SetButtons("touchCellMenu", kButtons);
	return LoadLayout(layout);
}

MenuItem* PetCell::SelectionButton() const { return CellMenu() ? CellMenu()->item(kSelectionButton) : nullptr; }

// The selected row shows its button's disabled picture.
void PetCell::SetItemSelected(bool isSelected) {
	if (MenuItem* button = SelectionButton()) button->setEnabled(!isSelected);
}

bool PetCell::IsSelected() const { return SelectionButton() && !SelectionButton()->isEnabled(); }

PetData PetCell::getPetData() const {
	// A position that yields no pet gives a default PetData, so callers get a value in either
	// case.
	const PetData* pet = MyPet(m_pos);
	return pet ? *pet : PetData();
}

void PetCell::ShowStar(Sprite* star, bool isLit) { star->setPicture(isLit ? "star_light.qelp" : "star_gray.qelp"); }

void PetCell::ShowForm(Sprite* mark, int form) {
	mark->setVisible(form != -1);
	// A form other than -1, 0 and 1 leaves the mark visible with the picture it had.
	if (form == 0 || form == 1) mark->setPicture(form == 0 ? "pet_cell_santdA.qelp" : "pet_cell_santdB.qelp");
}

void PetCell::ShowAssisting(bool assists) {
	removeChildByTag(kAssistTag);
	if (assists) AddPicture(this, "UI/pet_zhuzhan.qelp", {0, kSize.height - kAssistBelowTop, Anchor::kLeft, 0, kAssistTag});
}
