/*
 * Shows one rung of a ladder and claims it by the rung's id, which InitShowInfo stores together
 * with the event for SendClaim.
 */
#include "gameUI/shop/opening/RankCell_III.h"
#include "control/kit/Digits.h"
#include "control/kit/RewardIcon.h"
#include "data/Texts.h"
#include "gameUI/shop/opening/OpeningLists.h"
#include "net/shop/OpeningEvents.h"
#include "net/shop/Welfare.h"

namespace {

constexpr int kTextRecharge = 26909, kTextSpend = 26910;
constexpr int kThresholdDigits = 21;
constexpr int kLeastCount = 2;

}

RankCell_III* RankCell_III::create() { return engine::Create<RankCell_III>(); }

bool RankCell_III::init() { return InitRow("ccb/huodong_kaifuhuodong4.ccbi"); }

void RankCell_III::InitShowInfo(const AwardInfo& rung, int event, int64_t amount) {
	static const RewardLook kLook{RewardLook::WithoutNumbered(), kLeastCount};
	m_event = event;
	m_rung = rung.id;
	// Events other than the total recharge get the words for spending.
	m_chongzhi->setText(Str(event == WelfareEvent::kTotalRecharge ? kTextRecharge : kTextSpend));
	m_chongzhi->setColor(Style::kWhite);
	ShowDigits(this, rung.threshold, kThresholdDigits, {50, 35, Anchor::kLeft, 1});
	// Reaching the threshold exactly is enough: an amount of 500 opens a rung of 500, one of 499
	// doesn't.
	ShowAward(rung.rewards, kLook, amount >= rung.threshold, rung.isClaimed);
}

void RankCell_III::SendClaim() { MsgDealMgr::QueryGetRecharAward(m_event, LadderOp::kTake, m_rung); }
