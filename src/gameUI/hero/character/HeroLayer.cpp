/*
 * Builds the tabs of the hero window and passes changes on to whichever page is open. Pages are
 * found by their type, and gear changes reach the equipment page through the state page that holds
 * it. The realm's red dot belongs to the tab bar, so it is refreshed whether or not that page is
 * open.
 */
#include "gameUI/hero/character/HeroLayer.h"
#include "control/kit/Follow.h"
#include "control/widgets/RadioButtonConsole.h"
#include "data/ModuleControl.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/character/HeroEquipPage.h"
#include "gameUI/hero/character/HeroJingJie.h"
#include "gameUI/hero/character/HeroSkillUpPage.h"
#include "gameUI/hero/character/HeroStatePage.h"
#include "gameUI/hero/character/HeroYaoLing.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "net/ScriptCalls.h"

namespace {

enum {
	kTextHero = 11802,
	kTextState = 11803,
	kTextSkills = 11804,
	kTextSpiritCore = 11806,
	kTextRealm = 11808,
	kTextAlbum = 28301,
};

// Both switches must be on. Making the numbers template arguments turns each pair into a plain
// function that fits into the table of tabs.
template <int Module, int Switch> bool IsOffered() {
	const ModuleControl& modules = *ModuleControl::getInstance();
	return modules.isOpenModule(Module) && modules.GetIsBtModuleOpen(Switch);
}

}

HeroLayer* HeroLayer::create() { return engine::Create<HeroLayer>(); }

bool HeroLayer::init() {
	// The order must match PageIndex, because tabs are chosen and dotted by these indices.
	static const Tab kTabs[] = {
		{kTextState, PageOf<HeroStatePage>},
		{kTextSkills, PageOf<HeroSkillUpPage>},
		{kTextSpiritCore, PageOf<HeroYaoLing>, HeroYaoLing::kGate, IsOffered<0, 1>},
		{kTextRealm, PageOf<HeroJingJie>, HeroJingJie::kGate, IsOffered<1, 2>},
		{kTextAlbum, nullptr},
	};
	TabLook look;
	look.guide = TabLook::kOpenedTabs;
	look.closeStepsGuide = true;
	if (!InitTabs(kTextHero, kTabs, look)) return false;
	// Needs the tab bar, so it waits until InitTabs has succeeded.
	UpdateJingJieDot();
	Follow(Own::kValues | Own::kSteps, {this, &HeroLayer::UpdatebagEquipData});
	return true;
}

// Turns away -1, which stands for no page, before the base class can look it up in the table.
bool HeroLayer::MayOpen(int page) { return page != -1 && TabWindow::MayOpen(page); }

LayerEx* HeroLayer::MakePage(int page) {
	// The album has no page maker in the table; the script shows it instead.
	if (page == kAlbum) CallScript("ShowXiangCe");
	return TabWindow::MakePage(page);
}

void HeroLayer::CloseWindow() {
	CheckImproveMgr::getInstance()->UpdateMedal();
	CheckImproveMgr::getInstance()->CheckImproveItemByIdx(0);
	TabWindow::CloseWindow();
}

void HeroLayer::UpdatebagEquipData() {
	if (auto* page = FindChild<HeroEquipPage>(OpenPage<HeroStatePage>(), HeroEquipPage::kTag)) page->UpdateData(MyHero());
}

void HeroLayer::UpdateSkillLayer(int skillId, int level) {
	if (auto* page = OpenPage<HeroSkillUpPage>()) page->UpdateSkill(skillId, level);
}

void HeroLayer::ShowHeroMedalPage() {
	if (auto* page = OpenPage<HeroStatePage>()) page->ShowHeroMedalPage();
}

void HeroLayer::UpdateJingJieData() {
	if (auto* page = OpenPage<HeroJingJie>()) page->updateData(Heroes().jingJie);
	UpdateJingJieDot();
}

void HeroLayer::UpdateJingJieDot() { TabBar()->setRedDotByIndex(kRealm, Heroes().IsJingJieCanUpgrate()); }
