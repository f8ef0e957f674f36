/*
 * Sends the requests of the ingot exchange and splits its replies by their first byte. The orders
 * are not stored: each reply brings a list that goes straight to the matching page of
 * ExchangeLayer, and is dropped if that page is not open. What outlasts the reply is the hero's
 * money, which ReadTrade takes over after a successful purchase or sale.
 */
#include "net/shop/IngotExchange.h"
#include "control/kit/Follow.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "gameUI/shop/exchange/Bag_ExchangeRecordLayer.h"
#include "gameUI/shop/exchange/Bag_exchangeBuyLayer.h"
#include "gameUI/shop/exchange/Bag_exchangeSailLayer.h"
#include "gameUI/shop/exchange/ExchangeLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

void QueryExchangeYuanbaoInfo(int op, int first, int second) {
	Request request(Msg::kIngotExchange);
	request.Byte(op);
	// The two numbers go out with a purchase alone; for other operations they are ignored.
	if (op == IngotOp::kBuy) request.UInt(first).UInt(second);
	request.Send();
}

void QueryYuanBaoSailInfo(int op, int first, int second) { Request(Msg::kIngotExchange).Byte(op).UInt(first).UInt(second).Send(); }
void QueryCancelYuanBaoOrderInfo(int op, int orderId) { Request(Msg::kIngotExchange).Byte(op).UInt(orderId).Send(); }

}

namespace {

// The pages share one tag, so the caller names the type it expects and has to be ready for null.
template <class Page> Page* OpenPage() { return FindChild<Page>(FindWindow<ExchangeLayer>(), ExchangeLayer::kPageTag); }

std::vector<tradeInfo> ReadOrders(qov_Stream& body) {
	std::vector<tradeInfo> orders;
	ReadList(body, body.ReadUInt(), [&](int) {
		tradeInfo& order = orders.emplace_back();
		// The order of the fields here is the order in which they are sent.
		for (int* field : {&order.orderId, &order.seq, &order.num, &order.price}) *field = int(body.ReadUInt());
	});
	return orders;
}

// A refused one brings the orders too.
std::vector<tradeInfo> ReadTrade(qov_Stream& body) {
	body.ReadUInt(); // the request's two numbers
	body.ReadUInt();
	if (ReadSuccess(body)) {
		// These are the new totals, not differences, so they replace the old values. The change is
		// announced once both are in place.
		MyHero().DetailData.yuanbao = body.ReadUInt();
		MyHero().DetailData.lockedCoin = body.ReadUInt();
		OwnChanged(Own::kValues);
	}
	return ReadOrders(body);
}

void DealOffers(qov_Stream& body) {
	if (!ReadSuccess(body)) return;
	exchangeInfo info;
	info.rule = body.ReadString();
	info.trades = ReadOrders(body);
	if (auto* page = OpenPage<Bag_exchangeBuyLayer>()) page->loadBuyListInfo(info);
}

void DealBought(qov_Stream& body) {
	// Before the result is known, so that a refused purchase ends the wait too.
	Welfare().purchase.Came();
	const std::vector<tradeInfo> offers = ReadTrade(body);
	if (auto* page = OpenPage<Bag_exchangeBuyLayer>()) page->updateBuyListInfo(offers);
}

void DealMyOrders(qov_Stream& body) {
	if (!ReadSuccess(body)) return;
	exchangeInfo info;
	// Unlike the offers, the player's own orders have a reference price ahead of the rule.
	info.refPrice = int(body.ReadUInt());
	info.rule = body.ReadString();
	info.trades = ReadOrders(body);
	if (auto* page = OpenPage<Bag_exchangeSailLayer>()) page->loadExchangeInfo(info);
}

void ShowMyOrders(const std::vector<tradeInfo>& orders) {
	if (auto* page = OpenPage<Bag_exchangeSailLayer>()) page->updateExchangeInfo(orders);
}

void DealCancelled(qov_Stream& body) {
	body.ReadUInt(); // the order
	// Has to be read to get to the orders, which are shown however the cancelling went.
	ReadResult(body);
	ShowMyOrders(ReadOrders(body));
}

void DealRecords(qov_Stream& body) {
	if (!ReadSuccess(body)) return;
	std::vector<TradeRecord> first, second;
	ReadList(body, body.ReadUInt(), [&](int) {
		// Group 0 goes to the first list, any other number to the second. Groups of the same list
		// add up: 0, 1, 0 puts two groups into first and one into second.
		std::vector<TradeRecord>& records = body.ReadUInt() == 0 ? first : second;
		ReadList(body, body.ReadUInt(), [&](int) {
			TradeRecord& record = records.emplace_back();
			record.time = body.ReadUInt();
			record.text = body.ReadString();
		});
	});
	if (auto* page = OpenPage<Bag_ExchangeRecordLayer>()) page->loadListInfo(first, second);
}

const Replies kIngots{{Msg::kIngotExchange, MsgDealMgr::DealExchangeInMsg}};

}

void MsgDealMgr::DealExchangeInMsg(qov_Stream& body) {
	switch (body.ReadByte()) {
	case IngotOp::kOffers: return DealOffers(body);
	case IngotOp::kBuy: return DealBought(body);
	case IngotOp::kMyOrders: return DealMyOrders(body);
	// ReadTrade runs even with no page open, so the money is up to date in any case.
	case IngotOp::kSell: return ShowMyOrders(ReadTrade(body));
	case IngotOp::kCancelOrder: return DealCancelled(body);
	case IngotOp::kRecords: return DealRecords(body);
	default: TipText(body);
	}
}
