#pragma once
#include "shell/link/Messages.h"
#include "shell/link/qov_Stream.h"
#include <string>

constexpr int kFrameHeader = 4; // bytes: the body's length, the id

// Fills in the length of what was written to the stream, header first, and queues it. False when it isn't sent: it doesn't fit, or is for
// later (PageRequests::AskLater).
bool SendFrame(qov_Stream& frame);

// One request to the server: a frame on the stack, written field by field and sent whole.
//   Request request(Msg::kMail);
//   request.Byte(MailOp::kOpen).UInt(mailId).Send();
// A request that doesn't fit its capacity isn't sent; the log names its id alone.
class RequestBase {
public:
	RequestBase& Byte(int value);
	RequestBase& ByteIf(bool has, int value) { return has ? Byte(value) : *this; } // goes with some operations only
	RequestBase& Word(int value);
	RequestBase& UInt(int64_t value);
	// Names, passwords, codes: written whole or the request isn't sent.
	RequestBase& Text(const std::string& text);
	// What a player writes (chat, mail, notices): cut at a character's border where the frame is full.
	// `keep` bytes stay free for the fields behind it.
	RequestBase& FreeText(const std::string& text, int keep = 0);

	qov_Stream& Stream() { return m_stream; }
	bool Send(); // false as SendFrame
	bool SendAndWait(int textId); // the same, and covers the screen with this text until a reply with this id comes, for 10 s at most

	// The link knows no screen: the scene says how a wait is shown.
	using ShowWait = void (*)(int id, int textId);
	static void WaitWith(ShowWait show);

protected:
	RequestBase(int id, char* buffer, int capacity);

private:
	int m_id;
	qov_Stream m_stream;
};

template <int Capacity = 128> class RequestOf : public RequestBase {
public:
	explicit RequestOf(int id) : RequestBase(id, m_buffer, Capacity) {}

private:
	char m_buffer[Capacity];
};
using Request = RequestOf<>;
