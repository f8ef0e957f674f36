/*
 * Shows a daily gift in one of three states: not recharged, claimable or claimed. A full answer
 * with rewards enters through setReward, while setRechargeSuc and getRewardSuc move the page on
 * without new rewards; all of them end in switchUIState, which decides what is visible. The
 * buttons themselves change no state.
 */
#include "gameUI/shop/opening/WelfareEveryDayRechargeLayer.h"
#include "control/kit/RewardIcon.h"
#include "data/Texts.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/shop/opening/WelFareKaiFuLayer.h"
#include "net/shop/OpeningEvents.h"
#include "net/shop/Welfare.h"

using namespace engine;

constexpr int kClaim = 100, kFirstSlot = 101, kRecharge = 105;
constexpr int kTextRechargeToday = 25041, kTextComeTomorrow = 25042;

WelfareEveryDayRechargeLayer* WelfareEveryDayRechargeLayer::create() { return Create<WelfareEveryDayRechargeLayer>(); }

bool WelfareEveryDayRechargeLayer::init() {
	static const Button<WelfareEveryDayRechargeLayer> kButtons[] = {
		{kClaim, &WelfareEveryDayRechargeLayer::Claim},
		{kRecharge, &WelfareEveryDayRechargeLayer::Recharge},
	};
	SetClickingButtons("touchanjianMenu", kButtons, kNoTag);
	if (!InitPage("ccb/huodong_kaifuhuodong_meirilibao.ccbi")) return false;
	switchUIState(kNotRecharged);
	return true;
}

void WelfareEveryDayRechargeLayer::setReward(const EveryDayRechargeQuerySt& gift) {
	static const RewardLook kLook{RewardLook::WithoutNumbered()};
	if (gift.isRecharged)
		switchUIState(gift.isClaimed ? kClaimed : kClaimable);
	else
		switchUIState(kNotRecharged);
	// Runs over the slots, not the rewards: with two rewards the third slot gets an empty Reward,
	// so nothing of an earlier call stays, and rewards past the third are not shown.
	for (int i = 0; i < kSlots; ++i) {
		const Reward reward = i < int(gift.rewards.size()) ? gift.rewards[size_t(i)] : Reward{};
		text_itemname[i]->setText(ShowReward(Item(kFirstSlot + i), reward, kLook)->name());
	}
}

void WelfareEveryDayRechargeLayer::switchUIState(State state) {
	btn_licz->setVisible(state == kNotRecharged);
	btn_lingqu->setVisible(state == kClaimable);
	m_text_lingqu->setVisible(state == kClaimable);
	m_yilingquSprite1->setVisible(state == kClaimed);
	text_desc1->setText(Str(state == kClaimed ? kTextComeTomorrow : kTextRechargeToday));
}

// Only asks; the page stays claimable until getRewardSuc or setReward is called.
void WelfareEveryDayRechargeLayer::Claim() { MsgDealMgr::QueryWelFareInfo(WelfareEvent::kDayRecharge, OpeningOp::kTake); }

void WelfareEveryDayRechargeLayer::Recharge() {
	if (GameLayer* layer = GameLayer::Current()) layer->showPayViewFunc();
	RemoveWindow<WelFareKaiFuLayer>();
}
