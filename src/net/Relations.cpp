/*
 * Sends the small requests about masters, marriages and sworn brothers, and answers
 * Msg::kHYMarriage. A request here is built and sent in one go, with the operation byte first and
 * its arguments behind it. The handler reads an operation byte, takes that operation's fields in
 * wire order and passes them to the GameMap or the MarriageMenu if that window is open. Fields are
 * read even when the window is missing, and the titles are refreshed after the message whatever it
 * held.
 */
#include "net/Relations.h"
#include "control/Window.h"
#include "control/effects/WaitAniMgr.h"
#include "gameUI/social/marriage/MarriageMenu.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

// ---- Masters and apprentices

void QueryShituList() { Request(Msg::kShiTu).Byte(4).Send(); }
void QueryBeShitu(int answer) { Request(Msg::kShiTu).Byte(3).Byte(answer).Send(); }
void QueryHideMasterName(int isShown) { Request(Msg::kShiTu).Byte(12).Byte(isShown).Send(); }

void QueryDealShitu(int op, int id) {
	Request request(Msg::kShiTu);
	request.Byte(op);
	// Operations 5 and 8 to 11 carry the id as four more bytes; for others, such as 6, the id is
	// ignored and the body is the operation byte alone.
	if (op == 5 || (op >= 8 && op <= 11)) request.UInt(id);
	request.Send();
}

// ---- Marriages

static bool HasValue(int op) {
	switch (op) {
	case 5: // the player's marriage
	case 11: // booked weddings
	case 13: // who wants to come
	case 18: // love
	case 19:
	case 20: // candy
	case 21:
	case 22:
	case 23: // begin
	case 25: // the parade has ended
	case 27: // happiness
	case 29: // the parade's car
	case 31: // the wedding's menu
	case 32: // the couple's trial
	case 33:
	case 34:
		return false;
	}
	// Operations not listed send their value as a single byte, so a new one without a value must
	// be added above.
	return true;
}

void QueryMarriageInfo(int op, int value) { Request(Msg::kMarriage).Byte(op).ByteIf(HasValue(op), value).Send(); }

void RequestMarriageTimeList(int op, int day) { Request(Msg::kMarriage).Byte(op).Word(day).Send(); }
void RequestReserverMarrage(int op, int a, int b) { Request(Msg::kMarriage).Byte(op).Word(a).Word(b).Send(); }
void RequestMarriageItemList() { Request(Msg::kMarriage).Byte(11).Send(); }
void ApplyMarrageCard(int op, int cardId) { Request(Msg::kMarriage).Byte(op).Word(cardId).Send(); }
void RequestApplyMarriageCardList() { Request(Msg::kMarriage).Byte(13).Send(); }
void AgreeApplyMarrageCard(int op, int playerId, int answer) { Request(Msg::kMarriage).Byte(op).UInt(playerId).Byte(answer).Send(); }
void SaveMarriagePathData(int x, int y, int step) { Request(Msg::kMarriage).Byte(30).UInt(x).UInt(y).UInt(step).Send(); }

void QueryHYMarriageInfo(int op, int) { Request(Msg::kHYMarriage).Byte(op).Send(); }
void SaveHYMarriagePathData(int x, int y, int step) { Request(Msg::kHYMarriage).Byte(8).UInt(x).UInt(y).UInt(step).Send(); }

// ---- Sworn brothers

void QueryIsShowJieYiName(int isShown) { Request(Msg::kJieYi).Byte(10).Byte(isShown).Send(); }

// ---- Parades of the second kind

static void DealLove(qov_Stream& body) {
	int result = body.ReadByte();
	int left = body.ReadByte();
	int wait = body.ReadShort();
	// The text follows only a result of 0, behind the three numbers. The wait is still shown after
	// a refusal, but the count changes only on 1.
	if (result == 0) TipText(body);
	MarriageMenu* menu = FindWindow<MarriageMenu>();
	if (!menu) return;
	menu->setCDTime(MarriageMenu::kLove, wait);
	if (result == 1) menu->setLoveLeftNum(left);
}

static void DealCandy(qov_Stream& body) {
	int result = body.ReadByte();
	int left = body.ReadByte();
	int wait = body.ReadShort();
	// Unlike love, a refusal ends here and leaves the menu's wait and count as they were.
	if (result == 0) return TipText(body);
	MarriageMenu* menu = FindWindow<MarriageMenu>();
	if (!menu) return;
	menu->setCDTime(MarriageMenu::kCandy, wait);
	menu->setCandyLeftNum(left);
}

void DealMsgHYMarriageInfo(qov_Stream& body) {
	// These are wire values: the numbering runs from 1 to 7, jumps to 9 and ends with kMenu at 13.
	enum {
		kStart = 1,
		kLove,
		kCandy,
		kPaidLove,
		kPaidCandy,
		kHappiness,
		kCar,
		kEnd = 9,
		kLoveFlag,
		kFireworks,
		kFlowers,
		kMenu
	};
	// The cast brings negative numbers back: a step sent as 0xFFFFFFFF arrives as -1.
	auto number = [&] { return int(body.ReadUInt()); };
	auto answered = [] { WaitAniMgr::GetInstance()->RemoveWaitAnimation(Msg::kMarriage); }; // the menu waits for both kinds under this id
	GameMap* map = FindWindow<GameMap>();
	switch (body.ReadByte()) {
	case kStart: {
		// Declarators run from left to right, which keeps the wire order; number() called three
		// times as arguments would have no fixed order.
		int state = number(), leaderId = number(), partnerId = number();
		if (map) map->startHYMarriage(state, leaderId, partnerId);
		break;
	}
	case kLove:
		answered();
		DealLove(body);
		break;
	case kCandy:
		answered();
		DealCandy(body);
		break;
	case kPaidLove:
	case kPaidCandy:
		answered();
		ReadResult(body);
		break;
	case kHappiness: {
		int value = number();
		if (map) map->showMarriageHappyValue(value, true);
		break;
	}
	case kCar: {
		int x = number(), y = number(), step = number();
		if (map) map->setMarriageStartPosAndIndex(x, y, step);
		break;
	}
	case kEnd:
		if (map) map->finishMarriage();
		break;
	case kLoveFlag: {
		answered();
		int playerId = number();
		if (map) map->showMarriageLoveFlag(playerId);
		break;
	}
	case kFireworks:
		answered();
		if (map) map->playMarrigeFireEffect();
		break;
	case kFlowers:
		if (map) map->playMarriageFlowerEffect();
		break;
	case kMenu: {
		answered();
		int kind = body.ReadByte();
		// Waits take four bytes and counts two, with candy before love.
		int candyWait = number(), candyLeft = body.ReadWord();
		int loveWait = number(), loveLeft = body.ReadWord();
		if (map) map->setMarriageMenuData(kind, candyWait, candyLeft, loveWait, loveLeft);
		break;
	}
	}
}

static const Replies kRelations{
	{Msg::kHYMarriage, [](qov_Stream& body) {
		 DealMsgHYMarriageInfo(body);
		 ShowMyTitles();
	 }},
};

}
