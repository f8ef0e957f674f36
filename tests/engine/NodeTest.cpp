/*
 * Steps the director by hand and checks what nodes, timers, actions, touches and the back key do
 * in between. Stage puts an empty scene on and clears the director when the case is over; the
 * cases hang Probes in it. A Probe writes a letter for each touch, key, entry and exit to its log,
 * so comparing one string checks both which events came and in what order. Frame lengths are
 * passed to director().step, and touches and typed text go straight to touches() and textInput(),
 * so no case depends on a clock or a device.
 */
#include "engine/Node.h"
#include "engine/Action.h"
#include "engine/Director.h"
#include "engine/EditBox.h"
#include "engine/Layer.h"
#include "engine/Menu.h"
#include "tests/support/GameTest.h"
#include <cstdlib>

using namespace engine;

namespace {
// Counts what reaches it, and does what the test wants at each event.
struct Probe : Layer, EditBoxDelegate {
	static Probe* create() { return Create<Probe>(); }
	// The base class goes first, here and in exit, so the mark is written when the layer has
	// already changed its state.
	void enter() override {
		Layer::enter();
		log += "+";
	}
	void exit() override {
		Layer::exit();
		log += "-";
		// Called in place and not from a copy as in OnTick, so a hook must not assign onExit while
		// it runs.
		if (onExit) onExit();
	}
	void OnTick(float dt) {
		++ticks;
		time += dt;
		// Runs a copy, because a hook may set onTick to null from inside itself, which would
		// destroy the function that is still running.
		if (auto now = onTick) now();
	}
	// The letter is written before the answer, so a probe that refuses a touch still shows that it
	// was asked.
	bool touchBegan(const Touch&) override {
		log += "b";
		if (onTouch) onTouch();
		return claims;
	}
	// Needs onTouch to be set: an empty std::function throws when it is called. The same goes for
	// textChanged.
	void OnTap() { onTouch(); }
	void textChanged(EditBox*, const std::string&) override { onTouch(); }
	void touchMoved(const Touch&) override { log += "m"; }
	void touchEnded(const Touch&) override { log += "e"; }
	void touchCancelled(const Touch&) override { log += "c"; }
	// More than 10 units from where the finger went down. A drag from x 10 to 15 stays with the
	// button, one to 30 doesn't.
	bool takesTouchOver(const Touch& touch) override { return takesOver && touch.location.distanceTo(touch.start) > 10; }
	bool keyBackClicked() override {
		log += "k";
		return claims;
	}
	std::string log;
	int ticks = 0;
	float time = 0;
	bool claims = true, takesOver = false;
	std::function<void()> onExit, onTick, onTouch;
};

struct Stage : GameTest {
	Stage() {
		scene = Scene::create();
		director().runScene(scene);
	}
	~Stage() { director().clear(); }
	// The parent keeps the probe, the caller gets a plain pointer. z sorts it among its siblings,
	// while priority sorts it among those who want touches, lower numbers being asked earlier.
	Probe* Add(Node* parent, int z = 0, int priority = 0) {
		Probe* probe = Probe::create();
		probe->setTouchEnabled(true);
		probe->setPriority(priority);
		parent->addChild(probe, z);
		return probe;
	}
	// Steps frames for as long as touches() says the point rests, then puts a finger down and
	// lifts it with no frame in between. Timers and actions go on during the wait.
	void Tap(float x, float y) {
		while (touches().rests({x, y})) director().step(0.025f);
		touches().began(0, {x, y});
		touches().ended(0, {x, y});
	}
	void Step(float seconds, float dt = 0.025f) {
		// The half rounds to the nearest count. A quotient that comes out just below a whole
		// number would otherwise lose a frame, and the counts in the cases below depend on exact
		// frames.
		for (int i = 0, frames = int(seconds / dt + 0.5f); i < frames; ++i) director().step(dt);
	}
	RefPtr<Scene> scene;
};
}

TEST_CASE_FIXTURE(Stage, "node: children keep the order of z and then of adding") {
	Node *a = Node::create(), *b = Node::create(), *c = Node::create();
	scene->addChild(a, 0, 7);
	scene->addChild(b, 0, 7);
	scene->addChild(c, -1, 8);
	CHECK(scene->childAt(0) == c);
	CHECK(scene->childByTag(7) == a);
	a->setZ(5);
	// A search by tag gives the first match in child order. With z 5 the node a now stands behind
	// b.
	CHECK(scene->childByTag(7) == b);
	a->setZ(0);
	// Back at z 0, a is ahead of b again: among equals the order of adding counts, not that of the
	// latest change of z.
	CHECK(scene->childByTag(7) == a);
	scene->removeChildByTag(7);
	CHECK(scene->childByTag(7) == b);
	b->setTag(kNoTag);
	// kNoTag matches nobody, not even b that carries it. The removal that follows therefore takes
	// nothing, and both b and c are left.
	CHECK(scene->childByTag(kNoTag) == nullptr);
	scene->removeChildByTag(kNoTag);
	CHECK(scene->childCount() == 2);
	// A node that has a parent is moved, not refused: b leaves the scene, which keeps c alone.
	c->addChild(b);
	CHECK(scene->childCount() == 1);
	CHECK(b->parent() == c);
	// The refusal is logged as an error, which has to be announced before the call that causes it.
	ExpectError("line:");
	b->addChild(c); // would close a circle
	CHECK(c->parent() == scene.get());
}

TEST_CASE_FIXTURE(Stage, "node: places count from the parent's lower left corner") {
	Node *parent = Node::create(), *child = Node::create();
	parent->setContentSize({100, 50});
	parent->setAnchor({0.5f, 0.5f});
	parent->setPosition(200, 100);
	parent->setScale(2, 1);
	child->setContentSize({10, 10});
	child->setPosition(10, 10);
	scene->addChild(parent);
	parent->addChild(child);
	// The parent's corner lies at 200 - 0.5 * 100 * 2 = 100 and 100 - 0.5 * 50 = 75. The child's
	// 10, 10 becomes 20, 10 by the scale, hence 120, 85, and its width doubles to 20.
	CHECK(child->windowBox() == Rect(120, 85, 20, 10));
	CHECK(child->toNode({130, 90}) == Point{5, 5});
	child->setRotation(90); // clockwise
	// Turned clockwise, the child's x axis points down, so one unit along it leads from 10, 10 to
	// 10, 9.
	Point right = child->toParent().apply(Point{1, 0});
	CHECK(right.x == doctest::Approx(10));
	CHECK(right.y == doctest::Approx(9));
	// A scale of 0 can't be undone. The way back into the node then gives the zero point instead
	// of dividing by zero.
	parent->setScale(0);
	CHECK(child->toNode({130, 90}) == Point{});
	Layer* layer = Layer::create();
	scene->addChild(layer);
	CHECK(layer->windowBox() == Rect(0, 0, 960, 640));
	layer->setScale(0.5f);
	// A layer shrinks about its middle: (960 - 480) / 2 = 240 and (640 - 320) / 2 = 160.
	CHECK(layer->windowBox() == Rect(240, 160, 480, 320));
}

TEST_CASE_FIXTURE(Stage, "timers: ten minutes in a blink") {
	Probe* probe = Add(scene);
	// 600 seconds are 24000 frames of 0.025. Rounding errors must not add up to a lost or an extra
	// call.
	probe->schedule(&Probe::OnTick, 1.f);
	Step(600);
	CHECK(probe->ticks == 600);
	CHECK(probe->time == doctest::Approx(600).epsilon(0.001));

	// repeats counts the calls after the first one, so 2 means three calls and 0 means one. A
	// delay stands in for the first interval. In the last row 140 frames of 0.3 give 60 calls only
	// if what exceeds an interval is carried over; if it were lost, each call would take three
	// frames and there would be 46.
	struct Case {
		float interval;
		int repeats;
		float delay, dt, seconds;
		int calls;
	};
	const Case cases[] = {
		{0, kForever, 0, 0.1f, 1, 10},
		{0.01f, kForever, 0, 0.1f, 1, 10}, // at most once a frame
		{1, 2, 3, 0.1f, 10, 3}, // after 3, 4 and 5 seconds
		{1, 2, 3, 0.1f, 4, 2},
		{2, 0, 0, 0.1f, 10, 1},
		{1, kForever, 0, 3.5f, 7, 2}, // whole intervals missed in a long frame are dropped
		{0.7f, kForever, 0, 0.3f, 42, 60},
	};
	for (const Case& one : cases) {
		CAPTURE(one.interval);
		CAPTURE(one.delay);
		probe->ticks = 0;
		// Scheduling the same method again replaces its timer. The fourth row stops with a call
		// still due at 5 seconds, and the fifth would count it if the old timer lived on.
		probe->schedule(&Probe::OnTick, one.interval, one.repeats, one.delay);
		Step(one.seconds, one.dt);
		CHECK(probe->ticks == one.calls);
	}
}

TEST_CASE_FIXTURE(Stage, "timers: wait off stage, start anew, end with the node") {
	// Held here, as no parent keeps the probe while it is off stage.
	RefPtr<Probe> probe(Probe::create());
	probe->schedule(&Probe::OnTick, 1.f);
	Step(5);
	CHECK(probe->ticks == 0);
	scene->addChild(probe);
	Step(0.5f);
	// With false the timer is kept and stands still. Half a second before and half a second after
	// the break make up the one interval, and the five seconds between don't count.
	probe->removeFromParent(false);
	Step(5);
	scene->addChild(probe);
	Step(0.5f);
	CHECK(probe->ticks == 1);
	CHECK(probe->time == doctest::Approx(1));
	Step(0.5f);
	// Half of the next interval has passed. Scheduling anew throws it away, so another half second
	// brings no call.
	probe->schedule(&Probe::OnTick, 1.f);
	Step(0.5f);
	CHECK(probe->ticks == 1);
	// The timer still counts as scheduled during its own call, and may be ended and replaced from
	// there.
	probe->onTick = [&] {
		CHECK(probe->isScheduled(&Probe::OnTick));
		probe->unschedule(&Probe::OnTick);
		probe->scheduleOnce(&Probe::OnTick, 0);
		probe->onTick = nullptr;
	};
	Step(0.5f);
	CHECK(probe->ticks == 2); // rescheduled at once, due in the next frame
	director().step(0);
	CHECK(probe->ticks == 3);
	probe->removeFromParent();
	scene->addChild(probe);
	Step(5);
	CHECK(probe->ticks == 3);
}

TEST_CASE_FIXTURE(Stage, "actions: end exactly and pass surplus time on") {
	Node* node = Node::create();
	scene->addChild(node);
	std::string log;
	auto note = [&](const char* text) {
		return action::call([&log, text](Node*) { log += text; });
	};
	node->runAction(action::sequence({action::moveTo(0.1f, {0.3f, 7}), note("a"), action::delay(0.1f), note("b"), action::moveBy(0, {1, 1}), note("c")}));
	// The move uses 0.1 of the 0.15 seconds and the delay gets the other 0.05. The next step of
	// 0.05 completes it, so b, the move of no length and c all come in that one frame.
	director().step(0.15f);
	CHECK(log == "a");
	CHECK(node->position() == Point{0.3f, 7});
	director().step(0.05f);
	CHECK(log == "abc");
	CHECK(node->position() == Point{1.3f, 8});
	CHECK(node->actionCount() == 0);

	node->setPosition(0, 0);
	node->runAction(action::moveBy(1, {10, 0}));
	node->runAction(action::jumpBy(1, {0, 10}, 50, 2));
	Step(0.25f);
	// A quarter of the way up is 2.5, and the first of two jumps is at its top of 50. Both actions
	// change the position at once, and neither may overwrite what the other adds.
	CHECK(node->position().y == doctest::Approx(52.5f));
	Step(0.75f);
	CHECK(node->position().x == doctest::Approx(10));
	CHECK(node->position().y == doctest::Approx(10));

	// Each round takes no time at all. It must run once a frame, ten dots for ten frames, since
	// looping until time is used up would never end.
	node->runAction(action::repeatForever(action::sequence({note("."), action::hide(), action::show()})));
	Step(0.25f);
	CHECK(log == "abc..........");
	node->stopAllActions();
	log.clear();
	node->runAction(action::repeat(action::sequence({action::delay(0.1f), note("x")}), 3));
	// The ends are compared exactly: easing must not leave a value slightly short, and 90 - 30
	// gives 60.
	node->runAction(action::together({action::fadeTo(0.2f, 100), action::easeIn(action::scaleTo(0.2f, 3)), action::sineInOut(action::sequence({action::rotateTo(0.1f, 90), action::rotateBy(0.1f, -30)}))}));
	Step(10);
	CHECK(log == "xxx");
	CHECK(node->opacity() == 100);
	CHECK(node->scale() == 3);
	CHECK(node->rotation() == 60);
}

TEST_CASE_FIXTURE(Stage, "actions: a started one waits for the next frame, and a step may end everything") {
	Node* node = Node::create();
	scene->addChild(node);
	int calls = 0;
	// The first action starts another and then removes the node. Neither the started one nor the
	// rest of the sequence may run afterwards, also not when the node is added again.
	node->runAction(action::sequence({action::call([&](Node* self) {
										  self->runAction(action::call([&](Node*) { ++calls; }));
									  }),
		action::removeSelf(), action::call([&](Node*) { calls += 100; })}));
	RefPtr<Node> held(node);
	director().step(0.1f);
	CHECK(calls == 0);
	CHECK(node->parent() == nullptr);
	scene->addChild(node);
	director().step(0.1f);
	CHECK(calls == 0);
	Action* tagged = action::delay(1);
	tagged->setTag(5);
	node->runAction(tagged);
	node->runAction(action::blink(1, 2));
	director().step(0.1f);
	CHECK_FALSE(node->isVisible());
	node->stopActions(5);
	CHECK(node->actionCount() == 1);
	node->stopAllActions();
	// Stopping a blink in its dark half makes the node visible again.
	CHECK(node->isVisible());
}

TEST_CASE_FIXTURE(Stage, "touches: order, claims and what is not asked") {
	Probe* low = Add(scene);
	Probe* window = Add(scene, 0, -130);
	Probe* page = Add(window, 0, -130);
	// Clears the three logs before the tap, which also drops the "+" of entering. Probes added
	// further down aren't cleared, so their logs grow from tap to tap.
	auto touch = [&] {
		low->log = window->log = page->log = "";
		Tap(10, 10);
		return low->log + "|" + window->log + "|" + page->log;
	};
	CHECK(touch() == "||be"); // children are asked before their parent
	window->setPriority(-131);
	CHECK(touch() == "|be|");
	page->setPriority(-131);
	CHECK(touch() == "||be");
	window->setPriority(-132);
	page->setPriority(-133);
	window->setPriority(-133); // the page has the number already and stays ahead
	CHECK(touch() == "||be");
	page->claims = false;
	// A refusal passes the touch on to the window, and the page hears no end of it.
	CHECK(touch() == "|be|b");
	page->claims = true;
	page->setSwallowsTouches(false);
	CHECK(touch() == "|be|be");
	// Hiding the window hides the page inside it too, so the touch falls through to low.
	window->setVisible(false);
	CHECK(touch() == "be||");
	page->setTakesTouchesWhileHidden(true);
	page->setSwallowsTouches(true);
	CHECK(touch() == "||be");
	page->setTouchEnabled(false);
	window->setVisible(true);
	// An opacity of 0 isn't the same as hidden: the window still gets the touch.
	window->setOpacity(0);
	CHECK(touch() == "|be|");
	// A layer that covers what lies below is heard first whatever the numbers say.
	Probe* cover = Add(scene, 1, 0);
	cover->setCoversBelow(true);
	CHECK(touch() == "||");
	CHECK(cover->log == "+be");
	cover->claims = false; // what it lets through, those below get
	CHECK(touch() == "|be|");
	cover->claims = true;
	Probe* above = Add(scene, 2, -1);
	CHECK(touch() == "||");
	CHECK(above->log == "+be");
	// A lock keeps its place below a cover, unless it is part of one.
	Probe* lock = Add(scene, 0, -200);
	touch();
	CHECK(lock->log == "+be");
	CHECK(above->log == "+be");
	lock->setCoversBelow(true);
	touch();
	CHECK(lock->log == "+be");
	CHECK(above->log == "+bebe");
}

TEST_CASE_FIXTURE(Stage, "touches: a container takes a drag over, a removed handler hears nothing more") {
	Probe* list = Add(scene, 0, -131);
	Probe* button = Add(list, 0, -132);
	list->takesOver = true;
	touches().began(0, {10, 10});
	// 5 units are too few for the list. At 30 it takes over: the button hears a cancel, and the
	// list gets moves without ever having had a beginning.
	touches().moved(0, {15, 10});
	touches().moved(0, {30, 10});
	touches().moved(0, {40, 10});
	touches().began(1, {5, 5}); // a second finger reaches nobody
	touches().ended(1, {5, 5});
	touches().ended(0, {40, 10});
	CHECK(button->log == "+bmc");
	CHECK(list->log == "+mme");
	touches().began(0, {10, 10});
	button->removeFromParent();
	touches().moved(0, {11, 10});
	touches().cancelAll();
	// Removal in the middle of a touch writes "-" but no "c", and the touch isn't handed to the
	// list.
	CHECK(button->log == "+bmcb-");
	touches().began(0, {10, 10});
	touches().cancelAll();
	CHECK(list->log == "+mmebc");

	// Everybody who had the touch hears that it has gone to the list.
	Probe* map = Add(scene);
	button = Add(list, 0, -132);
	button->setSwallowsTouches(false);
	// The list refuses the touch at first and may still take it over later.
	list->claims = false;
	list->log = "";
	touches().began(0, {10, 10});
	touches().moved(0, {30, 10});
	touches().ended(0, {40, 10});
	CHECK(button->log + "|" + list->log + "|" + map->log == "+bc|bme|+bc");
}

TEST_CASE_FIXTURE(Stage, "removal inside a callback ends everything at once and frees it later") {
	// Each case closes something from inside an event of a button that lies two levels deep.
	enum Closed {
		Itself,
		Parent,
		Sibling,
		WholeScene
	};
	enum Event {
		Timer,
		ActionCall,
		TouchEvent,
		MenuTap,
		Typing,
		ExitHook
	};
	for (Closed closed : {Itself, Parent, Sibling, WholeScene})
		for (Event event : {Timer, ActionCall, TouchEvent, MenuTap, Typing, ExitHook}) {
			CAPTURE(closed);
			CAPTURE(event);
			director().runScene(scene = Scene::create());
			director().step(0);
			RefPtr<Probe> window = Add(scene), button = Add(window), sibling = Add(window);
			// Puts the button ahead of its window and sibling, which have 0 and would compete for
			// the same tap.
			button->setPriority(-1);
			// Ticks every frame and so tells later whether the sibling is still on stage.
			sibling->schedule(&Probe::OnTick);
			auto close = [&] {
				if (closed == Itself) button->removeFromParent();
				if (closed == Parent) window->removeFromParent();
				if (closed == Sibling) sibling->removeFromParent();
				if (closed == WholeScene) director().runScene(scene = Scene::create());
				// One reference is the test's own. Another must exist while the callback runs, or
				// without the test the button would be freed in the middle of its own event.
				CHECK(button->refCount() > 1);
			};
			if (event == Timer) {
				button->schedule(&Probe::OnTick);
				button->onTick = close;
			}
			if (event == ActionCall) button->runAction(action::call([&](Node*) { close(); }));
			if (event == ExitHook) button->onExit = close;
			button->onTouch = close;
			if (event == TouchEvent) Tap(1, 1);
			if (event == MenuTap) {
				Menu* menu = Menu::create();
				MenuItem* item = MenuItem::create();
				item->setContentSize({10, 10});
				item->setCallback({button.get(), &Probe::OnTap});
				menu->addChild(item);
				button->addChild(menu);
				Tap(1, 1);
			}
			if (event == Typing) {
				EditBox* box = EditBox::create({10, 10}, nullptr);
				box->setDelegate(button.get());
				button->addChild(box);
				box->open();
				textInput().insert("x");
				// The typed letter may already have closed the box, so this also ends input for
				// one that has left.
				textInput().done();
			}
			if (event == ExitHook) button->removeFromParent();
			director().step(0.1f);
			director().step(0.1f);
			// An exit hook runs because the button itself is removed, so there it is gone even
			// when the hook closes just the sibling.
			CHECK(button->isRunning() == (closed == Sibling && event != ExitHook));
			int ticks = sibling->ticks;
			Step(1);
			CHECK((sibling->ticks > ticks) == (closed == Itself));
			// The hook refers to variables of this round, which end here.
			button->onExit = nullptr;
		}
}

TEST_CASE_FIXTURE(Stage, "director: tasks, back key, pause and the window's size") {
	std::string log;
	director().post([&] {
		log += "1";
		// A task posted by a task waits for the next frame, hence "12" first. The step during the
		// pause doesn't run it either.
		director().post([&] { log += "3"; });
	});
	director().post([&] { log += "2"; });
	director().step(0);
	CHECK(log == "12");
	Probe* probe = Add(scene);
	probe->schedule(&Probe::OnTick);
	touches().began(0, {10, 10});
	director().pause();
	director().step(5);
	CHECK(log == "12");
	director().resume();
	director().step(500);
	CHECK(log == "123");
	CHECK(probe->log == "+bc");
	// The first frame after a pause counts as 0.025 seconds however long it was, so timers don't
	// leap.
	CHECK(probe->time == 0.025f);

	Probe *settings = Add(scene), *window = Add(scene);
	for (Probe* layer : {probe, settings, window}) layer->setBackKeyEnabled(true);
	settings->claims = false;
	window->removeFromParent();
	director().backKey();
	// The later of the two is asked first, refuses, and the key goes on to the probe. The removed
	// window isn't asked.
	CHECK(settings->log == "+k");
	CHECK(probe->log == "+bck");
	CHECK(window->log == "+-");

	director().setFrameSize({1136, 640});
	CHECK(director().windowSize() == Size{1136, 640});
	director().setFrameSize({1920, 1200});
	director().setDesignSize({960, 640}, SizePolicy::ExactFit);
	CHECK(director().windowSize() == Size{960, 640});
	// The frame's y runs down, the window's up: 960 * 960 / 1920 = 480 and 640 - 300 * 640 / 1200
	// = 480.
	CHECK(director().toWindow({960, 300}) == Point{480, 480});
	director().setFrameSize({480, 320}, {100, 50});
	// The frame's origin is taken off first: (340 - 100) * 2 = 480 and 640 - (210 - 50) * 2 = 320.
	CHECK(director().toWindow({340, 210}) == Point{480, 320});
	// The director outlives the case, and others count on a window of 960 x 640.
	director().setFrameSize({960, 640});
	director().setDesignSize({960, 640}, SizePolicy::FixedHeight);
}
