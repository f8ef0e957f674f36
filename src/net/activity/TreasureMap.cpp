/*
 * Requests the state of the treasure map, a search or a dig, and copies the replies into the
 * activity store. The store's baoZang is shared by both directions: a reply sets the dig mode that
 * the next search or dig sends.
 */
#include "net/activity/TreasureMap.h"
#include "data/stores/CActivity.h"
#include "gameUI/activity/daily/CangBaotuPage.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

void MsgDealMgr::QueryCangBaotuInfo(int op) { Request(Msg::kTreasureMap).Byte(op).ByteIf(op == TreasureOp::kSearch || op == TreasureOp::kDig, ActivityStore().baoZang.digMode).Send(); }

void MsgDealMgr::DealMsgCangBaotuInfo(qov_Stream& body) {
	CangBaotuData& map = ActivityStore().baoZang;
	int op = body.ReadByte();
	if (op == TreasureOp::kState || op == TreasureOp::kSearch) {
		int result = body.ReadByte();
		// Any other result leaves the stored map untouched.
		if (result == Result::kDone) {
			map.digsAllowed = body.ReadByte();
			map.digsUsed = body.ReadByte();
			map.siteScene = body.ReadWord();
			map.siteX = body.ReadWord();
			map.siteY = body.ReadWord();
			map.springAvailable = body.ReadByte();
			map.digMode = body.ReadByte();
			map.springTotal = body.ReadByte();
			map.springUsed = body.ReadByte();
			map.value = body.ReadByte();
		} else if (result == Result::kFailed && op == TreasureOp::kSearch)
			TipText(body);
		CangBaotuPage* page = FindWindow<CangBaotuPage>();
		if (page && op == TreasureOp::kSearch) page->UpdateCangbaoLayer();
	}
	// Runs for every operation, also after a failure, and goes by the stored site: scene 0 turns
	// the button off.
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnCangbaotuButton(map.siteScene != 0);
}

static const Replies kTreasureMap{{Msg::kTreasureMap, MsgDealMgr::DealMsgCangBaotuInfo}};
