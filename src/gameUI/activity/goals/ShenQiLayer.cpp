/*
 * Frames the artifact page in a window with a single tab and passes selections and server replies
 * on to it. Reloads go through ShowListInfo, which does nothing without an open page, so the
 * wanted artifact is kept in m_artifact until there is one.
 */
#include "gameUI/activity/goals/ShenQiLayer.h"
#include "gameUI/activity/goals/Artifacts.h"
#include "gameUI/activity/goals/ShenQiDetialLayer.h"

constexpr int kTextTitle = 23614, kTextTab = 23853, kPageTag = 555;

ShenQiLayer* ShenQiLayer::create() { return engine::Create<ShenQiLayer>(); }

bool ShenQiLayer::init() {
	static const Tab kTabs[] = {Tab{kTextTab, []() -> LayerEx* { return engine::Create<ShenQiDetialLayer>(); }}.Under(kPageTag)};
	TabLook look;
	look.rootTag = 222;
	look.barTag = 333;
	if (!InitTabs(kTextTitle, kTabs, look)) return false;
	ShowPage(0);
	return true;
}

void ShenQiLayer::PageShown(int) {
	adaptPosToUIByOffset(OpenPage(), {45, 25});
	ShowListInfo();
}

void ShenQiLayer::SelShenqiByIdx(int index) {
	m_artifact = index;
	ShowListInfo();
}

void ShenQiLayer::ShowListInfo() {
	auto* page = OpenPage<ShenQiDetialLayer>();
	if (!page) return;
	// LoadList forgets the selection, so the row is chosen after it.
	page->LoadList();
	page->setAutoSelListNum(m_artifact);
}

void ShenQiLayer::getCurrGenSui(int following) {
	// UnitId counts from 0 and following from 1, so a following of 0 clears all marks.
	for (UnitTarget* artifact : Artifacts::All()) artifact->GenSui = artifact->UnitId + 1 == following;
	ShowListInfo();
}

void ShenQiLayer::setGenSuiBack(int result, int index) {
	if (auto* page = OpenPage<ShenQiDetialLayer>()) page->setGenSuiBackDetial(result, index);
}
