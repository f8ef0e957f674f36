/*
 * The window that both kinds of star award share. A derived class calls InitAwards once with its
 * look, then ReLoadAwardList with each list from the server, and MarkClaimed when a claim
 * succeeds. Every reload builds all cards anew and turns to the page that FirstAwardPage picks.
 */
#include "gameUI/activity/boss/StarAwardWindow.h"
#include "control/kit/Place.h"
#include "gameUI/activity/boss/StarAwardCard.h"
#include "net/activity/DailyBoss.h"

using namespace engine;

constexpr int kGridTag = 600, kCardTag = 1;

int FirstAwardPage(const std::vector<StarAward>& awards) {
	int page = 0, claimed = 0;
	for (int i = 0; i < int(awards.size()); ++i) {
		const StarAward& award = awards[size_t(i)];
		// An award that waits ends the search at once: index 6 is on page 1.
		if (award.isReached && !award.isClaimed) return i / kAwardsOnPage;
		// The count starts anew on each page, so four claimed awards spread over two pages don't
		// make a full one.
		if (i % kAwardsOnPage == 0) claimed = 0;
		claimed += award.isClaimed;
		// A page with fewer than four awards can't count as full: six awards, all claimed, give
		// page 1.
		if (claimed == kAwardsOnPage) page = i / kAwardsOnPage + 1;
	}
	return page;
}

bool StarAwardWindow::InitAwards(const StarAwardLook& look) {
	static const Button<StarAwardWindow> kButtons[] = {{100, &StarAwardWindow::CloseWindow}};
	SetButtons("touchchongzhiMenu", kButtons);
	if (!InitWindow(look.window, {-134, false})) return false;
	m_look = &look;
	m_grid = Put(this, ObjGridScrollView::spriteWithData({836, 485}, 1, kAwardsOnPage, 20), {calPosToUIByOffset({60, 518}), Anchor::kTopLeft, 1, kGridTag});
	FollowPriority(m_grid);
	return true;
}

void StarAwardWindow::ReLoadAwardList(const std::vector<StarAward>& awards) {
	m_grid->ClearAll();
	for (const StarAward& award : awards) {
		ObjScrollCell* cell = ObjScrollCell::spriteWithSize({221, 480});
		Put(cell, Create<StarAwardCard>(award, *m_look), {17, -480, Anchor::kBottomLeft, 0, kCardTag});
		m_grid->addCell(cell);
	}
	m_grid->ReSetPage(false);
	m_grid->MoveToPage(FirstAwardPage(awards), true);
	// Ends the hiding by a derived class that waits for its first list.
	setVisible(true);
}

// Redraws only the cards with this key, so the page in sight stays; a key that no card has changes
// nothing.
void StarAwardWindow::MarkClaimed(int key) {
	for (int i = 0; i < m_grid->getCellNum(); ++i) {
		auto* card = FindChild<StarAwardCard>(m_grid->getCellByIndex(i), kCardTag);
		if (card && card->Key() == key) card->MarkClaimed();
	}
}

void StarAwardWindow::CloseWindow() {
	GuideStep();
	MsgDealMgr::QueryDailyBossInfo(DailyBossOp::kAwards, 0, 0); // the contest's too
	LayerEx::CloseWindow();
}
