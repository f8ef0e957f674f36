#include "net/activity/Activity.h"
#include "data/stores/CActivity.h"
#include "data/stores/DataMgr.h"
#include "gameUI/activity/daily/CangBaotuPage.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/shop/Welfare.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// ---- Requests

void QueryHuoDongInfo() { Request(Msg::kActivity).Word(ActivityOp::kBaiHuaButton).Send(); }
void QueryEnterBaihua() { Request(Msg::kActivity).Word(ActivityOp::kEnterBaiHua).Send(); }
void QueryLingQiButton(int op) { Request(Msg::kActivity).Word(op).Send(); }
void QueryAnimaInfo(int op, int amount) { Request(Msg::kActivity).Word(op).ByteIf(op == ActivityOp::kDonateLingQi, amount).Send(); }
void QueryDailySignMsg() { Request(Msg::kActivity).Word(ActivityOp::kSignIn).Byte(SignInOp::kPage).Send(); }
void SendDailySignMsg() { Request(Msg::kActivity).Word(ActivityOp::kSignIn).Byte(SignInOp::kSign).Send(); }
void GetDailySignAward(int day) { Request(Msg::kActivity).Word(ActivityOp::kSignIn).Byte(SignInOp::kDayAward).Byte(day).Send(); }
void QueryDailySignBigAward() { Request(Msg::kActivity).Word(ActivityOp::kSignIn).Byte(SignInOp::kBigAward).Send(); }
void QueryXunChaShiInfo() { Request(Msg::kActivity).Word(ActivityOp::kXunChaShi).Send(); }
void QueryExCangeInfo() { Request(Msg::kActivity).Word(ActivityOp::kGiftList).Send(); }
void QueryExChangeById(int id) { Request(Msg::kActivity).Word(ActivityOp::kExchangeGift).UInt(id).Send(); }
void QueryTakeChangeGift(int value) { Request(Msg::kActivity).Word(ActivityOp::kTakeGift).Byte(value).Send(); }

void QueryQuestion(int op) { Request(Msg::kQuiz).Byte(op).Send(); }

void QueryDailyActivityList(int op, int value) {
	Request request(Msg::kDailyActivities);
	request.Byte(op);
	if (op == DailyOp::kDoAtOnce)
		request.Word(uint8_t(value)); // the server reads two bytes and knows one
	else if (op != DailyOp::kList)
		request.Byte(value);
	request.Send();
}

void QueryRushGateInfo(int op, int value) { Request(Msg::kDiceBoard).Byte(op).ByteIf(op == DiceOp::kFingerGuess || op == DiceOp::kBox || op == DiceOp::kThief, value).Send(); }
void QueryCangBaotuInfo(int op) { Request(Msg::kTreasureMap).Byte(op).ByteIf(op == TreasureOp::kSearch || op == TreasureOp::kDig, DataMgr::GetInstance()->GetActivity().baoZang.digMode).Send(); }

void QueryOfflineExp(int op, int kind) {
	if (op == OfflineExpOp::kPage || op == OfflineExpOp::kTake)
		Request(Msg::kOfflineExp).Byte(op).ByteIf(op == OfflineExpOp::kTake, kind).Send();
	else
		QueryMsgHeader(Msg::kOfflineExp);
}

void QueryFishingInfo(int op, int id, int value) {
	Request request(Msg::kFishing);
	request.Byte(op);
	if ((op >= FishingOp::kEnter && op <= FishingOp::kBasket) || op == FishingOp::kOtherBasket) request.UInt(id).ByteIf(op == FishingOp::kOtherBasket, value);
	request.Send();
}

void QueryShakeMoneyTree(int event, int op) { QueryKaifuHuodong(event, op, 0); }

// ---- Replies

void DealMsgCangBaotuInfo(qov_Stream& body) {
	CangBaotuData& map = DataMgr::GetInstance()->GetActivity().baoZang;
	int op = body.ReadByte();
	if (op == TreasureOp::kState || op == TreasureOp::kSearch) {
		int result = body.ReadByte();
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
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnCangbaotuButton(map.siteScene != 0);
}

void DealMsgYaoQianShu(qov_Stream& body, int op) {
	ShakeMoneyTreeData& tree = DataMgr::GetInstance()->GetActivity().moneyTree;
	tree.op = op;
	tree.result = body.ReadByte();
	if (tree.result == Result::kFailed) return TipText(body); // the numbers stay
	bool hasNumbers = tree.result == Result::kDone && (op == MoneyTreeOp::kOpen || op == MoneyTreeOp::kShake);
	tree.text.clear();
	tree.value = hasNumbers && op == MoneyTreeOp::kOpen ? body.ReadByte() : 0;
	tree.freeTimes = hasNumbers ? body.ReadByte() : 0;
	tree.coolTime = hasNumbers ? int(body.ReadUInt()) : 0;
	tree.price = hasNumbers ? int(body.ReadUInt()) : 0;
	tree.money = hasNumbers ? int(body.ReadUInt()) : 0;
}

static const Replies kActivity{
	{Msg::kTreasureMap, DealMsgCangBaotuInfo},
};

}
