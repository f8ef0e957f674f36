/*
 * Shows five balls on a ring, lets the player turn one to the front and donates at its level. A
 * single number, m_turns, decides which ball stands at which place: TurnOnce raises it step by
 * step with moving balls, and ShowRing sets the ring at rest from it. ReLoadAnimaInfo brings the
 * full state, SetAnimaVal the result of one donation; both renew the numbers and the water in the
 * flask, whose height follows the donated spirit.
 */
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "control/kit/AskPlayer.h"
#include "control/kit/Follow.h"
#include "control/kit/Items.h"
#include "control/kit/Once.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "engine/Action.h"
#include "engine/Clip.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/activity/Activity.h"
#include "net/activity/LingQi.h"
#include "world/UrvaAnim.h"
#include <algorithm>
#include <utility>

using namespace engine;
using namespace DonationRing;

namespace {

enum {
	kClose = 100,
	kFirstTurn = 102, // by four steps; the next three buttons by one less each
	kDonate = 106
};
enum Text {
	kTextCostsNoToken = 21813,
	kTextNoneLeft = 21814,
	kTextMoreWithVip = 21843,
};
constexpr int kWaveTag = -2, kFireTag = -3;
constexpr Point kFlaskBottom{480, 265};
constexpr float kFlaskWidth = 200;
constexpr Color kChosenReward = Style::kGold;

// Stands in the order of the balls; the last ball costs no token and has no entry.
constexpr int kTokenItems[kTokens] = {2357, 2356, 2355, 2354};
constexpr struct {
	const char* picture;
	Color cost;
} kBallLooks[kBalls] = {
	{"lingqijuanxian_ziseqiu_new.qelp", {0xF1, 0x82, 0x00}},
	{"lingqijuanxian_lanseqiu_new.qelp", {0x5B, 0x00, 0xF1}},
	{"lingqijuanxian_lvseqiu_new.qelp", {0x00, 0x61, 0xAB}},
	{"lingqijuanxian_baiseqiu_new.qelp", {0x0A, 0x92, 0x00}},
	{"lingqijuanxian_heiseqiu_new.qelp", {0xFF, 0xFF, 0xFF}},
};

std::array<int, kTokens> TokensInBag() {
	std::array<int, kTokens> counts{};
	for (size_t token = 0; token < counts.size(); ++token) counts[token] = CountInBag(kTokenItems[token]);
	return counts;
}

void Mark(Label* label, bool isChosen, Color chosenColor) {
	label->removeAllChildren(); // its shadow
	label->setColor(isChosen ? chosenColor : Style::kText);
	if (isChosen) SetShadowedText(label, std::string(label->text()));
}

}

AnimaDonateLayer* AnimaDonateLayer::create() { return Create<AnimaDonateLayer>(); }

bool AnimaDonateLayer::init() {
	static const Button<AnimaDonateLayer> kButtons[] = {
		{kClose, &AnimaDonateLayer::CloseWindow},
		{kFirstTurn, kDonate - 1, &AnimaDonateLayer::Turn},
		{kDonate, &AnimaDonateLayer::Donate},
	};
	SetClickingButtons("touchguanbiMenu", kButtons);
	if (!InitWindow("ccb/lingqijuanxian.ccbi")) return false;
	// Read once, before the ring moves. Later the balls and labels are set from m_places, where
	// index 0 is the front.
	for (int ball = 0; ball < kBalls; ++ball) m_places[ball] = {Ball(ball)->position(), m_jiangliLabel[ball]->position(), m_xiaohaoLabel[ball]->position()};

	NineSlice* level = NineSlice::create("UI/BlackBkg.qelp");
	// Falls back to an empty one if the picture can't be loaded, since the clip and ShowWater need
	// a node.
	m_waterLevel = level ? level : NineSlice::create();
	m_waterLevel->setAnchor({0.5f, 0});
	Node* flask = Put(Root(), StencilClip::create(m_waterLevel), {kFlaskBottom, Anchor::kBottomLeft, 1});
	AddLoop(flask, "UI/water", {0, 60})->setScale(1.1f);
	AddPicture(Root(), "lingqijuanxian_zhongjian.qelp", {480, 325, Anchor::kCentre, 100});
	// A second copy of the number, one step above the flask picture, which lies at 100.
	m_spiritOnFlask = AddLabel(Root(), "", {m_shuziLabel->position(), Anchor::kCentre, 101});
	m_shijianLabel->setText("15:30");
	ShowNumbers();
	MsgDealMgr::QueryAnimaInfo(ActivityOp::kLingQi, 0);
	return true;
}

Sprite* AnimaDonateLayer::Ball(int ball) const {
	// In the order of kBallLooks and of the label arrays, as one index serves them all.
	const Widget<Sprite>* const balls[kBalls] = {&m_ziseqiuSprite, &m_lanseqiuSprite, &m_lvseqiuSprite, &m_baiseqiuSprite, &m_heiseqiuSprite};
	return *balls[ball];
}

// ---- Numbers

void AnimaDonateLayer::ReLoadAnimaInfo(const AnimaInfo& info) {
	m_info = info;
	for (int ball = 0; ball < kBalls; ++ball) m_jiangliLabel[ball]->setText(std::to_string(info.levels[ball].reward));
	m_xiaohaoLabel[kBalls - 1]->setText(Str(kTextCostsNoToken));
	ShowNumbers();
	// The first answer picks the front ball by the tokens in the bag; later ones keep the player's
	// choice.
	if (!std::exchange(m_isFilled, true)) m_turns = FirstTurns(TokensInBag());
	m_turns += std::exchange(m_stepsLeft, 0); // the ball that was on its way to the front
	Follow(Own::kItems, {this, &AnimaDonateLayer::ShowTokenNum});
	ShowRing(0.15f);
}

void AnimaDonateLayer::ShowNumbers() {
	m_shuziLabel->setText(std::to_string(m_info.spirit));
	m_spiritOnFlask->setText(std::to_string(m_info.spirit));
	m_lingqijuanxianLabel->setText(std::to_string(m_info.donationsLeft));
	ShowWater();
}

void AnimaDonateLayer::ShowTokenNum() {
	const std::array<int, kTokens> counts = TokensInBag();
	for (int ball = 0; ball < kTokens; ++ball) {
		const std::string name = ItemName(m_info.levels[ball].token);
		if (!name.empty()) m_xiaohaoLabel[ball]->setText(Format("%s*%d", name, counts[size_t(ball)]));
	}
	// The shadow is made from the label's text, so it has to be made anew after setText.
	Mark(m_xiaohaoLabel[Front()], true, kBallLooks[Front()].cost);
}

void AnimaDonateLayer::ShowWater() {
	const Water water = WaterOf(m_info.spirit);
	m_waterLevel->setContentSize({kFlaskWidth, water.height});
	Root()->removeChildByTag(kWaveTag);
	if (water.height > 0) AddLoop(Root(), "UI/wave", {kFlaskBottom + Point{0, water.waveHeight}, Anchor::kCentre, 10, kWaveTag})->setScale(water.waveScale);
}

// ---- The ring

void AnimaDonateLayer::ShowTexts(bool areShown) {
	for (int ball = 0; ball < kBalls; ++ball)
		ShowAll({m_jiangliLabel[ball], m_xiaohaoLabel[ball], m_jiangliSpr[ball], m_xiaohaoSpr[ball]}, areShown);
}

void AnimaDonateLayer::ShowRing(float fireInterval) {
	m_isTurning = false;
	// New information may arrive in mid-turn. A pending step would then move the ring on, and a
	// running moveTo would override the positions set below.
	unschedule(&AnimaDonateLayer::TurnOnce);
	for (int ball = 0; ball < kBalls; ++ball) {
		const Place& place = m_places[PlaceOf(ball, m_turns)];
		Ball(ball)->stopAllActions();
		Ball(ball)->setPosition(place.ball);
		m_jiangliLabel[ball]->setPosition(place.reward);
		m_xiaohaoLabel[ball]->setPosition(place.cost);
		Mark(m_jiangliLabel[ball], ball == Front(), kChosenReward);
		Mark(m_xiaohaoLabel[ball], ball == Front(), kBallLooks[ball].cost);
	}
	ShowTexts(true);
	AddLoop(Root(), Format("UI/lingqi_fire%d", Front()), {m_places[0].ball + Point{0, 8}, Anchor::kCentre, 10, kFireTag}, fireInterval);
}

void AnimaDonateLayer::Turn(int button) {
	// Button 102 gives 106 - 102 = 4 steps of 0.1 seconds, button 105 a single step of 0.4.
	m_stepsLeft = kDonate - button;
	m_stepSeconds = 0.4f / float(m_stepsLeft);
	// A tap during a turn just replaces the remaining steps and their pace; calling TurnOnce again
	// would advance the ring at once, out of step with the scheduled call.
	if (std::exchange(m_isTurning, true)) return;
	ShowTexts(false);
	Root()->removeChildByTag(kFireTag);
	TurnOnce();
}

// Each ball lags a little behind the one before it.
void AnimaDonateLayer::TurnOnce() {
	constexpr float kLag = 0.02f;
	if (m_stepsLeft == 0) return ShowRing(0.1f);
	--m_stepsLeft;
	m_turns = (m_turns + 1) % kBalls;
	for (int ball = 0; ball < kBalls; ++ball) {
		Ball(ball)->stopAllActions();
		Ball(ball)->runAction(action::moveTo(m_stepSeconds + kLag * float(ball + 1), m_places[PlaceOf(ball, m_turns)].ball));
	}
	// Waits for the last ball: at 0.1 seconds a step, ball 0 lands after 0.12 and ball 4 after 0.1
	// + 0.02 * 5 = 0.2.
	scheduleOnce(&AnimaDonateLayer::TurnOnce, m_stepSeconds + kLag * kBalls);
}

// ---- Donating

void AnimaDonateLayer::Donate() {
	// During a turn Front() is still changing, so it wouldn't name the level that the player
	// means.
	if (m_isTurning) return;
	if (m_info.donationsLeft < 1) return TellNoneLeft();
	// The request goes out only if Begin agrees. Levels are sent counted from 1, so ball 0 goes as
	// 1.
	if (Welfare().purchase.Begin(AwaitedAnswer::kLongest)) MsgDealMgr::QueryAnimaInfo(ActivityOp::kDonateLingQi, Front() + 1);
}

void AnimaDonateLayer::SetAnimaVal(int spirit) {
	m_info.spirit = spirit;
	// Counted down here, and not below zero, because the call brings just the new spirit.
	m_info.donationsLeft = std::max(0, m_info.donationsLeft - 1);
	if (m_info.donationsLeft == 0) {
		TellNoneLeft();
		return removeFromParent();
	}
	ShowNumbers();
	ShowTokenNum();
	Node* gift = AddPicture(Root(), kBallLooks[Front()].picture, {m_places[0].ball, Anchor::kCentre, 5});
	Action* rise = action::together({action::moveTo(1, {kFlaskBottom.x, 260}), action::fadeOut(1.2f), action::scaleTo(1.3f, 1.5f)});
	gift->runAction(action::sequence({rise, action::removeSelf()}));
}

void AnimaDonateLayer::TellNoneLeft() {
	const VIPDataInfo& vip = MyVip();
	if (vip.IsTop()) return ShowNotice(Str(kTextNoneLeft));
	// Bound to GameLayer and not to this layer, which SetAnimaVal removes right after the
	// question.
	AskToo(Str(kTextMoreWithVip, NextVipStep(vip.vipLevel)), 100, {GameLayer::Current(), &GameLayer::ShowZhizunLayer}, {});
}
