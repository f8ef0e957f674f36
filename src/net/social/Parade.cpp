/*
 * Sends the requests of the second kind of wedding and deals the parade's replies. QueryParade
 * lets a caller ask without caring which message and number a kind uses. Replies come through
 * DealMsgHYMarriageInfo to DealParade, which passes parade events to the map and the answers to
 * menu actions to MarriageMenu. Either window may be missing, and then the reply has no effect
 * there.
 */
#include "net/social/Parade.h"
#include "control/Window.h"
#include "control/effects/WaitAniMgr.h"
#include "gameUI/social/marriage/MarriageMenu.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/hero/Titles.h"
#include "net/social/Marriage.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

void QueryHYMarriageInfo(int op, int) { Request(Msg::kHYMarriage).Byte(op).Send(); }
void SaveHYMarriagePathData(int x, int y, int step) { Request(Msg::kHYMarriage).Byte(ParadeOp::kPosition).UInt(x).UInt(y).UInt(step).Send(); }

}

void QueryParade(bool isSecondKind, ParadeRequest request) {
	if (isSecondKind)
		MsgDealMgr::QueryHYMarriageInfo(request.secondKindOp, 0);
	else
		MsgDealMgr::QueryMarriageInfo(request.op, 0);
}

static void DealLove(qov_Stream& body) {
	int result = body.ReadByte();
	int left = body.ReadByte();
	Deadline wait = ReadShortDeadline(body);
	// A failure shows its text and still goes on, so the menu gets the new wait; the uses left
	// change only on kDone. DealCandy differs: it stops at a failure and leaves the menu alone.
	if (result == Result::kFailed) TipText(body);
	MarriageMenu* menu = FindWindow<MarriageMenu>();
	if (!menu) return;
	menu->setCDTime(MarriageMenu::kLove, wait);
	if (result == Result::kDone) menu->SetUses(MarriageMenu::kLove, left);
}

static void DealCandy(qov_Stream& body) {
	int result = body.ReadByte();
	int left = body.ReadByte();
	Deadline wait = ReadShortDeadline(body);
	if (result == Result::kFailed) return TipText(body);
	MarriageMenu* menu = FindWindow<MarriageMenu>();
	if (!menu) return;
	menu->setCDTime(MarriageMenu::kCandy, wait);
	menu->SetUses(MarriageMenu::kCandy, left);
}

void DealParade(int op, qov_Stream& body) {
	// The cast brings negative numbers back: 4294967295 becomes -1, the step of a parade that
	// hasn't moved yet.
	auto number = [&] { return int(body.ReadUInt()); };
	auto answered = [] { WaitAniMgr::GetInstance()->RemoveWaitAnimation(Msg::kMarriage); }; // the menu waits for both kinds under this id
	GameMap* map = FindWindow<GameMap>();
	switch (op) {
	case ParadeOp::kStart: {
		// Declarators are evaluated from left to right, so the fields are read in order. As
		// arguments of one call the reads could happen in any order.
		int state = number(), leaderId = number(), partnerId = number();
		if (map) map->startHYMarriage(state, leaderId, partnerId);
		break;
	}
	case ParadeOp::kLove:
		answered();
		DealLove(body);
		break;
	case ParadeOp::kCandy:
		answered();
		DealCandy(body);
		break;
	case ParadeOp::kWish:
	case ParadeOp::kGuestFireworks: {
		answered();
		const auto action = op == ParadeOp::kWish ? MarriageMenu::kWish : MarriageMenu::kFireworks;
		MarriageMenu* menu = FindWindow<MarriageMenu>();
		// The menu is told of the answer whether or not the action succeeded; a use is taken off
		// only on success.
		if (menu) menu->Answered(action);
		// ReadResult stands first so that the result is read even when the menu is closed.
		if (ReadResult(body) && menu) menu->UseOne(action);
		break;
	}
	case ParadeOp::kHappiness: {
		int value = number();
		if (map) map->showMarriageHappyValue(value, true);
		break;
	}
	case ParadeOp::kCar: {
		int x = number(), y = number(), step = number();
		if (map) map->setMarriageStartPosAndIndex(x, y, step);
		break;
	}
	case ParadeOp::kEnd:
		if (map) map->finishMarriage();
		break;
	case ParadeOp::kLoveFlag: {
		answered();
		int playerId = number();
		if (map) map->showMarriageLoveFlag(playerId);
		break;
	}
	case ParadeOp::kFireworks:
		answered();
		if (map) map->playMarrigeFireEffect();
		break;
	case ParadeOp::kFlowers:
		if (map) map->playMarriageFlowerEffect();
		break;
	case ParadeOp::kMenu: {
		answered();
		int kind = body.ReadByte();
		// Here the waits come through ReadDeadline and the counts as words, while DealLove and
		// DealCandy use ReadShortDeadline and bytes; the layouts can't be swapped.
		const Deadline candyWait = ReadDeadline(body);
		const int candyLeft = body.ReadWord();
		const Deadline loveWait = ReadDeadline(body);
		const int loveLeft = body.ReadWord();
		if (map) map->setMarriageMenuData(kind, candyWait, candyLeft, loveWait, loveLeft);
		break;
	}
	}
}

void MsgDealMgr::DealMsgHYMarriageInfo(qov_Stream& body) {
	DealParade(body.ReadByte(), body);
	ShowMyTitles();
}

static const Replies kParade{{Msg::kHYMarriage, MsgDealMgr::DealMsgHYMarriageInfo}};
