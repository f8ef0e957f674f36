#pragma once
#include "engine/Types.h"
#include <cstddef>

class CellList;
class ObjScrollView;

// So many empty rows of one size. The list's delay creator fills each when it is first seen, and takes its delay back.
// Where rows differ, the size is the least that one can have, and the creator sets the row's own.
void AddLazyRows(CellList* list, size_t count, engine::Size size);
// The same in place of the list's old rows, scrolled as far as they were.
void ResetLazyRows(ObjScrollView* list, size_t count, engine::Size size);
