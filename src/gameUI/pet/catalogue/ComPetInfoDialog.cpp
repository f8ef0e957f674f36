/*
 * Fills a popup with one pet's name, logo, power, model, figures, stars and skills. Show creates
 * it, fills it through reLoadData and only then hangs it in the in-game layer, where a touch
 * outside kArea closes it. reLoadData writes the player's own level, so a caller that wants
 * another one has to call ShowLevel afterwards.
 */
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "control/Window.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Level.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "gameUI/pet/window/PetLook.h"

using namespace engine;

namespace {

enum {
	kFirstSkill = 110,
	kClose = 911
};
enum {
	kModelTag = 222,
	kPowerTag = 400,
	kNameTag = 401
};
enum Line { // of m_label
	kLevel,
	kFirstValue,
	kAptitude = 6
};
constexpr int kTextMarked = 27502;
constexpr int kLowKind = 7; // its model stands lower
const Rect kArea{-20, 0, 400, 400};
constexpr Color kLabelColor = Style::kPale;
constexpr float kSkillScale = 0.6f;

}

ComPetInfoDialog* ComPetInfoDialog::create() { return Create<ComPetInfoDialog>(); }

bool ComPetInfoDialog::init() {
	static const Button<ComPetInfoDialog> kButtons[] = {{kClose, &ComPetInfoDialog::Close}};
	SetButtons("touchObjecPopupMenu", kButtons);
	if (!InitWindow("ccb/petSkill_pop1.ccbi", {-140, false, WindowLook::kNothing})) return false;
	ShowStars(m_starSprite, 0);
	for (const auto& label : m_label) label->setColor(kLabelColor);
	m_nameLabel->setColor(kLabelColor);
	return true;
}

ComPetInfoDialog* ComPetInfoDialog::Show(const PetData& pet) {
	ComPetInfoDialog* dialog = InGameLayer() ? create() : nullptr;
	if (!dialog) return nullptr;
	dialog->reLoadData(pet);
	dialog->adaptPosToUIByOffset(dialog, {320, 100});
	InGameLayer()->addChild(dialog, 200);
	return dialog;
}

void ComPetInfoDialog::reLoadData(const PetData& pet) {
	const petProperty& property = pet.Property;
	ShowPetLogo(m_yanseSprite, pet);
	// The layout's label only marks the place: it is emptied, and the outlined name goes to its
	// position.
	m_nameLabel->setText("");
	// The mark is a bit in state and only lengthens the text on show; pet.name stays as it is.
	const std::string name = pet.state & PetData::kMarked ? pet.name + Str(kTextMarked) : pet.name;
	AddOutlinedPetName(this, name, property.qualityStar, {m_nameLabel->position(), Anchor::kCentre, 2, kNameTag}, Style::kTextSize, 1);
	ShowDigits(this, property.zhandouli, Digits::kPower, {166, 393, Anchor::kLeft, 1, kPowerTag});
	ShowPetModel(this, pet.id, property.qualityStar, {158, pet.id == kLowKind ? 170.f : 207.f, Anchor::kCentre, 0, kModelTag});

	ShowLevel(MyHero().level);
	// Five values from label 1 on take up 1 to 5, which is why kAptitude is 6; a sixth would land
	// on it.
	ShowNumbers(m_label, kFirstValue, {property.HP, property.ability.ad, property.ability.ap, property.ability.def, property.ability.speed});
	m_label[kAptitude]->setText(AptitudeText(property.zizhi));
	ShowStars(m_starSprite, property.avoluteStar);

	for (int i = 0; i < kOwnSkills; ++i) {
		MenuItem* slot = m_Menu->item(kFirstSkill + i);
		if (!slot) continue;
		SkillSlot::Show(slot, pet, i, kSkillScale);
		// The skills are only to be looked at: kButtons has no handler for their tags.
		slot->setEnabled(false);
	}
}

void ComPetInfoDialog::ShowLevel(int level) { m_label[kLevel]->setText(LevelNumber(level)); }

bool ComPetInfoDialog::touchBegan(const Touch& touch) {
	// kArea is in the dialog's own coordinates, hence toNode. The touch is taken in either case,
	// also the one that closes the dialog.
	if (!kArea.contains(toNode(touch.location))) CloseWindow();
	return true;
}
