/*
 * Writes a request into a given buffer and turns it into a queued frame. The constructor leaves
 * the length blank, the field methods append behind the id, and SendFrame goes back to fill the
 * length in. A field that doesn't fit just marks the stream, so calls can be chained and are
 * checked once, at the end.
 */
#include "shell/link/Request.h"
#include "engine/Log.h"
#include "engine/Utf8.h"
#include "shell/link/NetMsgMgr.h"
#include "shell/link/PageRequests.h"

static const int kTooLong = 0xFFFC; // a whole frame has to fit into 65,535 bytes

static RequestBase::ShowWait s_showWait = nullptr;

bool SendFrame(qov_Stream& frame) {
	int end = int(frame.Position());
	if (frame.HasOverflowed() || end < kFrameHeader || frame.Position() > frame.Size()) {
		frame.Seek(2);
		LogError("request %d doesn't fit its buffer and isn't sent", frame.ReadWord());
		return false;
	}
	// A body of 65,531 bytes still goes out whole; from 65,532 on, the header goes alone with a
	// length of 0.
	int length = end - kFrameHeader < kTooLong ? end - kFrameHeader : 0; // the server then sees an empty request
	frame.Seek(0);
	frame.WriteWord(uint16_t(length));
	frame.Seek(length + kFrameHeader);
	// A copy, as the buffer may be on the sender's stack and gone before the socket thread takes
	// the frame.
	std::string bytes(frame.Data(), size_t(length + kFrameHeader));
	if (!PageRequests::Hear(bytes)) return false;
	NetMsgMgr::addSendMsg({std::move(bytes)});
	return true;
}

void RequestBase::WaitWith(ShowWait show) { s_showWait = show; }

RequestBase::RequestBase(int id, char* buffer, int capacity) : m_id(id) {
	m_stream.CreateWriteStream(buffer, uint32_t(capacity), false);
	m_stream.WriteWord(0); // the length, once it is known
	m_stream.WriteWord(uint16_t(id));
}

RequestBase& RequestBase::Byte(int value) {
	m_stream.WriteByte(uint8_t(value));
	return *this;
}

RequestBase& RequestBase::Word(int value) {
	m_stream.WriteWord(uint16_t(value));
	return *this;
}

RequestBase& RequestBase::UInt(int64_t value) {
	m_stream.WriteUInt(uint32_t(value));
	return *this;
}

RequestBase& RequestBase::Text(const std::string& text) {
	m_stream.WriteString(text);
	return *this;
}

RequestBase& RequestBase::FreeText(const std::string& text, int keep) {
	// The text's own count takes two bytes: with 20 left and 4 to keep, there is room for 7 units.
	int room = (int(m_stream.Left()) - int(sizeof(uint16_t)) - keep) / 2; // in UTF-16 units, of which a long character needs two
	size_t end = 0;
	// The end moves on only after a character has fitted. With one unit left, a character that
	// needs two is dropped whole.
	for (size_t next = 0; next < text.size(); end = next) {
		room -= engine::utf8::next(text, next) > 0xFFFF ? 2 : 1;
		if (room < 0) break;
	}
	m_stream.WriteString(text, uint32_t(end));
	return *this;
}

bool RequestBase::Send() { return SendFrame(m_stream); }

bool RequestBase::SendAndWait(int textId) {
	if (!Send()) return false;
	if (s_showWait) s_showWait(m_id, textId);
	return true;
}
