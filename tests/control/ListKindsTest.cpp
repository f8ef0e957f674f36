/*
 * Drives the list controls with simulated touches and checks offsets, cell positions and
 * callbacks. The base fixture shows a list at a fixed spot and notes in taps and pages what the
 * callbacks report; the fixtures derived from it add rows that are filled late and a table that
 * listens to itself. Expected numbers follow from the sizes: a list scrolls at most by its
 * content's length less its window's. Since the notes pile up, a test either clears them or
 * compares the whole history.
 */
#include "control/dialogs/ListOptionDialog.h"
#include "control/lists/ObjGridScrollView.h"
#include "control/lists/ObjScrollHorView.h"
#include "control/lists/ObjectScrollViewPage.h"
#include "control/lists/ScrollViewCell.h"
#include "control/lists/ScrollViewNode.h"
#include "control/lists/TableViewEx.h"
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/NineSlice.h"
#include "engine/Sprite.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/Format.h"
#include "tests/support/GameTest.h"
#include <climits>

using namespace engine;

namespace {

using Ints = std::vector<int>;

struct ListKindsTest : GameTest, Target {
	ListKindsTest() { Game(); }

	// At (100, 500), hearing taps.
	template <class List> List* Show(List* list) {
		// The lists built on cells hang down from this point, so a list of 300 x 100 covers x 100
		// to 400 and y 400 to 500. A touch at y 450 is 50 below the list's top.
		list->setPosition(100, 500);
		Game()->addChild(list);
		return list;
	}
	// A cell's origin is its top left corner, hence the negative y values. The order of the
	// children matters: the icon is child 1, which the test of the pulsing selection asks for by
	// number.
	static ObjScrollCell* Cell(float width, float height, int number = 0) {
		ObjScrollCell* cell = ObjScrollCell::spriteWithNULL();
		cell->setSize({width, height});
		NineSlice* back = NineSlice::create("UI/Button_nor.qelp");
		back->setContentSize({width - 4, height - 4});
		back->setAnchor({0, 1});
		back->setPosition(2, -2);
		cell->addChild(back);
		Sprite* icon = Sprite::create("item/equip1.qelp");
		icon->setScale(0.4f);
		icon->setPosition(width / 2, -height / 2);
		cell->addChild(icon);
		Label* label = Label::create(Format("%d", number));
		label->setPosition(12, -14);
		cell->addChild(label);
		return cell;
	}
	void Swipe(Point from, Point by, int steps = 4) {
		Press(from);
		// Each point is counted from the start and not from the last one: a swipe by -200 in 4
		// steps passes -50, -100, -150 and -200. Many small steps matter because the step that
		// starts a drag may not scroll.
		for (int i = 1; i <= steps; ++i) Drag(from + by * (float(i) / float(steps)));
		Release();
	}
	void OnTap(int index) { taps.push_back(index); }
	// Row and button share one number: button 1 of row 0 gives 1, button 2 of row 1 would give
	// 102. Button 1 of row 0 thus looks like a plain tap on row 1, so the order of the taps has to
	// tell them apart.
	void OnSubTap(int button, int row) { taps.push_back(100 * row + button); }
	void OnPage(int end) { pages.push_back(end); }

	Ints taps, pages;
};

}

TEST_CASE_FIXTURE(ListKindsTest, "lists: a row of cells is dragged sideways") {
	ObjScrollHorView* list = Show(ObjScrollHorView::spriteWithSize({300, 100}));
	list->setCallBack({this, &ListKindsTest::OnTap});
	for (int width : {100, 150, 120}) list->addCell(Cell(float(width), 90, width));
	// The sign is turned so that x is where the content lies relative to the window: scrolled by
	// 70, it begins at -70.
	const auto x = [&] { return -list->Offset(); };
	// In this sideways list the "height" is the sum of the widths, 100 + 150 + 120. The third cell
	// begins after the first two, at 250.
	CHECK(list->getMaxHeight() == 370);
	CHECK(list->getCellByIndex(2)->position() == Point{250, 0});

	// The finger goes 200, but the content is only 370 - 300 = 70 longer than the window. The tap
	// at x 390 then hits 290 + 70 = 360 in the content, which is cell 2.
	Swipe({390, 450}, {-200, 0});
	CHECK(x() == -70);
	Tap({390, 450});
	CHECK(taps == Ints{2});
	list->moveByLength(30, false); // to the right
	CHECK(x() == -40);
	list->moveByLength(100, false);
	CHECK(x() == 0);
	list->showRight();
	CHECK(x() == -70);

	list->setStaySelEffect(true);
	// Still scrolled by 70, x 120 is 90 in the content and so just inside cell 0. The child with
	// the tag 111 is the mark of the selected cell.
	Tap({120, 450});
	CHECK(list->getCellByIndex(0)->childByTag(111));
	// Selecting with false moves the mark without a callback, which is why taps ends with the 0 of
	// the touch.
	list->selectCellByIndex(1, false);
	CHECK_FALSE(list->getCellByIndex(0)->childByTag(111));
	Shot("list_sideways");
	CHECK(taps == Ints{2, 0});

	// The 150 of the removed cell go, and the cell behind it closes up to 100.
	list->removeObjectWithIndex(1);
	CHECK(list->getMaxHeight() == 220);
	CHECK(list->getCellByIndex(1)->position() == Point{100, 0});
}

TEST_CASE_FIXTURE(ListKindsTest, "lists: a grid turns its pages with a swipe") {
	// One cell to a page and three pages, so the grid is full after three cells.
	ObjGridScrollView* grid = Show(ObjGridScrollView::spriteWithData({400, 200}, 1, 1, 3));
	grid->setCallBack({this, &ListKindsTest::OnTap});
	grid->setPageMoveCallBack({this, &ListKindsTest::OnPage});
	for (int i = 0; i < 4; ++i) grid->addCell(Cell(400, i == 1 ? 0 : 190, i));
	CHECK(grid->getCellNum() == 3); // there is no place for the fourth
	// The second cell came with a height of 0 and takes the size of the page instead.
	CHECK(grid->getCellByIndex(1)->getSize() == Size{400, 200});
	grid->ReSetPage(true);
	CHECK(grid->childByTag(-102)->position() == Point{230, -185});

	struct {
		float by;
		// The page callback gets 1 on the first page, 2 on the last and 0 between them. It also
		// comes when a swipe beyond an end leaves the page as it was. The cases build on each
		// other: each starts on the page where the last one ended.
		int page, end;
	} kSwipes[] = {
		{100, 0, 1}, // there is none before
		{-100, 1, 0},
		{-100, 2, 2},
		{-100, 2, 2},
		{100, 1, 0},
	};
	for (const auto& swipe : kSwipes) {
		CAPTURE(swipe.page);
		pages.clear();
		Swipe({300, 400}, {swipe.by, 0});
		// The page is still moving here, so the tap must be dropped; taps is checked to be empty
		// after the loop. The 0.7 seconds that follow let the turn finish.
		Tap({300, 400}); // nothing while it turns
		Step(0.7f);
		CHECK(grid->GetCurPage() == swipe.page);
		CHECK(grid->Offset() == float(400 * swipe.page));
		CHECK(pages == Ints{swipe.end});
	}
	Shot("grid_pages");
	CHECK(taps.empty());
	Tap({300, 400});
	CHECK(taps == Ints{1});
	Press({300, 400});
	Drag({349, 400}); // still a tap
	Release();
	CHECK(taps == Ints{1, 1});
	for (const bool isInterrupted : {true, false}) {
		Press({300, 400});
		for (float x : {240, 140, 200}) Drag({x, 400}); // there and back
		// The step to 240 only starts the drag. The next two move the grid by 100 and back by 60,
		// so it stands at 400 + 100 - 60 = 440. Whether the touch ends or is cancelled, the grid
		// must then settle on its page at 400 and not stay between two pages.
		CHECK(grid->Offset() == 440);
		isInterrupted ? touches().cancelAll() : Release();
		Step(0.7f);
		CHECK(grid->Offset() == 400);
	}

	grid->MoveByPage(1, true);
	Step();
	// The turn towards page 1 is under way when its cells vanish. The new cell must be found on
	// the first page afterwards, so the tap reports 0.
	grid->ClearAll(); // while it turns
	grid->addCell(Cell(400, 190));
	Step(1);
	Tap({300, 400});
	CHECK(taps == Ints{1, 1, 0});
	grid->SetAutoClose(true);
	// The grid covers x 100 to 500 and y 300 to 500. This point lies outside it, which closes a
	// grid with auto close.
	Tap({700, 200});
	CHECK_FALSE(grid->parent());
}

TEST_CASE_FIXTURE(ListKindsTest, "lists: a grid fills its gaps, and the selected cell pulses") {
	ObjGridScrollView* grid = Show(ObjGridScrollView::spriteWithData({300, 200}, 3));
	grid->setCallBack({this, &ListKindsTest::OnTap});
	grid->setStaySelEffect(true, 1);
	// Eleven cells in three columns need four rows, 4 * 80 = 320. Cell 10 is in row 3 and column
	// 1, so it lies at (100, -240).
	for (int i = 0; i < 11; ++i) grid->addCell(Cell(100, 80, i));
	CHECK(grid->getMaxHeight() == 320);
	CHECK(grid->getCellByIndex(10)->position() == Point{100, -240});

	// This is 150 across and 120 down: column 1 of row 1, so 1 * 3 + 1 = 4.
	Tap({250, 380});
	CHECK(taps == Ints{4});
	Node* icon = grid->getCellByIndex(4)->childAt(1);
	Step(0.5f);
	CHECK(icon->opacity() < 220);
	Shot("grid_selected");
	// An index of -1 selects nothing. The pulse has to stop and also give back the full opacity,
	// or the icon would stay as pale as it happened to be.
	grid->setSelectByIndex(-1);
	CHECK(icon->opacity() == 255);
	CHECK(icon->actionCount() == 0);

	// Removing a cell shifts the numbers but not the places: the former cell 5 is now number 4 and
	// still lies at (200, -80). The next cell added fills the gap at (100, -80), though its number
	// is the last, 10. Number and place no longer go together, so the tap on the old spot of cell
	// 4 reports 10.
	grid->removeCellByIndex(4);
	CHECK(grid->getCellByIndex(4)->position() == Point{200, -80});
	grid->addCell(Cell(100, 80, 99));
	CHECK(grid->getCellByIndex(10)->position() == Point{100, -80});
	taps.clear();
	Tap({250, 380});
	CHECK(taps == Ints{10});

	Swipe({150, 480}, {0, 400});
	// The way of 400 is cut to 320 - 200.
	CHECK(grid->Offset() == 120);
}

TEST_CASE_FIXTURE(ListKindsTest, "lists: sub-rows push the later rows down") {
	ObjectScrollViewPage* list = Show(ObjectScrollViewPage::spriteWithSize({200, 300}));
	list->setCallBack({this, &ListKindsTest::OnTap});
	list->setSubCallBack({this, &ListKindsTest::OnSubTap});
	for (int i = 0; i < 3; ++i) list->addCell(Cell(200, 60, i));
	const auto top = [&](int row) { return -list->getCellByIndex(row)->position().y; };
	// Compares the button's picture with that of one other button in the row. The row therefore
	// needs at least two, and the answer means lit only while the other one is not.
	const auto isLit = [&](int row, int button) {
		const nodeInfo* info = list->getStateCellByIndex(row);
		return info->buttons[size_t(button)]->frame() != info->buttons[size_t(button ? 0 : 1)]->frame();
	};
	// Three buttons of 40 take 120 below row 0, so row 1 moves from 60 to 180 and row 2 to 240.
	list->addSubNode(0, {10, -60}, "UI/Button_nor.qelp", "UI/Button_sel.qelp", {150, 40}, 3);
	CHECK((top(1) == 180 && top(2) == 240 && list->getMaxHeight() == 300));
	// Each call turns the visibility round: the first hides the buttons and gives back their 120,
	// the second shows them again. The selected button is 0 until one is tapped.
	list->setSubCellVisible(0);
	CHECK((top(1) == 60 && top(2) == 120 && list->getMaxHeight() == 180));
	CHECK(list->getStateCellByIndex(0)->selected == 0);
	list->setSubCellVisible(0);
	CHECK(top(1) == 180);

	// The tap is 120 down. The buttons lie at 60 to 100, 100 to 140 and 140 to 180, so it hits
	// number 1.
	Tap({150, 380}); // the second button
	CHECK(taps == Ints{1});
	CHECK(isLit(0, 1));
	Shot("list_sub_rows");
	Tap({150, 380}); // is selected already
	Press({150, 420}); // a drag isn't a tap
	Drag({150, 380});
	Drag({150, 420});
	Release();
	CHECK(taps == Ints{1});
	// The buttons end at x 10 + 150 = 160 and this is 190. The light goes out, but the row still
	// remembers button 1 as selected.
	Tap({290, 420}); // beside the buttons: none is lit any more
	CHECK_FALSE(isLit(0, 1));
	CHECK(list->getStateCellByIndex(0)->selected == 1);
	// At 200 down it hits row 1, which lies at 180 to 240. The second 1 in taps comes from OnTap,
	// the first from OnSubTap.
	Tap({150, 300}); // the row below them
	CHECK(taps == Ints{1, 1});

	list->addSubNode(2, {10, -300}, "UI/Button_nor.qelp", "UI/Button_sel.qelp", {150, 40}, 2);
	list->showBottom();
	// Row 0 takes its 60 and its buttons' 120 along, which leaves 60 + 60 + 80 = 200. The buttons
	// of row 2 must move with it to number 1, while the new row 0 has none.
	list->removeObjectWithIndex(0);
	CHECK((top(1) == 60 && list->getMaxHeight() == 200));
	CHECK((list->getStateCellByIndex(1) && !list->getStateCellByIndex(0)));
	// There is no row 5, and after ClearAll there is no row to hit. Both calls have to pass
	// without effect.
	list->setSubCellVisible(5);
	list->ClearAll();
	Tap({150, 380});
}

TEST_CASE_FIXTURE(ListKindsTest, "lists: the plain container lights what is touched and marks what was") {
	ScrollViewNode* list = Show(ScrollViewNode::spriteWithSize({200, 200}));
	list->setCallBack({this, &ListKindsTest::OnTap});
	for (int i = 0; i < 4; ++i) {
		Node* entry = Node::create();
		entry->setContentSize({200, 80});
		entry->setPosition(0, float(-80 * i));
		// The list shows and hides these two children of an entry itself: 101 while the entry is
		// touched, 102 on the one touched last. They start hidden so that only the list can make
		// them visible.
		for (int tag : {101, 102}) {
			entry->addChild(Node::create(), 0, tag);
			entry->childByTag(tag)->setVisible(false);
		}
		entry->setTag(i + 1);
		list->addCell(entry);
	}
	// Takes the entry's tag, which is its index + 1: entry 3 here is the one that reports 2. The
	// entries hang on the list's child with the tag 1.
	const auto shows = [&](int entry, int tag) { return list->childByTag(1)->childByTag(entry)->childByTag(tag)->isVisible(); };
	Swipe({150, 450}, {0, 60});
	CHECK(list->Offset() == 0); // nobody has said how high it is
	list->setMaxHeight(320);
	Tap({150, 380});
	Press({150, 320});
	CHECK((shows(3, 101) && shows(3, 102) && !shows(2, 102)));
	// A move by 1 puts out the light, yet the release still counts as a tap on entry 2.
	Drag({151, 320});
	CHECK_FALSE(shows(3, 101));
	Release();
	CHECK(taps == Ints{1, 2});
	Swipe({150, 320}, {0, 300});
	CHECK(list->Offset() == 120);
	CHECK(taps.size() == 2);
	list->clearAll();
	Tap({150, 450});
	CHECK(taps.size() == 2);
}

// ---- Rows of pets and heroes

namespace {

struct TrialRow : ListRow {
	static ListRow* Make(bool isLazy) {
		auto* row = Create<TrialRow>();
		row->isFilled = !isLazy;
		row->setContentSize({200, 100});
		return row;
	}
	bool IsAlreadyInit() const override { return isFilled; }
	void SetItemSelected(bool selected) override { isSelected = selected; }
	PetData getPetData() const override { return pet; }
	void ReloadData(const PetData& shown, bool, bool, bool, bool) override { pet = shown; }
	PetData pet;
	bool isFilled = false, isSelected = false;
};

struct RowListTest : ListKindsTest {
	// The makers are shared by all lists, so SetMaker's results, the former makers, are kept and
	// put back by the destructor. Their order in the array has to match there.
	RowListTest() : makers{ListRow::SetMaker(ListRow::kPet, TrialRow::Make), ListRow::SetMaker(ListRow::kFormation, TrialRow::Make)} {}
	~RowListTest() {
		ListRow::SetMaker(ListRow::kPet, makers[0]);
		ListRow::SetMaker(ListRow::kFormation, makers[1]);
	}
	ScrollViewCell* Open(int kind, int pets) {
		list = Show(ScrollViewCell::createCellList({250, 300}, kind, ScrollViewCell::kPick));
		list->setDelayCreator({this, &RowListTest::Fill});
		for (int i = 0; i < pets; ++i) list->AddPetCellDelay(i, PetData());
		return list;
	}
	void Fill(ListRow* row, int index) {
		auto* trial = static_cast<TrialRow*>(row);
		trial->isFilled = true;
		// The id is index + 1 and so never 0. OnPet notes it as a negative number, which keeps its
		// taps apart from those of OnRow.
		trial->pet.id = index + 1;
		filled.push_back(index);
	}
	void OnRow(int row, int value) { taps.push_back(100 * row + value); }
	void OnPet(int, PetData& pet) { taps.push_back(-pet.id); }
	TrialRow* Row(int index) const { return list->childByTag(1)->childByTag<TrialRow>(index + 1); }

	ScrollViewCell* list = nullptr;
	ListRow::Maker makers[2];
	Ints filled;
};

}

TEST_CASE_FIXTURE(RowListTest, "lists: rows of pets are filled when they are seen, and one is selected") {
	Open(ListRow::kPet, 20);
	// Three rows of 100 fill the window of 300; the other 17 stay empty until they come into
	// sight.
	CHECK(filled == Ints{0, 1, 2});
	CHECK(Row(1)->position() == Point{0, -200});
	// Row 6 goes to the top, at 600, which fills rows 6 to 8 as well. Row 2 is in sight from the
	// very top, so choosing it scrolls back to 0.
	list->SetTopShow(6, 0);
	CHECK(list->Offset() == 600);
	CHECK(Row(6)->isSelected);
	CHECK(filled.size() == 6);
	list->SetTopShow(2, 0);
	CHECK((list->Offset() == 0 && Row(2)->isSelected && !Row(6)->isSelected));
	list->SetGuideShow(7);
	Step(0.9f);
	CHECK(list->Offset() == 400);
	list->SetTopShow(0, 0);

	Tap({150, 450}); // nobody listens
	list->SetCallBack({this, &RowListTest::OnPet});
	Tap({150, 350});
	list->SetCallBack({this, &RowListTest::OnRow});
	// The list is 250 wide and its rows 200. A tap at 240 hits no row's content but still counts
	// for row 1. Only the callback set last hears it.
	Tap({340, 350}); // beside the row, in the list
	CHECK(taps == Ints{-2, 101});
	CHECK((Row(1)->isSelected && !Row(0)->isSelected));
	struct {
		float way;
		// Both drags cross from row 0 into row 1 and return. The one by 15 still counts as a tap
		// and raises the total from 2 to 3; the one by 25 adds nothing.
		size_t taps;
	} kDrags[] = {{15, 3}, {25, 3}};
	for (const auto& drag : kDrags) { // from a row's edge into the next
		Press({150, 402});
		Drag({150, 402 - drag.way});
		Drag({150, 402});
		Release();
		CHECK(taps.size() == drag.taps);
	}
}

TEST_CASE_FIXTURE(RowListTest, "lists: formations take one tap in half a second") {
	Open(ListRow::kFormation, 4);
	list->SetCallBack({this, &RowListTest::OnRow});
	Step(1);
	Tap({150, 450});
	Step(0.3f);
	Tap({150, 350});
	CHECK(taps == Ints{1});
	// No time passes after the refused tap, so only the small move explains why this one is taken.
	Press({150, 350});
	Drag({150, 349}); // whoever moves the list means it
	Release();
	CHECK(taps == Ints{1, 101});
	Tap({340, 350}); // beside the row
	CHECK(taps.size() == 2);
}

// ---- Tables and options

namespace {

struct TableTest : ListKindsTest, TableSource, TableViewDelegateEx {
	int cellCount(TableView*) override { return 10; }
	Size cellSize(TableView*, int) override { return {200, 50}; }
	TableCell* cellAt(TableView* table, int) override {
		// Cells that have scrolled out of sight are used again; a new one is made only when there
		// is none to reuse.
		TableCell* cell = table->reuse();
		return cell ? cell : TableCell::create();
	}
	void Tell(const char* what, const TableCell* cell, Point point) { heard += Format("%s %d (%d, %d); ", what, cell->index(), int(point.x), int(point.y)); }
	void tableCellTouchedEx(TableViewEx*, TableCell* cell, Point point) override { Tell("touched", cell, point); }
	void tableCellHighlightEx(TableViewEx*, TableCell* cell, Point point) override { Tell("lit", cell, point); }
	void tableCellUnhighlightEx(TableViewEx*, TableCell* cell, Point point) override { Tell("dark", cell, point); }
	std::string heard;
};

}

TEST_CASE_FIXTURE(TableTest, "lists: a table says where in its cells the finger is") {
	TableViewEx* table = TableViewEx::create(this, {200, 200});
	// Unlike the other lists, the table is placed by its lower left corner and covers y 300 to
	// 500. Points are counted from a cell's lower left corner too: y 470 in cell 0, which begins
	// at 450, gives 20.
	table->setPosition(100, 300);
	table->setPriority(-131);
	Game()->addChild(table);
	Tap({150, 470});
	CHECK(heard.empty());
	table->setDelegateEx(this);

	Tap({150, 470});
	CHECK(heard == "lit 0 (50, 20); dark 0 (50, 20); touched 0 (50, 20); ");
	heard.clear();
	Swipe({150, 370}, {0, 60});
	// At y 370 the finger is on cell 2. Scrolling darkens the cell again and must not end in a
	// touch.
	CHECK(heard.find("lit 2 (50, 20); dark 2") == 0);
	CHECK(heard.find("touched") == std::string::npos);

	heard.clear();
	touches().began(0, {150, 450});
	touches().began(1, {150, 350}); // a second finger: nothing is pressed any more
	touches().ended(1, {150, 350});
	touches().ended(0, {150, 450});
	CHECK(heard.find("dark") != std::string::npos);
	// When the second finger breaks off the press, the cell goes dark with the point (0, 0) in
	// place of a finger's position.
	CHECK(heard.find("(0, 0)") != std::string::npos);
	CHECK(heard.find("touched") == std::string::npos);

	heard.clear();
	Press({150, 350});
	Drag({99, 350}); // not far along the rows, but outside
	Release();
	CHECK(heard.find("dark") == std::string::npos);
}

TEST_CASE_FIXTURE(ListKindsTest, "lists: an option is chosen with one touch") {
	// Opened anew for each case, since any touch closes it, whether it chooses something or not.
	const auto open = [&] {
		ListOptionDialog* options = Show(ListOptionDialog::spriteWithData({"Whisper", "Invite", "Trade", "Block", "Report"}, 2, 20, {120, 50}));
		options->setCallBack({this, &ListKindsTest::OnTap});
		return options;
	};
	struct Case {
		Point press, release;
		Ints taps;
	};
	const Case kCases[] = {
		{{150, 480}, {270, 480}, {1}},
		{{150, 380}, {150, 380}, {4}},
		{{270, 380}, {270, 380}, {}}, // a free cell
		{{700, 100}, {700, 100}, {}},
	};
	for (const Case& one : kCases) {
		taps.clear();
		ListOptionDialog* options = open();
		Press(one.press);
		Drag(one.release);
		if (one.taps == Ints{1}) Shot("options");
		Release();
		CHECK(taps == one.taps);
		CHECK_FALSE(options->parent());
		if (taps.empty()) CHECK(!touches().rests(one.press)); // who taps beside them has seen what lies there
	}
}

TEST_CASE_FIXTURE(RowListTest, "lists: scripts fill them and hear taps") {
	ScriptEngine* scripts = ScriptEngine::current();
	REQUIRE(scripts->runText(R"(heard = ""
	local function cell(width, height)
		local made = ObjScrollCell:spriteWithNULL()
		made:setSize({width = width, height = height})
		return made
	end
	local function add(layer, list, x, cells)
		for i = 1, cells do list:addCell(cell(100, 50)) end
		list:setPosition({x = x, y = 500})
		layer:addChild(list)
	end
	function build(layer)
		local size = {width = 100, height = 200}
		local list = ObjScrollView:spriteWithSize(size)
		list:setScriptCallback(list, function(index, from) heard = heard .. "list " .. index .. " of " .. from:GetCellNum() .. "; " end)
		add(layer, list, 0, 3)
		local grid = ObjGridScrollView:spriteWithData(size, 1, 1, 2)
		grid:registerScriptTapHandler(function(index) heard = heard .. "grid " .. index .. "; " end)
		grid:setScriptPageMoveCallBack(grid, function(last) heard = heard .. "page " .. last .. "; " end)
		add(layer, grid, 100, 2)
		grid:MoveToPage(1, false)
		local pets = ScrollViewCell:createCellList({width = 250, height = 200}, 1, 0)
		pets:setScriptDelayCreator(pets, function(row, index) heard = heard .. "row " .. index .. "; " end)
		pets:LoadPetCell(1, true)
		local pet = PetData()
		pets:AddPetCellDelay(1, pet)
		pet:delete()
		pets:registerScriptTapHandler(function(row, value) heard = heard .. "pet " .. row .. " " .. value .. "; " end)
		pets:setPosition({x = 200, y = 500})
		layer:addChild(pets)
		local options = ListOptionDialog:spriteWithData({"a", "b"}, 1, 20, {width = 100, height = 50})
		options:setScriptTapCallback(options, function(index) heard = heard .. "option " .. index .. "; " end)
		options:setPosition({x = 500, y = 500})
		layer:addChild(options)
	end)"));
	// The layer is pushed first because callGlobal takes its one argument from what was pushed
	// before.
	scripts->pushAny(Game());
	REQUIRE(scripts->callGlobal("build", 1));
	// The taps go to the options, the list, the grid and the pets in turn. The first two are 75
	// down in rows of 50, hence index 1; the grid reports 1 because it was moved to its second
	// page.
	for (Point at : {Point{550, 425}, {50, 425}, {150, 480}, {300, 450}}) Tap(at);
	// A row that stays empty is handed out again.
	CHECK(scripts->globalText("heard") == "page 2; row 1; option 1; list 1 of 3; grid 1; row 1; pet 0 1; ");
}

TEST_CASE_FIXTURE(RowListTest, "lists: a script may empty one that asks it to fill the tapped row") {
	ScriptEngine* scripts = ScriptEngine::current();
	REQUIRE(scripts->runText(R"(function build(layer)
		local pets, asked = ScrollViewCell:createCellList({width = 250, height = 200}, 1, 0), 0
		pets:setScriptDelayCreator(pets, function()
			asked = asked + 1
			if asked > 1 then pets:RemoveAllCell() end
		end)
		pets:registerScriptTapHandler(function() emptied = "no" end)
		local pet = PetData()
		pets:AddPetCellDelay(0, pet)
		pet:delete()
		pets:setPosition({x = 200, y = 500})
		layer:addChild(pets)
		emptied = "yes"
	end)"));
	scripts->pushAny(Game());
	REQUIRE(scripts->callGlobal("build", 1));
	// The row is asked for once when it is added and again by this tap, and the second time the
	// script empties the list. The tap handler must not run for the row that is gone, so emptied
	// stays "yes".
	Tap({300, 480});
	CHECK(scripts->globalText("emptied") == "yes");
}

TEST_CASE_FIXTURE(RowListTest, "lists: a page whose cells were removed as from other lists takes no tap") {
	ObjGridScrollView* grid = Show(ObjGridScrollView::spriteWithData({100, 100}, 1, 1, 3));
	for (int page : {0, 1, 2}) grid->addCell(Cell(100, 100, page));
	grid->setCallBack({this, &ListKindsTest::OnTap});
	grid->removeObjectWithIndex(0);
	// Two cells are left for three pages, so the last page is there but has nothing to report.
	grid->MoveToPage(2, false);
	Tap({150, 450});
	CHECK(taps == Ints{});
}

TEST_CASE_FIXTURE(RowListTest, "lists: a script that asks for too much gets what a window may need") {
	ScrollViewCell* pieces = Show(ScrollViewCell::createCellList({250, 200}, 1, 0));
	pieces->LoadDzCell(INT_MAX, 0, false);
	CHECK(pieces->GetCellNum() == 1000);
	pieces->reLoadHorseCell(INT_MAX, true, true);
	CHECK(pieces->GetCellNum() == 1000);

	// 65536 * 65536 is 2^32, more than a 32-bit int holds. The grid has to take a cell even so.
	Show(ObjGridScrollView::spriteWithData({100, 100}, 1 << 16, 1 << 16, INT_MAX))->addCell(Cell(10, 10));
	// Pages of width 0 all lie at offset 0, so the offset can't tell which is shown. The grid must
	// still name page 1 after a frame and a draw.
	ObjGridScrollView* grid = Show(ObjGridScrollView::spriteWithData({0, 100}, 1, 1, 2));
	for (int page : {0, 1}) grid->addCell(Cell(10, 10, page));
	grid->MoveToPage(1, false);
	Step();
	engine::director().draw();
	CHECK(grid->GetCurPage() == 1);
}
