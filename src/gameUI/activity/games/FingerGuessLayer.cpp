/*
 * Plays rock, paper, scissors against an NPC, with the result coming from the server. A hand
 * button starts the shaking, after which Send asks the server; ShowGuessResult then shows the
 * outcome, and EndRound either finishes the game or frees the buttons for another round. With
 * stakes, one is chosen before the first round; the mode for fun changes the NPC and the request.
 * m_hand and m_outcome carry a round from one timer to the next, and the buttons stay locked from
 * its start until EndRound.
 */
#include "gameUI/activity/games/FingerGuessLayer.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "engine/Action.h"
#include "net/activity/DiceBoard.h"
#include "net/activity/FingerGuess.h"
#include "shell/helpers/AwaitedAnswer.h"

using namespace engine;
using namespace FingerGuess;

namespace {

enum {
	kClose = 100,
	kFirstHand = 101,
	kLastHand = 103,
	kCheat = 104,
	kFirstStake = 105,
	kLastStake = 107
};
enum Text {
	kTextAskToCheat = 21827,
	// Three lines each.
	kTextsPlay = 21828,
	kTextsDrawn = 21831,
	kTextsStakes = 21834,
};
// By button, from kFirstHand: 102 gives kScissors. The order differs from that of Hand, by which
// kHandPictures below is indexed.
constexpr Hand kHandOfButton[] = {kPaper, kScissors, kRock};
constexpr const char* kHandPictures[] = {"bu_caiquan.qelp", "shitou_caiquan.qelp", "jiandao_caiquan.qelp"};
constexpr Point kOwnHandPlace{541, 375}, kNpcHandPlace{405, 375};
constexpr int kNpcTag = 101;
constexpr int kNoStake = 4;
constexpr float kShakeSeconds = 1.5f, kOutcomeSeconds = 3;

// The picture becomes a child of the window and not of the ground's parent, so the position is
// converted between the two. Its centre lands half the ground's height plus lift above that: with
// a height of 100 and a lift of 54, 104 higher.
void AddPortraitOver(Node* window, const Node* ground, float lift, const std::string& picture, int tag) {
	const Point at = window->toNode(ground->parent() ? ground->parent()->toWindow(ground->position()) : Point{});
	AddPicture(window, picture, {at.x, at.y + ground->size().height / 2 + lift, Anchor::kCentre, 1, tag})->setScale(0.7f);
}

void Rest(Sprite* sprite, Hand hand, Point place, bool isShown) {
	// The shake repeats for ever in relative steps, so it has to be stopped and the place set
	// again, or the hand would stay wherever it was caught.
	sprite->stopAllActions();
	sprite->setPicture(kHandPictures[hand]);
	sprite->setPosition(place);
	sprite->setVisible(isShown);
}

}

FingerGuessLayer* FingerGuessLayer::create() { return Create<FingerGuessLayer>(); }

bool FingerGuessLayer::init() {
	static const Button<FingerGuessLayer> kButtons[] = {
		{kClose, &FingerGuessLayer::CloseWindow},
		{kFirstHand, kLastHand, &FingerGuessLayer::Play},
		{kCheat, &FingerGuessLayer::AskToCheat},
		{kFirstStake, kLastStake, &FingerGuessLayer::ChooseStake},
	};
	SetClickingButtons("touchcaiquanMenu", kButtons);
	if (!InitWindow("ccb/huodong_chuangguan03.ccbi", {-140})) return false;
	ShowAll({m_shengliSprite, m_shibaiSprite, m_pinshouSprite}, false);
	m_ownHand = AddPicture(Root(), "", {kOwnHandPlace, Anchor::kCentre, 10});
	m_npcHand = AddPicture(Root(), "", {kNpcHandPlace, Anchor::kCentre, 10});
	m_npcHand->setFlip(true, false);
	ShowHands(kRock, kRock, false);
	AddPortraitOver(this, m_dikuangSprite[0], 54, "npchead/npchead6.qelp", kNpcTag);
	AddPortraitOver(this, m_dikuangSprite[1], 57, HeroPicture(MyHero().professional, MyHero().sex, HeroCut::kBust), kNoTag);

	// The layout has the first two stakes in each other's places.
	const Point first = Item(kFirstStake)->position(), second = Item(kFirstStake + 1)->position();
	// Both places were read before either button moves. Only x is exchanged; each button keeps its
	// own height.
	Item(kFirstStake)->setPosition(second.x, first.y);
	Item(kFirstStake + 1)->setPosition(first.x, second.y);
	ShowStakes(false);
	return true;
}

// ---- Modes

void FingerGuessLayer::SetSpaicialGuessType() {
	m_hasStakes = true;
	ShowStakes(true);
	ShowLines(kTextsStakes);
}

void FingerGuessLayer::SetNoAwardMode(bool) {
	m_isForFun = true;
	ChildIn<Sprite>(this, kNpcTag)->setPicture("npchead/npchead15.qelp");
}

void FingerGuessLayer::IsGuideMode() { ChooseStake(kFirstStake); }

void FingerGuessLayer::ShowStakes(bool areShown) {
	// The hands and the cheat button, 101 to 104, are seen exactly when the stakes, 105 to 107,
	// are not.
	for (int button = kFirstHand; button <= kLastStake; ++button) Item(button)->setVisible((button >= kFirstStake) == areShown);
}

void FingerGuessLayer::ShowLines(int firstText) {
	m_duihuaLabel[0]->setText(Str(firstText));
	m_duihuaLabel[1]->setText(Str(firstText + 1));
	m_Label->setText(Str(firstText + 2));
}

// True frees the buttons and false locks them, whatever the name suggests.
void FingerGuessLayer::LockMenu(bool isEnabled) {
	for (int button = kFirstHand; button <= kLastStake; ++button) Item(button)->setEnabled(isEnabled);
}

void FingerGuessLayer::ChooseStake(int button) {
	m_stake = button - kFirstStake + 1;
	ShowStakes(false);
	ShowLines(kTextsPlay);
}

// ---- A round

void FingerGuessLayer::Play(int button) {
	Shake(kHandOfButton[button - kFirstHand]);
	scheduleOnce(&FingerGuessLayer::SendHand, kShakeSeconds);
}

void FingerGuessLayer::AskToCheat() {
	if (m_isForFun) {
		// For fun there is neither a question nor a shake; the request goes out at once as a plain
		// hand.
		LockMenu(false);
		return SendHand();
	}
	AskToo(Str(kTextAskToCheat), 100, {this, &FingerGuessLayer::Cheat}, {});
}

void FingerGuessLayer::Cheat() {
	Shake(kRock);
	Send(true);
}

void FingerGuessLayer::Shake(Hand hand) {
	m_hand = hand;
	LockMenu(false);
	// Resting first ends an earlier shake, so that two never add up.
	ShowHands(kRock, kRock, true);
	for (Sprite* fist : {m_ownHand.get(), m_npcHand.get()})
		fist->runAction(action::repeatForever(action::sequence({action::moveBy(0.25f, {0, 40}), action::moveBy(0.1f, {0, -40})})));
}

void FingerGuessLayer::ShowHands(Hand own, Hand npcs, bool areShown) {
	Rest(m_ownHand, own, kOwnHandPlace, areShown);
	Rest(m_npcHand, npcs, kNpcHandPlace, areShown);
}

void FingerGuessLayer::Send(bool cheats) {
	m_outcome = kDrawn; // unless the answer comes
	// Without an answer the round ends here as a draw, which unlocks the buttons; otherwise they
	// would stay locked.
	scheduleOnce(&FingerGuessLayer::EndRound, AwaitedAnswer::kLongest);
	if (m_isForFun || m_hasStakes) return MsgDealMgr::QueryGuessFist(m_isForFun ? kNoStake : m_stake, cheats);
	MsgDealMgr::QueryRushGateInfo(DiceOp::kFingerGuess, cheats ? DuelStep::kCheat : DuelStep::kPlay);
}

void FingerGuessLayer::ShowGuessResult(int outcome) {
	m_outcome = outcome;
	m_shengliSprite->setVisible(outcome == kWon);
	m_shibaiSprite->setVisible(outcome == kLost);
	m_pinshouSprite->setVisible(outcome == kDrawn);
	if (outcome == kDrawn) ShowLines(kTextsDrawn);
	ShowHands(m_hand, NpcHand(m_hand, outcome), true);
	LockMenu(false);
	scheduleOnce(&FingerGuessLayer::EndRound, kOutcomeSeconds);
}

void FingerGuessLayer::EndRound() {
	if (m_outcome == kWon || m_outcome == kLost) return Finish();
	m_pinshouSprite->setVisible(false);
	ShowHands(kRock, kRock, false);
	ShowLines(kTextsPlay);
	LockMenu(true);
}
