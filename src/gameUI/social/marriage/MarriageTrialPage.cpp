/*
 * Shows the conditions and rewards of the couple's trial, and sends the invitation or the request
 * to enter. init asks for the data, and setData fills the page and keeps the items and the partner
 * for later taps. Until then the partner is 0 and Invite does nothing.
 */
#include "gameUI/social/marriage/MarriageTrialPage.h"
#include "control/Page.h"
#include "control/kit/AnyButton.h"
#include "control/kit/Items.h"
#include "control/kit/Place.h"
#include "net/social/Relations.h"
#include "net/social/Team.h"
#include "shell/link/Messages.h"

using namespace engine;

constexpr size_t kSlots = 6;
constexpr int kIconTag = 100;

MarriageTrialPage* MarriageTrialPage::create() { return Create<MarriageTrialPage>(); }

bool MarriageTrialPage::init() {
	using Page = MarriageTrialPage;
	SetButtons("onClickCloseBtn", kAnyButton<Page, &Page::Close>);
	SetButtons("onClickTeamBtn", kAnyButton<Page, &Page::Invite>);
	SetButtons("onClickEnterBtn", kAnyButton<Page, &Page::Enter>);
	if (!InitPage("ccb/marriage_trial_page.ccbi")) return false;
	// The six buttons share one callback, which finds its slot by comparing pointers.
	for (size_t slot = 0; slot < kSlots; ++slot) m_pMenuItem[slot]->setCallback({this, &Page::ShowItem});
	m_pSprite->setPosition(m_pSprite->position() + Point{10, -5});
	m_pSprite->setPicture("marriage_copy_show_pic.qelp");
	WaitFor(Msg::kMarriage);
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kTrial, 0);
	return true;
}

void MarriageTrialPage::setData(const std::string& conditions, const std::vector<int>& rewardItems, int partnerId) {
	m_items = rewardItems;
	m_partnerId = partnerId;
	m_pLabelCondition1->setText(conditions);
	for (size_t slot = 0; slot < kSlots; ++slot) {
		MenuItem* button = m_pMenuItem[slot];
		// Two rewards leave four buttons hidden; of eight, the last two aren't shown.
		button->setVisible(slot < m_items.size());
		if (button->isVisible()) AddPicture(button, ItemPicture(m_items[slot]), {Middle(button), Anchor::kCentre, 10, kIconTag});
	}
}

void MarriageTrialPage::ShowItem(Node* button) {
	// Both limits are needed, as there may be fewer or more rewards than buttons.
	for (size_t slot = 0; slot < kSlots && slot < m_items.size(); ++slot)
		if (m_pMenuItem[slot] == button) ShowItemPopup(this, m_items[slot], {243, 100});
}

void MarriageTrialPage::Invite() {
	if (m_partnerId != 0) MsgDealMgr::QueryTeamInvite(m_partnerId);
}

void MarriageTrialPage::Enter() { MsgDealMgr::QueryMarriageInfo(MarriageOp::kEnterTrial, 0); }
