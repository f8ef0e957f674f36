/*
 * Builds the exchange window from three tabs, for buying, selling and past trades, and opens it on
 * the buying page. The pages do their own asking and showing; this class just names them.
 */
#include "gameUI/shop/exchange/ExchangeLayer.h"
#include "gameUI/shop/exchange/Bag_ExchangeRecordLayer.h"
#include "gameUI/shop/exchange/Bag_exchangeBuyLayer.h"
#include "gameUI/shop/exchange/Bag_exchangeSailLayer.h"

namespace {
enum {
	kTextExchange = 11813,
	kTextBuy = 23865,
	kTextSell = 23866,
	kTextRecords = 23867
};
}

ExchangeLayer* ExchangeLayer::create() { return engine::Create<ExchangeLayer>(); }

bool ExchangeLayer::init() {
	// The rows keep the order of the enum Page, whose values ShowPage takes.
	static const Tab kTabs[] = {
		Tab{kTextBuy, PageOf<Bag_exchangeBuyLayer>}.Under(kPageTag),
		Tab{kTextSell, PageOf<Bag_exchangeSailLayer>}.Under(kPageTag),
		Tab{kTextRecords, PageOf<Bag_ExchangeRecordLayer>}.Under(kPageTag),
	};
	TabLook look;
	look.rootTag = 0;
	look.barTag = 1;
	look.repeats = true;
	if (!InitTabs(kTextExchange, kTabs, look)) return false;
	ShowPage(kBuy);
	return true;
}
