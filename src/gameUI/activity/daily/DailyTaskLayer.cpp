/*
 * Puts a single page under six tabs, each of which sets a filter on it instead of having a page of
 * its own. MakePage finds that page by its tag, so init adds it before it shows the first tab. The
 * window stays hidden until the page has a list and makes its parent visible.
 */
#include "gameUI/activity/daily/DailyTaskLayer.h"
#include "gameUI/activity/daily/DailyTaskPage.h"
#include <iterator>

static constexpr int kTextTitle = 23615, kTextFirstTab = 23854;
static constexpr int kFrameTag = -2, kBarTag = -3, kPageTag = -4, kPageZ = 2;
// All, coins, experience, pets, equipment, the rest.
static constexpr int kFilters[] = {DailyTaskPage::kAll, 16, 2, 1, 4, 8};

static Tab FilterTab(int index) { return Tab{kTextFirstTab + index, nullptr}.Under(engine::kNoTag); }

DailyTaskLayer* DailyTaskLayer::create() { return engine::Create<DailyTaskLayer>(); }

bool DailyTaskLayer::init() {
	// A tab's index picks its mask in kFilters, so both must keep the same order and length.
	static const Tab kTabs[] = {FilterTab(0), FilterTab(1), FilterTab(2), FilterTab(3), FilterTab(4), FilterTab(5)};
	TabLook look;
	look.rootTag = kFrameTag;
	look.barTag = kBarTag;
	DailyTaskPage* page = InitTabs(kTextTitle, kTabs, look) ? DailyTaskPage::create() : nullptr;
	if (!page) return false;
	addChild(page, kPageZ, kPageTag);
	FollowPriority(page, 0);
	HideUntilFilled();
	ShowPage(0);
	return true;
}

DailyTaskPage* DailyTaskLayer::Page() const { return FindChild<DailyTaskPage>(this, kPageTag); }

LayerEx* DailyTaskLayer::MakePage(int tab) {
	// An index outside the masks shows everything.
	if (DailyTaskPage* page = Page()) page->SetFilter(tab >= 0 && tab < int(std::size(kFilters)) ? kFilters[tab] : DailyTaskPage::kAll);
	return nullptr; // the one page stays
}
