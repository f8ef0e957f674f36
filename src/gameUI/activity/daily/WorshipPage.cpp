/*
 * Shows the player of a statue with his counts, rank, portrait and log, and sends praise or
 * contempt for him. UpdateLayer keeps the page in m_page, from which the buttons later take the
 * ids they send. Between Worship and the next UpdateLayer, m_answer holds back a second vote.
 */
#include "gameUI/activity/daily/WorshipPage.h"
#include "boot/update/qov_Download.h"
#include "control/kit/Digits.h"
#include "control/kit/HeroPicture.h"
#include "control/lists/ObjScrollView.h"
#include "control/text/AysLabel.h"
#include "net/activity/Worship.h"
#include "net/world/Players.h"

using namespace engine;

namespace {
enum {
	kClose = 100,
	kDespise,
	kPraise,
	kPortrait
};
constexpr int kRankTag = 112, kRankDigits = 22;
constexpr RichTextStyle kLineStyle{230, 17, Style::kText, -142};
}

WorshipPage* WorshipPage::create() { return Create<WorshipPage>(); }

bool WorshipPage::init() {
	static const Button<WorshipPage> kButtons[] = {
		{kClose, &WorshipPage::CloseWindow},
		{kDespise, kPraise, &WorshipPage::Worship},
		{kPortrait, &WorshipPage::ViewStatuePlayer},
	};
	SetClickingButtons("touchLayerMenu", kButtons);
	if (!InitWindow("ccb/mobai.ccbi")) return false;
	auto* list = Put(Root(), ObjScrollView::spriteWithSize({272, 430}), {65, 503, Anchor::kTopLeft, 100, kListTag});
	list->setSelEffectFile("bg_2.qelp");
	list->setCallBack({this, &WorshipPage::ViewWorshipper});
	FollowPriority(list);
	// Stands in until UpdateLayer brings the real rank.
	ShowRank(0);
	return true;
}

// With the Korean SDK the digits stand 30 further left.
void WorshipPage::ShowRank(int rank) { ShowDigits(Root(), rank, kRankDigits, {qov_Download::IsKoreaSdk() ? 655.f : 685.f, 523, Anchor::kCentre, 1, kRankTag}); }

void WorshipPage::UpdateLayer(const WorshipPageInfo& page) {
	m_page = page;
	ShowDigits(m_praise, page.praiseNum);
	ShowDigits(m_despise, page.despiseNum);
	m_nameLabel->setText(page.name);
	ShowRank(page.statueIndex);
	m_answer.Came(); // also one that refuses

	MenuItem* portrait = Item(kPortrait);
	const std::string picture = HeroPicture(page.profession, page.sex, HeroCut::kWhole);
	portrait->setPicture(MenuItem::Normal, picture);
	// The same picture for both states, so a press doesn't change the portrait.
	portrait->setPicture(MenuItem::Selected, picture);
	portrait->setScale(0.52f);
	portrait->setVisible(true);

	auto* list = ChildIn<ObjScrollView>(Root(), kListTag);
	// Each page brings its whole log, so old rows would show up twice.
	list->ClearAll();
	for (const std::string& line : page.logTexts) {
		ObjScrollCell* row = ObjScrollCell::spriteWithNULL();
		const AysLabel* text = Put(row, AysLabel::create(line, kLineStyle), {0, -6, Anchor::kTopLeft, 11});
		// The height follows the wrapped text: 34 of text makes a row of 54.
		row->setSize({270, text->textRect().height + 20});
		list->addCell(row);
	}
}

void WorshipPage::Worship(int button) {
	if (m_answer.Begin()) MsgDealMgr::QueryWorshipInfo(button == kPraise ? WorshipOp::kPraise : WorshipOp::kDespise, m_page.statueIndex, m_page.roleId, m_page.roleType);
}

void WorshipPage::ViewStatuePlayer() { MsgDealMgr::QueryOtherPlayerInfo(m_page.roleId, m_page.roleType, 0); }

void WorshipPage::ViewWorshipper(int row) {
	// Texts and role ids are separate lists, so a row may have no id.
	if (row >= 0 && size_t(row) < m_page.logRoleIds.size()) MsgDealMgr::QueryOtherPlayerInfo(m_page.logRoleIds[size_t(row)], PlayerView::kWindow, 0);
}
