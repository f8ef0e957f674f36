#pragma once
#include "shell/link/NetMsgMgr.h"
#include "shell/link/qov_Stream.h"
#include <cstdio>
#include <doctest/doctest.h>
#include <initializer_list>
#include <string>

// What was sent since it was last asked, as the id and the body's bytes: "15: 01 03 01 00 00".
// Several requests have a "; " between them, none is "".
inline std::string Sent() {
	std::string text;
	while (std::optional<qov_NetMsg> message = NetMsgMgr::extractSendMsg()) {
		qov_Stream stream;
		stream.CreateReadStreamFromBuf(message->bytes.data(), uint32_t(message->bytes.size()), false);
		int length = stream.ReadWord();
		text += (text.empty() ? "" : "; ") + std::to_string(stream.ReadWord()) + ':';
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
