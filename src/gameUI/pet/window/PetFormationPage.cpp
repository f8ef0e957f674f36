/*
 * Lets the player choose which pets fight and in which of two formations. Taps on rows and slots
 * and the choice in the popup only send requests. LoadPetList is the one place that redraws the
 * rows, the formation's name and the slots, all from the player's stored data, so it has to run
 * after that data changes. The remaining buttons ask the parent window for another page.
 */
#include "gameUI/pet/window/PetFormationPage.h"
#include "control/kit/Gates.h"
#include "control/kit/Popup.h"
#include "data/ModuleControl.h"
#include "data/PetDataMgr.h"
#include "data/stores/CPet.h"
#include "gameUI/pet/window/PetChooseZhanZhen.h"
#include "gameUI/pet/window/PetLayer.h"
#include "net/pet/PetOperations.h"
#include <algorithm>

using namespace engine;

namespace {

enum {
	kTextInUse = 17630,
	kTextFull = 17632
};
constexpr int kInheritanceModule = 3;

const FormationInfo& Formations() { return PetStore().formation; }

}

PetFormationPage* PetFormationPage::create() { return Create<PetFormationPage>(); }

bool PetFormationPage::init() {
	static const Button<PetFormationPage> kButtons[] = {
		{kSwitchButton, &PetFormationPage::OfferFormations},
		{kRefineButton, kInheritButton, &PetFormationPage::OpenOtherPage},
	};
	SetButtons("onMenuClick", kButtons);
	if (!InitField()) return false;
	// The sorting comes before LoadPetList, which lists the pets as given and does not sort them
	// itself.
	PetDataMgr::GetInstance()->SortPetListByBattlePower(MyPets());
	LoadPetList();
	if (!ModuleControl::getInstance()->GetIsBtModuleOpen(kInheritanceModule)) {
		Item(kInheritButton)->setVisible(false);
		if (Node* caption = Root()->childByTag(kInheritCaption)) caption->setVisible(false);
	}
	return true;
}

void PetFormationPage::LoadPetList() {
	ListPets(PetsFrom(kLowestQuality), kAsGiven);
	Child<Label>(kFormationName)->setText(PetChooseZhanZhen::NameOf(Formations().current));
	ShowSlots(LoadCurFormation());
}

PetFieldPage::Slots PetFormationPage::LoadCurFormation() {
	const std::vector<PetRef>& current = CurrentFormation();
	Slots slots;
	// Copies five entries at most. With three in the store, the last two slots keep their default,
	// empty references.
	std::copy_n(current.begin(), std::min(current.size(), slots.size()), slots.begin());
	return slots;
}

// ---- In and out

void PetFormationPage::OnTouchPetList(int row) {
	GuideStep();
	const PetData* pet = PetInRow(row);
	if (!pet) return;
	const std::vector<PetRef>& slots = CurrentFormation();
	// One entry with a negative position is enough to leave room.
	const bool isFull = std::all_of(slots.begin(), slots.end(), [](const PetRef& one) { return one.Pos() >= 0; });
	// Only joining is refused when the formation is full; a pet that fights can still be taken
	// out.
	if (!pet->IsFight() && isFull) return Tip(kTextFull);
	MsgDealMgr::QueryPetStateDeal(pet->IsFight() ? PetOp::kLeaveFormation : PetOp::kJoinFormation, pet->pos, "");
}

void PetFormationPage::OnTouchSlot(int slot) {
	const PetData* pet = PetInSlot(slot);
	// An empty slot, or a pet that no longer fights, sends nothing.
	if (pet && pet->IsFight()) MsgDealMgr::QueryPetStateDeal(PetOp::kLeaveFormation, pet->pos, "");
}

// ---- Buttons

void PetFormationPage::OfferFormations() {
	PetChooseZhanZhen* popup = PetChooseZhanZhen::create();
	popup->SetTouchCallBack({this, &PetFormationPage::OnChooseZhen});
	ShowPopup(this, popup, {});
}

void PetFormationPage::OnChooseZhen(int formation) {
	// Choosing the formation in use gives a tip instead of a request.
	if (formation == Formations().current) return Tip(kTextInUse);
	MsgDealMgr::QueryPetFormation(PetOp::kChooseFormation, formation);
}

void PetFormationPage::OpenOtherPage(int button) {
	constexpr PetLayer::PageIndex kPages[] = {PetLayer::kRefining, PetLayer::kArmour, PetLayer::kInheritance};
	if (button == kArmourButton && !Passes(kPetArmourGate)) return;
	// The ids run from 112 to 114 in the order of kPages, so 113 gives index 1, the armour page.
	// Reordering one means reordering the other. Under any other kind of parent the press does
	// nothing.
	if (auto* window = dynamic_cast<PetLayer*>(parent())) window->SelPageByIndex(kPages[button - kRefineButton]);
}
