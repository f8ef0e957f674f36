/*
 * Shows a reward with a countdown to it, and sends the request that takes it. init builds the
 * window and empties the two labels; updateView must come after it, because it puts the timer and
 * the name where they stand. Until the timer's callback comes, the claim button is blocked.
 */
#include "gameUI/shop/welfare/welfareOnLineAwardLayer.h"
#include "control/kit/Marks.h"
#include "control/kit/RewardIcon.h"
#include "control/text/TimerLabel.h"
#include "data/Texts.h"
#include "net/shop/Welfare.h"

using namespace engine;

namespace {

enum {
	kClaim = 100,
	kAward = 101
};
constexpr int kTimerTag = 200, kNameTag = 201, kTextZ = 10;
constexpr int kPriority = -150;
constexpr int kClockType = 4;
const Rect kPanel{335, 142, 290, 346};

const RewardLook kLook{
	{
		{Reward::kCoins, RewardLook::kUsual, kTextCoins},
		{Reward::kBoundIngots, RewardLook::kUsual, 26921},
		{Reward::kIngots, RewardLook::kUsual, kTextIngots},
		{Reward::kPotential, RewardLook::kUsual, 26920},
		{Reward::kExperience, RewardLook::kNone},
		{Reward::kTitle, RewardLook::kNone},
		{Reward::kWings, RewardLook::kNone},
		{Reward::kMount, RewardLook::kNone},
	},
	RewardLook::kNoCount,
	RewardLook::kOpensItems,
	{243, 100},
};

}

welfareOnLineAwardLayer* welfareOnLineAwardLayer::create() { return Create<welfareOnLineAwardLayer>(); }

bool welfareOnLineAwardLayer::init() {
	static const Button<welfareOnLineAwardLayer> kButtons[] = {{kClaim, &welfareOnLineAwardLayer::Claim}};
	SetClickingButtons("touchLingjiangMenu", kButtons, kNoTag);
	if (!InitWindow("ccb/zaixianjiangli.ccbi", {kPriority})) return false;
	m_nameLab->setText("");
	m_timeLab->setText("");
	return true;
}

void welfareOnLineAwardLayer::updateView(Deadline end, int awardId, int count) {
	// Blocking comes before the timer is added, so that the timer's callback has the last word. A
	// deadline already over leaves the button as it is.
	if (!end.IsOver()) AllowClaim(false);
	ShowCountdown(end);

	const Reward award{awardId, count};
	const RewardIcon* icon = ShowReward(Item(kAward), award, kLook);
	// Without a picture the label stays empty and the icon isn't asked. A name "Gem" and a count
	// of 3 give "Gem X3".
	const std::string name = RewardPicture(award, kLook).empty() ? "" : Format("%s X%d", icon->name(), count);
	AddLabel(Root(), name, {m_nameLab->position(), Anchor::kCentre, kTextZ, kNameTag}, {Style::kSmallSize});
}

void welfareOnLineAwardLayer::ShowCountdown(Deadline end) {
	const Spot spot{m_timeLab->position(), Anchor::kCentre, kTextZ, kTimerTag};
	AddTimer(Root(), end, kClockType, spot, {this, &welfareOnLineAwardLayer::TimerCallBack}, {Style::kSmallSize, Style::kText, 0});
}

void welfareOnLineAwardLayer::AllowClaim(bool isAllowed) {
	Item(kClaim)->setEnabled(isAllowed);
	Item(kClaim)->setPicture(MenuItem::Normal, isAllowed ? "onLine_btn_sel.qelp" : "onLine_btn_gray.qelp");
}

void welfareOnLineAwardLayer::Claim() { MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kOnlineAward, WelfareOp::kTake, 0); }

bool welfareOnLineAwardLayer::touchBegan(const Touch& touch) {
	// The panel is x 335 to 625 and y 142 to 488 in the root's coordinates, hence the conversion.
	// No member may be used after the removal, which can destroy the layer.
	if (!kPanel.contains(Root()->toNode(touch.location))) removeFromParent();
	return true;
}
