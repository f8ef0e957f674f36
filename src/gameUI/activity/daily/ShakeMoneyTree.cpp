/*
 * Shows the state of the money tree from the store and lets coins rain after a shake. Shake sends
 * the request and notes in m_answer that a reply is due; ShowReply settles that, draws through
 * updateData and starts coinFlow. While m_isLocked is set, the window neither shakes again nor
 * closes.
 */
#include "gameUI/activity/daily/ShakeMoneyTree.h"
#include "control/effects/EffectShake.h"
#include "control/kit/Marks.h"
#include "control/kit/Money.h"
#include "control/kit/NewDay.h"
#include "control/kit/Once.h"
#include "control/kit/Screen.h"
#include "control/text/TimerLabel.h"
#include "data/Texts.h"
#include "data/stores/CActivity.h"
#include "engine/Director.h"
#include "net/Common.h"
#include "net/activity/MoneyTree.h"
#include "net/shop/Welfare.h"
#include "shell/helpers/ObjectHelper.h"
#include "shell/helpers/SystemHelper.h"
#include "world/UrvaAnim.h"
#include <cmath>

using namespace engine;

namespace {

constexpr int kTextBehindPrice = 25037;
constexpr int kTimerTag = 301, kIngotTag = 302, kPriceTag = 303; // beside the button's caption
constexpr Color kFreeColor = Style::kDarkGreen;
// Long enough for the last coin to leave the ground: it starts after 1.6 s, falls for at most 710
// / 400 = 1.8 s, bounces for 0.4 s and lies for 1 s, which makes 4.8 s.
constexpr float kLockSeconds = 6;

constexpr int kCoins = 80;
constexpr float kSky = 710, kFallSpeed = 400, kFlightSpeed = 600;
constexpr Point kPurse{920, 120};

ShakeMoneyTreeData& Tree() { return ActivityStore().moneyTree; }

// It falls, bounces, lies for a second and flies to the purse.
void DropCoin(Node* window, float delay) {
	const Size screen = director().windowSize();
	const Point ground{float(SystemHelper::RandomRange(0, int(screen.width) - 1)), float(SystemHelper::RandomRange(0, int(screen.height) - 1))};
	Node* coin = AddLoop(window, "CopyRes/CopyGold", {ground.x, kSky});
	coin->setScale(0.5f);
	// Times come from distances, so that coins move at an even speed: a fall to y 310 takes (710 -
	// 310) / 400 = 1 s. For the flight only the horizontal distance counts. Each coin removes
	// itself at the end.
	coin->runAction(action::sequence({
		action::delay(delay),
		action::moveTo((kSky - ground.y) / kFallSpeed, ground),
		action::moveBy(0.2f, {0, 30}),
		action::moveBy(0.2f, {0, -30}),
		action::delay(1),
		action::moveTo(std::abs(kPurse.x - ground.x) / kFlightSpeed, OnScreen(kPurse)),
		action::removeSelf(),
	}));
}

}

ShakeMoneyTree* ShakeMoneyTree::create() { return Create<ShakeMoneyTree>(); }

bool ShakeMoneyTree::init() {
	static const Button<ShakeMoneyTree> kButtons[] = {{100, &ShakeMoneyTree::CloseWindow}, {101, &ShakeMoneyTree::Shake}};
	SetClickingButtons("touchGaimingMenu", kButtons);
	if (!InitWindow("ccb/huodong_yaoqianshu.ccbi")) return false;
	// Can be read only after the layout is loaded; coinFlow puts the tree back here.
	m_treeHome = img_tree1->position();
	AskEachDay(this, {this, &ShakeMoneyTree::AskAgain});
	return true;
}

void ShakeMoneyTree::ShowReply() {
	// Must be asked before OpenWindow, after which the answer would be yes in any case. It keeps
	// coins from falling when a reply first opens the window.
	const bool wasOpen = IsWindowOpen<ShakeMoneyTree>();
	ShakeMoneyTree* window = OpenWindow<ShakeMoneyTree>();
	if (!window) return;
	window->m_answer.Came();
	window->updateData();
	if (wasOpen && Tree().op == MoneyTreeOp::kShake && Tree().result == Result::kDone) window->coinFlow();
}

void ShakeMoneyTree::updateData() {
	const ShakeMoneyTreeData& tree = Tree();
	const bool isFree = tree.freeTimes > 0, isReady = tree.rest.IsOver();
	ObjectHelper::setLvImgNumInLabelTTF(text_money, tree.money, false, -1, -1, {});
	text_freeTimes->setText(std::to_string(tree.freeTimes));
	text_freeTimes->setColor(isFree ? kFreeColor : Style::kRed);
	btn_ok->setEnabled(isReady);
	// The button has three looks: a timer while the tree rests, this caption for a free shake, or
	// an ingot with the price.
	text_btnLabel->setVisible(isReady && isFree);

	Node* holder = text_btnLabel->parent();
	if (!holder) return;
	const Point at = text_btnLabel->position();
	// This runs again with each reply, so the previous timer or price has to go before a new one
	// is added at the caption's place.
	for (int tag : {kTimerTag, kIngotTag, kPriceTag}) holder->removeChildByTag(tag);
	if (!isReady) {
		// The timer gets this method as its callback, so the button can be redrawn without a new
		// reply.
		AddTimer(holder, tree.rest, TimerLabel::kClock, {at, Anchor::kCentre, 0, kTimerTag}, {this, &ShakeMoneyTree::updateData}, {Style::kTextSize, Style::kText, 0});
	} else if (!isFree) {
		AddPicture(holder, "moneyIcon_nor.qelp", {at.x - 50, at.y, Anchor::kCentre, 0, kIngotTag});
		AddLabel(holder, std::to_string(tree.price) + Str(kTextBehindPrice), {at.x + 10, at.y, Anchor::kCentre, 0, kPriceTag});
	}
}

void ShakeMoneyTree::AskAgain() { MsgDealMgr::QueryShakeMoneyTree(WelfareEvent::kMoneyTree, MoneyTreeOp::kOpen); }

void ShakeMoneyTree::coinFlow() {
	// The coins start 0.02 s apart, from 0.02 s to 1.6 s.
	for (int coin = 1; coin <= kCoins; ++coin) DropCoin(this, 0.02f * float(coin));
	m_isLocked = true;
	scheduleOnce(&ShakeMoneyTree::Unlock, kLockSeconds);
	// A shake that is cut short could leave the tree beside its place; without the reset the next
	// one would start from there.
	img_tree1->stopAllActions();
	img_tree1->setPosition(m_treeHome);
	img_tree1->runAction(CEffectShake::create(1, 10));
}

void ShakeMoneyTree::Shake() {
	// CanPayIngots is asked only when no free shake is left and nothing else stands in the way.
	if (m_isLocked || m_answer.IsDue() || (Tree().freeTimes < 1 && !CanPayIngots(Tree().price))) return;
	MsgDealMgr::QueryShakeMoneyTree(WelfareEvent::kMoneyTree, MoneyTreeOp::kShake);
	m_answer.Await(Tree().freeTimes > 0 ? AwaitedAnswer::kLongest : AwaitedAnswer::kUsual);
}

void ShakeMoneyTree::CloseWindow() {
	if (!m_isLocked) LayerEx::CloseWindow();
}
