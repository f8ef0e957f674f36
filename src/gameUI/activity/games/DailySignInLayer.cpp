/*
 * Draws the sign-in calendar as a grid of award cells and sends the request to sign. init builds
 * the window and asks for the calendar, LoadData rebuilds the grid from the answer, and a tap on
 * the lit cell goes through Sign to the server. UpdateScrollLayer ticks one cell off without a
 * rebuild. m_signedDays links these steps: it is the number of signed days and also the index of
 * the first cell not yet signed.
 */
#include "gameUI/activity/games/DailySignInLayer.h"
#include "control/kit/NewDay.h"
#include "control/kit/Once.h"
#include "control/kit/RewardIcon.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/Texts.h"
#include "net/activity/SignIn.h"

using namespace engine;

namespace {

enum Text {
	kTextSignedDays = 27013,
	kTextBadge = 27014,
	kTextRules = 28260,
};
constexpr int kColumns = 5;
constexpr Size kGridSize{421, 400}, kDaySize{kGridSize.width / kColumns, 90};
// Cells are measured downward from their top, so the middle of one 90 high lies at -45.
constexpr Point kDayMiddle{kDaySize.width / 2, -kDaySize.height / 2};
constexpr int kLightTag = 709, kTickTag = 708;

// Of what is no item, the calendar knows four currencies.
Reward RewardOf(const DailyAwardInfo& award) {
	const Reward reward{award.id, award.count};
	const bool isKnown = award.id == Reward::kCoins || award.id == Reward::kBoundIngots || award.id == Reward::kIngots || award.id == Reward::kPotential;
	// An id that is neither one of these currencies nor an item becomes an empty reward.
	return isKnown || reward.IsItem() ? reward : Reward{};
}

void AddBadge(Node* ground, const DailyAwardInfo& award) {
	Node* badge = AddPicture(ground, "qiandao_biaoQian.qelp", {0, kDaySize.height, Anchor::kTopLeft, 2});
	AddLabel(badge, Str(kTextBadge, award.badge, award.badgeValue), {17, 28}, {13, Style::kPale})->setRotation(-45);
}

void TickOff(Node* day) {
	// Today's cell may still carry its light, which marks a day to sign and so has to go.
	day->removeChildByTag(kLightTag);
	Node* veil = AddPanel(day, "qiandao_grayBkg_small.qelp", {kDaySize.width, 88}, {kDayMiddle, Anchor::kCentre, 0, kTickTag});
	AddPicture(veil, "qiandao_duiHao.qelp", Middle(veil));
}

}

DailySignInLayer* DailySignInLayer::create() { return Create<DailySignInLayer>(); }

bool DailySignInLayer::init() {
	static const Button<DailySignInLayer> kButtons[] = {{100, &DailySignInLayer::CloseWindow}};
	SetButtons("touchDatiMenu", kButtons);
	if (!InitWindow("ccb/huodong_meiriqiandao.ccbi")) return false;
	FollowPriority(Put(Root(), ObjGridScrollView::spriteWithData(kGridSize, kColumns), {377, 488, Anchor::kTopLeft, 1, kGridTag}));
	AddSidePanel();
	AskForCalendar();
	AskEachDay(this, {this, &DailySignInLayer::AskForCalendar});
	return true;
}

void DailySignInLayer::AskForCalendar() { MsgDealMgr::QueryDailySignMsg(); }

ObjGridScrollView* DailySignInLayer::Grid() const { return ChildIn<ObjGridScrollView>(Root(), kGridTag); }

void DailySignInLayer::AddSidePanel() {
	Node* panel = AddPanel(Root(), "cm_load_diban.qelp", {210, 402}, {163, 489, Anchor::kTopLeft, 10001, 666});
	AddLabel(panel, Str(kTextRules), {10, 392, Anchor::kTopLeft, 10, 101}, {Style::kSmallSize});
	AddPicture(panel, "bg_huawen.qelp", {105, 200, Anchor::kCentre, 9, 102})->setScale(0.7f);
	AddPicture(panel, "flower_namebg.qelp", {105, 40, Anchor::kCentre, 9, 103});
	AddLabel(panel, "", {105, 40, Anchor::kCentre, 10}, {Style::kSmallSize})->setTag(103); // for scripts, which hear of the big award
}

void DailySignInLayer::LoadData(const DailySignInfo& calendar) {
	MsgDealMgr::QueryDailySignBigAward();
	m_signedDays = calendar.signedDays;
	m_Label2->setText(Str(kTextSignedDays, m_signedDays));
	Grid()->ClearAll();
	int day = 0;
	for (const DailyAwardInfo& award : calendar.days) {
		// With 3 signed days and today still open, cells 0 to 2 are ticked and cell 3 is lit; once
		// today is signed, no cell is lit.
		ObjScrollCell* cell = MakeDay(award, day == m_signedDays && !calendar.isSignedToday);
		if (day++ < m_signedDays) TickOff(cell);
		Grid()->addCell(cell);
	}
}

ObjScrollCell* DailySignInLayer::MakeDay(const DailyAwardInfo& award, bool isToSign) {
	RewardLook look;
	look.tap = RewardLook::kOpensItems;
	look.popupPlace = {243, 100};
	ObjScrollCell* cell = ObjScrollCell::spriteWithSize(kDaySize);
	Node* ground = AddPanel(cell, "qiandao_diBan.qelp", kDaySize, kDayMiddle);
	MenuItem* button = AddIdButton(ground, look.frame, {Middle(ground), Anchor::kCentre, 1}, priority() - 2, {}, 0);
	ShowReward(button, RewardOf(award), look);
	if (award.badge > 0) AddBadge(ground, award);
	// Other days stop here, so their button keeps the empty callback and can't send a request to
	// sign.
	if (!isToSign) return cell;
	button->setCallback({this, &DailySignInLayer::Sign}); // also a second time: the server decides
	AddLoop(cell, "UI/liuguang", {kDayMiddle, Anchor::kCentre, 5, kLightTag}, 0.3f);
	return cell;
}

void DailySignInLayer::Sign() {
	PlayClick();
	MsgDealMgr::SendDailySignMsg();
}

void DailySignInLayer::UpdateScrollLayer() {
	// Cells count from 0, so this index is the first unsigned day. Without such a cell just the
	// text changes.
	if (Node* today = Grid()->getCellByIndex(m_signedDays)) TickOff(today);
	// m_signedDays itself stays as LoadData set it: 3 shows as 4 here, and a repeated call shows 4
	// again.
	m_Label2->setText(Str(kTextSignedDays, m_signedDays + 1));
}
