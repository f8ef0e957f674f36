/*
 * Shows one goal with its progress and rewards, and claims it. InitShowInfo must run before a
 * claim, since it stores the event and the index that SendClaim sends.
 */
#include "gameUI/shop/opening/RankCell_II.h"
#include "control/kit/RewardIcon.h"
#include "data/Texts.h"
#include "gameUI/shop/opening/OpeningLists.h"
#include "net/shop/OpeningEvents.h"
#include "net/shop/Welfare.h"

namespace {

enum {
	kTextCollect = 26907,
	kTextStrengthen = 26908,
	kTextFirstQuality = 26931,
	kTextPetsOf = 27753
};
constexpr int kQualities = 8;

std::string GoalText(const RankAwardIndo& goal, int event) {
	if (event == WelfareEvent::kEquipRace) return Format("%s%d", Str(kTextStrengthen), goal.requirement);
	// Quality 2 gives text 26933; from 8 on there is no text, and the line ends after the pets.
	const std::string quality = goal.requirement < kQualities ? Str(kTextFirstQuality + goal.requirement) : "";
	return Format("%s%d%s%s", Str(kTextCollect), goal.needed, Str(kTextPetsOf), quality);
}

}

RankCell_II* RankCell_II::create() { return engine::Create<RankCell_II>(); }

bool RankCell_II::init() { return InitRow("ccb/huodong_kaifuhuodong3.ccbi"); }

void RankCell_II::InitShowInfo(const RankAwardIndo& goal, int event, int index) {
	m_event = event;
	m_index = index;
	m_label6->setText(GoalText(goal, event));
	m_label7->setText(Format("(%d/%d)", goal.progress, goal.needed));
	std::vector<Reward> items = goal.rewards;
	// Blanked in a copy instead of erased, so that the items behind keep their frames.
	for (Reward& reward : items)
		if (!reward.IsItem()) reward = {};
	ShowAward(items, {}, goal.progress >= goal.needed, goal.isClaimed);
}

void RankCell_II::SendClaim() { MsgDealMgr::TakeKaifuAwad(m_event, OpeningOp::kTake, m_index); }
