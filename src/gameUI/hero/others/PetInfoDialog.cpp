/*
 * Shows one pet of another player, with its armour frames, model, attributes and skills. SetData
 * is the way in: it copies the pet, picks the armour set by the pet's fighting position from the
 * owner's data, and redraws everything. Later taps read those copies, so the caller's records need
 * not stay alive. A tap on an armour frame or a skill opens a further popup, both at the same
 * place.
 */
#include "gameUI/hero/others/PetInfoDialog.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Popup.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/Texts.h"
#include "gameUI/hero/GlowingBar.h"
#include "gameUI/hero/others/KaijiaInfoDialog.h"
#include "gameUI/pet/raise/PetSkillPopDialog.h"
#include "gameUI/pet/stance/ArmourRules.h"
#include "gameUI/pet/window/PetLook.h"
#include "shell/helpers/ObjectHelper.h"

using namespace engine;

namespace {

// By piece.
constexpr struct {
	// The button is a menu tag, the frame an index into m_bkgSprite, and they do not run in step:
	// piece 1 has button 102 but frame 2.
	int button, frame;
} kArmourSlots[HeroDetailData::kArmourPieces] = {{100, 0}, {102, 2}, {103, 1}, {104, 3}};

constexpr int kModelTag = -20, kPowerTag = -30, kSkillsTag = -40;
constexpr Size kSkillsSize{250, 330};
constexpr int kSkillColumns = 3;
constexpr Point kPopupPlace{280, 80};

}

PetInfoDialog* PetInfoDialog::create() { return Create<PetInfoDialog>(); }

bool PetInfoDialog::init() {
	// The range 100 to 104 takes in 101 as well, which belongs to no piece; LookAtArmour finds no
	// match for it and opens nothing.
	static const Button<PetInfoDialog> kButtons[] = {{kArmourSlots[0].button, kArmourSlots[3].button, &PetInfoDialog::LookAtArmour}};
	SetButtons("touchEquipMenu", kButtons);
	if (!InitWindow("ccb/hero_pet.ccbi", {-130, false, WindowLook::kPage})) return false;
	m_skills = Put(this, ObjGridScrollView::spriteWithData(kSkillsSize, kSkillColumns), {635, 357, Anchor::kTopLeft, 1, kSkillsTag});
	m_skills->setCallBack({this, &PetInfoDialog::LookAtSkill});
	FollowPriority(m_skills);
	return true;
}

std::string PetInfoDialog::getBkgNameByIdx(int quality) { return ArmourFrame(quality); }

void PetInfoDialog::SetData(const PetData& pet, const HeroData& owner) {
	// Stored before the rest, because ShowAttributes and ListSkills read m_pet and not the
	// argument.
	m_pet = pet;
	// Cleared first, so that a pet outside the fighting positions does not keep the armour of the
	// one before. All four frames then get the picture for quality 0.
	m_armour.clear();
	if (pet.fightPos >= 0 && pet.fightPos < HeroDetailData::kArmourSets) {
		const ArmourSet& pieces = owner.DetailData.petArmour[pet.fightPos];
		m_armour.assign(std::begin(pieces), std::end(pieces));
	}
	for (size_t piece = 0; piece < std::size(kArmourSlots); ++piece)
		m_bkgSprite[kArmourSlots[piece].frame]->setPicture(ArmourFrame(m_armour.empty() ? 0 : m_armour[piece].quality));

	const petProperty& property = pet.Property;
	ShowPetLogo(m_yanseSprite, pet);
	ShowInPetColor(m_nameLabel, pet.name, property.qualityStar);
	ShowStars(m_starSprite, property.avoluteStar);
	ShowDigits(this, property.zhandouli, Digits::kPower, {448, 522, Anchor::kLeft, 1, kPowerTag});
	ShowPetModel(this, pet.id, property.qualityStar, {450, 200, Anchor::kCentre, 1, kModelTag});
	ShowAttributes();
	ListSkills();
}

void PetInfoDialog::ShowAttributes() {
	const petProperty& property = m_pet.Property;
	m_Labei1->setText(AptitudeText(property.zizhi));
	ObjectHelper::textAddStroke(m_Labei1, Style::kBlack, 0.5f);
	m_Labei3->setText(std::to_string(property.ability.ad));
	m_Labei4->setText(std::to_string(property.ability.speed));
	m_Labei5->setText(std::to_string(property.ability.ap));
	m_Labei6->setText(std::to_string(property.ability.def));
	// Only the maximum is used, on both sides: HPMax 500 reads 500/500, and the bar gets the same
	// pair.
	m_Labei8->setText(Format("%d/%d", property.HPMax, property.HPMax));
	m_Labei8->setColor(Style::kWhite);
	ShowGlowingBar(m_hpbar, Ratio(property.HPMax, property.HPMax), {"heropet_bloodeffect.qelp", {8, 0}, 0.51f});
}

void PetInfoDialog::ListSkills() {
	m_skills->ClearAll();
	for (int slot = 0; slot < PetData::kSkillSlots; ++slot) {
		const SkillDetail& skill = m_pet.skills[slot];
		if (skill.id < 1) continue;
		ObjScrollCell* cell = ObjScrollCell::spriteWithSize({kSkillsSize.width / kSkillColumns, 110});
		m_skills->addCell(cell);
		// Empty slots get no cell, so a cell's place can differ from its slot. With skills in
		// slots 0 and 2 the second cell carries tag 2, and LookAtSkill reads the slot from there.
		cell->setTag(slot);
		Sprite* frame = AddPicture(cell, "wupingkuang.qelp", {40, -40});
		if (AddPicture(frame, SkillPicture(skill.id), {Middle(frame), Anchor::kCentre, 1})->hasPicture()) AddLabel(cell, skill.name, {40, -90});
	}
}

void PetInfoDialog::LookAtArmour(int tag) {
	// With m_armour empty the loop does not run and a tap does nothing. A dialog is created just
	// for the piece whose button was tapped.
	for (size_t piece = 0; piece < m_armour.size(); ++piece) {
		KaijiaInfoDialog* dialog = kArmourSlots[piece].button == tag ? KaijiaInfoDialog::create() : nullptr;
		if (!dialog) continue;
		dialog->SetKaijiaInfo(m_armour[piece]);
		ShowPopup(this, dialog, kPopupPlace);
	}
}

void PetInfoDialog::LookAtSkill(int cell) { PetSkillPopDialog::Show(this, m_pet, m_skills->getCellByIndex(cell)->tag(), kPopupPlace); }
