/*
 * Feeds message 244 with a full state and with two refusals, and checks the stored treasure map
 * and the tips.
 */
#include "data/stores/CActivity.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

TEST_CASE_FIXTURE(GameTest, "activities: the treasure map") {
	Game();
	const CangBaotuData& map = DataMgr::GetInstance()->GetActivity().baoZang;
	// The ten values differ, so two swapped fields would show. After the site come springAvailable
	// 6, digMode 5, springTotal 3, springUsed 4 and value 7.
	Reply(244, Body().Byte(2).Byte(1).Byte(1).Byte(2).Word(300).Word(400).Word(500).Byte(6).Byte(5).Byte(3).Byte(4).Byte(7));
	const int values[] = {map.digsAllowed, map.digsUsed, map.springTotal, map.springUsed, map.digMode, map.springAvailable, map.value, map.siteScene, map.siteX, map.siteY};
	CHECK(std::vector<int>(std::begin(values), std::end(values)) == std::vector{1, 2, 3, 4, 5, 6, 7, 300, 400, 500});

	// A refusal of operation 1 stays silent, one of operation 2 is told, and neither touches the
	// stored site.
	Reply(244, Body().Byte(1).Byte(0).Text("Not shown"));
	CHECK(Tips() == "");
	Reply(244, Body().Byte(2).Byte(0).Text("None left"));
	CHECK(Tips() == "None left");
	CHECK(map.siteScene == 300);
}
