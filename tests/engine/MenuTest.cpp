#include "engine/Menu.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "tests/support/Stage.h"

using namespace engine;

namespace {
struct MenuStage : Stage {
	struct Page : Layer {
		static Page* create() { return Create<Page>(); }
		bool touchBegan(const Touch&) override {
			log += "page ";
			return true;
		}
		void OnTap(Node* sender) {
			log += std::to_string(sender->tag()) + " ";
			if (onTap) onTap();
		}
		void OnSlide(Slider* slider) { log += std::to_string(int(slider->value() * 100 + 0.5f)) + " "; }
		std::string log;
		std::function<void()> onTap;
	};

	MenuStage() {
		page = Page::create();
		page->setTouchEnabled(true);
		scene->addChild(page);
		menu = Menu::create();
		page->addChild(menu);
		for (int tag : {1, 2}) Add(tag, {100.f * float(tag), 100});
	}
	MenuItem* Add(int tag, Point at) {
		MenuItem* item = MenuItem::create("a.png");
		item->setPosition(at);
		item->setCallback({page.get(), &Page::OnTap});
		menu->addChild(item, 0, tag);
		return item;
	}
	std::string Log() { return std::exchange(page->log, ""); }

	RefPtr<Page> page;
	RefPtr<Menu> menu;
};
}

TEST_CASE_FIXTURE(MenuStage, "menu: a button reports once, on release inside it") {
	Tap({100, 100});
	CHECK(Log() == "1 ");
	Tap({100, 121});
	CHECK(Log() == "page "); // beside the buttons the page gets the touch

	Press({100, 100});
	CHECK(menu->item(1)->isPressed());
	Drag({100, 200});
	CHECK_FALSE(menu->item(1)->isPressed());
	Release();
	CHECK(Log() == "");
	Press({100, 100});
	Drag({200, 100}); // another button takes no part
	Drag({101, 100});
	Release();
	CHECK(Log() == "1 ");

	Add(3, {200, 100});
	Tap({200, 100});
	CHECK(Log() == "3 "); // the topmost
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
	menu->item(1)->setScale(0);
	Tap({101, 100});
	CHECK(Log() == "page ");
}

TEST_CASE_FIXTURE(MenuStage, "menu: a press can be ended from code and by removal") {
	MenuItem* item = menu->item(1);
	Press({100, 100});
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
	Press({100, 100}); // the host loses its end
	Tap({100, 100});
	CHECK(Log() == "1 ");
	Press({100, 100});
	item->removeFromParent();
	Release();
	CHECK(Log() == "");

	// Closing everything from within the callback.
	page->onTap = [&] {
		page->removeFromParent();
		menu->removeAllChildren();
	};
	Tap({200, 100});
	Step();
	CHECK(Log() == "2 ");
	CHECK(menu->childCount() == 0);
}

TEST_CASE_FIXTURE(MenuStage, "menu: a hasty second tap does nothing that the first didn't") {
	const Point place{200, 100};
	RefPtr<MenuItem> item;
	const auto replace = [&](int tag) {
		if (item) item->removeFromParent();
		item = Add(tag, place);
	};
	struct {
		const char* change;
		std::function<void()> happens;
		const char* taps; // one, another 0.1 s after the change, and one when it has been there for half a second
		bool mayComeLate = true; // else the second tap of two is only known by the time that has passed
	} const kCases[] = {
		{"nothing", [] {}, "3 3 3 "},
		{"the same button is built anew", [&] { replace(3); }, "3 3 3 "},
		{"another one comes", [&] { Add(4, place); }, "3 4 "},
		{"another one comes, and the phone hangs", [&] {
			 Add(4, place);
			 Step(1, 0.6f);
		 },
			"3 4 "},
		{"another one moves up", [&] { item->removeFromParent(); }, "3 2 ", false},
		{"it is covered", [&] {
			 Page* cover = Page::create();
			 cover->setTouchEnabled(true);
			 cover->setCoversBelow(true);
			 page->addChild(cover, 1, 5);
		 },
			"3 "},
		{"it says something else", [&] { item->addChild(Label::create("Start")); }, "3 3 ", false},
		{"it counts", [&] { item->addChild(Label::create("12")); }, "3 3 3 "},
		{"it stands for something else", [&] { item->setMeaning(7); }, "3 3 "},
		{"it closes with all around it", [&] { menu->removeFromParent(); }, "3 page "},
	};
	for (const float delay : {0.f, 3.f}) // of the server's answer
		for (const auto& each : kCases) {
			if (delay > 0 && !each.mayComeLate) continue;
			CAPTURE(each.change);
			CAPTURE(delay);
			if (!menu->parent()) page->addChild(menu);
			replace(3);
			Step(40);
			TapAtOnce(place);
			Step(int(delay / 0.025f));
			each.happens();
			Step(4);
			TapAtOnce(place);
			Step(20);
			TapAtOnce(place);
			CHECK(Log() == each.taps);
			page->removeChildByTag(5);
			menu->removeChildByTag(4);
		}

	// Who taps in turns knows both: a step, and the notice that it brings.
	page->addChild(menu);
	replace(3);
	Step(40);
	page->onTap = [&] { menu->item(4) ? menu->item(4)->removeFromParent() : void(Add(4, place)); };
	for (int tap = 0; tap < 7; ++tap) {
		TapAtOnce(place);
		Step(8);
	}
	CHECK(Log() == "3 4 3 4 3 ");
	page->onTap = nullptr;
	menu->removeChildByTag(4);

	// Who has just seen "start" become "stop" doesn't start again by tapping that twice.
	replace(3);
	Step(40);
	for (const auto& [meaning, frames] : {std::pair{1, 24}, {0, 4}}) {
		TapAtOnce(place);
		item->setMeaning(meaning);
		Step(frames);
	}
	TapAtOnce(place);
	CHECK(Log() == "3 3 ");

	// What lies below a button that has removed itself isn't meant either.
	Add(5, {400, 100});
	page->onTap = [&] { menu->removeChildByTag(5); };
	for (int tap = 0; tap < 2; ++tap) TapAtOnce({400, 100});
	CHECK(Log() == "5 ");
	page->onTap = nullptr;

	// A neighbour that is tapped as quickly is meant, and so is a drag.
	replace(3);
	Step(40);
	TapAtOnce({151, 100});
	TapAtOnce({149, 100});
	CHECK(Log() == "3 1 ");
	Step(40);
	TapAtOnce(place);
	replace(4);
	touches().began(0, place);
	Drag({200, 140});
	Drag(place);
	Release();
	CHECK(Log() == "3 4 ");
}

TEST_CASE_FIXTURE(MenuStage, "menu: the press animation never drifts") {
	MenuItem* item = menu->item(1);
	item->setScale(0.5f);
	item->setPressAnimation();
	Tap({100, 100});
	Step(8);
	CHECK(item->pressScale() == doctest::Approx(1.2));
	for (int i = 0; i < 20; ++i) {
		Tap({100, 100});
		Step(i);
	}
	Step(20);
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
	item->setContentSize({200, 40});
	CHECK_FALSE(item->setPicture(MenuItem::Normal, "missing.png"));
	item->setPicture(MenuItem::Selected, "a.png");
	CHECK(item->size() == Size{200, 40});
	item->setOpacity(7);
	item->setPicture(MenuItem::Normal, Sprite::create("a.png"));
	CHECK(item->size() == Size{100, 40});
	CHECK(item->picture(MenuItem::Normal)->opacity() == 7);
	item->setPicture(MenuItem::Normal, nullptr);
	CHECK(item->picture(MenuItem::Normal) == nullptr);
}

TEST_CASE_FIXTURE(MenuStage, "menu: a button may stand in its own picture, which is then drawn once") {
	Sprite* picture = Sprite::create("a.png");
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
	CHECK(Log() == "7 50 100 ");
	slider->setEnabled(false);
	Tap({460, 300});
	CHECK(Log() == "page ");
	CHECK(slider->value() == 1);
}
