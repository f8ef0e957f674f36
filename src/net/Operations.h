#pragma once
#include "net/Replies.h"

// For a message with many operations: a table with a row for each, by the operation's number. Those it lacks pass unheard.
template <size_t Count> void DealOperation(const Reply (&operations)[Count], int op, qov_Stream& body) {
	for (const Reply& row : operations)
		if (row.id == op) return row.handle(body);
}
