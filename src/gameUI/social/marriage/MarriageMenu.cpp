#include "gameUI/social/marriage/MarriageMenu.h"
#include "control/Page.h"
#include "control/kit/AnyButton.h"
#include "control/kit/AskPlayer.h"
#include "control/kit/Follow.h"
#include "control/kit/Items.h"
#include "control/kit/Marks.h"
#include "control/text/TimerLabel.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "engine/Touch.h"
#include "net/activity/NianShou.h"
#include "net/social/Marriage.h"
#include "net/social/Parade.h"
#include "shell/link/Messages.h"
#include "shell/link/PageRequests.h"

using namespace engine;

namespace {

constexpr struct {
	const char* picture; // null: the layout's
	int op, secondKindOp;
	int question; // asked when there are no more uses; without one the button is disabled then
	int item; // the beast's: their uses are what the bag holds
} kActionTable[MarriageMenu::kActions] = {
	{"marriage_action_candy_btn.png", MarriageOp::kCandy, ParadeOp::kCandy, 0, 0},
	{"marriage_action_love_btn.png", MarriageOp::kLove, ParadeOp::kLove, 0, 0},
	{"marriage_action_fire_btn.png", MarriageOp::kGuestFireworks, ParadeOp::kGuestFireworks, 28180, 0},
	{"marrage_action_wish_btn.png", MarriageOp::kWish, ParadeOp::kWish, 28179, 0},
	{nullptr, NianShouOp::kTorch, 0, 28182, 3225},
	{nullptr, NianShouOp::kFirecracker, 0, 28181, 3224},
};
constexpr int kCouplesData = 1;
constexpr int kFirstClockTag = 100; // and the slot
constexpr Point kBeastShift{81, 0};

int InBag(MarriageMenu::Action action) { return CountInBag(kActionTable[action].item); }

}

MarriageMenu* MarriageMenu::create() { return Create<MarriageMenu>(); }

bool MarriageMenu::init() {
	using Bar = MarriageMenu;
	SetButtons("onClickLoveBtn", kAnyButton<Bar, &Bar::Press<kLeftSlot>>);
	SetButtons("onClickCandyBtn", kAnyButton<Bar, &Bar::Press<kRightSlot>>);
	SetButtons("onClickBianpaoBtn", kAnyButton<Bar, &Bar::Press<kFirecrackerSlot>>);
	SetButtons("onClickHuobaBtn", kAnyButton<Bar, &Bar::Press<kTorchSlot>>);
	if (!InitPart("ccb/marriage_action_bar.ccbi")) return false;
	setPosition(0, 100);

	const auto shift = [](Node* node) { node->setPosition(node->position() + kBeastShift); };
	for (Node* part : m_beastGround) shift(part);
	for (Node* count : std::initializer_list<Node*>{leftBianpao, leftHuoba}) shift(count);
	for (int slot : {kFirecrackerSlot, kTorchSlot})
		for (Node* part : std::initializer_list<Node*>{m_slots[slot].picture, m_slots[slot].button, m_slots[slot].clockPlace}) shift(part);
	Follow(Own::kItems, {this, &MarriageMenu::Show});
	return true;
}

// ---- What the map and the server say

void MarriageMenu::setData(bool isCouple, bool isSecondKind) {
	m_isSecondKind = isSecondKind;
	for (const auto& [slot, action] : {std::pair(kLeftSlot, isCouple ? kLove : kWish), std::pair(kRightSlot, isCouple ? kCandy : kFireworks)}) {
		if (m_slots[slot].action != action) SetClock(m_slots[slot].action, {}); // at the wedding before, he had another part
		m_slots[slot].action = action;
		m_slots[slot].picture->setPicture(kActionTable[action].picture);
	}
	openMenuMarrige(true);
}

void MarriageMenu::openMenuMarrige(bool isOpen) {
	m_isWeddingShown = isOpen;
	Show();
}

void MarriageMenu::openMenuNianshou(bool isOpen) {
	m_isBeastShown = isOpen;
	Show();
}

void MarriageMenu::queryData() {
	WaitFor(Msg::kMarriage);
	PageRequests requests;
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kMenu, 0);
	requests.BelongTo(this);
}

void MarriageMenu::setMarraigeActionData(int kind, Deadline candyWait, int candyLeft, Deadline loveWait, int loveLeft) {
	const bool isCouple = kind == kCouplesData;
	m_uses[isCouple ? kCandy : kWish] = candyLeft;
	m_uses[isCouple ? kLove : kFireworks] = loveLeft;
	if (isCouple) {
		SetClock(kCandy, candyWait);
		SetClock(kLove, loveWait);
	}
	Show();
}

void MarriageMenu::SetUses(Action action, int left) {
	m_uses[action] = left;
	Show();
}

void MarriageMenu::setCDTime(Action action, Deadline end) {
	SetClock(action, end);
	Show();
}

void MarriageMenu::SetClock(Action action, Deadline end) {
	for (int slot = 0; slot < kSlots; ++slot) {
		const Node* place = m_slots[slot].clockPlace;
		if (m_slots[slot].action != action || !place->parent()) continue;
		place->parent()->removeChildByTag(kFirstClockTag + slot);
		const Spot spot{place->position(), Anchor::kCentre, 10, kFirstClockTag + slot};
		if (!end.IsOver()) AddTimer(place->parent(), end, TimerLabel::kUnits, spot, {this, &MarriageMenu::EndWait}, {Style::kTextSize, Style::kRed, 0.5f});
	}
}

void MarriageMenu::EndWait(int, int clockTag) { setCDTime(m_slots[clockTag - kFirstClockTag].action, {}); }

// ---- What is shown

void MarriageMenu::Show() {
	for (Node* part : m_weddingGround) part->setVisible(m_isWeddingShown);
	for (Node* part : m_beastGround) part->setVisible(m_isBeastShown);
	for (int slot = 0; slot < kSlots; ++slot) ShowSlot(slot, slot < kFirecrackerSlot ? m_isWeddingShown : m_isBeastShown);
	for (const auto& [label, action] : {std::pair<Label*, Action>(leftBianpao, kFirecracker), {leftHuoba, kTorch}}) {
		label->setVisible(m_isBeastShown);
		if (m_isBeastShown) label->setText(std::to_string(InBag(action)));
	}
}

// While it waits it shows the clock, and can be pressed all the same: the server decides.
void MarriageMenu::ShowSlot(int index, bool isShown) {
	const Slot& slot = m_slots[index];
	const bool isSpent = kActionTable[slot.action].question == 0 && m_uses[slot.action] < 1;
	Node* clock = FindChild<Node>(slot.clockPlace->parent(), kFirstClockTag + index);
	const bool waits = clock && !isSpent;
	if (clock) clock->setVisible(isShown && waits);
	slot.picture->setVisible(isShown && !waits);
	slot.picture->setGrey(isSpent);
	slot.button->setVisible(isShown);
	slot.button->setGrey(isSpent || waits);
	slot.button->setEnabled(!isSpent);
}

// ---- Buttons

// A tap on a disabled one doesn't walk the hero.
bool MarriageMenu::touchBegan(const Touch& touch) {
	const auto isOn = [&](const Node* button) { return Rect({}, button->size()).contains(button->toNode(touch.location)); };
	return m_isWeddingShown && (isOn(m_slots[kLeftSlot].button) || isOn(m_slots[kRightSlot].button));
}

void MarriageMenu::Use(Action action) {
	const auto& row = kActionTable[action];
	if (row.question != 0 && m_answers[action].IsDue()) return;
	m_asked = action;
	const int left = row.item != 0 ? InBag(action) : m_uses[action];
	if (row.question != 0 && left < 1) return AskYesOrNo(Str(row.question), {this, &MarriageMenu::SendAsked});
	m_answers[action].Await(left > 1 ? AwaitedAnswer::kUsual : AwaitedAnswer::kLongest);
	SendAsked();
}

void MarriageMenu::SendAsked() {
	const auto& row = kActionTable[m_asked];
	if (row.item != 0)
		MsgDealMgr::QueryNianshouInfo(row.op);
	else
		QueryParade(m_isSecondKind, {row.op, row.secondKindOp});
}
