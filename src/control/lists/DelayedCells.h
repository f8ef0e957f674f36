#pragma once
#include "control/lists/CellList.h"

// So many empty rows of one size, which the list's delay creator fills when they are first seen.
inline void AddDelayedCells(CellList* list, size_t count, engine::Size size) {
	while (count-- > 0) {
		ObjScrollCell* cell = ObjScrollCell::spriteWithNULL();
		cell->setSize(size);
		cell->SetDelay(true);
		list->addCell(cell);
	}
}
