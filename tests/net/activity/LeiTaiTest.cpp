/*
 * Feeds message 228 with states 1, 2 and 0, and expects the menu flag on for the first two and off
 * for 0.
 */
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

TEST_CASE_FIXTURE(GameTest, "the ring: it opens and closes") {
	Game();
	const bool& isOpen = DataMgr::GetInstance()->GetMainMenu().MenuActiveFlags[5];
	for (const auto& [state, wanted] : {std::pair(1, true), {2, true}, {0, false}}) {
		Reply(228, Body().Byte(1).Byte(state));
		CHECK(isOpen == wanted);
	}
}
