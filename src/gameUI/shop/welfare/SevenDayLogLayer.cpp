/*
 * Shows a row of rewards for each day that the server lists and lets the player claim the next
 * one. UPDATE_LAYER_INFO stores the days and counters and draws the rows, and ShowDay and Claim
 * judge a day by the same StateOfDay. After a claim, UpdateLayer redraws that row and updates the
 * menu, but leaves the counters as the list gave them.
 */
#include "gameUI/shop/welfare/SevenDayLogLayer.h"
#include "data/Texts.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/shop/welfare/AwardRules.h"
#include "net/Replies.h"
#include "net/RewardReader.h"
#include "net/shop/Awards.h"
#include "net/shop/Welfare.h"

using namespace engine;

namespace {

enum {
	kTextTitle = 26928,
	kTextDay = 26929,
	kTextNotToday = 26940
};
constexpr int kListTag = 111;

const RewardLook kLook = [] {
	RewardLook look;
	look.popupPlace = {243, 100};
	look.petScale = 0.8f;
	look.petPopupPlace = {320, 100};
	return look;
}();

}

SevenDayLogLayer* SevenDayLogLayer::create() { return Create<SevenDayLogLayer>(); }

bool SevenDayLogLayer::init() { return InitList(kTextTitle, kListTag); }

void SevenDayLogLayer::UPDATE_LAYER_INFO(qov_Stream& body) {
	body.ReadByte(); // how many days the event has
	m_claimedDays = body.ReadByte();
	// The byte is the other way round: 0 means that today's reward is still open.
	m_isTodayOpen = body.ReadByte() == 0;
	m_days.clear();
	ReadList(body, body.ReadByte(), [&](int) { m_days.push_back(ReadRewards(body, body.ReadByte(), RewardForms::kSevenDays)); });

	SetRowCount(int(m_days.size()));
	for (int day = 0; day < int(m_days.size()); ++day) ShowDay(day);
}

void SevenDayLogLayer::ShowDay(int day, bool isJustTaken) {
	// Days count from 0, titles from 1. SetRowCount has made a cell for each day, so there is a
	// ground to draw on.
	Node* ground = ResetRow(day, Str(kTextDay, day + 1), m_days[size_t(day)], kLook);
	// m_claimedDays isn't advanced by a claim, so StateOfDay would still call the row just taken
	// Ready.
	const DayState state = isJustTaken ? DayState::Claimed : StateOfDay(day, m_claimedDays, m_isTodayOpen);
	if (state == DayState::Claimed)
		AddPicture(ground, "7rilibao_yilingqu.qelp", kActionPlace);
	else
		AddClaimButton(ground, {this, &SevenDayLogLayer::Claim}, day, state == DayState::Ready);
}

void SevenDayLogLayer::Claim(int day) {
	PlayClick();
	if (StateOfDay(day, m_claimedDays, m_isTodayOpen) != DayState::Ready) return Tip(kTextNotToday);
	// The day isn't sent; only the one at m_claimedDays gets past the check above.
	MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kSevenDays, WelfareOp::kTake, 0);
}

void SevenDayLogLayer::UpdateLayer() {
	if (!m_isTodayOpen) return; // the list is newer than the claim, and has it already
	const int days = int(m_days.size());
	if (m_claimedDays < days) ShowDay(m_claimedDays, true);
	// With 7 days and 6 claimed before, this claim was the last: 6 + 1 equals 7.
	if (m_claimedDays + 1 == days) Awards::SetAllTaken(MenuFlag::kSevenDaysDone, true);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->addEffectToMenuItem(MenuButton::kSevenDays, false, MenuButton::kDot);
}
