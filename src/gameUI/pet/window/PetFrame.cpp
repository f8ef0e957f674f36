/*
 * Sets up the tab window that pet pages share, refreshes its open page, and has the improvement
 * hints about pets checked again when it closes.
 */
#include "gameUI/pet/window/PetFrame.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "gameUI/pet/window/PetListPage.h"
#include "net/pet/PetOperations.h"

constexpr int kTextPets = 23604;
constexpr int kPetHints[] = {Improvement::kPetArmour, Improvement::kLearnPetSkill, Improvement::kRaisePetSkill, Improvement::kPetLevel,
	Improvement::kPetForm, Improvement::kFightingPet, Improvement::kEvolvePet};

bool PetFrame::InitFrame(const Tab* tabs, int count, int priority) {
	TabLook look;
	look.priority = priority;
	look.rootTag = -10;
	look.barTag = -11;
	look.repeats = true;
	look.closeStepsGuide = true;
	if (!InitTabs(kTextPets, tabs, count, look)) return false;
	ShowPage(0);
	MsgDealMgr::QueryPetStateDeal(PetOp::kRecommended);
	return true;
}

void PetFrame::UpdatePetLayer() {
	if (PetListPage* page = OpenPage<PetListPage>()) page->LoadPetList();
}

void PetFrame::CloseWindow() {
	TabWindow::CloseWindow();
	// The loop uses no member of this object, so it can follow the base's closing, which may have
	// released the window.
	for (int hint : kPetHints) CheckImproveMgr::getInstance()->CheckImproveItemByIdx(hint);
}
