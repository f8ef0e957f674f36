/*
 * Runs the dice board in steps that wait for the server. A tap on the die sends a roll request or
 * asks for payment; the answer arrives in SetPlayerMove, which keeps it in m_move and plays the
 * roll, and EndRoll then shows the face and starts the walk. At the end of the walk Arrive reports
 * back. Figures are kept by player id in m_players, while m_rows holds the ids in list order, so
 * that a tapped row leads back to its player.
 */
#include "gameUI/activity/games/AdvancePathLayer.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/Countdown.h"
#include "control/kit/Figures.h"
#include "control/kit/Help.h"
#include "control/kit/Once.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CWarReport.h"
#include "engine/Action.h"
#include "engine/Touch.h"
#include "gameUI/activity/games/FingerGuessLayer.h"
#include "gameUI/activity/games/GameRules.h"
#include "gameUI/hero/others/HeroInfoCell.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "net/Common.h"
#include "net/activity/DiceBoard.h"
#include "net/world/Players.h"
#include "world/UrvaAnim.h"
#include "world/characters/qov_hero.h"
#include <algorithm>
#include <iterator>

using namespace engine;

namespace {

// ShowList is registered for the range from kShowPlayers to kShowReports, so these two must stay
// next to each other.
enum {
	kClose = 100,
	kShowPlayers = 102,
	kShowReports = 103
};
enum Text {
	kTextDuel = 11619,
	kTextBox = 11620,
	kTextThief = 11621,
	kTextRolling = 21800,
	kTextPayForRoll = 21801, // the price, the VIP level that needn't wait
	kTextWalking = 21803,
	kTextDoubled = 21809,
	kTextTripled = 21810,
	kTextPay = 27002,
	kTextBecomeVip = 27003,
};
constexpr int kDuelTag = 100, kDuelZ = 100, kCardTag = 105;
constexpr int kOfferZ = 100, kPayZ = 400;
constexpr int kVipWithoutWaiting = 8, kMenuWaitSeconds = 120;
constexpr Point kDiePlace{794, 108};
// Reaches from 685 to 905 across and from 53 to 168 in height, around the die at (794, 108), so a
// tap near it counts too.
const Rect kDieArea{685, 53, 220, 115};
constexpr float kDieRestSeconds = 2;
constexpr int kWalkingSpeed = 100;
constexpr Size kPlayerRow{212, 101}, kReportRow{212, 60};
constexpr Color kGoodNews = Style::kDarkGreen;

std::string FacePicture(int face) { return Format("UI/ludo_%d.qelp", face); }

void Walk(qov_hero* character, int from, int to) {
	std::vector<Point> path;
	for (int square : DiceBoard::SquaresOfMove(from, to)) path.push_back(DiceBoard::PlaceOf(square));
	character->ResetCertainPath(path);
	character->MoveAlongCertainPath();
}

ObjScrollCell* MakePlayerRow(const HeroData& player) {
	ObjScrollCell* row = ObjScrollCell::spriteWithSize(kPlayerRow);
	// A row is measured downward from its top, so a card anchored at its bottom left stands at
	// -101 to fill a row 101 high.
	if (HeroInfoCell* card = Put(row, HeroInfoCell::create(), {0, -kPlayerRow.height, Anchor::kBottomLeft, 3, kCardTag})) card->reLoadData(player);
	return row;
}

}

AdvancePathLayer* AdvancePathLayer::create() { return Create<AdvancePathLayer>(); }

bool AdvancePathLayer::init() {
	static const Button<AdvancePathLayer> kButtons[] = {
		{kClose, &AdvancePathLayer::CloseWindow},
		{kShowPlayers, kShowReports, &AdvancePathLayer::ShowList},
	};
	SetClickingButtons("touchchuangguanMenu", kButtons);
	if (!InitWindow("ccb/huodong_chuangguan01.ccbi", {-133})) return false;
	m_timeLabel->setText("");
	AddLabel(Root(), MinutesClock(0), {825, 43, Anchor::kCentre, 0, kClockTag}, {Style::kSmallSize});
	AddPicture(Root(), "UI/chuangguanmap.qelj", {DiceBoard::kOrigin, Anchor::kBottomLeft});
	m_die = AddPicture(Root(), FacePicture(1), kDiePlace);
	FollowPriority(AddIdButton(Root(), "duoren_wenhao.qelp", {648, 531}, 0, {this, &AdvancePathLayer::ShowRules}, 0)->parent());
	AddList(kPlayersTag)->setCallBack({this, &AdvancePathLayer::ViewPlayer});
	AddList(kReportsTag)->setVisible(false);

	CWarReport& log = ReportStore();
	log.ReadWardCast();
	// Has to come after AddList, because ReLoadWarCast looks the list up by its tag.
	for (const WarCast& report : log.reports) ReLoadWarCast(report.id, report.text);
	return true;
}

// ---- The two lists

ObjScrollView* AdvancePathLayer::AddList(int tag) {
	auto* list = Put(Root(), ObjScrollView::spriteWithSize({212, 339}), {685, 512, Anchor::kTopLeft, 0, tag});
	FollowPriority(list, 3);
	return list;
}

ObjScrollView* AdvancePathLayer::List(int tag) const { return ChildIn<ObjScrollView>(Root(), tag); }

void AdvancePathLayer::ShowList(int button) {
	List(kPlayersTag)->setVisible(button == kShowPlayers);
	List(kReportsTag)->setVisible(button == kShowReports);
}

void AdvancePathLayer::ShowRules() {
	PlayClick();
	ShowHelpLines(this, kTextHelp, {21804, 21805, 21806, 21807, 21808});
}

void AdvancePathLayer::ReLoadWarCast(int kind, const std::string& text) {
	ObjScrollCell* row = ObjScrollCell::spriteWithNULL();
	const Label* label = AddLabel(row, text, {5, -5, Anchor::kTopLeft, 3}, {Style::kTextSize, kind == 0 ? Style::kRed : kGoodNews, 210});
	// The row grows with wrapped text but keeps 60 as its least height: a label 30 high gives 60,
	// one 80 high gives 90.
	row->setSize({kReportRow.width, std::max(kReportRow.height, label->size().height + 10)});
	List(kReportsTag)->addCell(row);
}

void AdvancePathLayer::ReLoadPlayerData(const std::vector<HeroData>& players) {
	List(kPlayersTag)->ClearAll();
	m_rows.clear();
	for (const HeroData& player : players) {
		// A player off the board gets no row, and since he is then missing in m_rows, the loop
		// below removes his figure as well.
		if (!DiceBoard::IsSquare(player.sid)) continue;
		Stand(player);
		m_rows.push_back(player.id);
		List(kPlayersTag)->addCell(MakePlayerRow(player));
	}
	for (auto player = m_players.begin(); player != m_players.end();) {
		const bool hasLeft = std::find(m_rows.begin(), m_rows.end(), player->first) == m_rows.end();
		if (hasLeft) player->second.character->removeFromParent();
		player = hasLeft ? m_players.erase(player) : std::next(player);
	}
}

void AdvancePathLayer::Stand(const HeroData& listed) {
	Player& player = m_players[listed.id];
	// Noted even when the figure below is left alone, so the next move starts from the listed
	// square.
	player.square = listed.sid;
	if (!player.character) {
		player.character = ShowHeroFigure(Root(), listed, {0, 0, Anchor::kCentre, 10}, {true});
		player.character->setScale(0.8f);
		player.character->SetSpeed(kWalkingSpeed);
	} else if (listed.id == MyHero().id && (IsRolling() || player.character->IsCertainPathMoving())) {
		// Going on would put him on the square and call StopMove in the middle of the walk whose
		// end calls Arrive. Other players' figures jump to their square even in mid-walk.
		return; // the server waits to hear of his arrival
	}
	player.character->setPosition(DiceBoard::PlaceOf(player.square));
	player.character->SetDirection(DiceBoard::FacingOn(player.square));
	player.character->StopMove();
}

qov_hero* AdvancePathLayer::CharacterOf(int playerId) const {
	const auto player = m_players.find(playerId);
	return player == m_players.end() ? nullptr : player->second.character.get();
}

void AdvancePathLayer::ViewPlayer(int row) {
	if (row < 0 || size_t(row) >= m_rows.size()) return;
	MsgDealMgr::QueryOtherPlayerInfo(m_rows[size_t(row)], PlayerView::kWindow, 0);
	for (int each = 0; each < int(m_rows.size()); ++each)
		if (auto* card = FindChild<HeroInfoCell>(List(kPlayersTag)->getCellByIndex(each), kCardTag)) card->selCallback(each, each == row);
}

// ---- Rolling

bool AdvancePathLayer::touchBegan(const Touch& touch) {
	GuideStep();
	if (m_isDieFree && kDieArea.contains(Root()->toNode(touch.location))) TapDie();
	return true;
}

void AdvancePathLayer::TapDie() {
	// Locked for two seconds whatever the tap leads to, so quick taps can't send a string of
	// requests or open several questions.
	m_isDieFree = false;
	scheduleOnce(&AdvancePathLayer::FreeDie, kDieRestSeconds);
	if (IsRolling()) return Tip(kTextRolling);
	if (m_cooldown.IsOver()) return MsgDealMgr::QueryRushGateInfo(DiceOp::kRoll, 0);
	AskToPayForRoll();
}

int AdvancePathLayer::PriceOfRoll() const { return DiceBoard::PriceOfWaiting(m_cooldown.SecondsLeft()); }

void AdvancePathLayer::AskToPayForRoll() {
	// Kept for PayForRoll, which compares it with the price at the moment of consent and asks
	// again if that has risen.
	m_askedPrice = PriceOfRoll();
	// The first callback pays, the second leads to the VIP page, and the buttons are relabelled to
	// match. The result may be null, hence the check below.
	DialogOKCancel* question = AskToo(Str(kTextPayForRoll, m_askedPrice, kVipWithoutWaiting), kPayZ, {this, &AdvancePathLayer::PayForRoll}, {this, &AdvancePathLayer::ShowVip});
	if (question) question->SetButtonFont(Str(kTextPay), Str(kTextBecomeVip));
}

void AdvancePathLayer::SetPlayerMove(int playerId, int square, int multiplier, Deadline cooldown) {
	if (!DiceBoard::IsSquare(square)) return;
	const auto player = m_players.find(playerId);
	const bool isListed = player != m_players.end();
	if (playerId != MyHero().id) {
		// Others walk at once, from the square of the last list, with no roll shown. One who isn't
		// listed has no figure to move.
		if (isListed) Walk(player->second.character, player->second.square, square);
		return;
	}
	// The whole result waits here until the roll has played, so that neither the face nor the new
	// cooldown shows early.
	m_move = {isListed ? player->second.square : 0, square, multiplier, cooldown};
	m_die->setVisible(false);
	// IsRolling looks for this child by its tag; while it exists, a tap on the die or on the close
	// button gives just a tip.
	Node* roll = PlayOnce(Root(), "UI/ludo1-9", {kDiePlace, Anchor::kCentre, 10, kRollTag}, {0, 0.07f, {this, &AdvancePathLayer::EndRoll}});
	roll->runAction(action::sequence({action::jumpBy(0.5f, {0, 50}, 20, 1), action::jumpBy(0.5f, {0, -50}, 20, 1)}));
}

void AdvancePathLayer::EndRoll() {
	m_die->setPicture(FacePicture(DiceBoard::FaceOfMove(m_move.from, m_move.to, m_move.multiplier)));
	m_die->setVisible(true);
	if (m_move.multiplier == 2) Tip(kTextDoubled);
	if (m_move.multiplier == 3) Tip(kTextTripled);
	if (qov_hero* character = CharacterOf(MyHero().id)) {
		// Set before the walk starts, so that its end can't be missed. Without a figure for the
		// player there is no walk, and Arrive isn't called.
		character->SetPathEndCallback({this, &AdvancePathLayer::Arrive});
		Walk(character, m_move.from, m_move.to);
	}
	ResetTime(m_move.cooldown);
	const bool waits = MyVip().vipLevel < kVipWithoutWaiting;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->setAdvaceTiming(true, waits ? kMenuWaitSeconds : 0);
}

void AdvancePathLayer::Arrive() { MsgDealMgr::QueryRushGateInfo(DiceOp::kArrived, 0); }

void AdvancePathLayer::ResetTime(Deadline cooldown) {
	m_cooldown = cooldown;
	ShowCountdown(Child<Label>(kClockTag), m_cooldown, MinutesClock);
}

void AdvancePathLayer::CloseWindow() {
	const qov_hero* character = CharacterOf(MyHero().id);
	// A roll or walk under way keeps the window open, since the report in Arrive depends on this
	// layer lasting to the end of both.
	if (IsRolling()) return Tip(kTextRolling);
	if (character && character->IsCertainPathMoving()) return Tip(kTextWalking);
	DailyGame::CloseWindow();
}

// ---- Questions

template <int Op, int Choice> void AdvancePathLayer::Answer() { MsgDealMgr::QueryRushGateInfo(Op, Choice); }

// The price falls with the wait; a roll that was under way begins another one.
void AdvancePathLayer::PayForRoll() { PriceOfRoll() > m_askedPrice ? AskToPayForRoll() : MsgDealMgr::QueryRushGateInfo(DiceOp::kEndCooldown, 0); }

void AdvancePathLayer::ShowVip() {
	// GoTo::Recharge uses no member, so it may follow the removal of this layer.
	removeFromParent();
	GoTo::Recharge();
}

void AdvancePathLayer::OfferFingerGuess() {
	// Accepting sends nothing from here but opens the duel; declining is sent to the server at
	// once.
	AskToo(Str(kTextDuel), kOfferZ, {this, &AdvancePathLayer::StartDuel}, {this, &AdvancePathLayer::Answer<DiceOp::kFingerGuess, DuelStep::kDecline>});
}

void AdvancePathLayer::OfferBox() {
	// Operation and choice are template arguments, so that each pair gives a member function
	// without parameters that fits as a callback.
	AskToo(Str(kTextBox), kOfferZ, {this, &AdvancePathLayer::Answer<DiceOp::kBox, Consent::kAccept>}, {this, &AdvancePathLayer::Answer<DiceOp::kBox, Consent::kRefuse>});
}

void AdvancePathLayer::OfferThief() {
	AskToo(Str(kTextThief), kOfferZ, {this, &AdvancePathLayer::Answer<DiceOp::kThief, Consent::kAccept>}, {this, &AdvancePathLayer::Answer<DiceOp::kThief, Consent::kRefuse>});
}

void AdvancePathLayer::StartDuel() { ReplaceChild(this, FingerGuessLayer::create(), kDuelZ, kDuelTag); }

FingerGuessLayer* AdvancePathLayer::Duel() const { return FindChild<FingerGuessLayer>(this, kDuelTag); }
