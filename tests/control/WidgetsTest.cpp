/*
 * Puts single widgets on the game layer, drives them with time and touches, and checks their text,
 * size, place and callbacks. One helper object writes each callback into a string that the tests
 * read and empty, so a callback that comes twice or not at all shows up. Widgets are made through
 * factories and kept alive by the layer they are added to, which is why plain pointers are enough
 * as long as they stay there. Several tests continue with the same widget, so later checks build
 * on its state.
 */
#include "control/ScreenMgr.h"
#include "control/effects/EffectShake.h"
#include "control/effects/ParticleMgr.h"
#include "control/text/AysLabel.h"
#include "control/text/DynamicLabel.h"
#include "control/text/EffectStrokeLabel.h"
#include "control/text/ImageNumConsole.h"
#include "control/text/TimerLabel.h"
#include "control/widgets/ItemQualityBack.h"
#include "control/widgets/LongPressButton.h"
#include "control/widgets/RadioButtonConsole.h"
#include "data/records/Item.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/Clip.h"
#include "engine/Director.h"
#include "engine/Effects.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace engine;

namespace {

// The game layer must exist before a test starts, since Show adds to it. Tests that tap rely on
// the default place, 200,300.
struct WidgetsTest : GameTest {
	WidgetsTest() { Game(); }

	template <class T> T* Show(T* node, Point at = {200, 300}) {
		node->setPosition(at);
		Game()->addChild(node);
		return node;
	}
};

// Notes what it is told.
struct Owner : Ref {
	void OnTab(int tab) { log += "tab " + std::to_string(tab) + " "; }
	void OnEnd(int displayType, int tag) { log += "end " + std::to_string(displayType) + ":" + std::to_string(tag) + " "; }
	void OnLong(Node*) { log += "long "; }
	void OnLongClick(Node*) { log += "released "; }
	void OnClick(Node* sender) {
		log += "click ";
		if (removes) sender->removeFromParent();
	}
	// Empties the log, so an expected "" means that nothing was called since the last look.
	std::string Take() { return std::exchange(log, ""); }
	std::string log;
	bool removes = false;
};

// Adopts the reference that new created, so the owner goes when the test's pointer does.
RefPtr<Owner> MakeOwner() { return RefPtr<Owner>::adopt(new Owner); }

// Looks at the first child only, and gives "none" if that is another kind of label.
template <class T> std::string TextOf(const Node* node) {
	const auto* label = dynamic_cast<const T*>(node->childAt(0));
	return label ? label->text() : "none";
}

}

TEST_CASE_FIXTURE(GameTest, "places: near edges or in the middle, at every width") {
	const ScreenMgr& screen = *ScreenMgr::GetInstance();
	// more is 0 at the first width and 176 at the second, so the first round checks that nothing
	// moves.
	for (float width : {960.f, 1136.f}) {
		director().setFrameSize({width, 640});
		const float more = width - 960;
		CHECK(screen.GetRelativePoint({54, 510}) == Point{54, 510});
		// Near the bottom, a point in the middle goes with the right edge: 480 becomes 656. The
		// three _Def variants fix that choice for points whose place leaves it open.
		CHECK(screen.GetRelativePoint({480, 40}) == Point{480 + more, 40});
		CHECK(screen.GetRelativePoint_DefRight({10, 400}) == Point{10 + more, 400});
		CHECK(screen.GetRelativePoint_DefLeft({900, 400}) == Point{900, 400});
		CHECK(screen.GetRelativePoint_DefMiddle({480, 100}) == Point{480 + more / 2, 100});
		CHECK(screen.GetRelativePointByCenterUI({}) == Point{more / 2, 0});
		Node* node = Node::create();
		screen.ConvertNodePoint(node, {480, 320});
		CHECK(node->position() == Point{480, 320});
		node->setPosition(900, 40);
		// Without a point it starts from where the node stands.
		screen.ConvertNodePoint(node);
		CHECK(node->position() == Point{900 + more, 40});
	}
	// The director outlives the test, so the size goes back for those that follow.
	director().setFrameSize({960, 640});
}

TEST_CASE_FIXTURE(WidgetsTest, "countdown: how it is written") {
	DataConsts* texts = DataConsts::GetInstance();
	texts->UpdateResourceStr(27131, "h");
	texts->UpdateResourceStr(27132, "m");
	texts->UpdateResourceStr(27133, "s");
	texts->UpdateResourceStr(28214, "%d days %d:%d:%d");
	texts->UpdateResourceStr(28215, "%d:%d:%d");
	// Type 6 writes the two largest units: 3725 seconds are 1h 2m 5s and give "1h2m". Type 8 lets
	// the minutes run past 60, 62 * 60 + 5, until a day is exceeded. Type 10 splits 90061 into
	// 86400 + 3600 + 60 + 1, and leaves out the days when there are none.
	const struct {
		int type, seconds;
		const char* text;
	} kCases[] = {{0, 5, "5"}, {1, 59, "00:59"}, {1, 3600, "01:00:00"}, {6, 3725, "1h2m"}, {6, 125, "2m5s"}, {8, 3725, "62:05"}, {8, 90000, "> 1day"}, {10, 90061, "1 days 1:1:1"}, {10, 3661, "1:1:1"}, {13, 59, "00:59"}, {14, 59, "00:00:59"}};
	for (const auto& one : kCases) CHECK(CountdownText(one.seconds, one.type) == one.text);

	for (int seconds : {100000, 50}) {
		TimerLabel* timer = TimerLabel::CreateTimer(float(seconds), TimerLabel::kRedOrGreen, 20, {}, 0);
		CHECK(TextOf<Label>(timer) == (seconds == 50 ? "00:00:50" : "27:46:40"));
		// The colour follows the time left: red at 50 seconds, green at 100000.
		CHECK(timer->childAt(0)->color() == (seconds == 50 ? Color{255, 0, 0} : Color{0, 255, 14}));
	}
}

TEST_CASE_FIXTURE(WidgetsTest, "countdown: ticks, ends once, and catches up") {
	auto owner = MakeOwner();
	TimerLabel* timer = Show(TimerLabel::CreateTimer(5, TimerLabel::kSeconds, 20, {}, 0));
	timer->SetCallBack({owner.get(), &Owner::OnEnd});
	timer->m_suffix = " left";
	// A timer that was created but not started counts as ended.
	CHECK(timer->IsTimeEnd());
	timer->StartTiming(7, 1);
	// Three ticks of a second have passed: 5 - 3 = 2.
	Step(3.5f);
	CHECK(TextOf<Label>(timer) == "2 left");
	Step(1.6f);
	CHECK((timer->IsTimeEnd() && timer->GetTime() == 0));
	Step(5);
	// Display type 0 and the tag 7 from StartTiming, once, although five more seconds went by.
	CHECK(owner->Take() == "end 0:7 ");

	// Sets the time and the way it's written, but doesn't start the timer.
	timer->RestTime(600, TimerLabel::kClock);
	CHECK((TextOf<Label>(timer) == "10:00 left" && timer->IsTimeEnd()));
	timer->StartTiming(8, 1);
	Step(1);
	// Stands for time the app wasn't running: 600 - 1 - 300 - 1 = 298.
	Sleep(300);
	Step(1);
	CHECK(timer->GetTime() == 298);
	// A running timer set to 0 ends inside this call, without waiting for a tick.
	timer->RestTime(0, TimerLabel::kClock);
	CHECK(owner->Take() == "end 1:8 ");

	TimerLabel* outlined = Show(TimerLabel::CreateTimer(70, TimerLabel::kClock, 20, {}, 1));
	// A tick takes off one, whatever the interval: two ticks of half a second turn 70 into 68.
	outlined->StartTiming(0, 0.5f);
	Step(1);
	CHECK(dynamic_cast<CEffectStrokeLabel*>(outlined->childAt(0))->label()->text() == "01:08");
}

TEST_CASE_FIXTURE(WidgetsTest, "digits: pictures of a number") {
	// The sign is dropped. The size is that of the digits before scaling.
	ImageNumConsole* number = ImageNumConsole::createWithNumber(-25, 24, 0.4f);
	CHECK(TextOf<DigitLabel>(number) == "25");
	CHECK(number->size() == Size{36, 26});
	CHECK(number->scale() == 0.4f);
	number->ChangeVal(120, 26);
	CHECK((TextOf<DigitLabel>(number) == "120" && number->scale() == 1));
	// Another type keeps the number and replaces the old picture rather than adding a second.
	number->SetType(26, 2);
	CHECK((TextOf<DigitLabel>(number) == "120" && number->childCount() == 1 && number->scale() == 2));
	ImageNumConsole* empty = ImageNumConsole::createWithNumber(7, 39, 1);
	CHECK((empty->childCount() == 0 && empty->size() == Size{}));
	// With type 39 there were no digits to show, and a valid type alone doesn't bring the 7 back.
	// It takes a new number.
	empty->SetType(3, 1);
	CHECK(empty->childCount() == 0);
	empty->ChangeVal(8, 3);
	CHECK(TextOf<DigitLabel>(empty) == "8");
}

TEST_CASE_FIXTURE(WidgetsTest, "tab bar: a release on the pressed tab selects it") {
	auto owner = MakeOwner();
	RadioButtonConsole* bar = Show(RadioButtonConsole::spriteWithFileName(1, "UI/Button_nor.qelp", "UI/Button_sel.qelp", {120, 50}, 5, 168), {0, 0});
	bar->setCallBack({owner.get(), &Owner::OnTab});
	// Tabs are 120 wide, so 130 and 230 both lie on the second one, and the move between them
	// doesn't matter.
	Press({130, 20});
	Drag({230, 20});
	Release();
	CHECK(owner->Take() == "tab 3 ");
	// The tab is already selected and stays silent unless repeated clicks are allowed.
	Tap({130, 20});
	CHECK(owner->Take() == "");
	bar->setRepeatClickItem(true);
	Tap({130, 20});
	CHECK(owner->Take() == "tab 3 ");
	// Four things that report nothing: a release on another tab than the pressed one, a tap above
	// the bar, a tap on a disabled tab, and a selection made by code.
	Press({10, 20});
	Drag({130, 20});
	Release();
	Tap({10, 70});
	bar->addDisableRadioBtnByIndex(2);
	Tap({250, 20});
	bar->setSelectIdx(4);
	CHECK(owner->Take() == "");

	const int children = bar->childCount();
	// One dot for four calls. Tab 0 gets it once, 17 doesn't exist, and tab 2 was disabled above.
	// Removing the dot of tab 0 brings the old count back.
	for (int tab : {0, 0, 2, 17}) bar->setRedDotByIndex(tab, true);
	CHECK(bar->childCount() == children + 1);
	bar->setRedDotByIndex(0, false);
	CHECK(bar->childCount() == children);

	RadioButtonConsole* six = RadioButtonConsole::spriteWithFileName(1, "UI/Button_nor.qelp", "UI/Button_sel.qelp", {120, 55}, 6, 168);
	// The second round must replace the labels of the first, or a tab would end up with two
	// children.
	for (int time = 0; time < 2; ++time) {
		six->resetByBasicLayerInVec({}, {"a", "b"});
		CHECK(six->getSpriteByIdx(1)->position().x - six->getSpriteByIdx(0)->position().x == doctest::Approx(850 / 6.f));
		CHECK((six->getLabelByIdx(1)->text() == "b" && six->getLabelByIdx(2) == nullptr));
		CHECK(six->getSpriteByIdx(0)->childCount() == 1);
	}
}

TEST_CASE_FIXTURE(WidgetsTest, "long press: a click, or a long touch that ends exactly once") {
	auto owner = MakeOwner();
	LongPressButton* button = Show(LongPressButton::create(Sprite::create("item/equip1.qelp"), {owner.get(), &Owner::OnLong}, {owner.get(), &Owner::OnLongClick}, {owner.get(), &Owner::OnClick}));
	Tap({210, 310});
	CHECK(owner->Take() == "click ");
	// Beside the icon; the empty log below covers this tap too.
	Tap({240, 300});
	Press({200, 300});
	// At 0.4 seconds the touch isn't long yet, at 0.6 it is. From then on leaving the button no
	// longer matters, and the release is still reported.
	Step(0.4f);
	CHECK(owner->Take() == "");
	Step(0.2f);
	CHECK(owner->Take() == "long ");
	Drag({500, 300});
	Release();
	CHECK(owner->Take() == "released ");

	Press({200, 300});
	Drag({500, 300}); // before it was long
	Step(1);
	Release();
	CHECK(owner->Take() == "");

	// The app loses the focus; the page says it has enough; the button leaves.
	for (int end = 0; end < 3; ++end) {
		Press({200, 300});
		Step(0.6f);
		if (end == 0) touches().cancelAll();
		if (end == 1) button->stopLongTouch();
		if (end == 2) button->removeFromParent(false);
		CHECK(owner->Take() == "long released ");
		Release();
		button->stopLongTouch();
		CHECK(owner->Take() == "");
	}
	// The last round took the button off the layer, and nothing here holds it. It has to go back
	// before the next Step.
	Game()->addChild(button);

	// In a scroller the finger may drift a little: 4 points still click. 10 points count as
	// scrolling, and coming back to the start doesn't undo that.
	button->setIsUsedForScroller(true);
	Press({200, 300});
	Drag({204, 300});
	Release();
	CHECK(owner->Take() == "click ");
	Press({200, 300});
	Drag({210, 300});
	Drag({200, 300});
	Release();
	CHECK(owner->Take() == "");

	button->setEnabled(false);
	button->setPriority(-140);
	Tap({200, 300});
	CHECK(owner->Take() == "");
	button->setEnabled(true);
	// Without a long touch, a press held for a second is still a click.
	button->setIsNeedLongTouch(false);
	// The owner now removes the button from inside its click, while the button is still handling
	// the release.
	owner->removes = true;
	const int others = Game()->childCount() - 1;
	Press({200, 300});
	Step(1);
	Release();
	CHECK(owner->Take() == "click ");
	CHECK(Game()->childCount() == others);
}

TEST_CASE_FIXTURE(WidgetsTest, "widgets: whoever is told may remove the widget that tells") {
	struct Remover : Ref {
		void OnTwo(int, int) { Remove(); }
		void OnOne(int) { Remove(); }
		void OnLink(AysLabelData) { Remove(); }
		void Remove() {
			widget->removeFromParent();
			// A second callback would find no widget to remove and fail at once, instead of going
			// unnoticed.
			widget = nullptr;
			++count;
		}
		Node* widget = nullptr;
		int count = 0;
	};
	auto owner = RefPtr<Remover>::adopt(new Remover);
	const int others = Game()->childCount();
	// The timer ends once by a tick and once inside RestTime, so it's removed from within two
	// different calls.
	for (bool isAtOnce : {false, true}) {
		TimerLabel* timer = Show(TimerLabel::CreateTimer(1, TimerLabel::kSeconds, 20, {}, 1));
		owner->widget = timer;
		timer->SetCallBack({owner.get(), &Remover::OnTwo});
		timer->StartTiming(0, 1);
		if (isAtOnce) timer->RestTime(0, TimerLabel::kSeconds);
		Step(2);
	}
	RadioButtonConsole* bar = Show(RadioButtonConsole::spriteWithFileName(1, "UI/Button_nor.qelp", "UI/Button_sel.qelp", {120, 50}, 5, 168), {0, 0});
	owner->widget = bar;
	bar->setCallBack({owner.get(), &Remover::OnOne});
	Tap({130, 20});
	Step();
	for (const char* text : {"[I5]sword[/I]", "[V clip,3][/V]"}) {
		AysLabel* label = Show(AysLabel::create(text, {600}));
		owner->widget = label;
		label->setCallBack({owner.get(), &Remover::OnLink});
		Tap({210, 295});
		// Longer than the 3 seconds of the voice message, so whatever follows its start also runs
		// without the label.
		Step(4);
	}
	// Two timers, one tab bar and two labels.
	CHECK(owner->count == 5);
	CHECK(Game()->childCount() == others);
}

TEST_CASE_FIXTURE(WidgetsTest, "item icon: equipment stands on a frame by its level") {
	CItem config;
	config.m_pic = 7;
	PItem item;
	item.m_id = 1;
	item.m_type = 5;
	item.m_item = &config;
	Node* all = Show(Node::create(), {80, 300});
	// The captured item is changed on each call, and the level also sets the place, 8 points per
	// level, which keeps the icons apart in the picture.
	auto frameAt = [&](int level) {
		item.m_roleLevel = level;
		ItemQualityBack* back = ItemQualityBack::create(item);
		back->setPosition(float(level) * 8, 0);
		all->addChild(back);
		return back;
	};
	for (int level : {0, 9, 35, 85}) {
		ItemQualityBack* back = frameAt(level);
		// With a frame the icon is a child of the frame, and below level 95 nothing glows on it.
		CHECK((back->frame() && back->icon()->parent() == back->frame() && back->icon()->childCount() == 0));
	}
	ItemQualityBack* back = frameAt(95);
	CHECK(back->icon()->childByTag(666)); // glows
	Step();
	Shot("items");
	// Type 13 has no frame: the icon hangs directly on the widget and is its only child.
	item.m_type = 13;
	back->ChangeItemBg(item);
	CHECK((back->childCount() == 1 && back->icon()->parent() == back && !back->frame() && back->getItemTexture()));
	// An explicit null texture clears the widget, unlike leaving the argument out.
	back->ChangeItemBg(item, nullptr);
	CHECK((back->childCount() == 0 && back->getItemTexture() == nullptr));
}

TEST_CASE_FIXTURE(WidgetsTest, "effects: outlines, shakes, running texts and stars") {
	const Size text = Label::measure("Hero", "", 20);
	CEffectStrokeLabel* name = CEffectStrokeLabel::create("Hero", "", 20, 2, {}, {200, 0, 0});
	// The outline of 2 is added on both sides, and it remains when the text is empty.
	CHECK(name->size() == Size{text.width + 4, text.height + 4});
	name->setText("");
	CHECK(name->getWidth() == 4);

	Node* shaken = Show(Node::create());
	shaken->runAction(CEffectShake::create(1, 20));
	float furthest = 0;
	for (int i = 0; i < 40; ++i) {
		// The node must really move, but stay within bounds, and stand exactly where it was when
		// the shake is over.
		Step();
		furthest = std::max(furthest, std::abs(shaken->position().x - 200));
	}
	CHECK((furthest > 5 && furthest < 13.4f));
	Step();
	CHECK(shaken->position() == Point{200, 300});
	shaken->runAction(CEffectShake::create(1, 20));
	Step(0.9f);
	// Stopping in the middle of a shake must put the node back too, not leave it off its place.
	shaken->stopAllActions();
	CHECK(shaken->position() == Point{200, 300});

	DynamicLabel* fits = DynamicLabel::createActLab("ab", 20, {}, {200, 30}, {600, 0});
	// Positive means there is room left, negative how much the text is too long.
	CHECK(fits->overflow() > 0);
	DynamicLabel* runs = Show(DynamicLabel::createActLab("a long name that doesn't fit", 20, {}, {100, 30}, {600, 0}));
	REQUIRE(runs->overflow() < 0);
	Node* line = runs->childAt(0)->childAt(0);
	Step(0.5f);
	CHECK(std::abs(line->position().x) < 0.01f);
	Step(1);
	CHECK(line->position().x == doctest::Approx(-10).epsilon(0.05));
	// The text rests for half a second and then runs 10 points a second over its excess plus 15.
	// With an excess of 50 that's 6.5 seconds, of which one has passed; stepping 5.6 more lands
	// 0.1 seconds after the end, when it's back at 0.
	Step(float(15 - runs->overflow()) / 10 - 0.9f);
	CHECK(std::abs(line->position().x) < 0.01f);

	// Without a layer the call has to pass without harm.
	ParticleMgr::GetInstance()->setLayerParent(nullptr);
	ParticleMgr::GetInstance()->InitParticle(1);
	ParticleMgr::GetInstance()->setLayerParent(Game());
	ParticleMgr::GetInstance()->InitParticle(1200);
	// Holds the particles after they leave the layer, so that their parent can still be asked for.
	RefPtr<Particles> stars;
	for (Node* child : Game()->children())
		if (auto* found = dynamic_cast<Particles*>(child)) stars = found;
	REQUIRE(stars);
	Step(1.09f);
	CHECK(stars->position().x > 900);
	Step(0.05f);
	CHECK(stars->parent() == nullptr);

	// Setting 61 is 3D in the message. The first call turns 4 into 5, the second turns it back.
	// Each is sent only after a delay, so nothing has gone out right after the call.
	DataMgr::GetInstance()->GetWorld().settings[61] = 4;
	for (const char* saved : {"145: 3D 05 00 00 00", "145: 3D 04 00 00 00"}) {
		ParticleMgr::GetInstance()->InitParticlePetFB();
		CHECK(Sent(145) == "");
		Step(1.2f);
		CHECK(Sent(145) == saved);
	}
}
