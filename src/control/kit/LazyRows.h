#pragma once
#include "engine/Types.h"
#include <cstddef>

class ObjScrollView;

// So many rows of one size in place of the list's old ones, scrolled as far as they were. The list's delay creator fills each
// when it is first seen, and takes its delay back.
void ResetLazyRows(ObjScrollView* list, size_t count, engine::Size size);
