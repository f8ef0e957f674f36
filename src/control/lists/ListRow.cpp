/*
 * Keeps one maker function for each kind of row, so that rows can be made by kind without their
 * class being known.
 */
#include "control/lists/ListRow.h"

static ListRow::Maker& MakerOf(int kind) {
	static ListRow::Maker makers[ListRow::kKinds] = {};
	return makers[kind > 0 && kind < ListRow::kKinds ? kind : 0]; // the first is nobody's
}

ListRow::Maker ListRow::SetMaker(Kind kind, Maker maker) { return std::exchange(MakerOf(kind), maker); }

ListRow* ListRow::Make(Kind kind, bool isLazy) {
	const Maker maker = MakerOf(kind);
	return maker ? maker(isLazy) : nullptr;
}
