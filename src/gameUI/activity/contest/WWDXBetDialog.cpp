/*
 * Shows one match and takes a bet on one of its players. init leaves the bet buttons disabled;
 * LoadBetData reads the match, keeps the players and the stake, and lets ShowPick open the
 * betting. Bet asks for consent and sends the request, and UpdateBetData then refreshes the pools
 * and marks the pick. It reads no players, so LoadBetData must have come before it.
 */
#include "gameUI/activity/contest/WWDXBetDialog.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Place.h"
#include "control/text/PlainText.h"
#include "data/Texts.h"
#include "net/activity/Tournament.h"
#include "shell/link/qov_Stream.h"

using namespace engine;

namespace {

constexpr int kTextAskBet = 21852;
constexpr int kScoreTag = 9, kHeadTag = 1;
constexpr struct Side {
	int name, pool, odds, betCaption; // labels in the layout's root
	int portrait; // button
	int pickMark, victoryMark; // on the dialog
} kSides[] = {{1, 2, 3, 4, 103, 7001, 7002}, {5, 6, 7, 8, 104, 7003, 7004}};

// Whole ten-thousands, rounded down: 1234567 gives "123 W" and 9999 gives "0 W".
std::string PoolText(uint32_t pool) { return Format("%d W", int(pool / 10000)); }

}

WWDXBetDialog* WWDXBetDialog::create() { return Create<WWDXBetDialog>(); }

bool WWDXBetDialog::init() {
	static const Button<WWDXBetDialog> kButtons[] = {
		{100, &WWDXBetDialog::CloseWindow},
		{kFirstBet, &WWDXBetDialog::Bet<0>},
		{kFirstBet + 1, &WWDXBetDialog::Bet<1>},
	};
	SetClickingButtons("onTouchMenu", kButtons);
	if (!InitWindow("ccb/weiwoduxian_xiazhu.ccbi", {-140, false, WindowLook::kPage})) return false;
	ShowPick(false, 0); // the match hasn't come yet
	return true;
}

void WWDXBetDialog::LoadBetData(qov_Stream& body, int page, int node) {
	m_page = page;
	m_node = node;
	const int winnerId = int(body.ReadUInt());
	const int pickId = int(body.ReadUInt());
	const bool mayBet = body.ReadByte() != 0;
	m_stake = int(body.ReadUInt());
	// Two statements fix the order of reading; as arguments of a single call, the two reads could
	// run in either order and swap the players.
	const int firstScore = ReadPlayer(body, 0);
	const int secondScore = ReadPlayer(body, 1);

	Child<Label>(kScoreTag)->setText(Format("%d : %d", firstScore, secondScore));
	ShowPick(mayBet, pickId);
	for (int side : {0, 1}) {
		const bool hasWon = !mayBet && m_players[side].Is(winnerId);
		const Point at = Child<Label>(kSides[side].pool)->position() + Point{20, 30};
		Put(this, hasWon ? Sprite::create("battle_victory_one.qelp") : nullptr, {at, Anchor::kCentre, 1, kSides[side].victoryMark});
	}
}

int WWDXBetDialog::ReadPlayer(qov_Stream& body, int side) {
	const Side& tags = kSides[side];
	const bool wasShown = m_players[side].id > 0;
	const Contender& player = m_players[side] = ReadContender(body);
	MenuItem* frame = Item(tags.portrait);
	// An empty side has no score, pool or odds in the stream, so reading on would eat into what
	// follows.
	if (player.id <= 0) {
		if (!wasShown) return 0;
		frame->removeChildByTag(kHeadTag);
		for (int tag : {tags.name, tags.pool, tags.odds}) Child<Label>(tag)->setText("");
		return 0;
	}
	const int score = int(body.ReadUInt());
	const uint32_t pool = body.ReadUInt();
	// Odds arrive in hundredths: 250 becomes 2.5.
	const double odds = body.ReadUInt() / 100.0;
	Child<Label>(tags.name)->setText(player.name);
	Child<Label>(tags.pool)->setText(PoolText(pool));
	Child<Label>(tags.odds)->setText(Format("%.1f", odds));
	const std::string head = HeroPicture(player.profession, player.sex);
	AddPicture(frame, head, {Middle(frame), Anchor::kCentre, 1, kHeadTag});
	return score;
}

void WWDXBetDialog::UpdateBetData(qov_Stream& body, int pickId) {
	if (pickId <= 0) return;
	for (const Side& side : kSides) {
		// Skipping the read would make the pool take this number instead.
		body.ReadUInt(); // nothing shows it
		Child<Label>(side.pool)->setText(PoolText(body.ReadUInt()));
	}
	ShowPick(false, pickId);
}

// A picked side swaps its button and caption for a mark at the button's spot. This needs mayBet to
// be false, so open betting shows both buttons, an empty side's being disabled.
void WWDXBetDialog::ShowPick(bool mayBet, int pickId) {
	for (int side : {0, 1}) {
		const bool isPicked = !mayBet && m_players[side].Is(pickId);
		MenuItem* button = Item(kFirstBet + side);
		button->setEnabled(mayBet && m_players[side].id > 0);
		button->setVisible(!isPicked);
		Child<Node>(kSides[side].betCaption)->setVisible(!isPicked);
		Put(this, isPicked ? Sprite::create("yixiazu_font.qelp") : nullptr, {button->position(), Anchor::kCentre, 1, kSides[side].pickMark});
	}
}

// The side is a template argument because the callbacks pass none. After consent the dialog runs
// this again from the top, and the request goes out.
template <int Side> void WWDXBetDialog::Bet() {
	const std::string question = Str(kTextAskBet, m_stake, PlainText(m_players[Side].name));
	if (!HasAgreedTo(question)) return void(Ask(question, {this, &WWDXBetDialog::Bet<Side>}));
	MsgDealMgr::QueryWWDXBet(m_page, m_node, m_players[Side].id);
}
