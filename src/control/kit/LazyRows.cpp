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
	const float offset = list->Offset();
	list->ClearAll();
	AddLazyRows(list, count, size);
	list->ScrollTo(std::min(offset, std::max(0.f, float(list->getMaxHeight()) - list->GetSize().height)));
}
