/*
 * Runs the client's side of the dice board: it sends the player's choices and applies what the
 * server reports. DealMsgAdvancePath looks up the board once, reads the operation and passes both
 * stream and board to a reader. The board may be null, so each reader decides what still has to
 * happen without it, such as storing reports or counting plays. The plays left live in the main
 * menu's store, and the reports in a store of their own until the game ends.
 */
#include "net/activity/DiceBoard.h"
#include "control/kit/Level.h"
#include "control/kit/OpenAsking.h"
#include "data/records/Hero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWarReport.h"
#include "gameUI/activity/games/AdvancePathLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/activity/FingerGuess.h"
#include "shell/link/Request.h"
#include <algorithm>

// The value is sent only for the three operations that ask the player something; for the others,
// as in ReadOpening, it is ignored.
void MsgDealMgr::QueryRushGateInfo(int op, int value) { Request(Msg::kDiceBoard).Byte(op).ByteIf(op == DiceOp::kFingerGuess || op == DiceOp::kBox || op == DiceOp::kThief, value).Send(); }

namespace {

constexpr Gate kBoardGate{22628};
constexpr int kPlaysPerDay = 2;

int& PlaysLeft() { return MenuStore().rushGateNum; }
// While the gate is closed the count is 0, whatever the server or a new day would give.
void SetPlaysLeft(int plays) { PlaysLeft() = IsOpen(kBoardGate) ? plays : 0; }

void ReadOpening(qov_Stream& body) {
	if (!ReadSuccess(body)) return RemoveWindow<AdvancePathLayer>();
	// A board that is already open is kept, and its players and cooldown aren't asked for again.
	if (IsWindowOpen<AdvancePathLayer>()) return;
	OpenAsking<AdvancePathLayer>([] {
		MsgDealMgr::QueryRushGateInfo(DiceOp::kPlayers, 0);
		MsgDealMgr::QueryRushGateInfo(DiceOp::kCooldown, 0);
	});
}

void ReadPlayers(qov_Stream& body, AdvancePathLayer* board) {
	// The result is read before the board is tested, so ReadDone sees it even when no board is
	// open.
	if (!ReadDone(body) || !board) return;
	std::vector<HeroData> players;
	ReadList(body, body.ReadByte(), [&](int) {
		HeroData& player = players.emplace_back();
		player.id = int(body.ReadUInt());
		player.sid = body.ReadByte(); // his square
		player.sex = body.ReadByte();
		player.professional = body.ReadByte();
		player.level = body.ReadByte();
		player.name = body.ReadString();
		player.SetWeaponId(HeroData::kAnyWeapon);
	});
	// An empty list leaves the players on the board as they are.
	if (!players.empty()) board->ReLoadPlayerData(players);
}

void ReadMove(qov_Stream& body, AdvancePathLayer* board) {
	if (!ReadDone(body) || !board) return;
	// Each field gets its own variable because the order in which function arguments are evaluated
	// isn't fixed, while the stream must be read in this one.
	const int player = int(body.ReadUInt());
	const int square = body.ReadByte();
	const int multiplier = body.ReadByte();
	const Deadline cooldown = ReadShortDeadline(body);
	board->SetPlayerMove(player, square, multiplier, cooldown);
}

void ReadDuel(qov_Stream& body, AdvancePathLayer* board) {
	const int step = body.ReadByte();
	if (board && step == DuelStep::kOffer) board->OfferFingerGuess();
	// Duel() may give null; ReadFingerGuess then returns without reading.
	if (board && step == DuelStep::kOutcome) ReadFingerGuess(body, board->Duel());
}

// A chest or a thief.
void ReadEncounter(qov_Stream& body, AdvancePathLayer* board, void (AdvancePathLayer::*offer)()) {
	const int step = body.ReadByte();
	if (board && step == EncounterStep::kOffer) (board->*offer)();
	if (step != EncounterStep::kOutcome) return;
	body.ReadByte(); // the text says how it went
	TipText(body);
}

// Ends the round everywhere: the stored reports, the menu's timer and the window. It is reached
// both from the goal and from a new day.
void EndGame() {
	ReportStore().DelAllWarCast();
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->setAdvaceTiming(false, 0);
	RemoveWindow<AdvancePathLayer>();
}

void ReadPlayUsed(qov_Stream& body) {
	enum {
		kWithNews = 2,
		kAtGoal = 3
	};
	const int kind = body.ReadByte();
	body.ReadByte();
	// Stops at 0, so a repeated message can't make the count negative: 2, 1, 0, 0.
	PlaysLeft() = std::max(0, PlaysLeft() - 1);
	// Only these two kinds are followed by a text. At the goal it is shown before the game is
	// closed.
	if (kind == kWithNews || kind == kAtGoal) TipText(body);
	if (kind == kAtGoal) EndGame();
}

void ReadReport(qov_Stream& body, AdvancePathLayer* board) {
	const int kind = body.ReadByte();
	std::string text = body.ReadString();
	std::replace(text.begin(), text.end(), '|', '/'); // it would end the stored line
	// Stored even without a board; an open one gets the same text, with "a|b" already turned into
	// "a/b".
	ReportStore().SaveWarCast(kind, text);
	if (board) board->ReLoadWarCast(kind, text);
}

void ReadCooldown(qov_Stream& body, AdvancePathLayer* board) {
	const Deadline end = ReadDeadline(body);
	if (board) board->ResetTime(end);
	GameMenu* menu = FindWindow<GameMenu>();
	// The menu's timer is only started here, never stopped: a cooldown that is over leaves it
	// alone.
	if (menu && !end.IsOver()) menu->setAdvaceTiming(true, end.SecondsLeft());
}

}

void MsgDealMgr::DealMsgAdvancePath(GameLayer* layer, qov_Stream& body) {
	if (!layer) return;
	AdvancePathLayer* board = FindWindow<AdvancePathLayer>();
	switch (body.ReadByte()) {
	case DiceOp::kOpen: return ReadOpening(body);
	case DiceOp::kPlayers: return ReadPlayers(body, board);
	case DiceOp::kRoll: return ReadMove(body, board);
	// Only the result matters, and ReadDone deals with it; the board isn't touched.
	case DiceOp::kArrived: ReadDone(body); return;
	case DiceOp::kTip: return TipText(body);
	case DiceOp::kFingerGuess: return ReadDuel(body, board);
	case DiceOp::kPlayUsed: return ReadPlayUsed(body);
	case DiceOp::kReport: return ReadReport(body, board);
	case DiceOp::kBox: return ReadEncounter(body, board, &AdvancePathLayer::OfferBox);
	case DiceOp::kThief: return ReadEncounter(body, board, &AdvancePathLayer::OfferThief);
	case DiceOp::kCooldown: return ReadCooldown(body, board);
	case DiceOp::kCount: return SetPlaysLeft(body.ReadByte());
	case DiceOp::kNewDay:
		// Goes through the gate check as well, so a player without access stays at 0.
		SetPlaysLeft(kPlaysPerDay);
		return EndGame();
	case DiceOp::kEndCooldown:
		if (ReadDone(body) && board) board->ResetTime({});
	}
}

// The layer is looked up anew for each message, not when the table is built.
static const Replies kDiceBoard{{Msg::kDiceBoard, [](qov_Stream& body) { MsgDealMgr::DealMsgAdvancePath(GameLayer::Current(), body); }}};
