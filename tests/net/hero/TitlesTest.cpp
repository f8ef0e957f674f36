/*
 * Checks which requests go out when a title is shown or hidden, given that faction and spouse
 * names are both on.
 */
#include "net/hero/Titles.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "titles: one that is shown hides the others") {
	MyHero().showFactionName = MyHero().showSpouseName = 1;
	CheckRequests({
		{[] { DealHeroTitleShow(3, 0); }, ""},
		{[] { DealHeroTitleShow(3, 1); }, "54: 20 00; 302: 04 00"},
		{[] { DealHeroTitleShow(0, 1); }, "302: 04 00"},
	});
	// Drops the stores, and with them the two flags set above.
	DataMgr::FreeInstance();
}
