/*
 * Builds node trees from layout texts and checks them together with the calls their owner
 * receives. A sound file gives a root and tells the owner of names and selectors on the way, then
 * of the finished tree. A wrong field costs only itself, while text that can't be read as a whole
 * gives no root. The last case feeds in damaged text just to see that reading returns.
 */
#include "engine/Label.h"
#include "engine/LayoutReader.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"
#include "engine/Sprite.h"
#include "tests/support/Stage.h"
#include <random>

using namespace engine;

namespace {
// Percentages refer to the size of the parent, and a number behind them is added in points. A
// button without a selector of its own uses the one at the top.
const std::string kWindow = R"({
	"layer": [
		{"nine": "UI/back.png", "at": ["50%", "100%-200"], "size": ["100%-60", 300], "name": "m_bgSprite"},
		{"label": "两行\ntext", "name": "text_title", "font": ["Arial", 24], "color": "#743b1580", "size": [200, 100], "align": "right bottom", "z": -1},
		{"name": "m_listNode", "at": [10, 20], "hidden": true, "scale": [-1, 0.5]},
		{"sprite": "missing.png", "name": "m_starSprite1", "anchor": [0, 1], "tag": 7},
		{"fill": "#010203c8"},
		{"menu": [
			{"button": ["a.png", "", "b.png"], "tag": 100, "size": [120, 60], "name": "m_ok", "children": [{"label": "OK", "at": ["50%", "50%"], "name": "m_okLabel"}]},
			{"button": "a.png", "tag": 101, "selector": "touchOther"}
		], "name": "m_anjianMenu"}
	],
	"size": [960, "100%"],
	"selector": "touchanjianMenu"
})";

// Writes all calls into one log, so their order can be compared as a single string, and holds the
// named nodes so that they outlive the reader.
struct Owner : Ref, LayoutOwner {
	Callback<Node*> buttonHandler(const std::string& selector) override {
		log += selector + " ";
		return {this, &Owner::OnTap};
	}
	bool assignMember(const std::string& name, Node* node) override {
		log += name + " ";
		nodes[name] = node;
		return true;
	}
	void layoutLoaded(Node* root) override { log += "loaded:" + std::to_string(root->childCount()); }
	void OnTap(Node* sender) { tapped = sender->tag(); }
	// Gives null for an unknown name as well as for a node of another type: the map then holds an
	// empty pointer, and the cast passes it on.
	template <class T> T* Get(const std::string& name) { return dynamic_cast<T*>(nodes[name].get()); }
	std::string log;
	std::map<std::string, RefPtr<Node>> nodes;
	int tapped = 0;
};

struct LayoutStage : Stage {
	Node* Read(const std::string& bytes, LayoutOwner* owner = nullptr) { return LayoutReader::create()->read(bytes, owner, {1136, 640}); }
	RefPtr<Owner> owner = RefPtr<Owner>::adopt(new Owner);
};
}

TEST_CASE_FIXTURE(LayoutStage, "layout: builds the nodes and tells the owner once they are complete") {
	for (int time = 0; time < 2; ++time) { // the second is built from what was kept
		owner->log = "";
		Node* root = Read(kWindow, owner);
		REQUIRE(root);
		// All children of the root are named before the menu's buttons are built. For each button
		// the selector is asked for before its name, and its own children come before the next
		// button.
		CHECK(owner->log == "m_bgSprite text_title m_listNode m_starSprite1 m_anjianMenu touchanjianMenu m_ok m_okLabel touchOther loaded:6");
		CHECK(dynamic_cast<Layer*>(root));
		// The width is fixed at 960, and the height is 100% of the 640 handed to Read.
		CHECK(root->size() == Size{960, 640});
		CHECK(root->parent() == nullptr);

		auto* back = owner->Get<NineSlice>("m_bgSprite");
		REQUIRE(back);
		// 50% of 960 is 480, and 100% of 640 less 200 is 440. The width below is 960 - 60 = 900.
		CHECK(back->position() == Point{480, 440});
		CHECK(back->size() == Size{900, 300});
		auto* title = owner->Get<Label>("text_title");
		REQUIRE(title);
		CHECK(title->text() == "两行\ntext");
		CHECK(title->font() == "Arial");
		CHECK(title->fontSize() == 24);
		CHECK(title->color() == Color{0x74, 0x3b, 0x15});
		// The last pair of #743b1580 is the opacity: hexadecimal 80 is 128.
		CHECK(title->opacity() == 128);
		CHECK(title->area() == Size{200, 100});
		CHECK((title->align() == Align::Right && title->verticalAlign() == VerticalAlign::Bottom));
		CHECK(title->tag() == kNoTag);
		// With z -1 the label comes before its siblings, although it is second in the file.
		CHECK(root->childAt(0) == title);
		auto* list = owner->Get<Node>("m_listNode");
		CHECK_FALSE(list->isVisible());
		CHECK((list->scaleX() == -1 && list->scaleY() == 0.5f));
		CHECK(list->anchor() == Point{0, 0});
		auto* star = root->childByTag<Sprite>(7);
		REQUIRE(star); // its picture is missing, its place isn't
		CHECK(star->anchor() == Point{0, 1});
		auto* menu = owner->Get<Menu>("m_anjianMenu");
		REQUIRE(menu);
		// The menu has no size in the file and takes that of its parent.
		CHECK(menu->size() == Size{960, 640});
		CHECK(menu->item(100)->size() == Size{120, 60});
		// An empty name leaves that picture out without moving the next one, so b.png is still the
		// disabled picture.
		CHECK(menu->item(100)->picture(MenuItem::Selected) == nullptr);
		CHECK(menu->item(100)->picture(MenuItem::Disabled));
		CHECK(owner->Get<Label>("m_okLabel")->position() == Point{60, 30});
		menu->item(101)->activate();
		CHECK(owner->tapped == 101);
	}
}

TEST_CASE_FIXTURE(LayoutStage, "layout: what isn't understood is logged and left out, bad bytes build nothing") {
	CHECK(Read("", owner) == nullptr);
	ExpectError("layout: ");
	for (const char* bytes : {" ", "{", "[]", "7", "{\"at\": [1, 2]", "{}{}", "{\"tag\": 1, \"tag\": 2}", "\xFF\xFE\0\0"}) {
		CAPTURE(bytes);
		CHECK(Read(bytes, owner) == nullptr);
	}
	// None of the refused texts may have reached the owner, not even with a name or selector from
	// their readable part.
	CHECK(owner->log == "");
	// Each field is wrong in one way: an unknown key, a wrong type, a number too large for 32
	// bits, a missing percent sign, too many entries. The z beside it must still be applied, and
	// exactly one line logged.
	for (const char* field : {"\"lable\": \"a\"", "\"tag\": \"1\"", "\"tag\": 99999999999", "\"at\": [1]", "\"at\": [\"5\", 1]", "\"at\": [\"50%x\", 1]", "\"size\": [\"1e99%\", 1]", "\"color\": \"#12345g\"", "\"align\": \"centre\"", "\"menu\": {}", "\"button\": [\"\", \"\", \"\", \"\"]", "\"children\": [1]", "\"scale\": null"}) {
		CAPTURE(field);
		size_t lines = LogLines().size();
		Node* root = Read(std::string("{\"z\": 5, ") + field + "}");
		REQUIRE(root);
		CHECK(root->z() == 5);
		CHECK(LogLines().size() == lines + 1);
	}
	auto repeat = [](const std::string& text, int times) {
		std::string all;
		while (times-- > 0) all += text;
		return all;
	};
	// These are refused for their extent: nesting without an end, 400 levels that are properly
	// closed, 6001 children, and a name of two million letters.
	for (const std::string& bytes : {repeat("{\"children\":[", 100000), repeat("{\"children\":[", 400) + repeat("]}", 400), "{\"children\":[" + repeat("{},", 6000) + "{}]}", "{\"name\":\"" + repeat("a", 2000000) + "\"}"}) CHECK(Read(bytes) == nullptr);
}

TEST_CASE_FIXTURE(LayoutStage, "layout: damaged files never crash") {
	ExpectError("layout: ");
	std::mt19937 random(1);
	for (size_t length = 0; length < kWindow.size(); ++length) Read(kWindow.substr(0, length));
	for (int i = 0; i < 3000; ++i) {
		std::string bytes = kWindow;
		// Counts down to 0 inclusive, so a remainder of 0 to 3 gives one to four changes.
		for (int changes = int(random() % 4); changes >= 0; --changes) {
			// The position is drawn from the present length, since an earlier change may have made
			// the text shorter or longer; replace would throw for a position beyond the end.
			size_t at = random() % bytes.size(), from = random() % kWindow.size();
			if (random() % 2)
				bytes[at] = char(random());
			else
				bytes.replace(at, random() % 20, kWindow.substr(from, random() % 20));
		}
		Read(bytes);
		// Lets go of what the last hundred rounds left in the pool, so it doesn't pile up over all
		// 3000.
		if (i % 100 == 0) drainReleasePool();
	}
}
