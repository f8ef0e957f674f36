/*
 * Plays touches on menus and sliders and compares what they report with a log. A page lies under
 * the menu, takes the touches that no button wants and also receives the callbacks, so one string
 * shows who got what and in which order. Time passes only through the frames a test runs, which
 * decides when animations and the rest after a window change are over.
 */
#include "engine/Menu.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "tests/support/Stage.h"

using namespace engine;

namespace {
struct MenuStage : Stage {
	struct Page : Layer {
		static Page* create() { return Create<Page>(); }
		// Taking the touch even after removing itself lets a test close a window from within its
		// own touch.
		bool touchBegan(const Touch&) override {
			log += "page ";
			if (closes) removeFromParent();
			return true;
		}
		// Logs before calling the hook, so the report is there even if the hook takes the page
		// down.
		void OnTap(Node* sender) {
			log += std::to_string(sender->tag()) + " ";
			if (onTap) onTap();
		}
		void OnSlide(Slider* slider) { log += std::to_string(int(slider->value() * 100 + 0.5f)) + " "; }
		std::string log;
		std::function<void()> onTap;
		bool closes = false; // at the first touch
	};

	// The picture is 100 by 40, so button 1 reaches from 50 to 150 across and from 80 to 120
	// upwards, and button 2 follows right beside it.
	MenuStage() {
		page = Page::create();
		page->setTouchEnabled(true);
		scene->addChild(page);
		menu = Menu::create();
		page->addChild(menu);
		for (int tag : {1, 2}) Add(tag, {100.f * float(tag), 100});
	}
	// Adds to whichever menu is current but reports to the first page, so buttons of windows
	// opened later end up in the same log.
	MenuItem* Add(int tag, Point at) {
		MenuItem* item = MenuItem::create("a.png");
		item->setPosition(at);
		item->setCallback({page.get(), &Page::OnTap});
		menu->addChild(item, 0, tag);
		return item;
	}
	// Empties the log as well, so each check sees only what happened since the last one.
	std::string Log() { return std::exchange(page->log, ""); }

	RefPtr<Page> page;
	RefPtr<Menu> menu;
};
}

TEST_CASE_FIXTURE(MenuStage, "menu: a button reports once, on release inside it") {
	Tap({100, 100});
	CHECK(Log() == "1 ");
	// One point above the button's upper edge at 120.
	Tap({100, 121});
	CHECK(Log() == "page "); // beside the buttons the page gets the touch

	Press({100, 100});
	CHECK(menu->item(1)->isPressed());
	Drag({100, 200});
	CHECK_FALSE(menu->item(1)->isPressed());
	Release();
	CHECK(Log() == "");
	Press({100, 100});
	// The press stays with button 1. Over button 2 it is merely suspended, and coming back makes
	// the release count again.
	Drag({200, 100}); // another button takes no part
	Drag({101, 100});
	Release();
	CHECK(Log() == "1 ");

	Add(3, {200, 100});
	Tap({200, 100});
	CHECK(Log() == "3 "); // the topmost
	// A disabled button lets the touch through to button 2 beneath it, and once that is hidden
	// too, the page gets it.
	menu->item(3)->setEnabled(false);
	Tap({200, 100});
	menu->item(2)->setVisible(false);
	Tap({200, 100});
	CHECK(Log() == "2 page ");
	menu->item(3)->activate();
	CHECK(Log() == "");
	menu->setEnabled(false);
	Tap({100, 100});
	CHECK(Log() == "page ");
	menu->setEnabled(true);
	// A scale of 0 can't be inverted to find the touched place, so the button has to count as
	// missed.
	menu->item(1)->setScale(0);
	Tap({101, 100});
	CHECK(Log() == "page ");
}

TEST_CASE_FIXTURE(MenuStage, "menu: a press can be ended from code and by removal") {
	MenuItem* item = menu->item(1);
	Press({100, 100});
	// Reports at once. The finger is still down, but its later movement and release must not
	// report again.
	item->endPress(true);
	Drag({101, 100});
	Release();
	CHECK(Log() == "1 ");
	Press({100, 100});
	item->endPress(false);
	Release();
	Press({100, 100});
	item->setEnabled(false);
	Release();
	item->setEnabled(true);
	Press({100, 100});
	touches().cancelAll();
	Release();
	CHECK(Log() == "");
	// This press gets no release. The next one with the same finger has to replace it, and only
	// one report may come.
	Press({100, 100}); // the host loses its end
	Tap({100, 100});
	CHECK(Log() == "1 ");
	Press({100, 100});
	item->removeFromParent();
	Release();
	CHECK(Log() == "");

	// Closing everything from within the callback.
	page->onTap = [&] {
		// Takes away the page and the very button whose callback is running; the fixture's
		// pointers keep page and menu alive for the checks.
		page->removeFromParent();
		menu->removeAllChildren();
	};
	Tap({200, 100});
	Step();
	CHECK(Log() == "2 ");
	CHECK(menu->childCount() == 0);
}

TEST_CASE_FIXTURE(MenuStage, "menu: a tap rests where another window has come to lie under the last one, and nowhere else") {
	const Point place{200, 100}, elsewhere{100, 100};
	page->setCoversBelow(true);
	RefPtr<Page> window;
	// Makes the new window's menu the current one, with button 3 where the page has button 2 and
	// button 4 where it has button 1.
	const auto open = [&](int z = 0) {
		window = Page::create();
		window->setTouchEnabled(true);
		window->setCoversBelow(true);
		scene->addChild(window, z);
		menu = Menu::create();
		window->addChild(menu);
		for (int tag : {3, 4}) Add(tag, tag == 3 ? place : elsewhere);
	};
	const auto close = [&] { window->removeFromParent(); };
	const std::function<void()> nothing = [] {};
	// A tap that falls into the rest leaves no entry: "2 3 " means that the second of three taps
	// was swallowed. In the row with the hang, one long frame of 0.6 s must not use up the rest.
	const struct {
		const char* change;
		std::function<void()> before, happens;
		Point second;
		const char* taps; // one, another 0.1 s after the change, and one half a second later
	} kCases[] = {
		{"nothing", nothing, nothing, place, "2 2 2 "},
		{"another button comes", nothing, [&] { Add(5, place); }, place, "2 5 5 "},
		{"a window opens", nothing, [&] { open(); }, place, "2 3 "},
		{"a window opens, and the phone hangs", nothing, [&] {
			 open();
			 Step(1, 0.6f);
		 },
			place, "2 3 "},
		{"a window opens below", nothing, [&] { open(-1); }, place, "2 2 2 "},
		{"a window opens, and he taps elsewhere", nothing, [&] { open(); }, elsewhere, "2 4 3 "},
		{"a window closes", [&] { open(); }, close, place, "3 2 "},
		{"a window is hidden", [&] { open(); }, [&] { window->setVisible(false); }, place, "3 2 "},
	};
	// With frames of 0.025 s the longer delay is about 120 of them. The outcome must be the same,
	// so the rest depends on where the last tap was, not on how long ago.
	for (const float delay : {0.f, 3.f}) // of the server's answer
		for (const auto& each : kCases) {
			CAPTURE(each.change);
			CAPTURE(delay);
			each.before();
			// One second, so that a window opened by the step before has finished its own rest.
			Step(40);
			TapAtOnce(place);
			Step(int(delay / 0.025f));
			each.happens();
			Step(4);
			TapAtOnce(each.second);
			Step(20);
			TapAtOnce(place);
			CHECK(Log() == each.taps);
			if (window) close();
			// open has pointed menu at the window's, so the page's own is fetched again and button
			// 5 removed for the next row.
			menu = dynamic_cast<Menu*>(page->childAt(0));
			menu->removeChildByTag(5);
		}

	// Who closes a popup by a tap beside it has seen what it uncovers.
	open();
	window->closes = true;
	Step(40);
	// The first tap goes to the window, which writes into its own log and closes. The second
	// reaches the page, which gives the "page " below.
	for (int tap = 0; tap < 2; ++tap) TapAtOnce({200, 300});
	TapAtOnce(place);
	CHECK(Log() == "page 2 ");

	// A finger that is still down is asked as soon as the rest is over, a drag at once.
	open();
	touches().began(0, place);
	// 19 frames are 0.475 s, still within the rest of half a second; two more make 0.525 s.
	Step(19);
	CHECK(!menu->pressedItem());
	Step(2);
	CHECK(menu->pressedItem());
	Release();
	CHECK(Log() == "3 ");
	open();
	touches().began(0, place);
	// Still inside button 3, which reaches from 150 to 250, so the movement alone ends the rest.
	Drag({240, 100});
	CHECK(menu->pressedItem());
	Release();
	CHECK(Log() == "3 ");

	// A question takes neither taps nor drags, wherever the last tap was.
	open();
	// With this set the last tap's place doesn't matter: it was elsewhere, yet the press at this
	// place is swallowed, and dragging doesn't end the rest either.
	window->setRestsAtFirst(true);
	TapAtOnce(elsewhere);
	touches().began(0, place);
	for (const Point at : {Point{240, 100}, place}) Drag(at);
	Release();
	CHECK(Log() == "");
	Step(20);
	TapAtOnce(place);
	CHECK(Log() == "3 ");
}

TEST_CASE_FIXTURE(MenuStage, "menu: the press animation never drifts") {
	MenuItem* item = menu->item(1);
	item->setScale(0.5f);
	item->setPressAnimation();
	Tap({100, 100});
	Step(8);
	CHECK(item->pressScale() == doctest::Approx(1.2));
	// The pauses grow from 0 to 19 frames, so new taps catch the animation at many different
	// points.
	for (int i = 0; i < 20; ++i) {
		Tap({100, 100});
		Step(i);
	}
	Step(20);
	// Compared exactly: the press has a factor of its own, which must return to 1 without rounding
	// left over and leave the scale of 0.5 alone.
	CHECK(item->pressScale() == 1);
	CHECK(item->scale() == 0.5f);
	Tap({100, 100});
	Step(3);
	item->removeFromParent(false);
	CHECK(item->pressScale() == 1);
}

TEST_CASE_FIXTURE(MenuStage, "menu: pictures can be replaced, and the size follows the normal one") {
	CHECK(MenuItem::create("missing.png") == nullptr);
	MenuItem* item = MenuItem::create();
	CHECK(item->size() == Size{0, 0});
	CHECK(item->setPicture(MenuItem::Normal, "a.png"));
	CHECK(item->size() == Size{100, 40});
	// A size set by hand survives a failed replacement and a new selected picture. Only a new
	// normal picture brings back 100 by 40.
	item->setContentSize({200, 40});
	CHECK_FALSE(item->setPicture(MenuItem::Normal, "missing.png"));
	item->setPicture(MenuItem::Selected, "a.png");
	CHECK(item->size() == Size{200, 40});
	item->setOpacity(7);
	item->setPicture(MenuItem::Normal, Sprite::create("a.png"));
	CHECK(item->size() == Size{100, 40});
	// The new picture takes over the opacity the button already had.
	CHECK(item->picture(MenuItem::Normal)->opacity() == 7);
	item->setPicture(MenuItem::Normal, nullptr);
	CHECK(item->picture(MenuItem::Normal) == nullptr);
}

TEST_CASE_FIXTURE(MenuStage, "menu: a button may stand in its own picture, which is then drawn once") {
	Sprite* picture = Sprite::create("a.png");
	// Makes a circle: the button is a child of the picture it shows. Drawing has to stop at the
	// second visit instead of going round.
	picture->addChild(MenuItem::create(picture));
	menu->addChild(picture);
	director().draw();
	picture->removeAllChildren(); // they hold each other
}

TEST_CASE_FIXTURE(MenuStage, "slider: follows the finger within its range") {
	CHECK(Slider::create("a.png", "missing.png", "a.png") == nullptr);
	Slider* slider = Slider::create("track.png", "progress.png", "thumb.png");
	slider->setPosition(500, 300); // from 450 to 550
	slider->setCallback({page.get(), &Page::OnSlide});
	page->addChild(slider);
	slider->setValue(0.5f);
	CHECK(Log() == "");
	Press({460, 300});
	Drag({500, 300});
	Drag({700, 300});
	Drag({800, 300});
	Release();
	// Four positions give three reports: 700 is already beyond the end and counts as 100, so 800
	// changes nothing. Setting the value from code above reported nothing either.
	CHECK(Log() == "7 50 100 ");
	slider->setEnabled(false);
	Tap({460, 300});
	CHECK(Log() == "page ");
	CHECK(slider->value() == 1);
}
