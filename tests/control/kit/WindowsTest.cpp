/*
 * Checks how windows find their place, how tabs pass priorities and gates on to their pages, and
 * which touches a panel on the map takes. Small windows made for the purpose stand in for real
 * ones. A lower priority number is further ahead, so a page one ahead of a window at -130 has
 * -131.
 */
#include "control/widgets/RadioButtonConsole.h"
#include "data/stores/CHero.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "tests/control/kit/KitTest.h"

using namespace engine;

namespace {

struct Proud : LayerEx {
	static Proud* create() { return Create<Proud>(); }
	bool init() override {
		setPriority(-200);
		return LayerEx::init();
	}
};

struct Forge : TabWindow {
	static constexpr WindowPlace kPlace{9004, 10};
	static Forge* create() { return Create<Forge>(); }
	bool init() override {
		// One page takes the look's distance, one sits level with the window and one keeps the
		// -200 that it sets itself. The last also has a gate at level 30.
		static const Tab kTabs[] = {
			{1, PageOf<Proud>},
			Tab{1, PageOf<Proud>}.Ahead(0).Under(-7),
			Tab{1, PageOf<Proud>, {2, 30}}.Ahead(TabLook::kOwnPriority),
		};
		TabLook look;
		look.pageAhead = 1;
		look.frameAhead = 2;
		look.gatesCalls = false;
		return InitTabs(1, kTabs, look);
	}
	// Noted at the moment of the call, which proves that the page has its priority by then and not
	// only later.
	void PageShown(int) override { priorityWhenShown = OpenPage()->priority(); }
	using TabWindow::TabBar;
	int priorityWhenShown = 0;
};

struct Panel : LayerEx {
	bool init() override { return InitMapPanel("ccb/basicLayer.ccbi", {0, 0, 200, 100}); }
	Callback<Node*> buttonHandler(const std::string&) override { return {this, &Panel::CloseWindow}; }
	using LayerEx::TakeTouchesIn;
};

struct Ground : Node {
	bool touchBegan(const Touch&) override { return ++touches; }
	int touches = 0;
};

}

TEST_CASE_FIXTURE(KitTest, "windows: one that a script has put into a place is found there, and gets no second") {
	Node* scripted = Node::create();
	// The place is known by its tag alone, so a plain node under that tag counts as the open
	// window.
	InGameLayer()->addChild(scripted, 10, Forge::kPlace.tag);
	const int children = InGameLayer()->childCount();
	CHECK(IsWindowOpen<Forge>());
	CHECK(OpenWindow<Forge>() == nullptr);
	CHECK(InGameLayer()->childCount() == children);
	RemoveWindow<Forge>();
	CHECK(scripted->parent() == nullptr);
	CHECK(OpenWindow<Forge>());
}

TEST_CASE_FIXTURE(KitTest, "windows: each tab says its page's priority, and a call may pass a gate that a touch can't") {
	SetTexts({{2, "Later"}});
	MyHero().level = 29;
	Forge* forge = OpenWindow<Forge>();
	const int priorities[] = {-131, -130, -200};
	for (int tab = 0; tab < 3; ++tab) {
		// The hero is at 29, yet the call opens the third tab, because gatesCalls is false; the
		// touch further down is held back by the same gate.
		forge->SelPageByIndex(tab);
		CHECK(forge->priorityWhenShown == priorities[tab]);
		CHECK((forge->childByTag(-7) != nullptr) == (tab == 1));
	}
	forge->SelPageByIndex(0);
	forge->RadioCallBack(0); // the last tab
	CHECK(forge->GetSelectedPage() == 0);

	// Page and tab bar move along and keep their distances of 1 and 2.
	forge->setPriority(-153);
	CHECK(forge->OpenPage()->priority() == -154);
	CHECK(forge->TabBar()->priority() == -155);
}

TEST_CASE_FIXTURE(KitTest, "windows: a panel on the map takes only the touches on itself") {
	// These windows would take the touches before they got to the ground.
	RemoveWindow<Bench>();
	RemoveWindow<ChatMiniShowLayer>();
	auto* ground = Create<Ground>();
	ground->setPriority(-129);
	ground->setTouchEnabled(true);
	InGameLayer()->addChild(ground);
	auto* panel = Create<Panel>();
	// Moves the 200 by 100 area so that it ends at x = 180 and y = 70: a touch at 170 is on it,
	// one at 190 beside it.
	panel->setPosition(-20, -30);
	InGameLayer()->addChild(panel);

	Tap({170, 60});
	CHECK(ground->touches == 0);
	Tap({190, 60});
	CHECK(ground->touches == 1);
	// With an empty area the panel itself lets touches through to the ground, but its button still
	// works and closes it.
	panel->TakeTouchesIn({});
	Tap({170, 60});
	CHECK(ground->touches == 2);
	Tap(panel, 834);
	CHECK((ground->touches == 2 && !Shown<Panel>()));
}
