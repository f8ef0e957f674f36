#include "control/kit/LazyRows.h"
#include "control/lists/ObjScrollView.h"
#include <algorithm>

void ResetLazyRows(ObjScrollView* list, size_t count, engine::Size size) {
	const float offset = list->Offset();
	list->ClearAll();
	for (size_t row = 0; row < count; ++row) {
		ObjScrollCell* cell = ObjScrollCell::spriteWithNULL();
		cell->setSize(size);
		cell->SetDelay(true);
		list->addCell(cell);
	}
	list->ScrollTo(std::min(offset, std::max(0.f, float(list->getMaxHeight()) - list->GetSize().height)));
}
