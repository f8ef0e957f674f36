/*
 * Feeds message 303 to a running game and checks what the main menu's store keeps of the festival
 * tree.
 */
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

TEST_CASE_FIXTURE(GameTest, "festival tree: the menu's button") {
	Game();
	const CMainMenu& store = DataMgr::GetInstance()->GetMainMenu();
	const ChristmasData& tree = store.christmas;
	// Kinds 2 and 3 have their own npc, 223 and 224; 0 and 5 both fall back to 221.
	for (auto [kind, npc] : {std::pair(2, 223), {3, 224}, {0, 221}, {5, 221}}) {
		Reply(303, Body().Byte(1).Byte(kind).Byte(4).UInt(60).UInt(1).UInt(300).UInt(200));
		CHECK(tree.npcId == npc);
	}
	CHECK(store.christmasReplies == 4);
	CHECK(tree.count == 4);
	CHECK(tree.end.SecondsLeft() == 60);
	CHECK(tree.sceneId == 1);
	CHECK(tree.posY == 200);
	CHECK(tree.isShown);
	// The closing message has no further fields, so the kind of the last opening, 5, stays.
	Reply(303, Body().Byte(2));
	CHECK(!tree.isShown);
	CHECK(tree.kind == 5);
}
