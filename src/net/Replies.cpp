#include "net/Replies.h"
#include "engine/Log.h"

// Plain arrays: they are ready before the first static object registers its rows.
static ReplyHandler s_handlers[Replies::kIds];
static int s_rows[Replies::kIds];

Replies::Replies(std::initializer_list<Reply> rows) {
	for (const Reply& row : rows) {
		if (!Check(row.id >= 0 && row.id < kIds)) continue;
		s_handlers[row.id] = row.handle;
		++s_rows[row.id];
	}
}

ReplyHandler Replies::Find(int id) { return id >= 0 && id < kIds ? s_handlers[id] : nullptr; }
int Replies::RowsOf(int id) { return id >= 0 && id < kIds ? s_rows[id] : 0; }
