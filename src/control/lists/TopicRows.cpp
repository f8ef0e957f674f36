/*
 * Builds titled rows for a list and repaints them to show which one is chosen; kButtonTag is how
 * the second function finds the panel made by the first.
 */
#include "control/lists/TopicRows.h"
#include "control/Window.h"
#include "control/kit/Place.h"

static const engine::Size kRowSize{200, 100}, kButtonSize{200, 80};
static const int kButtonTag = 100, kTitleZ = 5, kTitleSize = 22;
static const char kPlain[] = "uis_btn_y5_nor.qelp", kChosen[] = "uis_btn_y5_sel.qelp";

ObjScrollCell* AddTopicRow(ObjScrollView* list, const std::string& title) {
	ObjScrollCell* row = ObjScrollCell::spriteWithSize(kRowSize);
	AddPanel(row, kPlain, kButtonSize, {0, -kButtonSize.height, Anchor::kBottomLeft, 1, kButtonTag});
	AddLabel(row, title, {kButtonSize.width / 2, -kButtonSize.height / 2, Anchor::kCentre, kTitleZ}, {kTitleSize});
	list->addCell(row);
	return row;
}

void MarkTopicRow(ObjScrollView* list, int chosen) {
	// Repaints every row, which also clears the former choice; a number outside the list, such as
	// -1, leaves all plain. Each row needs a child tagged kButtonTag.
	for (int i = 0; i < list->GetCellNum(); ++i) ChildIn<engine::NineSlice>(list->getCellByIndex(i), kButtonTag)->setPicture(i == chosen ? kChosen : kPlain);
}
