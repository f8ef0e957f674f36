/*
 * Sends the requests for the market, exchanges, shops and ingot orders, and handles trades between
 * players. Market and exchange requests mostly block with a waiting text until the server answers,
 * while the others are sent without waiting. Trade messages come through kMarket to
 * DealMsgSaveTrade, which asks the player about an offer or says how a trade ended.
 */
#include "net/Market.h"
#include "control/Page.h"
#include "control/Window.h"
#include "data/Texts.h"
#include "net/Replies.h"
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
	// Each operation has its own layout: 1 sends the kind, 2 the kind, value and count, 7 the
	// value before the kind. Others send nothing more.
	switch (op) {
	case 1: request.Byte(kind); break;
	case 2: request.Byte(kind).UInt(value).Byte(count).Send(); return; // the player goes on shopping meanwhile
	case 7: request.Word(value).Byte(kind); break;
	}
	request.SendAndWait(kTextWait);
}

void QueryMarketInfo(int op, int value) {
	Request request(Msg::kMarket);
	request.Byte(op);
	// Only the low byte of the value counts, though it goes out as a word: 261 is sent as 5.
	if (op == 5) request.Word(value & 0xFF);
	request.SendAndWait(kTextWait);
}

void QueryExchangeInfo(int op, int kind, int value, int count) {
	Request request(Msg::kMarket);
	request.Byte(op).Byte(kind);
	// The kind decides what follows: 1 takes a one-byte value and no count, 2 a two-byte value
	// with a count, and other kinds nothing.
	if (kind == 1) request.Byte(value);
	if (kind == 2) request.Word(value).Byte(count);
	request.SendAndWait(kTextWait);
}

// The 3 matches the three numbers that follow, each with a 0 before it.
void QuerySellOrBuyInfo(int kind, int goods, int count) { Request(Msg::kNpcTalk).Byte(1).Byte(3).Byte(0).UInt(kind).Byte(0).UInt(goods).Byte(0).UInt(count).Send(); }

void QueryExchangeYuanbaoInfo(int op, int first, int second) {
	Request request(Msg::kIngotExchange);
	request.Byte(op);
	// Only operation 2 carries the two numbers; QueryYuanBaoSailInfo sends them with any
	// operation.
	if (op == 2) request.UInt(first).UInt(second);
	request.Send();
}

void QueryYuanBaoSailInfo(int op, int first, int second) { Request(Msg::kIngotExchange).Byte(op).UInt(first).UInt(second).Send(); }
void QueryCancelYuanBaoOrderInfo(int op, int orderId) { Request(Msg::kIngotExchange).Byte(op).UInt(orderId).Send(); }

void QueryAcceptTrade(int accept) { Request(Msg::kTrade).Byte(2).Byte(accept).Send(); }

// ---- Trades

static void AskTrade(qov_Stream& body) {
	// The id isn't kept, as QueryAcceptTrade sends only the answer and names no player.
	body.ReadUInt(); // the player
	std::string name = body.ReadString();
	// Skipped to reach the level behind it.
	body.ReadByte();
	int level = body.ReadByte();
	GameScene* scene = GameScene::sharedGameScene();
	AskToo(Str(kTextWantsTrade, name, level), 100, {scene, &GameScene::AcceptUserTrade}, {scene, &GameScene::NotAcceptUserTrade});
}

// What the two players offer comes here too (4 and 5), but nothing shows it.
void DealMsgSaveTrade(qov_Stream& body) {
	// Outside the game layer the message is dropped unread, so no question or tip appears there.
	if (!InGameLayer()) return;
	switch (body.ReadByte()) {
	case 1: return AskTrade(body);
	case 3: return Tip(kTextTradeEnded);
	// Only a 0 counts as failed; any other byte says the trade is done.
	case 7: return Tip(body.ReadByte() == 0 ? kTextTradeFailed : kTextTradeDone);
	}
}

static const Replies kMarket{{Msg::kTrade, DealMsgSaveTrade}};

}
