/*
 * Asks about the ring and passes its replies on: the button's state to the store and the menu,
 * points, time and ranking to the ring's window.
 */
#include "net/activity/LeiTai.h"
#include "data/stores/CMainMenu.h"
#include "gameUI/activity/arena/LeiTaiLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

void QueryLeiTaiInfo(int op) { Request(Msg::kLeiTai).Byte(op).Send(); }

static void DealLeiTai(qov_Stream& body) {
	LeiTaiLayer* window = FindWindow<LeiTaiLayer>();
	switch (body.ReadByte()) {
	case LeiTaiOp::kButton: {
		int open = body.ReadByte();
		// 0 closes and 1 opens; a higher value changes neither the store nor the button.
		if (open > 1) return;
		MenuStore().setActive(open, MenuFlag::kRing);
		if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnLeiTaiButton(open);
		break;
	}
	case LeiTaiOp::kState: {
		const int points = ReadNumber(body);
		const Deadline end = ReadDeadline(body);
		if (!window) return;
		window->setJiFen(points);
		window->setTime(end);
		break;
	}
	case LeiTaiOp::kRanking:
		// The window reads the ranking itself, from just behind the operation's byte.
		if (window) window->SERVERINFOBACK(body);
		break;
	}
}

static const Replies kLeiTai{{Msg::kLeiTai, DealLeiTai}};

}
