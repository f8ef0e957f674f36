/*
 * Shows up to twelve pets of one quality as buttons, with the figures of the selected one, its
 * illusion and the places to get such pets. ReloadPetList filters the kinds, resets the selection
 * and draws the page; a tap on a pet then only moves m_selected and redraws the details through
 * UpdateStateInfo. m_selected is an index into m_pets, and a pet's button tag is its index plus
 * kFirstPet. Selected gives null when the quality has no pets, so its result is checked before
 * use.
 */
#include "gameUI/pet/catalogue/PetExhibitPage.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Gates.h"
#include "data/Lists.h"
#include "data/MyPets.h"
#include "data/PetDataMgr.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "gameUI/pet/window/PetLayer.h"
#include "gameUI/pet/window/PetLook.h"
#include <algorithm>
#include <iterator>

using namespace engine;

namespace {

// The order counts: kMarket to kIllusionPage and kFirstPet to kLastPet are registered as ranges,
// and 104 to 115 are the twelve of kPlaces.
enum {
	kMarket = 101,
	kDungeons = 102,
	kIllusionPage = 103,
	kFirstPet = 104,
	kLastPet = 115,
	kIllusionSlot = 116
};
enum {
	kPowerTag = -2,
	kModelTag = -3,
	kHeadTag = -4, // these three on a pet's button
	kShadeTag = -5,
	kLockTag = -6,
	kFrameTag = -7,
	kIllusionTag = 10
};
constexpr int kTextNotFromHere = 15000;
constexpr int kShownLevel = 100;
constexpr int kQualityOfIllusions = 4; // no dungeon has these

}

PetExhibitPage* PetExhibitPage::create() { return Create<PetExhibitPage>(); }

bool PetExhibitPage::init() {
	static const Button<PetExhibitPage> kButtons[] = {
		{kMarket, kIllusionPage, &PetExhibitPage::GoToSource},
		{kFirstPet, kLastPet, &PetExhibitPage::SelectPet},
		{kIllusionSlot, &PetExhibitPage::callTransformDesert},
	};
	SetButtons("touchStateMenu", kButtons);
	return InitPage("ccb/pet_tujian.ccbi");
}

PetData PetExhibitPage::GrownUp(const PetData& kind) {
	// A copy, so the template keeps its own level. The shown level is set before ReadNatureData
	// works on the pet.
	PetData pet = kind;
	pet.Property.level = kShownLevel;
	PetDataMgr::GetInstance()->ReadNatureData(pet);
	return pet;
}

// ---- Drawing

void PetExhibitPage::ReloadPetList(const std::vector<PetData>& kinds, int quality) {
	m_pets.clear();
	// The old selection could lie past the end of the new list, so it goes back to the first pet
	// before anything is drawn.
	m_selected = 0;
	std::copy_if(kinds.begin(), kinds.end(), std::back_inserter(m_pets), [&](const PetData& kind) { return kind.Property.qualityStar == quality; });
	for (int place = 0; place < kPlaces; ++place) ShowPlace(place);
	UpdateStateInfo();
	ShowSources(quality);
}

// Kinds that the player lacks are darkened.
void PetExhibitPage::ShowPlace(int place) {
	MenuItem* button = m_layerMenu->item(kFirstPet + place);
	if (!button) return;
	const auto spot = [&](int tag) { return Spot{Middle(button), Anchor::kCentre, 20, tag}; };
	// A place may turn from a pet into a lock or back, so whatever it had is removed by tag first.
	for (int tag : {kHeadTag, kShadeTag, kLockTag}) button->removeChildByTag(tag);
	// Places past the end of the list are locked and lose their name: with nine pets, these are 9
	// to 11.
	if (size_t(place) >= m_pets.size()) {
		AddPicture(button, SkillSlot::kLock, spot(kLockTag));
		return SetShadowedText(nameLabel[place], "");
	}
	const PetData& pet = m_pets[size_t(place)];
	ShowPetHead(button, pet.id, spot(kHeadTag));
	// A negative result means that none of the player's pets has this id. The shade is added after
	// the head, at the same z, to lie over it.
	if (FindBy(&PetData::id, pet.id, MyPets()) < 0) AddPicture(button, "heroheadcell1.qelp", spot(kShadeTag))->setColor(Style::kBlack);
	ShowInPetColor(nameLabel[place], pet.name, pet.Property.qualityStar);
}

// The second of the two that are seen always stands in the last place.
void PetExhibitPage::ShowSources(int quality) {
	// Quality 4 is offered by the market and the illusion page, lower ones by the market and the
	// dungeons.
	const bool isIllusion = quality >= kQualityOfIllusions;
	Item(kMarket)->setVisible(true);
	shangSpr->setVisible(true);
	Item(kIllusionPage)->setVisible(isIllusion);
	transformSpr->setVisible(isIllusion);
	Item(kDungeons)->setVisible(!isIllusion);
	copySpr->setVisible(!isIllusion);
	Item(kDungeons)->setPosition(Item(kIllusionPage)->position());
	copySpr->setPosition(transformSpr->position());
}

void PetExhibitPage::UpdateStateInfo() {
	// An empty record takes the place of a missing selection, so the lines below need no pointer.
	// The texts ask Selected() again, to be blank and not 0.
	const PetData pet = Selected() ? *Selected() : PetData();
	const petProperty& property = pet.Property;
	const std::pair<Label*, int> values[] = {
		{levelLabel, property.level},
		{defLabel, property.ability.def},
		{adLabel, property.ability.ad},
		{apLabel, property.ability.ap},
		{hpLabel, property.HPMax},
		{speedLabel, property.ability.speed},
	};
	for (const auto& [label, value] : values) label->setText(Selected() ? std::to_string(value) : "");
	zizhiLabel->setText(Selected() ? AptitudeText(property.zizhi) : "");
	ShowInPetColor(petnameLabel, pet.name, property.qualityStar);
	ShowStars(starSpr, 0);
	ShowPetModel(Root(), pet.id, property.qualityStar, {petpos->position(), Anchor::kCentre, 10, kModelTag});
	m_yanseSprite->setVisible(Selected());
	if (!Selected()) return Root()->removeChildByTag(kPowerTag);

	ShowPetLogo(m_yanseSprite, pet);
	ShowDigits(Root(), property.zhandouli, Digits::kPower, {fightpowerPos->position(), Anchor::kLeft, 1, kPowerTag});
	AddPicture(Root(), "UI/obj_sel_huang.qelp", {Item(kFirstPet + int(m_selected))->position(), Anchor::kCentre, 10, kFrameTag});
	MenuItem* slot = Item(kIllusionSlot);
	const Spot inSlot{Middle(slot), Anchor::kCentre, 2, kIllusionTag};
	// A TransId of 0 or less means that the pet has no illusion. callTransformDesert makes the
	// same test, so a tap on the lock does nothing.
	if (property.TransId > 0)
		ShowPetHead(slot, property.TransId, inSlot);
	else
		AddPicture(slot, SkillSlot::kLock, inSlot);
}

// ---- Buttons

void PetExhibitPage::SelectPet(int button) {
	const size_t place = size_t(button - kFirstPet);
	// Buttons of locked places lie past the end of the list; a tap on the pet already selected
	// would only redraw it.
	if (place >= m_pets.size() || place == m_selected) return;
	m_selected = place;
	UpdateStateInfo();
}

void PetExhibitPage::callTransformDesert() {
	if (!Selected() || Selected()->Property.TransId <= 0) return;
	PetData form;
	if (const PetData* kind = DataConsts::GetInstance()->GetPetTemplate(Selected()->Property.TransId)) {
		form = GrownUp(*kind);
		// The dialog shows HP, where this page shows HPMax, and draws its stars from avoluteStar,
		// so both are filled in here.
		form.Property.HP = form.Property.HPMax;
		form.Property.avoluteStar = kPetStars;
		// front() on an empty list is undefined, hence the test.
		if (!form.skillIds.empty()) form.skills[0].id = form.skillIds.front();
	}
	// Show gives null without an in-game layer. The level has to follow it, because reLoadData has
	// already written the hero's own.
	if (ComPetInfoDialog* details = ComPetInfoDialog::Show(form)) details->ShowLevel(kShownLevel);
}

// A refused way returns early and leaves the catalogue open; the others run on to the last line,
// which closes it.
void PetExhibitPage::GoToSource(int button) {
	if (button == kDungeons) {
		if (Heroes().IsInSpaicialScene()) return Tip(kTextNotFromHere);
		if (LayerEx* dungeons = GoTo::Dungeons(GoTo::kPetDungeons, 0)) dungeons->setPriority(-133);
	} else if (!Passes(button == kMarket ? kPetDrawGate : kIllusionGate)) {
		return;
	} else if (button == kMarket) {
		GoTo::Market();
	} else {
		GoTo::Pets(PetLayer::kIllusion);
	}
	// The page goes with the window that holds it, so this stays the last step.
	if (Node* window = parent()) window->removeFromParent();
}
