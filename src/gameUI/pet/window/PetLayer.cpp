/*
 * Builds the pet window from a table of tabs and steps in when the page asked for is really
 * another window. The table's rows stand in the order of PageIndex, with an empty row for the
 * armour, so a page added to one must be added to the other.
 */
#include "gameUI/pet/window/PetLayer.h"
#include "control/kit/Gates.h"
#include "gameUI/pet/raise/PetEvoPage.h"
#include "gameUI/pet/raise/PetJicheng.h"
#include "gameUI/pet/raise/PetSkillPage.h"
#include "gameUI/pet/raise/PetTransformPage.h"
#include "gameUI/pet/raise/PetUpgradePage.h"
#include "gameUI/pet/raise/PetXiLianLayer.h"
#include "gameUI/pet/raise/PetXuemaiPage.h"
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "gameUI/pet/window/PetFormationPage.h"
#include "gameUI/pet/window/PetStatePage.h"

namespace {

enum {
	kNoTitle = 0,
	kTextState = 23815,
	kTextEvolution = 23816,
	kTextBloodline = 23817,
	kTextIllusion = 23818,
	kTextSkills = 23819
};
constexpr Gate kBloodlineGate{22637};

// Puts the page under its own kTag, the tag by which Page<T>() looks for it.
template <class Page> Tab TabOf(int title, Gate gate = {}) { return Tab{title, PageOf<Page>, gate}.Under(Page::kTag); }

}

PetLayer* PetLayer::create() { return engine::Create<PetLayer>(); }

bool PetLayer::init() {
	static const Tab kTabs[] = {
		TabOf<PetFormationPage>(kTextFormation),
		TabOf<PetStatePage>(kTextState),
		TabOf<PetEvoPage>(kTextEvolution, kEvolutionGate).StepsGuide(),
		TabOf<PetXuemaiPage>(kTextBloodline, kBloodlineGate),
		TabOf<PetTransformPage>(kTextIllusion, kIllusionGate),
		TabOf<PetSkillPage>(kTextSkills, kPetSkillsGate),
		{kNoTitle, nullptr},
		TabOf<PetJicheng>(kNoTitle),
		TabOf<PetXiLianLayer>(kNoTitle).Ahead(8),
	};
	return InitFrame(kTabs, -130);
}

LayerEx* PetLayer::MakePage(int page) {
	// The upgrade page goes whichever page is asked for.
	removeChildByTag(PetUpgradePage::kTag);
	if (page != kArmour) return TabWindow::MakePage(page);
	OpenWindow<PetStanceLayer>();
	// This may release the window, so no member is used after it here.
	removeFromParent();
	return nullptr;
}
