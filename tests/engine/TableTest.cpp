/*
 * Drives a table of 100 rows in a 300 x 200 window with touches and offsets, and checks which rows
 * show, where they stand and what is reported. Rows is source and delegate at once: the table asks
 * it for cells, and what the table or a button tells it is added to one string in order. Log()
 * empties that string, so each check sees just the events since the last one.
 */
#include "engine/Menu.h"
#include "engine/TableView.h"
#include "tests/support/Stage.h"

using namespace engine;

namespace {
// Rows of 50, each with a button of 100 x 40 at its left, in a window from (0, 0) to (300, 200).
struct Rows : Layer, TableSource, TableDelegate {
	static Rows* create() { return Create<Rows>(); }
	int cellCount(TableView*) override { return count; }
	Size cellSize(TableView*, int index) override { return {60, index == 1 ? 100.f : 50.f}; }
	TableCell* cellAt(TableView* table, int) override {
		// A reused cell still has its menu and button, so it goes back as it is; made counts the
		// cells that had to be built.
		if (TableCell* cell = table->reuse()) return cell;
		++made;
		TableCell* cell = TableCell::create();
		Menu* menu = Menu::create();
		MenuItem* item = MenuItem::create("a.png");
		item->setPosition(50, 25);
		item->setCallback({this, &Rows::OnButton});
		menu->addChild(item);
		cell->addChild(menu);
		return cell;
	}
	void cellTouched(TableView*, TableCell* cell) override {
		Note("touched", cell);
		if (onTouched) onTouched();
	}
	void cellHighlighted(TableView*, TableCell* cell) override { Note("on", cell); }
	void cellUnhighlighted(TableView*, TableCell* cell) override { Note("off", cell); }
	void OnButton() { log += "button "; }
	void Note(const std::string& event, TableCell* cell) { log += event + std::to_string(cell->index()) + " "; }
	int count = 100, made = 0;
	std::string log;
	std::function<void()> onTouched;
};

struct TableStage : Stage {
	TableStage() {
		rows = Rows::create();
		scene->addChild(rows);
		table = TableView::create(rows.get(), {300, 200});
		table->setDelegate(rows.get());
		rows->addChild(table);
	}
	std::string Shown() {
		std::string all;
		for (int i = 0; i < rows->count; ++i)
			if (table->shownCell(i)) all += std::to_string(i) + " ";
		return all;
	}
	std::string Log() { return std::exchange(rows->log, ""); }
	// Held here because a test takes rows out of the scene and Log() must still read it
	// afterwards.
	RefPtr<Rows> rows;
	RefPtr<TableView> table;
};
}

TEST_CASE_FIXTURE(TableStage, "table: shows the rows in sight from few cells") {
	CHECK(Shown() == "0 1 2 ");
	CHECK(table->shownCell(0)->windowBox().origin() == Point{0, 150});
	CHECK(table->shownCell(1)->windowBox().origin() == Point{0, 50});
	// The rows are 99 * 50 + 100 = 5050 high, so 4850 brings the last one into the window. The
	// steps ask for 5000, and row 99 must still end at 0.
	for (int i = 0; i < 500; ++i) {
		table->setOffset({0, table->offset().y + 10});
		Step();
	}
	CHECK(Shown() == "96 97 98 99 ");
	CHECK(rows->made <= 6);
	CHECK(table->shownCell(99)->windowBox().origin() == Point{0, 0});

	rows->count = 97;
	table->reload();
	CHECK(Shown() == "93 94 95 96 ");
	rows->count = 2;
	table->reload();
	CHECK(table->shownCell(0)->windowBox().origin() == Point{0, 150});
	rows->count = 0;
	table->reload();
	CHECK(Shown() == "");
	rows->count = 100;
	table->setHorizontal(true);
	CHECK(Shown() == "0 1 2 3 4 ");
	// 90 is one and a half cells of 60, so cell 1 begins at 60 - 90 = -30.
	table->setOffset({-90, 0});
	CHECK(Shown() == "1 2 3 4 5 6 ");
	CHECK(table->shownCell(1)->windowBox().origin() == Point{-30, 0});
}

TEST_CASE_FIXTURE(TableStage, "table: tells taps from drags, also those that begin on a button") {
	Tap({200, 100});
	CHECK(Log() == "on1 off1 touched1 ");
	Press({200, 100});
	// The finger goes up 55 in all but row 1 just 50, from 50 to 100: the first 5 don't move the
	// table.
	Drag({200, 105});
	Drag({200, 125});
	Drag({200, 155});
	Release();
	CHECK(Log() == "on1 off1 ");
	CHECK(table->shownCell(1)->windowBox().origin() == Point{0, 100});

	Tap({50, 125});
	CHECK(Log() == "button ");
	Press({50, 125});
	Drag({50, 130});
	Drag({50, 75});
	Drag({50, 65});
	Release();
	CHECK(Log() == "");
	CHECK(table->shownCell(0)->windowBox().origin() == Point{0, 150});

	Tap({50, 210}); // a button that lies outside the window
	CHECK(Log() == "");
	Press({200, 100});
	// A second finger ends the highlight, and the release of the first is then no touch.
	touches().began(1, {200, 50});
	touches().ended(1, {200, 50});
	Release();
	CHECK(Log() == "on1 off1 ");

	Press({200, 100}); // a reply fills the table anew under the finger
	table->reload();
	Release();
	CHECK(Log() == "on1 ");

	rows->onTouched = [&] {
		// Row 1, the one being touched, is gone when this callback returns to the table.
		rows->count = 1;
		table->reload();
		rows->removeFromParent();
	};
	Tap({200, 100});
	Step();
	CHECK(Log() == "on1 off1 touched1 ");
}
