/*
 * Turns the selected pet into the kind that its TransId names, in exchange for other pets and an
 * item. Selecting a pet clears the page and asks the server for a preview; UpdateIllusionInfo
 * fills in both sides, the cost and the number of pets needed. The player then picks the pets
 * through a popup and confirms a question before the request is sent. Transform does nothing until
 * m_hasInfo is set. ClearLayerInfo also empties m_asked, so a popup or question that outlives the
 * change has no effect.
 */
#include "gameUI/pet/raise/PetTransformPage.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Money.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "data/tables/DataConsts.h"
#include "gameUI/pet/raise/PopPetDialog.h"
#include "gameUI/pet/window/PetLook.h"
#include "net/pet/PetOperations.h"
#include "world/characters/MonsterNode.h"
#include <algorithm>

using namespace engine;

namespace {

enum {
	kTransform = 101,
	kCostSlot = 102,
	kFirstSlot = 103,
	kLastSlot = 105
};
enum LayoutChild {
	kFirstHeadTag = 103,
	kFirstPowerTag = 110,
	kFirstModelTag = 120
};
enum { // of m_shuziLabel
	kFirstAptitude = 2,
	kCostCount = 4
};
enum { // of m_nameLabel
	kCostName = 2,
	kFirstSlotName = 3
};
enum {
	kTextTooFewPets = 17636,
	kTextTooFewItems = 17646,
	kTextFirstType = 27513,
	kTextQuestion = 28259
};
// kNoPet goes into the request for a slot without a pet.
constexpr int kLowestQuality = 4, kTypes = 5, kNoPet = 255;

struct Need {
	int type, quality;
	// A type of 0, the fallback in NeedOf, isn't valid: such a slot takes no pet.
	bool IsValid() const { return type >= 1 && type <= kTypes; }
};

// The pet's lists are read from entry 1 on: slot 0 uses entry 1 and slot 2 uses entry 3.
Need NeedOf(const PetData& pet, int slot) {
	const DataConsts& tables = *DataConsts::GetInstance();
	return {DataConsts::VectorSafeVal(tables.GetHuanHuaPetType(pet.id), slot + 1, 0), DataConsts::VectorSafeVal(tables.GetHuanHuaPetQuality(pet.id), slot + 1, 0)};
}

}

PetTransformPage* PetTransformPage::create() { return Create<PetTransformPage>(); }

bool PetTransformPage::init() {
	static const Button<PetTransformPage> kButtons[] = {
		{kTransform, &PetTransformPage::Transform},
		{kCostSlot, &PetTransformPage::ShowItem},
		{kFirstSlot, kLastSlot, &PetTransformPage::ChoosePet},
	};
	SetButtons("touchjinhuaMenu", kButtons);
	PetListLook look;
	look.showsForm = false;
	if (!InitListPage("ccb/pet_huanhua.ccbi", look)) return false;
	LoadPetList();
	return true;
}

void PetTransformPage::LoadPetList() {
	std::vector<PetData> pets = PetsFrom(kLowestQuality);
	// A pet without a positive TransId has nothing to turn into, so it isn't listed.
	pets.erase(std::remove_if(pets.begin(), pets.end(), [](const PetData& pet) { return pet.Property.TransId <= 0; }), pets.end());
	ListPets(std::move(pets), kAsGiven);
	// Without this KeepSelection would hold on to the earlier pet instead of starting with the
	// first.
	SelectNobody();
	KeepSelection();
	AskForInfo();
}

void PetTransformPage::OnTouchPetList(int row) {
	if (SelectRow(row)) AskForInfo();
}

void PetTransformPage::AskForInfo() {
	// Cleared before asking, so that the cost and the chosen pets of the previous selection can't
	// be used while the answer is on its way.
	ClearLayerInfo();
	m_jinhuaMenu->setEnabled(SelectedPet());
	if (const PetData* pet = SelectedPet()) MsgDealMgr::QueryPetStateDeal(PetOp::kHuanHuaPreview, pet->pos, "");
}

// ---- Drawing

void PetTransformPage::ClearLayerInfo() {
	m_hasInfo = false;
	m_asked = {};
	m_cost = {};
	m_needed = 0;
	m_materials.clear();
	// With m_materials just emptied, this draws each slot with kind 0 and so takes away the old
	// heads.
	ShowMaterials();
	ShowMaterial(Item(kCostSlot), m_cost, {m_nameLabel[kCostName], m_shuziLabel[kCostCount]});
	for (const auto& name : m_nameLabel) SetShadowedText(name, "");
	// UpdateIllusionInfo enables as many of them as the pet has needs.
	for (int slot = 0; slot < kSlots; ++slot) Item(kFirstSlot + slot)->setEnabled(false);
	for (int side = 0; side < 2; ++side) {
		m_shuziLabel[kFirstAptitude + side]->setText("");
		Root()->removeChildByTag(kFirstPowerTag + side);
		Root()->removeChildByTag(kFirstModelTag + side);
	}
}

void PetTransformPage::UpdateIllusionInfo(int pos, int formAptitude, int formPower, int item, int count, const std::string& formName) {
	const PetData* pet = SelectedPet();
	// If the player taps the pet at position 3 and then the one at 7, the answer for 3 may still
	// arrive and is dropped here.
	if (!pet || pet->pos != pos) return;
	// A second answer for the same pet would otherwise go on counting m_needed from the first one.
	// The pets chosen so far are dropped as well.
	ClearLayerInfo();
	m_hasInfo = true;
	for (int slot = 0; slot < kSlots; ++slot) {
		const Need need = NeedOf(*pet, slot);
		m_ljiahao[slot]->setPicture(need.IsValid() ? "pet_jinhua_jia_purple.qelp" : "pet_jinhua_jia_gray.qelp");
		if (!need.IsValid()) continue;
		// The names of the types are consecutive texts: type 1 reads 27513 and type 5 reads 27517.
		m_nameLabel[kFirstSlotName + slot]->setText(Str(kTextFirstType + need.type - 1));
		// The count serves as the button's index too, which relies on the valid needs coming
		// first. With needs in slots 0 and 1, the first two buttons are enabled and m_needed ends
		// at 2.
		Item(kFirstSlot + m_needed++)->setEnabled(true);
	}
	ShowSide(0, {pet->id, pet->Property.zizhi, pet->Property.zhandouli, pet->name}, *pet);
	ShowSide(1, {pet->Property.TransId, formAptitude, formPower, formName}, *pet);
	m_cost = Material::InBag(item, count);
	ShowMaterial(Item(kCostSlot), m_cost, {m_nameLabel[kCostName], m_shuziLabel[kCostCount], Style::kLink});
}

// Both sides have the pet's own quality and type.
void PetTransformPage::ShowSide(int side, const Side& shown, const PetData& pet) {
	const int quality = pet.Property.qualityStar;
	const Spot feet{m_headSprite[side]->position() - Point{0, 40}, Anchor::kCentre, 1, kFirstModelTag + side};
	if (MonsterNode* model = ShowPetModel(Root(), shown.kind, quality, feet)) model->setScale(0.8f);
	ShowPetLogo(side == 0 ? m_leixingZuo : m_leixingYou, pet);
	ShowDigits(Root(), shown.power, Digits::kPower, {(side == 0 ? m_zhandouli_left : m_zhandouli_right)->position(), Anchor::kLeft, 1, kFirstPowerTag + side});
	m_shuziLabel[kFirstAptitude + side]->setText(AptitudeText(shown.aptitude));
	ShowInPetColor(m_nameLabel[side], shown.name, quality);
}

void PetTransformPage::ShowMaterials() {
	// Has to come first: the loop uses Get() without a test, so the list may hold only pets that
	// can still be found.
	DropBusyPets(m_materials);
	for (int slot = 0; slot < kSlots; ++slot) {
		const int kind = size_t(slot) < m_materials.size() ? m_materials[size_t(slot)].Get()->id : 0;
		ShowPetHead(Root(), kind, {Item(kFirstSlot + slot)->position(), Anchor::kCentre, 5, kFirstHeadTag + slot});
	}
}

// ---- The pets that it takes

void PetTransformPage::ChoosePet(int button) {
	const PetData* selected = SelectedPet();
	if (!selected) return;
	// PetSelCallBack takes an empty m_asked as the sign that the page has started over, so it is
	// set before the popup opens.
	m_asked = *selected;
	m_slot = button - kFirstSlot;
	const Need need = NeedOf(*selected, m_slot);
	std::vector<PetData> candidates;
	// Type and quality must match exactly; a higher quality won't do. The selected pet can't pay
	// for itself, and IsSpare gets the pets already chosen.
	for (const PetData& pet : MyPets())
		if (pet.petType == need.type && pet.Property.qualityStar == need.quality && pet.pos != selected->pos && IsSpare(pet, m_materials)) candidates.push_back(pet);
	if (PopPetDialog* popup = PopPetDialog::Show(this, candidates, {}, {this, &PetTransformPage::PetSelCallBack})) popup->SetAsksFirst(false);
}

void PetTransformPage::PetSelCallBack(int, const PetData& pet) {
	if (!m_asked) return; // the page has started over meanwhile
	if (pet.IsAtLook()) return Tip(kTextPetFollowsHero);
	// A slot that has a pet gets the new one in its place; otherwise the pet is added at the end,
	// which leaves no gaps in the list.
	if (size_t(m_slot) < m_materials.size())
		m_materials[size_t(m_slot)] = pet;
	else
		m_materials.emplace_back(pet);
	ShowMaterials();
}

bool PetTransformPage::HasAllPets() {
	// Drops pets that have become busy since they were chosen, so the count below is of those
	// still usable.
	ShowMaterials();
	if (int(m_materials.size()) < m_needed) Tip(kTextTooFewPets);
	return int(m_materials.size()) >= m_needed;
}

// ---- The illusion

void PetTransformPage::ShowItem() { ShowItemPopup(this, m_cost.id); }

void PetTransformPage::Transform() {
	static const std::vector<int> kItemSources = {From::kDailyBoss, From::kMarket};
	// HasAllPets stands last because it shows a tip when it fails; the tests before it are silent.
	if (!m_hasInfo || !SelectedPet() || !HasAllPets()) return;
	// Counted anew, since m_cost holds the number from when the preview came and the bag may have
	// changed.
	if (!Material::InBag(m_cost.id, m_cost.need).IsEnough()) return ShowWhereToGet(kTextTooFewItems, kItemSources);
	m_asked = *SelectedPet();
	Ask(Str(kTextQuestion), {this, &PetTransformPage::PetHuanHuaSendMsg}, {this, &PetTransformPage::PetHuanHuaCancell});
}

void PetTransformPage::PetHuanHuaSendMsg() {
	// Time passes while the question is open, so the pets are counted again here. Nothing is sent
	// either while an earlier sacrifice awaits its answer.
	if (!m_asked || PowerStore().sacrifice.IsDue() || !HasAllPets()) return;
	// With two pets chosen, the third argument is 255.
	const auto material = [&](size_t slot) { return slot < m_materials.size() ? m_materials[slot].Pos() : kNoPet; };
	MsgDealMgr::QueryPetHuanHua(m_asked.Pos(), material(0), material(1), material(2));
}
