/*
 * Opens the two windows in which an NPC talks, fills them from made-up server messages and checks
 * labels, buttons and the answer sent back. Talk() goes the whole way through message 13, which
 * opens the window itself; Quest() opens its window first and hands it the body. Labels and
 * buttons are found by their tags in the layout, so the tests depend on those numbers.
 */
#include "data/records/Task.h"
#include "data/stores/CHero.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/talk/NPCChatDialog.h"
#include "gameUI/main/talk/NPCChatTaskDialog.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace engine;

namespace {

// A node of the layout by its tag, wherever it stands.
template <class T> T* Find(const Node* node, int tag) {
	// Looks below a child before it looks at the child itself, so of two nodes with the same tag
	// the deeper one in a branch wins.
	for (Node* child : node->children()) {
		if (T* found = Find<T>(child, tag)) return found;
		if (auto* wanted = dynamic_cast<T*>(child); wanted && child->tag() == tag) return wanted;
	}
	return nullptr;
}

// A label that is missing and one that is hidden both give "", as the player sees neither.
std::string ShownText(const Node* window, int tag) {
	const auto* label = Find<Label>(window, tag);
	return label && label->isShown() ? label->text() : "";
}

struct NpcTest : GameTest {
	NpcTest() {
		// The hero's scene and place must be set before Game() enters with them.
		Start();
		HeroData& me = MyHero();
		me.sid = me.mid = 1;
		me.posx = 1280;
		me.posy = 768;
		Game();
	}
	// An NPC's talk with these answers, as the server sends it.
	NPCChatDialog* Talk(const std::vector<std::string>& options) {
		Body body;
		body.Byte(2).Text("Old fisher").Text("The [c3]lake[/c] is deep here, and colder than it looks. What do you want to know?").Byte(0).Word(4).Byte(int(options.size()));
		// The first answer is 1000, and the others count on from there.
		int id = 1000;
		for (const std::string& option : options) body.UInt(id++).Text(option);
		Reply(13, body);
		return FindWindow<NPCChatDialog>();
	}
	NPCChatTaskDialog* Quest(const std::string& content) {
		auto* dialog = OpenWindow<NPCChatTaskDialog>();
		Body body;
		body.Byte(0).Word(4).UInt(70000).Text("The lost net").Text(content);
		qov_Stream stream = body.Stream();
		dialog->DealTaskNetMsg(stream);
		return dialog;
	}
};

}

TEST_CASE_FIXTURE(NpcTest, "npc talk: up to four answers, and what stands out") {
	NPCChatDialog* talk = Talk({"Fish", "HBBoats", "Weather", "Nothing"});
	REQUIRE(talk);
	// "HB" in front of an answer isn't shown; it makes the answer red.
	CHECK(ShownText(talk, 202) == "Boats");
	CHECK(Find<Label>(talk, 202)->color() == Color{255, 0, 0});
	Shot("npc_talk");
	Tap(talk, 102);
	// The second answer is 1001, 0x3E9, sent low byte first as E9 03 00 00.
	CHECK(Sent() == "13: 02 01 00 E9 03 00 00");
	CHECK_FALSE(FindWindow<NPCChatDialog>());

	// Two answers stand in the middle of the two rows. A new talk replaces the old one.
	talk = Talk({"Yes", "No"});
	const float middle = Find<MenuItem>(talk, 103)->position().y + 35 - 20;
	CHECK(Find<Label>(talk, 201)->position().y == middle);
	CHECK(Find<Label>(talk, 202)->position().y == middle);
	CHECK(ShownText(talk, 203) == "");
	Shot("npc_talk_two");
	talk = Talk({"1", "2", "3", "4", "5"});
	// The fifth answer has no place and must do no harm.
	CHECK(ShownText(talk, 204) == "4");

	// While an escort runs, it waits for the answer.
	MyHero().ConvoyState = 2;
	talk = Talk({});
	CHECK(MyEscort().WasMineWaiting);
	CHECK(ShownText(talk, 600) == "");
	Tap(talk, 100);
	CHECK_FALSE(MyEscort().WasMineWaiting);
	CHECK_FALSE(FindWindow<NPCChatDialog>());
}

TEST_CASE_FIXTURE(NpcTest, "npc quest: offered and handed in") {
	// The parts between the bars begin with 0 for an offered quest or 1 for a finished one. The
	// fourth is the talk, the fifth the goal and the last the list of rewards.
	NPCChatTaskDialog* quest = Quest("0|Old fisher|x|My net is gone. Could you look for it by the old quarry?|Find the net (0/1)|1,5;");
	CHECK(ShownText(quest, 302) == "Find the net (0/1)");
	CHECK(ShownText(quest, 501) == "");
	quest->CreateGuideArrow();
	Step(0.2f);
	Shot("npc_quest");
	Tap(quest, 101);
	// 70000 is 0x11170, so the quest's number goes out as 70 11 01 00.
	CHECK(Sent() == "13: 26 01 00 70 11 01 00");
	Step(0.5f);
	Shot("npc_quest_accepted");
	Step(2);
	CHECK_FALSE(FindWindow<NPCChatTaskDialog>());

	// Semicolons part the rewards and commas the fields of each, the kind first. 5000000 is
	// shortened to 500W, in units of 10000, while 999999 is written out. At a damaged entry or an
	// amount of 0 the list ends, but what came before it stays: "7,5;3,501,0;7,6;" shows 5 coins
	// and not 6.
	struct {
		const char *list, *rewards;
	} const kLists[] = {
		{"1,5000000;7,999999;3,1005,0,0,2;6,1;", "experience:500W coins:999999 Iron swordx2 "},
		{"9,5;1,100;", "experience:100 "}, // an unknown kind takes no place
		{"1,0;7,5;", ""}, // nothing: the list ends
		{"7,5;3,501,0;7,6;", "coins:5 "}, // damaged
		{"7,5;7", "coins:5 "},
		{"7,5;3,1005,0,0,0;7,6;", "coins:5 "},
		{"", ""},
	};
	for (const auto& one : kLists) {
		// The last round's window must go first, or ShownText() might read old labels.
		RemoveWindow<NPCChatBaseDialog>();
		quest = Quest(std::string("1|Old fisher|x|My net! Where was it?|Find the net (1/1)|") + one.list);
		std::string rewards;
		for (int tag : {501, 502, 503, 504})
			if (std::string text = ShownText(quest, tag); !text.empty()) rewards += text + ' ';
		CHECK(rewards == one.rewards);
		if (&one == kLists) Shot("npc_quest_finished");
	}
	Tap(quest, 102);
	// Handing in sends the same as accepting did; the client doesn't tell the two apart.
	CHECK(Sent() == "13: 26 01 00 70 11 01 00");
}
