#include "gameUI/social/marriage/ApplyMarriageCardListPage.h"
#include "control/kit/AnyButton.h"
#include "control/kit/AskPlayer.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Items.h"
#include "control/kit/PlayerMenu.h"
#include "data/Texts.h"
#include "data/records/Friends.h"
#include "data/records/Hero.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/social/friends/Contact.h"
#include "net/social/Marriage.h"

namespace {

enum {
	kTextChat = 26429,
	kTextNoCard = 28183
};
constexpr int kWeddingCard = 2929;
constexpr int kAgree = 1, kReject = 2;

}

bool ApplyMarriageCardCell::init() {
	using Row = ApplyMarriageCardCell;
	SetButtons("onClickHeadBtn", kAnyButton<Row, &Row::ShowActions>);
	SetButtons("onClickAgreeBtn", kAnyButton<Row, &Row::Agree>);
	SetButtons("onClickRejectBtn", kAnyButton<Row, &Row::Reject>);
	return InitPart("ccb/marriage_apply_cell.ccbi");
}

void ApplyMarriageCardCell::setData(const ApplyMarriageItemData& applicant, bool) {
	m_applicant = applicant;
	m_pSpriteHead->setPicture(HeroPicture(applicant.profession, applicant.sex));
	m_LabelName->setText(applicant.name);
	m_pLabelLevel->setText(Format("LV %d", applicant.level));
}

void ApplyMarriageCardCell::ShowActions() {
	HeroData player;
	player.id = m_applicant.roleId;
	player.name = m_applicant.name;
	player.level = m_applicant.level;
	player.professional = m_applicant.profession;
	player.sex = m_applicant.sex;
	ShowPlayerMenu(this, player, {{kTextViewPlayer, Players::ViewAndWait}, {kTextChat, ChatWithHero}}, {350, 80});
}

void ApplyMarriageCardCell::Agree() {
	if (Material::InBag(kWeddingCard, 1).IsEnough())
		MsgDealMgr::AgreeApplyMarrageCard(MarriageOp::kAnswerApplication, m_applicant.roleId, kAgree);
	else
		AskYesOrNo(Str(kTextNoCard), {GameLayer::Current(), &GameLayer::GiveMarriageCardOkCallBack});
}

void ApplyMarriageCardCell::Reject() { MsgDealMgr::AgreeApplyMarrageCard(MarriageOp::kAnswerApplication, m_applicant.roleId, kReject); }

ApplyMarriageCardListPage* ApplyMarriageCardListPage::create() { return engine::Create<ApplyMarriageCardListPage>(); }

bool ApplyMarriageCardListPage::init() {
	SetButtons("onClickCloseBtn", kAnyButton<ApplyMarriageCardListPage, &ApplyMarriageCardListPage::Close>);
	if (!InitPage("ccb/marriage_apply_page.ccbi")) return false;
	FollowPriority(m_applicants.Attach(m_pTableView));
	return true;
}

void ApplyMarriageCardListPage::removeCell(int playerId) {
	m_applicants.Remove([=](const ApplyMarriageItemData& one) { return one.roleId == playerId; });
}
