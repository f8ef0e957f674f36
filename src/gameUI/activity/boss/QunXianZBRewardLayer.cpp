/*
 * Fills the shared star award window with the awards for the contest's levels. init asks for the
 * list, DealMsgAwardInfo turns the reply into cards, and DealMsgDrawResult marks a card as claimed
 * after a successful claim. Unlike the daily bosses' awards, these come with their state, so
 * nothing is compared here.
 */
#include "gameUI/activity/boss/QunXianZBRewardLayer.h"
#include "data/Texts.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/RewardReader.h"
#include "net/social/Rank.h"

namespace {

constexpr int kTextStars = 25088;
constexpr int kClaimed = 1, kWaits = 2;

void Claim(int level) { MsgDealMgr::QueryQunXianZBByOP1(TournamentAwardOp::kTake, level); }

const StarAwardLook kLook{"ccb/qunxian_reward.ccbi", "ccb/qunxian_rewardCell.ccbi", "UI/starawardnum.qelp", "qxzb_levelnor.qelp", "qxzb_levelsel.qelp", "uis_btn_y1_nor.qelp", "uis_btn_y1_sel.qelp", Claim, true};

}

QunXianZBRewardLayer* QunXianZBRewardLayer::create() { return engine::Create<QunXianZBRewardLayer>(); }

bool QunXianZBRewardLayer::init() {
	if (!InitAwards(kLook)) return false;
	MsgDealMgr::QueryQunXianZBByOP(TournamentAwardOp::kList);
	return true;
}

void QunXianZBRewardLayer::DealMsgAwardInfo(qov_Stream& body) {
	starnumlabel->setText(Str(kTextStars, int(body.ReadByte())));
	std::vector<StarAward> awards;
	ReadList(body, body.ReadByte(), [&](int) {
		StarAward& award = awards.emplace_back();
		// The level is both the number on the plate and the key that a claim sends.
		award.key = award.plate = body.ReadByte();
		award.reward = ReadReward(body, RewardForms::kWidePairs);
		award.number = int(body.ReadUInt());
		const int state = body.ReadByte();
		// State 1 sets both flags, 2 sets only isReached, and any other value sets neither.
		award.isClaimed = state == kClaimed;
		award.isReached = state == kClaimed || state == kWaits;
	});
	ReLoadAwardList(awards);
}

void QunXianZBRewardLayer::DealMsgDrawResult(qov_Stream& body) {
	const int level = body.ReadByte();
	// After a failed claim the card stays as it was, so the award can be claimed again.
	if (ReadSuccess(body)) MarkClaimed(level);
}
