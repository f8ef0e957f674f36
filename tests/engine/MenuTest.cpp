#include "engine/Menu.h"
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
