/*
 * Sends the requests of the daily activities and reads the replies for the treasure map and the
 * money tree. Requests write their operation first, as two bytes for kActivity and as one for the
 * other messages. Replies go into the activity data of DataMgr, from where later requests and
 * windows take them. The treasure map's handler stands in the reply table, while the money tree's
 * is called with the operation already read.
 */
#include "net/Activity.h"
#include "data/stores/CActivity.h"
#include "data/stores/DataMgr.h"
#include "gameUI/activity/daily/CangBaotuPage.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/Welfare.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// ---- Requests

void QueryHuoDongInfo() { Request(Msg::kActivity).Word(1).Send(); }
void QueryEnterBaihua() { Request(Msg::kActivity).Word(2).Send(); }
void QueryLingQiButton(int op) { Request(Msg::kActivity).Word(op).Send(); }
void QueryAnimaInfo(int op, int amount) { Request(Msg::kActivity).Word(op).ByteIf(op == 7, amount).Send(); }
// Operation 8 serves all of the sign-in. The byte after it selects the page (0), signing in (1), a
// day's award (2) or the big award (3).
void QueryDailySignMsg() { Request(Msg::kActivity).Word(8).Byte(0).Send(); }
void SendDailySignMsg() { Request(Msg::kActivity).Word(8).Byte(1).Send(); }
void GetDailySignAward(int day) { Request(Msg::kActivity).Word(8).Byte(2).Byte(day).Send(); }
void QueryDailySignBigAward() { Request(Msg::kActivity).Word(8).Byte(3).Send(); }
void QueryXunChaShiInfo() { Request(Msg::kActivity).Word(14).Send(); }
void QueryExCangeInfo() { Request(Msg::kActivity).Word(15).Send(); }
void QueryExChangeById(int id) { Request(Msg::kActivity).Word(16).UInt(id).Send(); }
void QueryTakeChangeGift(int value) { Request(Msg::kActivity).Word(17).Byte(value).Send(); }

void QueryQuestion(int op) { Request(Msg::kQuiz).Byte(op).Send(); }

void QueryDailyActivityList(int op, int value) {
	Request request(Msg::kDailyActivities);
	request.Byte(op);
	// Operation 1 goes without a value. For 4 the value is cut to eight bits before it is widened,
	// so 300 would go out as 44.
	if (op == 4)
		request.Word(uint8_t(value)); // the server reads two bytes and knows one
	else if (op != 1)
		request.Byte(value);
	request.Send();
}

void QueryRushGateInfo(int op, int value) { Request(Msg::kDiceBoard).Byte(op).ByteIf(op == 6 || op == 11 || op == 12, value).Send(); }
// Operations 2 and 3 send back the dig mode that the last successful map reply stored, so the
// state has to be asked for first.
void QueryCangBaotuInfo(int op) { Request(Msg::kTreasureMap).Byte(op).ByteIf(op == 2 || op == 3, DataMgr::GetInstance()->GetActivity().baoZang.digMode).Send(); }

void QueryOfflineExp(int op, int kind) {
	// Only 2 carries the kind. Any other operation asks by the message header, and neither
	// argument is passed on.
	if (op == 1 || op == 2)
		Request(Msg::kOfflineExp).Byte(op).ByteIf(op == 2, kind).Send();
	else
		QueryMsgHeader(Msg::kOfflineExp);
}

void QueryFishingInfo(int op, int id, int value) {
	Request request(Msg::kFishing);
	request.Byte(op);
	// The id goes with 2, 3, 4 and 7, and the value with 7 alone. Operations such as 5 and 10 are
	// sent bare.
	if ((op >= 2 && op <= 4) || op == 7) request.UInt(id).ByteIf(op == 7, value);
	request.Send();
}

void QueryShakeMoneyTree(int event, int op) { QueryKaifuHuodong(event, op, 0); }

// ---- Replies

void DealMsgCangBaotuInfo(qov_Stream& body) {
	enum {
		kState = 1,
		kSearch
	};
	CangBaotuData& map = DataMgr::GetInstance()->GetActivity().baoZang;
	int op = body.ReadByte();
	if (op == kState || op == kSearch) {
		int result = body.ReadByte();
		if (result == 1) {
			// Each read moves the stream on, so these lines must keep the order of the message.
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
		} else if (result == 0 && op == kSearch)
			TipText(body);
		CangBaotuPage* page = FindWindow<CangBaotuPage>();
		// The page is refreshed after a search even if it failed. A state reply only fills the
		// store.
		if (page && op == kSearch) page->UpdateCangbaoLayer();
	}
	// Runs for every reply. After a failed one siteScene still has its earlier value, so the
	// button follows the last known site.
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnCangbaotuButton(map.siteScene != 0);
}

void DealMsgYaoQianShu(qov_Stream& body, int op) {
	enum {
		kOpen = 1,
		kShake
	};
	ShakeMoneyTreeData& tree = DataMgr::GetInstance()->GetActivity().moneyTree;
	tree.op = op;
	tree.result = body.ReadByte();
	// By now op and result are already overwritten, even though the other fields are kept.
	if (tree.result == 0) return TipText(body); // the numbers stay
	// Only a successful open or shake carries numbers, and only an open has the value byte before
	// them. For a shake, freeTimes is therefore the byte right after the result. In other cases
	// all the numbers become 0.
	bool hasNumbers = tree.result == 1 && (op == kOpen || op == kShake);
	tree.text.clear();
	tree.value = hasNumbers && op == kOpen ? body.ReadByte() : 0;
	tree.freeTimes = hasNumbers ? body.ReadByte() : 0;
	tree.coolTime = hasNumbers ? int(body.ReadUInt()) : 0;
	tree.price = hasNumbers ? int(body.ReadUInt()) : 0;
	tree.money = hasNumbers ? int(body.ReadUInt()) : 0;
}

static const Replies kActivity{
	{Msg::kTreasureMap, DealMsgCangBaotuInfo},
};

}
