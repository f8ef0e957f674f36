/*
 * Shows one pet as a row beside the formation field. Creation only sets the row's size; InitRealy
 * and the ReloadData with five arguments load the layout when it is missing and then go on to the
 * one with three, which draws nothing in a row that is not built. The static maker registers the
 * class with ListRow under kFormation before any list asks for such a row.
 */
#include "gameUI/pet/window/PetFormationCell.h"
#include "control/kit/Level.h"
#include "gameUI/pet/window/PetLook.h"

using namespace engine;

namespace {

enum LayoutChild {
	kName = 1,
	kFightingMark = 3,
	kHead = 4,
	kTypeMark = 5,
	kMenu = 6,
	kFirstStar = 11,
	kLevel = 17,
	kFormMark = 101,
	kShownHead = 202
};
constexpr const char* kLayout = "ccb/pet_cell3.ccbi";
constexpr Color kTournamentTint{166, 166, 166};

const ListRow::Maker kBefore = ListRow::SetMaker(ListRow::kFormation, [](bool) -> ListRow* { return PetFormationCell::create(); });

}

PetFormationCell* PetFormationCell::create() { return Create<PetFormationCell>(); }

bool PetFormationCell::init() {
	if (!PetCell::init()) return false;
	setContentSize(kSize);
	return true;
}

Menu* PetFormationCell::CellMenu() const { return Root() ? Root()->childByTag<Menu>(kMenu) : nullptr; }

void PetFormationCell::InitRealy(const PetData& pet) { ReloadData(pet, true, true, false, true); }

void PetFormationCell::ReloadData(const PetData& pet, bool showsForm, bool showsStars, bool, bool) {
	if (!Build(kLayout)) return;
	Child<Node>(kFightingMark)->setZ(1);
	ReloadData(pet, showsForm, showsStars);
}

void PetFormationCell::ReloadData(const PetData& pet, bool showsMarks, bool showsStars) {
	// Stored before the check, so that getPetData answers for the new pet even while the row is
	// not built.
	m_pos = pet.pos;
	if (pet.pos < 0 || !Root()) return;
	ShowHead(pet);
	// With showsStars false the loop does not run and the stars stay as they were.
	for (int i = 0; showsStars && i < kPetStars; ++i) ShowStar(Child<Sprite>(kFirstStar + i), i < pet.Property.avoluteStar);
	ShowInPetColor(Child<Label>(kName), pet.name, pet.Property.qualityStar);
	Child<Label>(kLevel)->setText(LevelText(pet.Property.level));
	if (showsMarks) {
		// Pets of a tournament list carry their own flag for the line-up; the others are asked
		// whether they fight.
		const bool fights = pet.isTourList ? pet.inTourLineup : pet.IsFight();
		Child<Node>(kFightingMark)->setVisible(fights);
		// The value -1 hides the form mark, so a pet that fights or comes from a tournament list
		// shows none.
		ShowForm(Child<Sprite>(kFormMark), fights || pet.isTourList ? -1 : pet.curForm);
	}
	ShowAssisting(pet.isZhuZhan);
}

// The layout's own head only tells the place.
void PetFormationCell::ShowHead(const PetData& pet) {
	Node* place = Child<Node>(kHead);
	place->setVisible(false);
	Sprite* head = ShowPetHead(Root(), pet.id, {place->position(), place->anchor(), 0, kShownHead}, HeadGlows(pet));
	if (head && pet.isTourList) head->setColor(kTournamentTint);
	ShowPetType(Child<Sprite>(kTypeMark), pet.petType);
	Child<Sprite>(kTypeMark)->setZ(1); // over the head
}
