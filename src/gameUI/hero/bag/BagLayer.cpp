/*
 * Sets up the bag window's tabs and leaves their handling to TabWindow, stepping in only where
 * this window differs. The cards have no page maker in the table; a script shows them when their
 * page is asked for.
 */
#include "gameUI/hero/bag/BagLayer.h"
#include "data/ModuleControl.h"
#include "gameUI/hero/bag/FootBagPage.h"
#include "gameUI/hero/bag/HeroBagPage.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "net/ScriptCalls.h"

namespace {
enum {
	kTextBag = 11805,
	kTextCards = 11809,
	kTextItems = 11810,
	kTextFootprints = 28212,
};
constexpr Gate kFootprintsGate{28213, 30};
constexpr int kCardsModule = 9, kFootprintsSwitch = 7;
}

BagLayer* BagLayer::create() { return engine::Create<BagLayer>(); }

bool BagLayer::init() {
	// The rows must keep the order of PageIndex, since MakePage knows the cards by their index, 1.
	static const Tab kTabs[] = {
		{kTextItems, PageOf<HeroBagPage>},
		{kTextCards, nullptr, {}, [] { return ModuleControl::getInstance()->isOpenModule(kCardsModule); }},
		{kTextFootprints, PageOf<FootBagPage>, kFootprintsGate, [] { return ModuleControl::getInstance()->GetIsBtModuleOpen(kFootprintsSwitch); }},
	};
	TabLook look;
	look.guide = TabLook::kOpenedTabs;
	look.closeStepsGuide = true;
	return InitTabs(kTextBag, kTabs, look);
}

// No page, given as -1, is turned down here and doesn't reach the base class.
bool BagLayer::MayOpen(int page) { return page != -1 && TabWindow::MayOpen(page); }

LayerEx* BagLayer::MakePage(int page) {
	if (page == kCards) CallScript("ShowBagHXCard", priority(), Tab::kTag);
	return TabWindow::MakePage(page);
}

void BagLayer::UpdatePackageData(int slot) {
	// Without an open item page there is nothing to update, and the call does nothing.
	if (HeroBagPage* page = OpenPage<HeroBagPage>()) page->UpdateSlot(slot);
}

void BagLayer::CloseWindow() {
	CheckImproveMgr::getInstance()->UpdateMedal();
	CheckImproveMgr::getInstance()->CheckImproveItemByIdx(0);
	TabWindow::CloseWindow();
}
