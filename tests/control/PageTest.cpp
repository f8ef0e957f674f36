/*
 * Tests the base classes of dialogs and tabbed windows with small trial versions of both.
 * TrialDialog answers through a callback and closes; TrialWindow switches between pages, of which
 * TrialListPage loads a layout that TrialLayout writes as text. The fixture puts this layout into
 * a temporary folder and adds that to the search path, which has to happen before a page is
 * opened. The last test loads the same layout into a class whose members don't fit it.
 */
#include "control/TabWindow.h"
#include "control/Window.h"
#include "control/widgets/RadioButtonConsole.h"
#include "data/records/Hero.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "engine/platform/Files.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/Format.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"

using namespace engine;

namespace {

// ---- A dialog

class TrialDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{9001, 20};
	static TrialDialog* create() { return Create<TrialDialog>(); }
	bool init() override {
		// An entry with two numbers covers the tags from the first to the second, so 101 and 102
		// both go to Answer, which gets the tag. 100 closes without an answer.
		static const Button<TrialDialog> kButtons[] = {
			{100, &TrialDialog::CloseWindow},
			{101, 102, &TrialDialog::Answer},
		};
		SetButtons("touchGaimingMenu", kButtons);
		return InitWindow("ccb/tishiScreen2.ccbi", {-143});
	}
	void SetText(const std::string& text) { m_Label2->setText(text); }
	void SetCallBack(const Callback<int>& answered) { m_answered = answered; }

private:
	void Answer(int tag) {
		// The answer goes out before the window closes, while the dialog that holds m_answered
		// surely still exists.
		m_answered(tag);
		CloseWindow();
	}
	WIDGET(Label, m_Label2);
	Callback<int> m_answered;
};

// ---- A window with tabs

class TrialListPage : public LayerEx, public TableSource {
public:
	static TrialListPage* create() { return Create<TrialListPage>(); }
	bool init() override {
		static const Button<TrialListPage> kButtons[] = {{201, 230, &TrialListPage::Feed}};
		// This name has to equal the layout's "selector", or the buttons wouldn't find their
		// methods.
		SetButtons("touchTrialMenu", kButtons);
		// The members are bound to the layout's nodes here, so m_listNode and the stars can only
		// be used afterwards.
		if (!InitPage("ccb/trial.ccbi")) return false;
		TableView* list = TableView::create(this, {200, 300});
		m_listNode->addChild(list);
		FollowPriority(list);
		for (const auto& star : m_starSprite) star->setOpacity(100);
		return true;
	}
	int cellCount(TableView*) override { return 50; }
	Size cellSize(TableView*, int) override { return {200, 40}; }
	TableCell* cellAt(TableView*, int index) override {
		TableCell* cell = TableCell::create();
		Label* label = Label::create(Format("row %d", index));
		label->setAnchor({0, 0});
		cell->addChild(label);
		return cell;
	}

private:
	void Feed(int tag) {
		// Stops at 10, so the bar's share never exceeds 1. Three taps make it 0.3.
		m_fed = std::min(m_fed + 1, 10);
		// Tags begin at 201 and the array at 0: button 207 changes m_Label[6], which the layout
		// calls m_Label7.
		m_Label[tag - 201]->setText("fed");
		CutBar(m_barSprite, float(m_fed) / 10);
		HaveNeed(m_countLabel, m_fed, 10);
	}
	WIDGET(Node, m_listNode);
	WIDGET(Sprite, m_barSprite);
	WIDGET(Label, m_countLabel);
	WIDGETS(Label, m_Label, 15);
	WIDGETS(Sprite, m_starSprite, 12);
	int m_fed = 0;
};

class TrialWindow : public TabWindow {
public:
	static constexpr WindowPlace kPlace{9002, 10};
	static TrialWindow* create() { return Create<TrialWindow>(); }
	bool init() override {
		// Four kinds of tab: an open one, one that needs level 30 and otherwise shows text 3, one
		// whose function hides it, and one with the text 0, which gets no tab and is reached only
		// by code.
		static const Tab kTabs[] = {
			{1, PageOf<TrialListPage>},
			{2, PageOf<LayerEx>, {3, 30}},
			{3, PageOf<LayerEx>, {}, [] { return false; }, -5},
			{0, PageOf<LayerEx>},
		};
		if (!InitTabs(4, kTabs)) return false;
		ShowPage(0);
		return true;
	}
};

// Builds a grid of five columns, 100 apart, with rows 90 apart. Number 7 is in the second row and
// column: its label is at (520, 350) and its button, with the tag 207, 40 below. Labels and stars
// each end in a comma because more nodes follow them; the buttons close their list, so there the
// comma goes in front of all but the first.
std::string TrialLayout() {
	std::string nodes;
	for (int i = 1; i <= 15; ++i) nodes += Format(R"({"label": "fish %d", "at": [%d, %d], "name": "m_Label%d"},)", i, 420 + (i - 1) % 5 * 100, 440 - (i - 1) / 5 * 90, i);
	for (int i = 1; i <= 12; ++i) nodes += Format(R"({"sprite": "star.qelp", "at": [%d, 120], "scale": 0.5, "name": "m_starSprite%d"},)", 380 + i * 40, i);
	std::string buttons;
	for (int i = 1; i <= 15; ++i) buttons += Format(R"(%s{"button": "food.qelp", "at": [%d, %d], "tag": %d})", i > 1 ? "," : "", 420 + (i - 1) % 5 * 100, 400 - (i - 1) / 5 * 90, 200 + i);
	return R"({"layer": [{"at": [100, 150], "name": "m_listNode"}, {"sprite": "bar.qelp", "at": [380, 180], "anchor": [0, 0.5], "name": "m_barSprite"}, {"label": "", "at": [560, 180], "name": "m_countLabel"},)" + nodes + R"({"menu": [)" + buttons + R"(], "name": "m_menu"}], "size": [960, 640], "selector": "touchTrialMenu"})";
}

struct PageTest : GameTest {
	PageTest() {
		Game();
		folder.write("ccb/trial.ccbi", TrialLayout());
		files::addSearchPath(folder.path());
	}
	TempFolder folder;
};

struct Listener : Ref {
	void OnAnswer(int tag) { answer = tag; }
	// No button has the tag 0, so 0 means that no answer came.
	int answer = 0;
};

}

TEST_CASE_FIXTURE(PageTest, "pages: a dialog answers and closes") {
	auto listener = RefPtr<Listener>::adopt(new Listener);
	for (int tag : {102, 101, 100}) {
		auto* dialog = OpenWindow<TrialDialog>();
		REQUIRE(dialog);
		// Opening a window that is open already gives back the same one instead of a second on
		// top.
		CHECK(OpenWindow<TrialDialog>() == dialog);
		CHECK((dialog->z() == 20 && dialog->tag() == 9001));
		dialog->SetText("Leave the team?");
		dialog->SetCallBack({listener.get(), &Listener::OnAnswer});
		if (tag == 100) Shot("dialog");
		// The listener outlives the round, so without this the check for tag 100 would see the
		// last round's 101.
		listener->answer = 0;
		Tap(dialog, tag);
		CHECK(listener->answer == (tag == 100 ? 0 : tag));
		CHECK(FindWindow<TrialDialog>() == nullptr);
	}
}

TEST_CASE_FIXTURE(PageTest, "pages: tabs open their pages, unless a gate is closed") {
	for (const auto& [id, text] : std::map<int, const char*>{{1, "Feed"}, {2, "Sell"}, {3, "From level 30"}, {4, "Fish"}}) DataConsts::GetInstance()->UpdateResourceStr(id, text);
	auto* window = OpenWindow<TrialWindow>();
	REQUIRE(window);
	auto* list = window->OpenPage<TrialListPage>();
	REQUIRE(list);
	// The page shown hangs on the window under the tag -2, which lets the test ask below whether
	// the old page is gone.
	CHECK(FindChild<TrialListPage>(window, -2) == list);
	for (int tag : {201, 207, 215}) Tap(list, tag);
	Step();
	Shot("tabs");

	// The tab bar, by touch: the second needs level 30, the third isn't there.
	const auto* bar = dynamic_cast<RadioButtonConsole*>(window->childByTag(-3)->childByTag(-4));
	REQUIRE(bar);
	Tap(bar->getSpriteByIdx(1));
	CHECK(window->GetSelectedPage() == 0);
	// A refused tab must not rebuild the page: it is the same object as before.
	CHECK(window->OpenPage<TrialListPage>() == list);
	MyHero().level = 30;
	Tap(bar->getSpriteByIdx(1));
	CHECK(window->GetSelectedPage() == 1);
	CHECK(FindChild<TrialListPage>(window, -2) == nullptr);
	CHECK_FALSE(bar->getSpriteByIdx(2)->isVisible());
	Tap(bar->getSpriteByIdx(2));
	CHECK(window->GetSelectedPage() == 1);
	window->SelPageByIndex(3); // has no tab
	CHECK(window->GetSelectedPage() == 3);
	// There is no page 17, so no page is open afterwards and OpenPage has nothing to return.
	window->SelPageByIndex(17);
	CHECK(window->OpenPage() == nullptr);

	Tap(window, 834);
	CHECK(FindWindow<TrialWindow>() == nullptr);
}

TEST_CASE_FIXTURE(PageTest, "pages: what a layout lacks is harmless and logged") {
	struct Odd : LayerEx {
		WIDGET(Label, m_Label1);
		WIDGET(Sprite, m_Label2); // a label, as the layout has it
		WIDGET(Menu, m_menu);
		WIDGET(Label, m_none);
		WIDGETS(Sprite, m_starSprite, 20);
	};
	// The using lines make the base class's protected helpers callable from the test, and the
	// counter shows whether a page was destroyed.
	struct Page : Odd {
		explicit Page(int* alive) : alive(alive) { ++*alive; }
		~Page() override { --*alive; }
		using LayerEx::Child;
		using LayerEx::InitWindow;
		using LayerEx::Item;
		int* alive;
	};
	// Declared before the pages, since their destructors still write to it.
	int alive = 0;
	{
		auto page = RefPtr<Page>::adopt(new Page(&alive));
		// A window whose layout is missing must not be kept alive by what the failed attempt set
		// up.
		CHECK_FALSE(page->InitWindow("ccb/none.ccbi"));
	}
	Step();
	CHECK(alive == 0);

	auto page = RefPtr<Page>::adopt(new Page(&alive));
	// An expected error is announced before the call that logs it. Here m_Label2 wants a Sprite
	// and the layout has a Label, so the member stays empty.
	ExpectError("function:assignMember");
	REQUIRE(page->InitWindow("ccb/trial.ccbi"));
	CHECK((page->m_Label1 && page->m_menu && !page->m_Label2 && !page->m_none));
	CHECK(page->m_Label1->text() == "fish 1");
	// Members that found no node still take calls. This goes for array places the layout doesn't
	// fill, such as 19, and for -1 and 500, which lie outside the array.
	page->m_none->setText("nobody sees this");
	page->m_starSprite[19]->addChild(Node::create());
	page->m_starSprite[-1]->setVisible(false);
	page->m_starSprite[500]->setVisible(false);
	// The twelfth star is the last real one; hiding the absent ones must not have touched it.
	CHECK(page->m_starSprite[11]->isVisible());
	ExpectError("ccb/trial.ccbi has nothing with the tag 999");
	page->Item(999)->setEnabled(false);
	page->Child<Label>(999)->setText("nobody");

	// Menus are asked just before their page, whatever number it gets.
	CHECK(page->m_menu->priority() == -131);
	page->setPriority(-150);
	CHECK(page->m_menu->priority() == -151);

	// These come only when the page enters the stage, so they are announced just before addChild.
	// The array wants 20 stars and the layout has 12; the last text is also how the names of stars
	// 13 to 19 begin.
	ExpectError("ccb/trial.ccbi has no m_none");
	ExpectError("ccb/trial.ccbi has no m_Label2");
	ExpectError("ccb/trial.ccbi has no m_starSprite20");
	ExpectError("ccb/trial.ccbi has no m_starSprite1");
	Game()->addChild(page);
}
