/*
 * Runs the solo challenge's window, which starts with the sign-up view and turns to the group view
 * on the first showGroupInfo. That call copies the server's answer into m_group and spreads it
 * over labels, figures and buttons; the smaller setters later update one part of both. Challenges
 * and purchases are checked here and then sent as requests without changing the numbers shown,
 * which move when an answer calls a setter. m_newRivals marks the time between asking for new
 * rivals and the answer.
 */
#include "gameUI/activity/contest/SingleImmortalLayer.h"
#include "boot/device/gameShareShowLayer.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/Countdown.h"
#include "control/kit/Figures.h"
#include "control/kit/Help.h"
#include "control/kit/Money.h"
#include "control/kit/NewDay.h"
#include "control/kit/Popup.h"
#include "data/Texts.h"
#include "gameUI/activity/contest/PopAwardBox.h"
#include "gameUI/activity/contest/SingleImmortalGrouRank.h"
#include "gameUI/activity/contest/WeiWoDuXianLayer.h"
#include "net/activity/Tournament.h"
#include "world/characters/qov_hero.h"

using namespace engine;

namespace {

enum {
	kTextRulesTitle = 20819,
	kTextRules = 27859,
	kTextAskChallenge = 27860,
	kTextAskCooldown = 27861,
	kTextPoorForRivals = 27862,
	kTextChallengesFull = 27863,
	kTextRivalsPrice = 27864,
	kTextChallenges = 27865,
	kTextPoorForCooldown = 27866,
	kTextPower = 27870,
	kTextScore = 27871,
	kTextCoolingDown = 27872,
	kTextAskRivals = 27873,
	kTextNoChallenge = 27874,
	kTextPoorForChallenge = 27875,
	kTextNoCooldown = 27876,
};

enum { // in m_shownode
	kFirstCounter = 10,
	kRivalsPrice = 12,
	kChallenges,
	kClock
};
constexpr int kFirstFigureTag = 200, kRankingTag = 500, kGroupIconTag = 501;
constexpr int kNewRivalsPrice = 20, kCooldownPrice = 10;
constexpr Color kCounterColor{255, 234, 0}, kPriceColor{40, 234, 28}, kReadyColor = Style::kDarkGreen;

constexpr Size kRivalSize{100, 150};
constexpr struct {
	Point feet, corner; // of where he is tapped
} kPlaces[GroupInfo::kRivals] = {
	{{480, 415}, {425, 390}},
	{{210, 330}, {160, 310}},
	{{760, 330}, {715, 310}},
	{{340, 190}, {295, 170}},
	{{610, 190}, {560, 170}},
};

void Send(int op, int value = 0) { MsgDealMgr::QuerySingleImmortalInfo(op, value); }

// With a price of 10, a balance of 10 goes through and 9 gets the tip.
void Buy(int op, int price, int tooPoor) {
	if (Ingots() < price) return Tip(tooPoor);
	Send(op);
}

// Drops whole hours: 3725 seconds leave 125, which is 2 minutes and 5 seconds.
std::string ClockWithoutHours(int seconds) { return MinutesClock(seconds % 3600); }

}

SingleImmortalLayer* SingleImmortalLayer::create() { return Create<SingleImmortalLayer>(); }

bool SingleImmortalLayer::init() {
	static const Button<SingleImmortalLayer> kButtons[] = {
		{kClose, &SingleImmortalLayer::CloseWindow},
		{kRules, &SingleImmortalLayer::OpenRules},
		{kTournament, &SingleImmortalLayer::OpenTournament},
		{kSignUp, &SingleImmortalLayer::SignUp},
		{kBox, &SingleImmortalLayer::OpenBox},
		{kRanking, &SingleImmortalLayer::AskRanking},
		{kNewRivals, &SingleImmortalLayer::OfferNewRivals},
		{kBuyChallenge, &SingleImmortalLayer::BuyChallenge},
		{kEndCooldown, &SingleImmortalLayer::OfferCooldownEnd},
	};
	SetClickingButtons("touchLayerMenu", kButtons);
	if (!InitWindow("ccb/singleimmortal.ccbi")) return false;
	m_sinnode->setVisible(true);
	m_shownode->setVisible(false);
	// Taken before SetNewRivalsFree first overwrites the label, since the wording for free rivals
	// is found nowhere else.
	m_freeText = Text(kRivalsPrice)->text();
	Text(kRivalsPrice)->setColor(kPriceColor);
	AskEachDay(this, {this, &SingleImmortalLayer::AskAgain});
	return true;
}

Label* SingleImmortalLayer::Text(int tag) const { return ChildIn<Label>(m_shownode, tag); }

// ---- What the server says

void SingleImmortalLayer::showGroupInfo(const GroupInfo& group) {
	m_group = group;
	if (!m_shownode->isVisible()) touches().noteChange();
	m_sinnode->setVisible(false);
	m_shownode->setVisible(true);
	AddPicture(this, Format("xian_groupIcon%d.qelp", group.number), {calPosToUIByOffset({830, 490}), Anchor::kCentre, 0, kGroupIconTag});
	// The two counters take tags 10 and 11; a third would run into kRivalsPrice at 12.
	int tag = kFirstCounter;
	for (int counter : group.counters) {
		Label* label = Text(tag++);
		label->setText(std::to_string(counter));
		label->setColor(kCounterColor);
	}
	SetButtonPicture(Item(kBox), Format("xian_box%d.qelp", group.box));
	// These setters write back into m_group what was just copied there, so that a full answer and
	// a partial one share one path to the labels.
	SetNewRivalsFree(group.areNewRivalsFree);
	SetChallenges(group.challengesLeft, group.challengePrice);
	SetCooldown(group.cooldown);
	ShowRivals();
}

void SingleImmortalLayer::ShowRivals() {
	constexpr FigureLook kLook{true, false, 1};
	constexpr TextLook kText{Style::kSmallSize, Style::kWhite};
	constexpr float kScoreY = -63, kPowerY = kScoreY + 26;
	for (int place = 0; place < GroupInfo::kRivals; ++place) {
		// The old figure goes even if no rival takes its place, so a shorter list leaves empty
		// places rather than earlier figures.
		removeChildByTag(kFirstFigureTag + place);
		if (place >= int(m_group.rivals.size())) continue;
		const GroupInfo::Rival& rival = m_group.rivals[size_t(place)];
		qov_hero* figure = ShowHeroFigure(this, rival.hero, {calPosToUIByOffset(kPlaces[place].feet), Anchor::kCentre, 0, kFirstFigureTag + place}, kLook);
		figure->SetWeaponEffect(rival.hero.GetWeaponId(), rival.hero.LightEffect);
		AddPicture(figure, "xian_fightscorebg.qelp", {0, kScoreY})->setScale(1, 0.5f);
		AddLabel(figure, Str(kTextScore, rival.score), {0, kScoreY}, kText);
		SetShadowedText(AddLabel(figure, "", {0, kPowerY}, kText), Str(kTextPower, rival.hero.zhanDouLi));
	}
}

void SingleImmortalLayer::SetNewRivalsFree(bool areFree) {
	// Both a full answer and one about the price end the wait here, which lets Challenge accept
	// taps again.
	m_newRivals.Came();
	m_group.areNewRivalsFree = areFree;
	Text(kRivalsPrice)->setText(areFree ? m_freeText : Str(kTextRivalsPrice));
}

void SingleImmortalLayer::SetChallenges(int left, int price) {
	m_group.challengesLeft = left;
	m_group.challengePrice = price;
	Text(kChallenges)->setText(Str(kTextChallenges, left, m_group.challengeLimit));
	Text(kChallenges)->setColor(left == 0 ? Style::kRed : kReadyColor);
}

void SingleImmortalLayer::SetCooldown(Deadline end) {
	m_group.cooldown = end;
	// The colour fits the present state; ShowCooldownOver changes it when the countdown runs out.
	Text(kClock)->setColor(m_group.cooldown.IsOver() ? kReadyColor : Style::kRed);
	ShowCountdown(Text(kClock), m_group.cooldown, ClockWithoutHours, {this, &SingleImmortalLayer::ShowCooldownOver});
}

void SingleImmortalLayer::ShowCooldownOver() { Text(kClock)->setColor(kReadyColor); }

void SingleImmortalLayer::updateGroupInfo(const std::vector<GroupRankInfo>& rows, int group) {
	auto* ranking = childByTag<SingleImmortalGrouRank>(kRankingTag);
	// An open ranking is kept and given the new group, so that it can slide from its old list; a
	// new popup shows its first list without a slide.
	if (!ranking) {
		ranking = SingleImmortalGrouRank::create();
		ranking->setTag(kRankingTag);
		ShowPopup(this, ranking, {280, 90});
	}
	ranking->changeGroup(rows, group);
}

// ---- What the player does

bool SingleImmortalLayer::touchBegan(const Touch& touch) {
	// Nothing is challenged while the sign-up view is showing. Places count from 0 in the tables
	// and from 1 in the request, so the first rectangle sends 1.
	for (int place = 0; place < GroupInfo::kRivals && m_shownode->isVisible(); ++place)
		if (Rect(calPosToUIByOffset(kPlaces[place].corner), kRivalSize).contains(toNode(touch.location))) Challenge(place + 1);
	return true;
}

// The request names him by his place alone.
void SingleImmortalLayer::Challenge(int position) {
	// While new rivals are awaited, the same place may already mean someone else to the server.
	if (m_newRivals.IsDue()) return;
	if (!m_group.cooldown.IsOver()) return Tip(kTextCoolingDown);
	if (m_group.challengesLeft == 0) return Tip(kTextNoChallenge);
	Send(TournamentOp::kRival, position);
}

void SingleImmortalLayer::OpenRules() { ShowRules(this, kTextRulesTitle, kTextRules); }
void SingleImmortalLayer::AskAgain() { Send(TournamentOp::kOpen); }
void SingleImmortalLayer::SignUp() { Send(TournamentOp::kOpenSolo); }
void SingleImmortalLayer::AskRanking() { Send(TournamentOp::kGroupRanking, m_group.number); }

void SingleImmortalLayer::OpenTournament() {
	// The layer may be destroyed here, so nothing below uses its fields.
	removeFromParent();
	WeiWoDuXianLayer* window = OpenWindow<WeiWoDuXianLayer>();
	if (!window) return;
	window->setCurMatch(WeiWoDuXianLayer::kSoloSeries);
	window->SelPageByIndex(0);
}

void SingleImmortalLayer::OpenBox() {
	PopAwardBox* box = PopAwardBox::create();
	box->loadData(m_group.reward, m_group.box);
	ShowPopup(this, box, {340, 65});
}

void SingleImmortalLayer::OfferNewRivals() {
	// Free rivals are asked for at once; paid ones go through the question, then the balance check
	// in BuyNewRivals.
	if (!m_group.areNewRivalsFree) return void(Ask(Str(kTextAskRivals), {this, &SingleImmortalLayer::BuyNewRivals}));
	AskForNewRivals();
}

void SingleImmortalLayer::AskForNewRivals() {
	// Begin must agree before anything is sent, so a second tap during the wait doesn't repeat the
	// request.
	if (m_newRivals.Begin(m_group.areNewRivalsFree ? AwaitedAnswer::kLongest : AwaitedAnswer::kUsual)) Send(TournamentOp::kNewRivals);
}

void SingleImmortalLayer::OfferCooldownEnd() { Ask(Str(kTextAskCooldown), {this, &SingleImmortalLayer::BuyCooldownEnd}); }

void SingleImmortalLayer::BuyNewRivals() {
	if (Ingots() < kNewRivalsPrice) return Tip(kTextPoorForRivals);
	AskForNewRivals();
}

// Runs twice for one purchase: first it asks, then as the dialog's callback it starts again from
// the top, where HasAgreedTo lets it go on. The limit is therefore checked anew after the player's
// answer.
void SingleImmortalLayer::BuyChallenge() {
	if (m_group.challengesLeft == m_group.challengeLimit) return Tip(kTextChallengesFull);
	const std::string question = Str(kTextAskChallenge, m_group.challengePrice);
	if (HasAgreedTo(question)) return Buy(TournamentOp::kBuyChallenge, m_group.challengePrice, kTextPoorForChallenge);
	if (DialogOKCancel* dialog = Ask(question, {this, &SingleImmortalLayer::BuyChallenge})) dialog->showTavloShare(gameShareShowLayer::kTournamentChallenge);
}

void SingleImmortalLayer::BuyCooldownEnd() {
	// The cooldown can run out while the question is open, and then there is nothing left to pay
	// for.
	if (m_group.cooldown.IsOver()) return Tip(kTextNoCooldown);
	Buy(TournamentOp::kEndCooldown, kCooldownPrice, kTextPoorForCooldown);
}
