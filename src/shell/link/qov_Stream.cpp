/*
 * Moves a cursor through bytes that the stream owns or merely borrows. Attach takes on new bytes
 * and leaves the cursor where it was, so it may lie past the end; Left() is then 0, and reads and
 * writes check it before they touch memory. Texts are UTF-16 in the stream and UTF-8 outside,
 * converted in buffers on the stack.
 */
#include "shell/link/qov_Stream.h"
#include "shell/link/Utf16.h"
#include <algorithm>

// What the u16 count in front of a text can say, in whole UTF-16 units.
static const int kLongestText = 65534;
static const uint32_t kMostBytes = 0x10000; // of UTF-8
static const uint32_t kMostRoom = 1 << 24; // whatever a script asks for

qov_Stream& qov_Stream::operator=(const qov_Stream& other) {
	if (this == &other) return *this;
	// The bytes are borrowed, so the other stream has to outlive this use of them. Attach clears
	// the overflow mark, which is why it is copied afterwards.
	Attach(other.m_data, other.m_size, false);
	m_position = other.m_position;
	m_overflowed = other.m_overflowed;
	return *this;
}

qov_Stream::~qov_Stream() {
	if (m_owns) delete[] m_data;
}

void qov_Stream::Attach(char* data, uint32_t size, bool owns) {
	if (data == m_data)
		owns = owns || m_owns; // its own bytes again
	else if (m_owns)
		delete[] m_data;
	m_data = data;
	m_size = data ? size : 0;
	m_owns = owns;
	m_overflowed = false;
}

qov_Stream::Bytes qov_Stream::AttachFile(const char* name, char* (*read)(const char* name, uint32_t* size)) {
	uint32_t size = 0;
	char* data = read(name, &size);
	Attach(data, size, true);
	return data ? Bytes(std::string_view(data, size)) : std::nullopt;
}

void qov_Stream::CreateReadStreamFromBuf(const char* data, uint32_t length, bool owns) { Attach(const_cast<char*>(data), length, owns); }
void qov_Stream::CreateWriteStream(void* buffer, uint32_t capacity, bool owns) { Attach(static_cast<char*>(buffer), capacity, owns); }

void qov_Stream::AttachCopy(std::string_view bytes, uint32_t length, bool) { AttachRoom(bytes, std::min(length, uint32_t(bytes.size()))); }

void qov_Stream::AttachRoom(std::string_view bytes, uint32_t capacity, bool) {
	capacity = std::min(capacity, std::max(kMostRoom, uint32_t(bytes.size())));
	char* room = new char[capacity]();
	// Copied before Attach, which may free the very memory that the text lies in. Three bytes in a
	// room of 8 are followed by five zeros.
	bytes.copy(room, capacity);
	Attach(room, capacity, true);
}

qov_Stream::Bytes qov_Stream::ReadBytes(uint32_t count, std::string_view) {
	if (Left() < count) return std::nullopt;
	const std::string_view bytes(Rest(), count);
	m_position += count;
	return bytes;
}

const char* qov_Stream::ReadBuffer(uint32_t count, void* out) {
	if (Left() < count) return nullptr;
	if (count) std::memcpy(out, Rest(), count);
	m_position += count;
	return static_cast<const char*>(out);
}

int qov_Stream::ReadFloat(uint32_t count, float& out) {
	if (Left() < count) return 0;
	// At most four bytes are used, though the cursor passes all that were asked for. With fewer
	// than four, the rest of the value stays as the caller set it.
	std::memcpy(&out, Rest(), std::min<size_t>(count, sizeof(out)));
	m_position += count;
	int bits;
	std::memcpy(&bits, &out, sizeof(bits));
	return bits;
}

bool qov_Stream::ReadString(std::string& out) {
	uint16_t count = ReadWord();
	if (count == 0) out.clear();
	// An empty text clears the result, one cut short leaves it alone. Either way the cursor is
	// already past the count.
	if (count == 0 || Left() < count) return false;
	char text[kLongestText / 2 * 3 + 1]; // three bytes at most for each unit
	text[Utf16::ToUtf8(text, sizeof(text) - 1, Rest(), count)] = '\0';
	// The whole count is passed even if the conversion stopped early, so the next field is read
	// from its own place.
	m_position += count;
	out = text; // a zero ends it
	return true;
}

std::string qov_Stream::ReadString(const char* byDefault) {
	std::string text;
	return ReadString(text) ? text : std::string(byDefault ? byDefault : "");
}

void qov_Stream::WriteBytes(const void* bytes, uint32_t count) {
	if (Left() < count) {
		m_overflowed = true;
		return;
	}
	if (count) std::memcpy(m_data + m_position, bytes, count);
	m_position += count;
}

void qov_Stream::WriteString(const std::string& text, uint32_t length) {
	char unicode[kLongestText];
	// The cap on the input can cut before the output is full: of characters with three bytes each,
	// 21,845 get through.
	int count = Utf16::FromUtf8(unicode, kLongestText, text.data(), int(std::min({length, uint32_t(text.size()), kMostBytes})));
	// Count and text are checked together, so a count is never written without its text.
	if (Left() < uint32_t(count) + 2) {
		m_overflowed = true;
		return;
	}
	WriteWord(uint16_t(count));
	WriteBytes(unicode, uint32_t(count));
}

void qov_Stream::Seek(int position) { m_position = uint32_t(std::clamp<int64_t>(position, 0, m_size)); }

void qov_Stream::Seek(int offset, int whence) {
	// Unlike the other Seek, this one can't reach the end itself. In 10 bytes, an offset of 2 from
	// the back leads to position 7.
	int64_t last = std::max<int64_t>(int64_t(m_size) - 1, 0);
	const int64_t targets[] = {int64_t(m_position) + offset, offset, last - offset};
	if (whence >= 0 && whence <= 2) m_position = uint32_t(std::clamp<int64_t>(targets[whence], 0, last));
}
