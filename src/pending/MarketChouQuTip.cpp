/*
 * Shows no tip and buys nothing: goBuy sends no request, and the callback is dropped, so code
 * waiting for it gets no call.
 */
#include "gameUI/shop/market/MarketChouQuTip.h"
#include "engine/Pending.h"

PENDING MarketChouQuTip* MarketChouQuTip::create() { return nullptr; }
PENDING void MarketChouQuTip::loadjumpdata1(const std::string&, const std::string&, const std::string&, int) {}
PENDING void MarketChouQuTip::goBuy(int, int, int) {}
PENDING void MarketChouQuTip::SetCallback(const engine::Callback<>&) {}
