#include "net/activity/AprilFools.h"
#include "data/records/Activity.h"
#include "data/records/Copy.h"
#include "gameUI/battle/dungeon/CopyAccountDialog.h"
#include "gameUI/battle/dungeon/Settlements.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

void MsgDealMgr::QueryYuRenJie(int op) { Request(Msg::kAprilFools).Byte(op).Send(); }

static void DealSettlement(qov_Stream& body) {
	CopyAwardData award;
	award.kind = kEventSettlement;
	award.flag = body.ReadByte();
	award.amountA = int(body.ReadUInt());
	award.amountB = int(body.ReadUInt());
	ReadItemIdCountList(body, award.ids, award.counts);
	CopyAccountDialog::Show(award);
}

void MsgDealMgr::DealMsgYuRenJie(qov_Stream& body) {
	int op = body.ReadByte();
	if (op == AprilFoolsOp::kSettlement) return DealSettlement(body);
	if (op != AprilFoolsOp::kTexts && op != AprilFoolsOp::kCount) return;
	YuRenJie event;
	event.value = body.ReadByte();
	event.leftNum = body.ReadByte();
	if (op == AprilFoolsOp::kTexts) {
		ReadList(body, body.ReadByte(), [&](int) {
			event.npcIds.push_back(body.ReadWord());
			event.texts.push_back(body.ReadString());
		});
		event.count = int(event.npcIds.size());
		if (GameMap* map = FindWindow<GameMap>()) map->YuRenJieShowDia(event);
	}
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->UpdateYuRenJieLeft(event);
}

static const Replies kAprilFools{{Msg::kAprilFools, MsgDealMgr::DealMsgYuRenJie}};
