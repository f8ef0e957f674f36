/*
 * Shows a pet beside its next level with the price of that step, and sends the upgrade. Open puts
 * the page into the pet window and fails without one; UpdateLayerInfo must then name the pet, as
 * Upgrade does nothing before that. The power after the upgrade comes separately, through
 * SetNextPower. The visible tick is itself the state of the choice to pay instead of using pills.
 * An upgrade in PowerStore that awaits its answer blocks further requests.
 */
#include "gameUI/pet/raise/PetUpgradePage.h"
#include "control/kit/Digits.h"
#include "control/kit/Money.h"
#include "data/stores/CBattleNumAni.h"
#include "data/tables/DataConsts.h"
#include "gameUI/pet/raise/PetSkillPopDialog.h"
#include "gameUI/pet/window/PetLayer.h"
#include "gameUI/pet/window/PetLook.h"
#include "net/pet/PetOperations.h"
#include <climits>

using namespace engine;

namespace {

enum {
	kSkillPlace = 2, // these two only hold a picture
	kOtherPlace = 3,
	kUpgrade = 101,
	kMaterial = 102,
	kPayInstead = 103,
	kClose = 104
};
enum FaceChild {
	kTickTag = -3,
	kFirstHeadPlace = 101,
	kMaterialCount = 103,
	kMaterialName = 104,
	kNextLevel = 106,
	kLevel = 107,
	kPowerPlace = 108,
	kNextPowerPlace = 109,
	kPowerTag = 320,
	kNextPowerTag = 321,
	kFirstHeadTag = 330
};

struct Pill {
	int item, textWhenShort;
};
constexpr Pill kMortalPill{834, 17644}, kAscendedPill{3194, 28298};

// The change comes at kLastMortalLevel itself: one level below it a pet still takes item 834, at
// that level it takes 3194. The text for a shortage changes along with the item.
const Pill& PillFor(const PetData& pet) { return pet.Property.level < kLastMortalLevel ? kMortalPill : kAscendedPill; }

}

PetUpgradePage* PetUpgradePage::create() { return Create<PetUpgradePage>(); }

bool PetUpgradePage::init() {
	// The full range of int sends the buttons of all four menus to OnClickMenu, which tells them
	// apart by number.
	static const Button<PetUpgradePage> kButtons[] = {{INT_MIN, INT_MAX, &PetUpgradePage::OnClickMenu}};
	for (const char* selector : {"touchUpgradeMenu", "touchJinhuaMenu", "touchjinhuaMenu", "touchXueMaiMenu"}) SetButtons(selector, kButtons);
	if (!InitWindow("ccb/pet_shengji.ccbi", {-132})) return false;
	m_tick = AddPicture(petshengjiNode, "UI/ok.qelp", {ChildIn(shengjiMenu, kPayInstead)->position(), Anchor::kCentre, 10, kTickTag});
	m_tick->setScale(0.6f);
	// Hidden means off, so the player starts out paying with pills.
	m_tick->setVisible(false);
	petshengjiNode->setVisible(true);
	for (Node* success : {&*SuccessMainNode, &*EvoNode, &*TransAndUpgradeNode, &*XueMaiNode}) success->setVisible(false);
	return true;
}

PetUpgradePage* PetUpgradePage::Open() {
	PetLayer* window = FindWindow<PetLayer>();
	PetUpgradePage* page = window ? create() : nullptr;
	if (!page) return nullptr;
	const LayerEx* below = window->OpenPage();
	// Taken from the page that is already open, or from the window if there is none.
	page->setPriority((below ? below : window)->priority() - 2);
	ReplaceChild(window, page, 10, kTag);
	return page;
}

void PetUpgradePage::UpdateLayerInfo(const PetData& pet) {
	const petProperty& property = pet.Property;
	// Must be found out before m_pet is assigned; after that the answer would be the same for each
	// pet.
	const bool isAnother = !m_pet.Is(pet);
	m_pet = pet;
	for (int side = 0; side < 2; ++side) {
		ShowPetHead(petshengjiNode, pet.id, {ChildIn(petshengjiNode, kFirstHeadPlace + side)->position(), Anchor::kCentre, 1, kFirstHeadTag + side});
		m_petName[side]->setText(pet.name);
	}

	// The price depends on the present level, so this has to run again after each upgrade.
	m_material = Material::InBag(PillFor(pet).item, DataConsts::GetInstance()->GetPetLevelUpPill(property.level));
	const Color enough = m_material.have > 0 || m_material.need > 0 ? Style::kLink : Style::kRed;
	ShowMaterial(ChildIn(shengjiMenu, kMaterial), m_material, {ChildIn<Label>(petshengjiNode, kMaterialName), ChildIn<Label>(petshengjiNode, kMaterialCount), enough});

	ShowDigits(petshengjiNode, property.zhandouli, Digits::kPower, {ChildIn(petshengjiNode, kPowerPlace)->position(), Anchor::kLeft, 10, kPowerTag});
	// A new pet first shows its present power on both sides. For the same pet the number from
	// SetNextPower stays, so an update doesn't overwrite it.
	if (isAnother) SetNextPower(property.zhandouli); // until the server tells
	ChildIn<Label>(petshengjiNode, kLevel)->setText(LevelNumber(property.level));
	ChildIn<Label>(petshengjiNode, kNextLevel)->setText(LevelNumber(property.level + 1));
}

void PetUpgradePage::SetNextPower(int64_t power) {
	ShowDigits(petshengjiNode, power, Digits::kPower, {ChildIn(petshengjiNode, kNextPowerPlace)->position(), Anchor::kLeft, 10, kNextPowerTag});
}

void PetUpgradePage::OnClickMenu(int button) {
	switch (button) {
	case kSkillPlace:
	case kOtherPlace: return;
	case kUpgrade: return Upgrade();
	// Only flips the tick; Upgrade reads it when the request is made.
	case kPayInstead: return m_tick->setVisible(!m_tick->isVisible());
	case kClose: return removeFromParent();
	case kMaterial: ShowItemPopup(this, m_material.id); return;
	}
	// The first skill button opens slot 1 and the third opens slot 3, so slot 0 isn't reached from
	// here. Buttons outside this range leave the view of success: with m_returns the upgrade view
	// comes back, otherwise the page closes.
	if (const int skill = button - kFirstSkillButton; skill >= 0 && skill < kSkillButtons) {
		if (m_grown) PetSkillPopDialog::Show(this, *m_grown.Get(), skill + 1);
	} else if (m_returns) {
		petshengjiNode->setVisible(true);
		SuccessMainNode->setVisible(false);
		TransAndUpgradeNode->setVisible(false);
	} else {
		removeFromParent();
	}
}

void PetUpgradePage::Upgrade() {
	const PetData* pet = m_pet.Get();
	AwaitedAnswer& answer = PowerStore().upgrade;
	if (!pet || answer.IsDue()) return; // the next level has another price
	// The bag is counted at the moment of the press, as m_material may be out of date. With the
	// tick on, a shortage doesn't stop the request.
	if (!Material::InBag(m_material.id, m_material.need).IsEnough() && !m_tick->isVisible()) return ShowWhereToGet(PillFor(*pet).textWhenShort, {From::kMarket});
	// The last argument is 1 with the tick and 0 without.
	MsgDealMgr::QueryPetStateDeal(PetOp::kUpgrade, pet->pos, int(m_tick->isVisible()));
	// From here on a second press ends at IsDue, until the answer is no longer awaited.
	answer.Await();
}
