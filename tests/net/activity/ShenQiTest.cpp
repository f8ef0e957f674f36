/*
 * Checks how message 223 fills and changes the artifact goals, and when the menu's button carries
 * its mark. A text lists chapters and goals; later messages mark single ones as reached or taken,
 * which sorts the goals anew. Goals() and HasDot() turn the store and the menu into values that
 * are easy to compare.
 */
#include "control/kit/Marks.h"
#include "data/stores/CHero.h"
#include "data/stores/CShenQi.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

// Joins the goals in their stored order, chapter and place first, such as "0.1 20; ", so that one
// comparison covers order, numbers and names.
static std::string Goals() {
	std::string text;
	for (const SingleStageTarget* goal : DataMgr::GetInstance()->GetShenQi().GetAllTarget())
		text += std::to_string(goal->UnitId) + '.' + std::to_string(goal->TargetIDForUnit) + ' ' + goal->TargetName + "; ";
	return text;
}

// Looks for the tagged child on the real button, so Game() must have opened the menu first.
static bool HasDot() { return FindWindow<GameMenu>()->FindButton(MenuButton::kStageGoals)->childByTag(kMarkTag); } // on the menu's button

TEST_CASE_FIXTURE(GameTest, "artifacts: goals are read from their text") {
	Game();
	DataMgr& data = *DataMgr::GetInstance();
	// Negative numbers open the parts: -1 a chapter with number and name, -2 a goal with its name,
	// -11 a goal's award and state, -5 the chapter's end. After -11 the 3 is the gold, the third
	// value says reached and the fourth taken.
	Reply(223, Body().Byte(1).UInt(1).Text("-1|10|11|-21|5|-2|20|-11|3|0|1|0|-5"));
	REQUIRE(data.GetShenQi().GetAllUnit().size() == 1);
	const UnitTarget& chapter = *data.GetShenQi().GetAllUnit()[0];
	CHECK(chapter.UnitNumBig == "10");
	CHECK(chapter.UnitName == "11");
	CHECK(chapter.UnitJiangLi == 0);
	CHECK(chapter.ShangHai == 5);
	CHECK(chapter.GenSui);
	REQUIRE(Goals() == "0.1 20; ");
	const SingleStageTarget& goal = *data.GetShenQi().GetAllTarget()[0];
	CHECK(goal.JinBi == 3);
	CHECK(goal.IsWancheng);
	CHECK(!goal.IsLingqu);
	CHECK(HasDot());

	// Each text replaces the former list. A text that breaks off inside a chapter must end the
	// reading without leaving a goal on the list.
	const std::pair<const char*, const char*> cases[] = {
		// What can be taken comes first, what has been taken last; the server's numbers stay.
		{"-1|a|b|-2|taken|-11|1|0|1|1|-2|open|-12|1|0|0|0|-2|ready|-13|7|2|1|0|-5|-1|c|d|-2|next|-5", "0.1 ready; 0.2 open; 0.3 taken; 1.1 next; "},
		{"-21|5|-11|1|0|1|0|-5|-1|a|b|-5|-22|6|-1|c|d|-2|x|-5", "1.1 x; "}, // what belongs to no chapter or goal
		{"-1|a|b|-5|-1|c|d|-2|x", ""}, // a chapter without its end
		{"-1", ""},
		{"-1|a|b|-2|x|-13|7", ""},
		{"", ""},
	};
	for (const auto& one : cases) {
		const auto& [text, goals] = one;
		CAPTURE(one.first);
		Reply(223, Body().Byte(1).UInt(1).Text(text));
		CHECK(Goals() == goals);
	}
}

TEST_CASE_FIXTURE(GameTest, "artifacts: the one that follows the hero") {
	Game();
	Reply(223, Body().Byte(6).Byte(9)); // there are five
	CHECK(MyHero().ShenQiId == 1);
	// The limit of message 223 does not hold here: the same 9 is stored.
	Reply(307, Body().Byte(5).Byte(9));
	CHECK(MyHero().ShenQiId == 9);
}

TEST_CASE_FIXTURE(GameTest, "artifacts: goals and chapters are reached and their awards taken") {
	Game();
	const CShenQi& store = DataMgr::GetInstance()->GetShenQi();
	// Names a goal before any list has come; it must pass without effect on the list that follows.
	Reply(223, Body().Byte(4).Byte(1).Byte(1)); // not known yet
	Reply(223, Body().Byte(1).UInt(1).Text("-1|1|a|-2|A|-11|1|0|0|0|-2|B|-11|1|0|0|0|-2|C|-11|1|0|0|0|-5|-1|2|b|-2|D|-11|1|0|0|0|-5"));
	// The cases run on one state, each after the one before. Messages count chapters from 1,
	// Goals() from 0. A goal is named by its place in the server's text: 3 means C even while C
	// stands first as 0.1, and once taken C goes back to 0.3. D of the second chapter gives no
	// mark until the first chapter's award is taken.
	const struct {
		Body body;
		const char* goals;
		bool reminds;
	} cases[] = {
		{Body().Byte(4).Byte(1).Byte(3), "0.1 C; 0.2 A; 0.3 B; 1.1 D; ", true},
		{Body().Byte(2).Byte(0).Byte(7), "0.1 C; 0.2 A; 0.3 B; 1.1 D; ", true}, // refused
		{Body().Byte(2).Byte(1).Byte(1).Byte(3), "0.1 A; 0.2 B; 0.3 C; 1.1 D; ", false},
		{Body().Byte(4).Byte(2).Byte(1), "0.1 A; 0.2 B; 0.3 C; 1.1 D; ", false}, // of a later chapter
		{Body().Byte(5).Byte(1), "0.1 A; 0.2 B; 0.3 C; 1.1 D; ", true},
		{Body().Byte(3).Byte(1).Byte(1), "0.1 A; 0.2 B; 0.3 C; 1.1 D; ", true}, // the next chapter's goal waits
		{Body().Byte(4).Byte(0).Byte(0), "0.1 A; 0.2 B; 0.3 C; 1.1 D; ", true},
		{Body().Byte(2).Byte(1).Byte(2).Byte(1), "0.1 A; 0.2 B; 0.3 C; 1.1 D; ", false},
	};
	for (const auto& one : cases) {
		CAPTURE(one.body.Bytes());
		Reply(223, one.body);
		CHECK(Goals() == one.goals);
		CHECK(HasDot() == one.reminds);
	}
	CHECK(store.GetAllUnit()[0]->UnitWanCheng);
	CHECK(store.GetAllUnit()[0]->UnitLingQu);
}
