/*
 * Shows the exchange window on its buying, selling and records tabs for the tour, and looks it up
 * again once the game has settled.
 */
#include "gameUI/shop/exchange/ExchangeLayer.h"
#include "tests/support/Tour.h"

template <int Page> static engine::Node* Exchange(GameTest& game) {
	if (ExchangeLayer* window = OpenWindow<ExchangeLayer>()) window->SelPageByIndex(Page);
	game.Settle();
	return FindWindow<ExchangeLayer>();
}

static const Tour kExchange{
	{"ExchangeLayer_buy", Exchange<ExchangeLayer::kBuy>},
	{"ExchangeLayer_sell", Exchange<ExchangeLayer::kSell>},
	{"ExchangeLayer_records", Exchange<ExchangeLayer::kRecords>},
};
