/*
 * Fills one node with several rewards in turn and checks the returned name and the children left
 * on it. The count gets the tag passed in, 101, and the icon the next one.
 */
#include "data/records/Pet.h"
#include "data/tables/DataConsts.h"
#include "engine/Node.h"
#include "tests/support/GameTest.h"

TEST_CASE_FIXTURE(GameTest, "reward slots: icon, count and name, in place of what was there") {
	Game();
	PetData pet;
	pet.id = 3;
	pet.name = "Turtle";
	const struct {
		int reward;
		const char* name;
		bool hasCount, hasIcon;
	} kCases[] = {
		{60000, "Coins", true, true},
		{60000, "Coins", true, true},
		{60002, "Turtle", false, true},
		{60004, "", true, false},
		{59999, "", true, false}, // not known yet
	};
	engine::Node* item = engine::Node::create();
	item->setContentSize({80, 80});
	for (const auto& one : kCases) {
		CAPTURE(one.reward);
		CHECK(DataConsts::GFunc_setRewardInMenuItem(item, one.reward, 5, 101, &pet, 1) == one.name);
		CHECK((item->childByTag(101) != nullptr) == one.hasCount);
		CHECK((item->childByTag(102) != nullptr) == one.hasIcon);
		// The node is used again for each case, so an exact number shows that the old children
		// were removed: 60000 set twice still leaves two.
		CHECK(item->childCount() == int(one.hasCount) + int(one.hasIcon));
	}
}
