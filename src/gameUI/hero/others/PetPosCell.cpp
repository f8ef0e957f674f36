/*
 * A list cell that loads its layout in init and is then filled from one pet: position, head and
 * type.
 */
#include "gameUI/hero/others/PetPosCell.h"
#include "data/Texts.h"
#include "gameUI/pet/window/PetLook.h"

using namespace engine;

static const int kTextPosition = 26703; // behind its number
static const int kHeadTag = 1;

PetPosCell* PetPosCell::create() { return Create<PetPosCell>(); }

bool PetPosCell::init() { return LayerEx::init() && LoadLayout("ccb/pet_cell2.ccbi"); }

void PetPosCell::SetPetInfo(const PetData& pet) {
	// fightPos counts from 0 but is shown from 1, so 0 puts a 1 before the text.
	m_label->setText(std::to_string(pet.fightPos + 1) + Str(kTextPosition));
	m_label->setColor(PetColor(pet.Property.qualityStar));
	ShowPetHead(this, pet.id, {m_headSprite->position() + Point{0, 10}, Anchor::kCentre, 0, kHeadTag}, HeadGlows(pet));
	ShowPetType(m_shuxinSprite, pet.petType);
}
