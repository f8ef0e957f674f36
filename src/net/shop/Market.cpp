#include "net/shop/Market.h"
#include "control/Page.h"
#include "control/Window.h"
#include "control/dialogs/OpenQuestion.h"
#include "control/text/PlainText.h"
#include "data/Texts.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/main/NpcTalk.h"
#include "shell/GameScene.h"
#include "shell/link/Request.h"

enum {
	kTextWantsTrade = 27730, // name, level
	kTextTradeEnded = 11607,
	kTextTradeFailed = 11608,
	kTextTradeDone = 11609
};

namespace MsgDealMgr {

// ---- Requests

void QueryMarketInfo(int op, int kind, int value, int count) {
	Request request(Msg::kMarket);
	request.Byte(op);
	switch (op) {
	case MarketOp::kGoods: request.Byte(kind); break;
	case MarketOp::kBuy: request.Byte(kind).UInt(value).Byte(count).Send(); return; // the player goes on shopping meanwhile
	case MarketOp::kBuyMystery: request.Word(value).Byte(kind); break;
	}
	request.SendAndWait(kTextWait);
}

void QueryMarketInfo(int op, int value) {
	Request request(Msg::kMarket);
	request.Byte(op);
	if (op == MarketOp::kBuyDiscountBox) request.Word(value & 0xFF);
	request.SendAndWait(kTextWait);
}

void QueryExchangeInfo(int op, int kind, int value, int count) {
	Request request(Msg::kMarket);
	request.Byte(op).Byte(kind);
	if (kind == ExchangeKind::kPet) request.Byte(value);
	if (kind == ExchangeKind::kItem) request.Word(value).Byte(count);
	request.SendAndWait(kTextWait);
}

void QuerySellOrBuyInfo(int kind, int goods, int count) {
	Request request(Msg::kNpcTalk);
	request.Byte(NpcOp::kSay).Byte(3);
	for (int value : {kind, goods, count}) request.Byte(NpcValue::kNumber).UInt(value);
	request.Send();
}

void QueryExchangeYuanbaoInfo(int op, int first, int second) {
	Request request(Msg::kIngotExchange);
	request.Byte(op);
	if (op == IngotOp::kBuy) request.UInt(first).UInt(second);
	request.Send();
}

void QueryYuanBaoSailInfo(int op, int first, int second) { Request(Msg::kIngotExchange).Byte(op).UInt(first).UInt(second).Send(); }
void QueryCancelYuanBaoOrderInfo(int op, int orderId) { Request(Msg::kIngotExchange).Byte(op).UInt(orderId).Send(); }

void QueryAcceptTrade(int accept) { Request(Msg::kTrade).Byte(TradeOp::kAnswer).Byte(accept).Send(); }

// ---- Trades

static void AskTrade(qov_Stream& body) {
	body.ReadUInt(); // the player. The answer doesn't name him: a later one's question takes the place of his
	const std::string name = PlainText(body.ReadString());
	body.ReadByte();
	const int level = body.ReadByte();
	GameScene* scene = GameScene::sharedGameScene();
	const std::string question = Str(kTextWantsTrade, name, level);
	const engine::Callback<engine::Node*> accept(scene, &GameScene::AcceptUserTrade);
	if (!IsAskedAlready(question, accept)) AskToo(question, 100, accept, {scene, &GameScene::NotAcceptUserTrade});
}

// What the two players offer comes here too (4 and 5), but nothing shows it.
void DealMsgSaveTrade(qov_Stream& body) {
	if (!InGameLayer()) return;
	switch (body.ReadByte()) {
	case TradeOp::kAsked: return AskTrade(body);
	case TradeOp::kEnded: return Tip(kTextTradeEnded);
	case TradeOp::kOutcome: return Tip(body.ReadByte() == Result::kFailed ? kTextTradeFailed : kTextTradeDone);
	}
}

static const Replies kMarket{{Msg::kTrade, DealMsgSaveTrade}};

}
