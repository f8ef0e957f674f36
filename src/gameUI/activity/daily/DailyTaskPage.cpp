/*
 * Keeps the server's list, a filtered copy of it for the grid and a copy of the chosen activity,
 * from which the details are drawn. A new list, another filter or an activity done at once leads
 * to ReLoadActivityData, which rebuilds the filtered copy and the grid and selects a cell. The
 * grid reports a choice to Choose, which fills in texts, rewards and buttons. Because these are
 * copies, a change in m_list shows only after a reload. Paying alone looks its activity up in
 * m_list again, by the id noted when the button was tapped.
 */
#include "gameUI/activity/daily/DailyTaskPage.h"
#include "control/kit/AskPlayer.h"
#include "control/kit/Digits.h"
#include "control/kit/Marks.h"
#include "control/kit/Money.h"
#include "control/kit/Popup.h"
#include "control/kit/RewardIcon.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "gameUI/activity/daily/DailyActivities.h"
#include "gameUI/activity/daily/DailyTaskLayer.h"
#include "gameUI/activity/daily/PrivilegeCardLayer.h"
#include "gameUI/hero/bag/ItemBriefInfoDialog.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/main/menu/GoTo.h"
#include "net/Common.h"
#include "net/activity/DailyActivities.h"
#include "net/main/Quests.h"
#include "net/shop/Vip.h"
#include "shell/helpers/StringHelper.h"
#include "shell/link/Messages.h"
#include "shell/link/qov_Stream.h"
#include <algorithm>

using namespace engine;

namespace {

enum Text {
	kTextNoSweepsLeft = 14224,
	kTextTooFewBoundIngots = 17400,
	kTextAskToPay = 21842, // the cost, the activity
	kTextLevelTooLow = 21844,
	kTextVipTooLow = 21850,
	kTextFirstChest = 27006,
	kTextBehindLevel = 27015,
};
// Only kOpen lets Go start an activity, and the other three disable the button. A value not listed
// here leaves it enabled while the activity is unfinished, but a tap does nothing.
enum ButtonKind {
	kOpen = 1,
	kClosed = 2,
	kOver = 3,
	kOpensLater = 4
};
// In the layout's root.
constexpr int kGoCaptionTag = 120, kOneKeyCaptionTag = 121, kSweepsTag = 122;
// The go button's x when it stands alone, and when the "at once" button shares the row.
constexpr float kGoAloneX = 686, kGoBesideX = 769;
constexpr int kTimerTag = 111, kTimerType = 2;
constexpr int kSweepDigits = 25;
constexpr int kQuestionZ = 99;

constexpr int kRows = 4, kColumns = 3, kCellsPerPage = kRows * kColumns;
constexpr Size kGridSize{480, 475}, kCellSize{kGridSize.width / kColumns, kGridSize.height / kRows};
constexpr Color kDimmed{150, 150, 150};
constexpr int kMostOnBadge = 100;

constexpr int kPointsPerChest = 25, kChestItemType = 15;

// The activity that a guide points at.
constexpr struct {
	int guide, activity;
} kGuided[] = {{31, DailyActivities::kFingerGuess}, {32, DailyActivities::kDiceBoard}, {33, DailyActivities::kQuiz}};

void AddBadge(Node* icon, const std::string& remaining) {
	// "7" gets the first picture and "12" the second, both with their text. "150" is above the
	// limit and gets the first picture with no number.
	const bool isMany = StringHelper::StrToInt(remaining) > kMostOnBadge;
	AddPicture(icon, isMany || remaining.size() < 2 ? "yuandian_1.qelp" : "yuandian_2.qelp", {75, 70, Anchor::kCentre, 2, 111});
	AddLabel(icon, isMany ? "" : remaining, {73, 72, Anchor::kCentre, 3, 222}, {Style::kTextSize, Style::kWhite});
}

ObjScrollCell* MakeCell(const DailyTaskInfo& activity) {
	ObjScrollCell* cell = ObjScrollCell::spriteWithSize(kCellSize);
	Sprite* icon = AddPicture(cell, DailyActivities::Icon(activity.id), {kCellSize.width / 2, -kCellSize.height / 2, Anchor::kCentre, 2});
	// Finished alone isn't enough. With negative progress the icon gets no stamp, and no badge
	// either, since that needs an unfinished activity.
	const bool isDone = activity.finished && activity.progress >= 0;
	// An activity above the player's level is only dimmed; its cell can still be chosen to read
	// the details.
	if (isDone || MyHero().level < activity.requiredLevel) icon->setColor(kDimmed);
	if (isDone) AddPicture(icon, "wancheng_zhang.qelp", Middle(icon))->setRotation(-45);
	if (!activity.finished && !activity.remaining.empty()) AddBadge(icon, activity.remaining);
	return cell;
}

bool CanBeStarted(const DailyTaskInfo& activity) {
	// These kinds win over everything below, so even donations can't be started while closed.
	if (activity.buttonKind == kClosed || activity.buttonKind == kOver || activity.buttonKind == kOpensLater) return false;
	// A higher VIP level brings more donations, which their window tells.
	return !activity.finished || (activity.id == DailyActivities::kDonation && !MyVip().IsTop());
}

}

DailyTaskPage* DailyTaskPage::create() { return Create<DailyTaskPage>(); }

bool DailyTaskPage::init() {
	static const Button<DailyTaskPage> kButtons[] = {
		{kGo, &DailyTaskPage::Go},
		{kOneKey, &DailyTaskPage::DoAtOnce},
		{214, 219, &DailyTaskPage::GoByButton},
	};
	SetClickingButtons("touchMenu", kButtons, kNoTag);
	if (!InitWindow("ccb/huodong_meiribizuo.ccbi", {-130, false, WindowLook::kNothing})) return false;
	adaptPosToUIByOffset(Root(), {48, 26});
	Item(kGo)->setPicture(MenuItem::Normal, "uis_btn_y1_sel.qelp");
	Item(kGo)->setPicture(MenuItem::Selected, "uis_btn_y1_sel.qelp");
	Item(kGo)->setPicture(MenuItem::Disabled, "uis_btn_y1_nor.qelp");
	MsgDealMgr::QueryVipInfo(VipOp::kCards);
	return true;
}

// ---- Replies

void DailyTaskPage::DealMsgActivityInfo(qov_Stream& body) {
	// The first byte names the kind of reply and each reader takes the rest in order. An unknown
	// kind is ignored.
	switch (body.ReadByte()) {
	case DailyOp::kList:
		m_list = ParseDailyList(body.ReadString());
		// m_chosen survives the new list, so IndexToChoose can find the same activity again by its
		// id.
		return ReLoadActivityData(m_filter);
	case DailyOp::kPreviewAward: return ReadChestPreview(body);
	case DailyOp::kTakeAward: return ReadChestClaim(body);
	case DailyOp::kDoAtOnce: return ReadDoneAtOnce(body);
	}
}

void DailyTaskPage::ReadChestPreview(qov_Stream& body) {
	if (body.ReadByte() != Result::kDone) return;
	const int points = body.ReadByte();
	// 50 points give index 1 and 100 give 3. Values outside the chests, such as 0 with index -1,
	// take the last chest's name.
	const int chest = points / kPointsPerChest - 1, lastChest = int(m_list.chests.size()) - 1;
	m_chest.m_id = m_chest.m_pic = body.ReadWord();
	m_chest.m_desc = body.ReadString();
	m_chest.m_name = Str(kTextFirstChest + (chest >= 0 && chest < lastChest ? chest : lastChest));
	m_chest.m_type = kChestItemType;

	PItem item;
	item.m_id = m_chest.m_id;
	item.m_type = kChestItemType;
	// Points at a member because the popup may outlast this call, which a local record would not.
	item.m_item = &m_chest;
	ItemInfoDialog* popup = ItemInfoDialog::create();
	if (!popup) return;
	ShowPopup(this, popup, {210, 15});
	popup->reLoadData(item, points, ItemInfoDialog::kView, -1, -1);
}

void DailyTaskPage::ReadChestClaim(qov_Stream& body) {
	const int result = body.ReadByte();
	if (result == Result::kDone) {
		// Only a successful reply carries the points, and they must be read before TipText takes
		// what follows.
		const int points = body.ReadByte();
		// 75 points mark index 2. A number that is no chest's threshold marks nothing.
		for (size_t chest = 0; chest < m_list.chests.size(); ++chest)
			if (points == int(chest + 1) * kPointsPerChest) m_list.chests[chest] = 1;
	}
	if (result == Result::kDone || result == Result::kFailed) TipText(body);
}

void DailyTaskPage::ReadDoneAtOnce(qov_Stream& body) {
	// Ends the wait before the result is looked at, so that a refusal also lets the player sweep
	// again.
	m_sweep.Came();
	const int id = body.ReadWord();
	if (body.ReadByte() != Result::kDone) return;
	MsgDealMgr::QueryUnGetTaskList(OpenTaskOp::kIds);
	// Changes m_list, not the copies; the reload below carries the change to the grid and to the
	// chosen activity.
	for (DailyTaskInfo& activity : m_list.activities)
		if (activity.id == id) MarkDoneAtOnce(activity);
	// m_filter keeps its value, so the next list from the server is filtered by the tab again.
	ReLoadActivityData(kAll); // whichever tab is selected
}

// ---- The grid

void DailyTaskPage::SetFilter(int categories) {
	// Remembered even while there is no list yet, so that the first one to arrive is filtered by
	// it.
	m_filter = categories;
	ReLoadActivityData(categories);
}

void DailyTaskPage::ReLoadActivityData(int categories) {
	// Without activities the grid stays as it is and a hidden window stays hidden.
	if (m_list.activities.empty()) return;
	m_shown.clear();
	for (const DailyTaskInfo& activity : m_list.activities)
		if (activity.category & categories) m_shown.push_back(activity);

	// Rounds up: 13 activities make (13 + 11) / 12 = 2 pages. A filter that matches nothing still
	// gets one empty page.
	const int pages = std::max(1, (int(m_shown.size()) + kCellsPerPage - 1) / kCellsPerPage);
	auto* grid = Put(this, ObjGridScrollView::spriteWithData(kGridSize, kRows, kColumns, pages), {calPosToUIByOffset({58, 505}), Anchor::kTopLeft, 1, kGridTag});
	FollowPriority(grid);
	grid->setStaySelEffect(true, 0);
	grid->setSelEffectFile("UI/diguang.qelp");
	grid->setSelCellSize({100, 100});
	grid->setSelCellPoint({31, -12});
	grid->setDotOffsetPos({0, -3});
	// Set before the selection below, so that Choose is already in place when a cell is selected.
	grid->setCallBack({this, &DailyTaskPage::Choose});
	for (const DailyTaskInfo& activity : m_shown) grid->addCell(MakeCell(activity));
	grid->ReSetPage(true);

	const int index = IndexToChoose();
	grid->setSelectByIndex(index);
	// Index 14 is on page 14 / 12 = 1, the second. Without this the selected cell could be out of
	// sight.
	grid->MoveToPage(index / kCellsPerPage, false);
	// This is what ends the hiding that the hub began in its init.
	if (parent()) parent()->setVisible(true);
}

// The one that a guide asks for, or the one chosen before, or at first one that can still be played.
int DailyTaskPage::IndexToChoose() const {
	const CGuide& guide = GuideStore();
	// A running guide overrides the earlier choice. While nothing has been chosen the id is -1,
	// and then the first activity with a remaining count is taken.
	int id = m_chosen.id;
	for (const auto& guided : kGuided)
		if (guide.isGuiding && guide.guideIndex == guided.guide) id = guided.activity;
	const auto found = std::find_if(m_shown.begin(), m_shown.end(), [id](const DailyTaskInfo& each) { return id > 0 ? each.id == id : !each.remaining.empty(); });
	// The activity may be hidden by the filter, in which case the first cell is selected.
	return found == m_shown.end() ? 0 : int(found - m_shown.begin());
}

// ---- The chosen activity

void DailyTaskPage::Choose(int index) {
	// An empty filter result still selects index 0. The details of the earlier choice then stay.
	if (index < 0 || size_t(index) >= m_shown.size()) return;
	m_chosen = m_shown[size_t(index)];
	m_label[0]->setText(m_chosen.headline);
	m_label[1]->setText(std::to_string(m_chosen.requiredLevel) + Str(kTextBehindLevel));
	m_label[2]->setText(m_chosen.description);
	ShowRewards();
	ShowOneKey();
	ShowGoButton();
}

void DailyTaskPage::ShowRewards() {
	RewardLook look;
	look.leastCount = 1; // the list has no counts
	look.popupPlace = {243, 55};
	std::vector<int> rewards = m_chosen.rewards;
	// Puts real items before the special ids below 1 and keeps the order within both groups: -1,
	// 501, 0, 502 becomes 501, 502, -1, 0. There are three places, so the last one here isn't
	// shown.
	std::stable_partition(rewards.begin(), rewards.end(), [](int id) { return id > 0; });

	// Clears the slots of the activity chosen before; otherwise the new ones would pile up on
	// them.
	m_itemMenu->removeAllChildren();
	auto reward = rewards.begin();
	for (const auto& place : m_posSprit) {
		// Ends the loop when the rewards run out, leaving the other places empty, and also when a
		// slot can't be made.
		MenuItem* slot = reward == rewards.end() ? nullptr : MenuItem::create("UI/objectFrame.qelp", "UI/objectFrame_sel.qelp");
		if (!slot) return;
		const int id = *reward++;
		slot->setPressAnimation();
		Put(m_itemMenu, slot, {place->position(), Anchor::kCentre, 2});
		ItemInfo shown;
		if (id > 0) {
			shown.name = ShowReward(slot, {id}, look)->name();
		} else {
			ItemBriefInfoDialog::getItemData(id, shown);
			AddPicture(slot, shown.icon, Middle(slot));
			slot->setTag(id); // below 1: no button has such a tag
			slot->setCallback({this, &DailyTaskPage::ExplainReward});
		}
		AddLabel(slot, shown.name, {slot->size().width / 2, -10}, {Style::kSmallSize});
	}
}

// A card sweep or a price brings the button. The sweep decides the caption if both are there, as
// it does in DecideOneKey.
void DailyTaskPage::ShowOneKey() {
	const bool sweeps = m_chosen.cardSweep == 1, isOffered = sweeps || m_chosen.oneKeyPrice != 0;
	const bool hasSweepsLeft = sweeps && m_chosen.cardSweepsLeft > 0;
	SetX(Child<Node>(kGoCaptionTag), isOffered ? kGoBesideX : kGoAloneX);
	SetX(Item(kGo), isOffered ? kGoBesideX : kGoAloneX);
	Item(kOneKey)->setVisible(isOffered);

	Sprite* caption = Child<Sprite>(kOneKeyCaptionTag);
	caption->setVisible(isOffered);
	if (sweeps)
		caption->setPicture(hasSweepsLeft ? "wanfa_saodang_times.png" : "wanfa_saodang.png");
	else
		caption->setPicture("meiribizuo_yijianwancheng.png");
	// Removed on every choice, because a new number is added only if sweeps are left and the old
	// one would stay otherwise.
	Root()->removeChildByTag(kSweepsTag);
	if (hasSweepsLeft) ShowDigits(AddLabel(Root(), "", {caption->position() + Point{33, -5}, Anchor::kCentre, 1, kSweepsTag}), m_chosen.cardSweepsLeft, kSweepDigits);
}

void DailyTaskPage::ShowGoButton() {
	MenuItem* go = Item(kGo);
	go->setEnabled(CanBeStarted(m_chosen));
	// Follows the go button, so this line must come after that one has been set.
	Item(kOneKey)->setEnabled(go->isEnabled());
	// Goes before the early return, or the countdown of the activity chosen before would remain.
	go->removeChildByTag(kTimerTag);
	// A finished activity needs no countdown, except for donations, which count as playable again
	// at a higher VIP level.
	if (m_chosen.buttonKind != kOpensLater || (m_chosen.finished && m_chosen.id != DailyActivities::kDonation)) return;
	const Spot beside{go->size().width + 50, go->size().height / 2, Anchor::kCentre, 1, kTimerTag};
	// When the time is up a new list is asked for, since only that can change the button's kind.
	AddTimer(go, m_chosen.opening, kTimerType, beside, {this, &DailyTaskPage::AskForList}, {Style::kTitleSize, Style::kLink, 0.5f});
}

// ---- Buttons

void DailyTaskPage::Go() {
	if (m_chosen.buttonKind == kOpen) DailyActivities::Start(m_chosen.id);
}

void DailyTaskPage::GoByButton(int tag) { DailyActivities::StartByButton(tag); }

void DailyTaskPage::DoAtOnce() {
	GuideStep();
	// Decided anew on each tap, from the level and VIP level of that moment.
	const OneKey next = DecideOneKey(m_chosen, MyHero().level, MyVip().vipLevel);
	switch (next.step) {
	case OneKey::kOpenCards:
		OpenWindow<PrivilegeCardLayer>();
		// The page belongs to the hub that is removed here, so nothing may follow that uses its
		// members.
		return RemoveWindow<DailyTaskLayer>();
	case OneKey::kNoSweepsLeft: return Tip(kTextNoSweepsLeft);
	case OneKey::kSweep:
		// Refuses a second tap while a sweep awaits its answer; ReadDoneAtOnce ends the wait.
		if (!m_sweep.Begin(AwaitedAnswer::kLongest)) return;
		WaitFor(Msg::kDailyActivities);
		return MsgDealMgr::QueryDailyActivityList(DailyOp::kDoAtOnce, m_chosen.id);
	case OneKey::kLevelTooLow: return ShowNotice(Str(kTextLevelTooLow, next.number), kQuestionZ);
	case OneKey::kVipTooLow:
		AskToo(Str(kTextVipTooLow, next.number), kQuestionZ, {this, &DailyTaskPage::ShowVip}, {});
		return;
	case OneKey::kAskToPay:
		// Noted before asking, because the choice can move on while the question is open.
		m_askedFor = m_chosen.id;
		return Pay();
	}
}

// Runs twice for one payment: the first time it asks, and a yes calls it again to pass the check
// and send the request. Each run looks the activity up and works out the cost afresh, so a list
// that came in between counts. If the activity is gone, nothing happens.
void DailyTaskPage::Pay() {
	const DailyTaskInfo* activity = FindPtrBy(&DailyTaskInfo::id, m_askedFor, m_list.activities);
	if (!activity) return;
	const int64_t cost = OneKeyCost(*activity);
	const std::string question = Str(kTextAskToPay, cost, activity->name);
	if (!HasAgreedTo(question)) return void(AskToo(question, kQuestionZ, {this, &DailyTaskPage::Pay}, {}));
	// Checked after the consent, against the bound ingots held at that moment.
	if (cost > BoundIngots()) return Tip(kTextTooFewBoundIngots);
	MsgDealMgr::QueryDailyActivityList(DailyOp::kDoAtOnce, activity->id);
}

void DailyTaskPage::ShowVip() {
	RemoveWindow<DailyTaskLayer>();
	GoTo::Recharge();
}

void DailyTaskPage::ExplainReward(Node* button) {
	ItemBriefInfoDialog* tip = ItemBriefInfoDialog::create();
	if (!tip) return;
	ShowPopup(this, tip, {300, 180});
	// The tag is the reward's id, as ShowRewards set it; only rewards with ids below 1 lead here.
	tip->reLoadData(button->tag());
}

// Sends 0 as the id, since the request is for the whole list. The answer arrives in
// DealMsgActivityInfo.
void DailyTaskPage::AskForList() { MsgDealMgr::QueryDailyActivityList(DailyOp::kList, 0); }
