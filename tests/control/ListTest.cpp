/*
 * Checks the vertical list with simulated touches: filling rows on sight, scrolling, taps,
 * selection and buttons inside rows. Open builds a list whose rows are marked as delayed; the list
 * hands a row to Fill when it comes into sight, and filled notes the order. Row taps and button
 * clicks both go to taps, the latter as negative tags. DragBy works from the point that PressAt or
 * the last DragBy left behind, so a drag has to begin with PressAt.
 */
#include "control/lists/ObjScrollView.h"
#include "data/stores/CGuide.h"
#include "data/stores/DataMgr.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/platform/Files.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/Format.h"
#include "tests/support/GameTest.h"

using namespace engine;

namespace {

// A list that fills its rows as they come into sight, in a window of 200 x 240 at (100, 500).
struct ListTest : GameTest, Target {
	ListTest() { Game(); }

	ObjScrollView* Open(int rows, float height = 80) {
		list = ObjScrollView::spriteWithSize({200, 240});
		list->setPosition(100, 500);
		list->setCallBack({this, &ListTest::OnTap});
		list->setDelayCreator({this, &ListTest::Fill});
		for (int i = 0; i < rows; ++i) {
			ObjScrollCell* row = ObjScrollCell::spriteWithNULL();
			row->setSize({190, height});
			// Marks the row as still empty, and Fill takes the mark away. Without that a row would
			// count as unfilled after it got its label.
			row->SetDelay(true);
			list->addCell(row);
		}
		Game()->addChild(list);
		return list;
	}
	void Fill(ObjScrollCell* row, int index) {
		filled.push_back(index);
		Label* label = Label::create(Format("row %d", index));
		label->setAnchor({0, 1});
		row->addChild(label);
		row->SetDelay(false);
	}
	// The minus keeps a button's tag apart from a row's index.
	void OnButton(Node* button) { taps.push_back(-button->tag()); }
	void OnTap(int index) { taps.push_back(index); }
	void DragBy(float x, float y) { Drag((at = at + Point{x, y})); }
	void PressAt(float x, float y) { Press(at = {x, y}); }

	ObjScrollView* list = nullptr;
	std::vector<int> filled, taps;
	Point at;
};

using Ints = std::vector<int>;

}

TEST_CASE_FIXTURE(ListTest, "lists: rows are filled when they are first seen, also after a jump") {
	Open(5000);
	CHECK(filled == Ints{0, 1, 2});
	CHECK(list->getMaxHeight() == 400000);
	CHECK(list->getCellByIndex(4)->position() == Point{0, -320});

	filled.clear();
	// The window now reaches from 56010 to 56250. That cuts row 700 above and row 703, which
	// begins at 56240, below, so four rows are in sight.
	list->setCurHeight(80 * 700 + 10); // the first row is cut by the window's edge
	CHECK(filled == Ints{700, 701, 702, 703});
	list->moveByLength(80, true);
	Step(1);
	CHECK(filled.back() == 704);
	// The end is at 400000 - 240 = 399760, where row 4997 begins. Three more rows make 4 + 1 + 3 =
	// 8, and going back to the top adds none because rows 0 to 2 are filled already.
	list->showBottom();
	CHECK(filled.back() == 4999);
	CHECK(filled.size() == 8);
	list->showTop();
	CHECK(filled.size() == 8);
	Shot("list");
}

TEST_CASE_FIXTURE(ListTest, "lists: a drag follows the finger up to the ends") {
	Open(5); // 160 longer than the window
	PressAt(150, 450);
	DragBy(0, 20); // still on its row
	CHECK(list->Offset() == 0);
	DragBy(0, 50); // has left it
	CHECK(list->Offset() == 0);
	// The way held back so far is made up for: 20 + 50 + 30 = 100.
	DragBy(0, 30);
	CHECK(list->Offset() == 100);
	DragBy(0, 100);
	CHECK(list->Offset() == 160);
	DragBy(0, -90); // not back yet where the step began that reached the end
	CHECK(list->Offset() == 160);
	// The step that hit the end began 100 lower. The finger has now come back 110, so only 10 of
	// them move the list, from 160 to 150.
	DragBy(0, -20);
	CHECK(list->Offset() == 150);
	for (int i = 0; i < 10; ++i) DragBy(0, -0.5f); // a slow finger moves it too
	CHECK(list->Offset() == 145);
	Release();
	CHECK(taps.empty());
	CHECK(list->getCurHeight() == 145);

	// While isGuiding is set, neither the finger nor a move backwards changes the offset. A move
	// forwards still works and is cut from 245 to 160. The store outlives the list, so the flag
	// has to be cleared before the moves below.
	DataMgr::GetInstance()->GetGuide().isGuiding = true;
	PressAt(150, 450);
	for (int i = 0; i < 4; ++i) DragBy(0, 60);
	Release();
	list->moveByLength(-20, false);
	CHECK(list->Offset() == 145);
	list->moveByLength(100, false);
	CHECK(list->Offset() == 160);
	DataMgr::GetInstance()->GetGuide().isGuiding = false;

	list->moveByLength(-1000, false);
	CHECK(list->Offset() == 0);
	for (int to : {160, 160, 160}) {
		Step();
		// Row 4 would begin at 320, beyond the end, so the list stops at 160 and stays there when
		// asked again.
		list->SetCellMove(4, 80, 1000);
		Step(0.05f);
		CHECK(list->Offset() == float(to));
	}
	list->setCurHeight(0);
	Step();
	// Row 2 begins at 160 and the list goes 64 a step: 64, 128, then 160 instead of 192.
	list->SetCellMove(2, 80, 64);
	for (float offset : {64.f, 128.f, 160.f, 160.f}) {
		Step();
		CHECK(list->Offset() == doctest::Approx(offset));
	}
}

TEST_CASE_FIXTURE(ListTest, "lists: a tap is a press and a release on one row") {
	Open(2);
	struct Case {
		Point press, way, release;
		Ints taps;
	};
	const Case kCases[] = {
		{{150, 450}, {290, 430}, {120, 499}, {0}},
		{{150, 400}, {150, 400}, {150, 400}, {1}},
		{{299, 400}, {150, 400}, {150, 400}, {1}}, // beside the row's content, but in the window
		{{150, 450}, {150, 400}, {150, 450}, {}}, // left the row once
		{{150, 300}, {150, 300}, {150, 300}, {}}, // below the last row
		{{150, 510}, {150, 510}, {150, 510}, {}}, // above the window
	};
	for (const Case& one : kCases) {
		CAPTURE(one.press.y);
		taps.clear();
		Press(one.press);
		Drag(one.way);
		Drag(one.release);
		Release();
		CHECK(taps == one.taps);
	}

	// With four columns of 50 the index is row * 4 + column. The first tap is 125 across in row 1
	// and gives 4 + 2 = 6; the second, 200 across, would be column 4 and is held at 3, which gives
	// 7. With 0 columns the plain row number is back.
	list->setMuchCol(true, 4, 50);
	taps.clear();
	Tap({225, 400});
	Tap({300, 400}); // on the window's edge: still the last column
	list->setMuchCol(true, 0, 50);
	Tap({225, 400});
	CHECK(taps == Ints{6, 7, 1});

	// Whoever leaves the stage and comes back still hears taps.
	taps.clear();
	// Keeps the list alive while it has no parent. The press is still open when it leaves, and
	// must not become a tap later.
	RefPtr<Node> held(list);
	Press({150, 450});
	list->removeFromParent(false);
	Release();
	Game()->addChild(list);
	Tap({150, 450});
	CHECK(taps == Ints{0});
}

TEST_CASE_FIXTURE(ListTest, "lists: touched rows light up, selected ones stay marked") {
	struct Cell : ObjScrollCell {
		explicit Cell(int* selected) : selected(selected) { setSize({200, 60}); }
		void selCallback(int index, bool isSelected) override {
			if (isSelected) *selected = index;
		}
		int* selected;
	};
	int selected = -1;
	list = ObjScrollView::spriteWithSize({200, 240});
	list->setPosition(100, 500);
	list->setCallBack({this, &ListTest::OnTap});
	// A new Cell already has one reference, which adopt takes over without adding another.
	for (int i = 0; i < 3; ++i) list->addCell(RefPtr<Cell>::adopt(new Cell(&selected)));
	Game()->addChild(list);

	const auto marked = [&](int row) { return list->getCellByIndex(row)->childByTag(111) != nullptr; };
	Press({150, 420});
	CHECK(list->getCellByIndex(1)->childCount() == 1);
	Shot("list_touched");
	Release();
	CHECK(list->getCellByIndex(1)->childCount() == 0);

	list->setStaySelEffect(true);
	list->setSelCallback(true);
	Tap({150, 420});
	CHECK((marked(1) && selected == 1));
	// Selecting by code also calls both callbacks, hence the 2 in taps. An index past the end
	// keeps the old mark, while -1 removes it; neither of them is reported.
	list->setSelectByIndex(2);
	CHECK((marked(2) && !marked(1) && selected == 2));
	CHECK(taps == Ints{1, 1, 2});
	list->setSelectByIndex(3);
	CHECK(marked(2));
	list->setSelectByIndex(-1);
	CHECK_FALSE(marked(2));
	files::setPictureProvider({}); // the frame's picture is missing now
	CHECK(list->selCell(0, true) == -1);
	CHECK(taps.size() == 3);

	// Two rows of 60 remain and the last closes up to -60. There is no row 7, so that call changes
	// nothing.
	list->removeObjectWithIndex(1);
	list->removeObjectWithIndex(7);
	CHECK((list->GetCellNum() == 2 && list->getMaxHeight() == 120));
	CHECK(list->getCellByIndex(1)->position() == Point{0, -60});
	list->ClearAll();
	CHECK((list->getCellByIndex(0) == nullptr && list->getMaxHeight() == 0));
}

TEST_CASE_FIXTURE(ListTest, "lists: a drag from a row's button scrolls and doesn't click") {
	Open(5);
	Menu* menu = Menu::create();
	MenuItem* button = MenuItem::create("cm_competeBtn.qelp");
	button->setPosition(100, -40);
	button->setCallback({this, &ListTest::OnButton});
	menu->addChild(button, 0, 5);
	// The lower number is asked first, so the menu gets the touch before the list at -131. The
	// list must still be able to take over once the finger moves far enough.
	menu->setPriority(-140);
	list->getCellByIndex(0)->addChild(menu);
	list->setPriority(-131);

	PressAt(200, 460);
	DragBy(0, 5);
	Release();
	CHECK(taps == Ints{-5});
	PressAt(200, 460);
	DragBy(0, 30);
	DragBy(0, 30);
	Release();
	CHECK(taps == Ints{-5});
	// Of the two steps of 30, only the second scrolls; neither the button nor the row reports
	// anything.
	CHECK(list->Offset() == 30);
}
