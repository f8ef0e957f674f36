#pragma once
#include "shell/link/NetMsgMgr.h"
#include "shell/link/qov_Stream.h"
#include <cstdio>
#include <doctest/doctest.h>
#include <initializer_list>
#include <string>

// Where requests are found. GameTest puts another in place while a server takes them from the queue.
inline std::optional<qov_NetMsg> (*g_nextSent)() = NetMsgMgr::extractSendMsg;

// What was sent since it was last asked, as the id and the body's bytes: "15: 01 03 01 00 00".
// Several requests have a "; " between them, none is "". With an id, the other messages are dropped.
inline std::string Sent(int only = 0) {
	std::string text;
	while (std::optional<qov_NetMsg> message = g_nextSent()) {
		qov_Stream stream;
		stream.CreateReadStreamFromBuf(message->bytes.data(), uint32_t(message->bytes.size()), false);
		int length = stream.ReadWord();
		const int id = stream.ReadWord();
		if (only && id != only) continue;
		text += (text.empty() ? "" : "; ") + std::to_string(id) + ':';
		if (length != int(stream.Left())) text += " wrong length " + std::to_string(length);
		while (stream.Left() > 0) {
			char byte[4];
			std::snprintf(byte, sizeof(byte), " %02X", stream.ReadByte());
			text += byte;
		}
	}
	return text;
}

// Calls of requests, each with what it sends:
//   CheckRequests({{[] { QueryMoveBagItem(3, 7); }, "15: 02 03 07"}});
struct RequestCase {
	void (*call)();
	const char* sent;
};
inline void CheckRequests(std::initializer_list<RequestCase> cases) {
	for (const RequestCase& one : cases) {
		one.call();
		CHECK(Sent() == one.sent);
	}
}
