/*
 * Builds a two-tab window for armour and gems, and passes data updates on to whichever of the two
 * pages is open.
 */
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "data/ModuleControl.h"
#include "gameUI/pet/stance/PetArmourPage.h"
#include "gameUI/pet/stance/PetDiamondPage.h"

namespace {

enum {
	kTextPets = 23604,
	kTextArmour = 23860,
	kTextGems = 23861
};
constexpr Gate kArmourGate{22649};
constexpr int kGemsOfEdition = 4, kGemsSwitch = 7; // modules

// Both module checks must pass; the gem tab takes this function as its condition.
bool HasGems() { return ModuleControl::getInstance()->GetIsBtModuleOpen(kGemsOfEdition) && ModuleControl::getInstance()->isOpenModule(kGemsSwitch); }

}

PetStanceLayer* PetStanceLayer::create() { return engine::Create<PetStanceLayer>(); }

bool PetStanceLayer::init() {
	static const Tab kTabs[] = {
		{kTextArmour, PageOf<PetArmourPage>, kArmourGate, nullptr, PetArmourPage::kTag},
		{kTextGems, PageOf<PetDiamondPage>, {}, HasGems, PetDiamondPage::kTag},
	};
	TabLook look;
	look.rootTag = -4;
	look.barTag = -5;
	look.repeats = true;
	if (!InitTabs(kTextPets, kTabs, look)) return false;
	ShowPage(0);
	return true;
}

void PetStanceLayer::UpdateStanceLayer() {
	// The open page can be of either type, so both are tried, and a null answer skips the one that
	// is not open.
	if (PetArmourPage* page = OpenPage<PetArmourPage>()) page->UpdatePetKaiJiaLayer();
	if (PetDiamondPage* page = OpenPage<PetDiamondPage>()) page->LoadPetList();
}
