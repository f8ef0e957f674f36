#include "gameUI/social/marriage/MarriageListPage.h"
#include "control/kit/AnyButton.h"
#include "data/Texts.h"
#include "net/social/Relations.h"

constexpr int kTextApply = 28176;
constexpr int kOpen = 1, kRequested = 2; // states

bool MarriageItemCellView::init() {
	SetButtons("onClickApplyBtn", kAnyButton<MarriageItemCellView, &MarriageItemCellView::Apply>);
	return InitMapPanel("ccb/marriage_item_cell.ccbi");
}

void MarriageItemCellView::setData(const MarriageItemData& wedding, bool) {
	m_weddingId = wedding.marriageId;
	m_pLabelName->setText(wedding.coupleText);
	m_pApplyBtnLabel->setText(wedding.state == kOpen ? Str(kTextApply) : "");
	Item(kApply)->setVisible(wedding.state == kOpen);
	m_pSpriteSign->setVisible(wedding.state == kRequested);
}

void MarriageItemCellView::Apply() { MsgDealMgr::ApplyMarrageCard(MarriageOp::kApplyForCard, m_weddingId); }

MarriageListPage* MarriageListPage::create() { return engine::Create<MarriageListPage>(); }

bool MarriageListPage::init() {
	SetButtons("onClickCloseBtn", kAnyButton<MarriageListPage, &MarriageListPage::Close>);
	if (!InitPage("ccb/marriage_item_list_page.ccbi")) return false;
	FollowPriority(m_weddings.Attach(m_pTableView));
	return true;
}

void MarriageListPage::updateCellData(int weddingId) {
	const auto isIt = [=](const MarriageItemData& wedding) { return uint16_t(wedding.marriageId) == uint16_t(weddingId); }; // the list has it signed
	m_weddings.Set(isIt, &MarriageItemData::state, kRequested);
}
