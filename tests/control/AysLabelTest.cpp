/*
 * Shows rich text labels, taps their links and plays their voice messages in a running game scene,
 * then does some of this from a script. Labels made by the fixture report to one Reader, whose log
 * the tests take and compare after each action. Time passes only through Step, so that the end of
 * an animation or a timer can be checked to a tenth of a second.
 */
#include "control/text/AysLabel.h"
#include "control/widgets/LabelButton.h"
#include "data/stores/CHero.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include "engine/script/Script.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/Format.h"
#include "tests/support/GameTest.h"
#include "world/UrvaAnim.h"

using namespace engine;

namespace {

struct Reader : Ref {
	// A link of type 3 with id 17 adds "3:17 ".
	void OnLink(AysLabelData data) { log += std::to_string(data.specialType) + ":" + std::to_string(data.id) + " "; }
	// Empties the log, so that each check sees just what was reported since the one before.
	std::string Take() { return std::exchange(log, ""); }
	std::string log;
};

struct AysLabelTest : GameTest {
	AysLabelTest() {
		Game();
		Game()->addChild(ColorLayer::create({238, 222, 190}, 255));
	}
	AysLabel* Show(const std::string& text, RichTextStyle style, Point at) {
		AysLabel* label = AysLabel::create(text, style);
		label->setPosition(at);
		label->setCallBack({reader.get(), &Reader::OnLink});
		Game()->addChild(label);
		return label;
	}
	RefPtr<Reader> reader = RefPtr<Reader>::adopt(new Reader);
};

}

TEST_CASE_FIXTURE(AysLabelTest, "rich text: every tag is shown") {
	// Makes [N2] the player's own name, which the last of the texts needs.
	MyHero().id = 2;
	float y = 620;
	for (const char* text : {
			 "Plain text, [c1]red[/c], [c2]blue[/c], [c3]green[/c], [c4]gold[/c], [c5]pink[/c], [c7]violet[/c] and plain again. A long line wraps where it is full, \xE4\xBD\xA0\xE5\xA5\xBD\xEF\xBC\x8C\xE4\xB8\x96\xE7\x95\x8C too.",
			 "[N17]Li Bai[/N]: look at [I5]my sword[/I] [E3] at [d1,20,30]the gate[/d] [E4]",
			 "a sticker [F2] and another [F3] on its line",
			 "[N17]Li Bai[/N][V clip7,12][/V]\nwhat was said",
			 "[N2]Me[/N][V clip8,5][/V]\nmy own stands at the right",
		 }) {
		AysLabel* label = Show(text, {400}, {30, y});
		// y grows upwards, so the next text stands 12 points below the end of this one, however
		// many lines it took.
		y -= label->textRect().height + 12;
	}
	Show("The same [c1]with[/c] an [c2]outline[/c].", {400, 24, {255, 255, 255}, -132, true}, {500, 620});
	Show("[c3]No shadow[/c] behind these [c1]colours[/c].", {400, 20, Style::kText, -132, false, 0, 0, 0, true, false}, {500, 580});
	Show("indented by thirty-five points, and the lines stand ten points apart", {300, 20, Style::kText, -132, false, 10, 35}, {500, 540});
	Shot("richtext");
}

TEST_CASE_FIXTURE(AysLabelTest, "rich text: links report what they stand for") {
	AysLabel* label = Show("[N17]Li Bai[/N]: [I5]sword[/I] [d3,20,30]gate[/d]", {600}, {30, 300});
	std::vector<LabelButton*> links;
	for (Node* piece : label->children())
		if (auto* link = dynamic_cast<LabelButton*>(piece)) links.push_back(link);
	REQUIRE(links.size() == 3);
	for (LabelButton* link : links) Tap(link->label());
	// The sword reports 17, the id of the name before it, and not its own 5; the gate reports the
	// first number in its tag.
	CHECK(reader->Take() == "3:17 5:17 1:3 ");
	// The label itself gives the data of its last link, the gate.
	CHECK(label->getAysData()->id == 3);
	CHECK(AysLabel::create("plain", {600})->getAysData() == nullptr);
	CHECK(AysLabel::create("plain", {600})->textRect().width == Label::measure("plain", "", 20).width);

	// Pressed, a link is yellow; elsewhere it isn't.
	Press(links[0]->toWindow({5, -5}));
	CHECK(links[0]->label()->color() == Color{255, 255, 0});
	// The finger leaves the link before it is lifted, which takes the colour back and reports
	// nothing.
	Drag({900, 10});
	CHECK(links[0]->label()->color() == Style::kText);
	Release();
	CHECK(reader->Take() == "");

	label->setOpacity(40);
	CHECK(links[0]->label()->opacity() == 40);
}

TEST_CASE_FIXTURE(AysLabelTest, "rich text: a second text leaves the first one's links as they are") {
	AysLabel* label = Show("[N17]Li[/N] [I5]sword[/I]", {600}, {30, 300});
	// Init adds to what the label shows. The links of both texts are tapped below, and the first
	// two must still report their own data.
	label->Init("\n[d3,20,30]gate[/d]", {600});
	label->setCallBack({reader.get(), &Reader::OnLink});
	for (Node* piece : label->children())
		if (auto* link = dynamic_cast<LabelButton*>(piece)) Tap(link->label());
	CHECK(reader->Take() == "3:17 5:17 1:3 ");
}

TEST_CASE_FIXTURE(AysLabelTest, "rich text: huge numbers and cut-off tags are harmless") {
	// The largest and the smallest 32-bit number, and one that doesn't fit 64 bits either.
	for (const std::string number : {"2147483647", "-2147483648", "99999999999999999999"})
		for (const char* tag : {"[F%s]", "[E%s]", "[c%s]a[/c]", "[N%s]a[/N]", "[I%s]a[/I]", "[d1,%s,5]a[/d]", "[Vx,%s][/V]"}) {
			const std::string text = "a" + Format(tag, number) + "b";
			CAPTURE(text);
			// Each beginning of the text is tried, so the end falls once at every place in the
			// tag, its number and its closing part.
			for (size_t size = 1; size <= text.size(); ++size) {
				AysLabel* label = AysLabel::create(text.substr(0, size), {200});
				CHECK(label->textRect().height <= 100);
				if (const AysLabelData* link = label->getAysData()) CHECK(std::abs(link->pos.x) < 1e9f);
			}
		}
}

TEST_CASE_FIXTURE(AysLabelTest, "rich text: a voice message plays in its bubble's place") {
	AysLabel* label = Show("[N17]Li[/N][V clip7,3][/V]\nhi", {400}, {30, 300});
	const auto* menu = label->childByTag<Menu>(1);
	REQUIRE(menu);
	MenuItem* bubble = menu->item(1);
	// The animation is a child of its own with tag 303, and the bubble is only made invisible
	// meanwhile, so it can still be tapped.
	auto isPlaying = [&] { return label->childByTag(303) != nullptr && bubble->opacity() == 0; };
	Tap(bubble);
	CHECK(reader->Take() == "6:17 ");
	CHECK(isPlaying());
	Step(1);
	Shot("voice");
	Tap(bubble); // stops it; nobody is told
	CHECK_FALSE(isPlaying());
	CHECK(bubble->opacity() == 255);
	CHECK(reader->Take() == "");
	Tap(bubble);
	// The tag gives the clip 3 seconds: after 2.9 it still plays, after 3.1 it is over.
	Step(2.9f);
	CHECK(isPlaying());
	Step(0.2f);
	CHECK_FALSE(isPlaying());
	CHECK(bubble->opacity() == 255);
	Tap(bubble);
	label->stopVoiceAni();
	CHECK(bubble->opacity() == 255);
	// Nothing plays any more, and a second stop has to be harmless.
	label->stopVoiceAni();
}

TEST_CASE_FIXTURE(AysLabelTest, "scripts build widgets, and these report to script functions") {
	ScriptEngine* scripts = ScriptEngine::current();
	REQUIRE(scripts->runText(R"(function build(layer)
		text = AysLabel:create("[I5]sword[/I]", {width = 600, height = 0}, -140, {r = 1, g = 2, b = 3}, 20, false, 0, 0, 0, true, true)
		text:setScriptCallback(text, function(data) item = tolua.cast(data, "AysLabelData").localPos end)
		text:setPosition({x = 30, y = 300})
		layer:addChild(text)
		timer = TimerLabel:CreateTimer(1, 0, 20, {r = 1, g = 2, b = 3}, 0)
		timer:setScriptCallback(timer, function(kind, tag) ended = tag end)
		timer:StartTiming(42, 1)
		layer:addChild(timer)
		page = LayerEx:create()
		missing = page:LoadCCBI("ccb/none.ccbi", page, "", 0, 0, true, true) == nil
	end)"));
	// The layer is pushed first, as the one argument that the call then hands to build.
	scripts->pushAny(Game());
	REQUIRE(scripts->callGlobal("build", 1));
	// The text stands at 30, 300, so this is 10 points to the right of and below its corner, on
	// the word.
	Tap({40, 290});
	// The number in the item's tag arrives as localPos.
	CHECK(scripts->globalInt("item") == 5);
	Step(1.1f);
	CHECK(scripts->globalInt("ended") == 42);
	CHECK(scripts->globalBool("missing"));
}
