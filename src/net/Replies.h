#pragma once
#include "shell/link/Messages.h"
#include "shell/link/qov_Stream.h"
#include <initializer_list>

// What answers a message from the server. It stands at the first byte of the body (the header lies before it), reads all in wire order, then writes the store,
// then refreshes what is open. A message may end anywhere: what is missing reads as 0 or empty.
using ReplyHandler = void (*)(qov_Stream& body);

struct Reply {
	int id;
	ReplyHandler handle;
};

// The rows of one feature, at the end of its own file. They register themselves:
//   static const Replies kMail{{Msg::kMail, DealMail}};
class Replies {
public:
	Replies(std::initializer_list<Reply> rows);
	static ReplyHandler Find(int id); // null for an unknown id

	// For the tests that walk the table.
	static constexpr int kIds = 1024;
	static int RowsOf(int id); // more than one is a mistake
};

// Reads a list that is as long as `count` says or as the body holds, whichever is shorter: it ends with the entry that finds
// nothing more it could read. That one is kept, with 0 and empty for what it lacks.
template <class Read> void ReadList(qov_Stream& body, int64_t count, Read read) {
	for (int64_t i = 0; i < count && body.Left() > 0; ++i) {
		uint32_t before = body.Position();
		read(int(i));
		if (body.Position() == before) return;
	}
}
