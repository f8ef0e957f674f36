/*
 * Callers share one object, never null, whose two success handlers ignore the data they are given.
 */
#include "boot/YouKeSMBDControl.h"
#include "engine/Pending.h"

PENDING YouKeSMBDControl* YouKeSMBDControl::getInstance() {
	static YouKeSMBDControl none;
	return &none;
}
PENDING void YouKeSMBDControl::DealShiMingSuccess(const MarketShiMing&) {}
PENDING void YouKeSMBDControl::DealBindSuccess(const MarketBind&) {}
