#include "control/kit/LazyRows.h"
#include "control/lists/ObjScrollView.h"
#include <algorithm>

void AddLazyRows(CellList* list, size_t count, engine::Size size) {
	for (size_t row = 0; row < count; ++row) {
		ObjScrollCell* cell = ObjScrollCell::spriteWithSize(size);
		cell->SetDelay(true);
		list->addCell(cell);
	}
}

void ResetLazyRows(ObjScrollView* list, size_t count, engine::Size size) {
	const float offset = std::min(list->Offset(), std::max(0.f, float(int(count) * int(size.height)) - list->GetSize().height));
	const ObjScrollCell* first = list->getCellByIndex(0);
	if (list->GetCellNum() > int(count) || (first && !(first->getSize() == size))) list->ClearAll();
	list->touchCancelled({}); // the row under the finger is about to be another one
	const int kept = list->GetCellNum(); // to make thousands of cells anew costs more than to fill those in sight
	for (int row = 0; row < kept; ++row) {
		ObjScrollCell* cell = list->getCellByIndex(row);
		cell->removeAllChildren();
		cell->SetDelay(true);
	}
	list->ScrollTo(offset); // before the others come, else rows that aren't seen are filled
	AddLazyRows(list, count - size_t(kept), size);
}
