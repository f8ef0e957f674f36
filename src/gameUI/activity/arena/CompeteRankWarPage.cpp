/*
 * Shows the rank war's players as cards with the challenges left and the cool-down, and sells both
 * more challenges and an end to the wait. LoadHeroList rebuilds the cards from the store and needs
 * the grid that init makes. Each purchase checks its limits, asks the player and then sends a
 * request. Nothing here changes the store; what is shown is read from it again at each update.
 */
#include "gameUI/activity/arena/CompeteRankWarPage.h"
#include "boot/device/gameShareShowLayer.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/Countdown.h"
#include "control/kit/Digits.h"
#include "control/kit/Money.h"
#include "control/kit/NewDay.h"
#include "data/Texts.h"
#include "data/stores/CChallenge.h"
#include "data/stores/CHero.h"
#include "gameUI/activity/arena/ArenaRules.h"
#include "gameUI/activity/arena/CompeteHeroCell.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/activity/Arena.h"

using namespace engine;

namespace {

enum {
	kRules = 100,
	kReset,
	kBuy
};
constexpr int kGridTag = 111, kCardTag = 111, kChallengesTag = 200;
constexpr int kCardsOnPage = 4, kMostChallenges = 5, kVipWithoutWaiting = 4;
constexpr int kTextEnoughChallenges = 14001, kTextBuy = 14002, kTextNothingToReset = 14202, kTextReset = 21801, kTextPay = 27002, kTextVip = 27003;

}

bool CompeteRankWarPage::init() {
	static const Button<CompeteRankWarPage> kButtons[] = {{kRules, &CompeteRankWarPage::AskForRules}, {kReset, &CompeteRankWarPage::OfferReset}, {kBuy, &CompeteRankWarPage::Buy}};
	SetClickingButtons("touchjingjiMenu", kButtons, kNoTag);
	if (!InitPage("ccb/jingji.ccbi")) return false;
	m_grid = Put(this, ObjGridScrollView::spriteWithData({840, 390}, 1, kCardsOnPage, 10), {calPosToUIByOffset({61, 516}), Anchor::kTopLeft, 1, kGridTag});
	FollowPriority(m_grid);
	AskEachDay(this, {this, &CompeteRankWarPage::AskAgain});
	return true;
}

void CompeteRankWarPage::LoadHeroList() {
	const std::vector<ArenaWarInfo>& players = ArenaStore().m_warRecords;
	const int count = int(players.size());
	int ownIndex = 0;
	m_grid->ClearAll();
	// Goes backwards, so the store's last player gets the first card. Each card still receives its
	// index in the store, which its draw of a rival needs.
	for (int index = count - 1; index >= 0; --index) {
		if (players[size_t(index)].roleId == MyHero().id) ownIndex = index;
		CompeteHeroCell* card = Create<CompeteHeroCell>(players[size_t(index)], index);
		// A card that could not be made is left out and leaves no empty cell.
		if (!card) continue;
		ObjScrollCell* cell = ObjScrollCell::spriteWithSize({197.5f, 295});
		Put(cell, card, {0, -386, Anchor::kBottomLeft, 1, kCardTag});
		m_grid->addCell(cell);
	}
	m_grid->ReSetPage(true);
	m_grid->MoveToPage((count - ownIndex) / kCardsOnPage, true);
	ShowChallenges();
}

void CompeteRankWarPage::ShowChallenges() {
	ShowDigits(Root(), ArenaStore().m_challengeCount, Digits::kPlain, {m_Label3->position(), Anchor::kCentre, 1, kChallengesTag});
	ShowCoolDown();
}

void CompeteRankWarPage::ShowCoolDown() { ShowCountdown(m_Label2, ArenaStore().m_coolDown, MinutesClock); }

void CompeteRankWarPage::AskAgain() { MsgDealMgr::QueryArenaList(ArenaOp::kOpen); }
void CompeteRankWarPage::AskForRules() { MsgDealMgr::QueryArenaList(ArenaOp::kRules); }

void CompeteRankWarPage::OfferReset() {
	const int seconds = ArenaStore().m_coolDown.SecondsLeft();
	// Without a challenge left, ending the wait would gain the player nothing, so no price is
	// offered.
	if (seconds == 0 || ArenaStore().m_challengeCount < 1) return Tip(kTextNothingToReset);
	const int price = CoolDownPrice(seconds);
	if (Ingots() < price) return GameLayer::Current()->TipsYuanBao();
	// Kept for Reset, which compares it with the price at the moment of the answer. Asked at 300
	// seconds, the price is 51; at 240 seconds it is 41 and the request goes out, but a new wait
	// of 600 seconds costs 100 and brings a new question.
	m_askedPrice = price;
	// The second callback belongs to the other button, which shows the privileges instead of
	// merely declining.
	DialogOKCancel* question = Ask(Str(kTextReset, price, kVipWithoutWaiting), {this, &CompeteRankWarPage::Reset}, {this, &CompeteRankWarPage::ShowPrivileges});
	if (question) question->SetButtonFont(Str(kTextPay), Str(kTextVip));
}

// A new day may bring some behind the question.
void CompeteRankWarPage::Buy() {
	if (ArenaStore().m_challengeCount >= kMostChallenges) return Tip(kTextEnoughChallenges);
	const std::string question = Str(kTextBuy);
	// Buy is also the callback of its own question, so after an agreement it runs from the top and
	// the limit above is tested again. The question's text is the key to that agreement, so the
	// check and Ask have to use the same string.
	if (HasAgreedTo(question)) return MsgDealMgr::QueryArenaList(ArenaOp::kBuyChallenges);
	if (DialogOKCancel* dialog = Ask(question, {this, &CompeteRankWarPage::Buy})) dialog->showTavloShare(gameShareShowLayer::kArenaChallenge);
}

// The price falls with the wait; news of a fight may have begun another one.
void CompeteRankWarPage::Reset() { CoolDownPrice(ArenaStore().m_coolDown.SecondsLeft()) > m_askedPrice ? OfferReset() : MsgDealMgr::QueryArenaList(ArenaOp::kClearCooldown); }

void CompeteRankWarPage::ShowPrivileges() {
	// This page stands inside the window that is removed here, so nothing after this line uses its
	// members.
	RemoveWindow<CompeteMainLayer>();
	if (GameLayer* layer = GameLayer::Current()) layer->ShowZhiZunLayerFunc();
}
