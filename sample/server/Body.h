/*
 * Builds the bytes of a message by appending numbers and text to one string. The writers return
 * the body itself, so calls chain, and their order is the order on the wire. Add joins finished
 * bodies, which lets a caller count entries first and write the count before them.
 */
#pragma once
#include "shell/link/qov_Stream.h"
#include <string>

// A message's body as the server writes it: Body().Byte(1).Word(300).Text("x").Stream().
class Body {
public:
	Body& Byte(int value) { return Add(uint64_t(value), 1); }
	Body& Word(int value) { return Add(uint64_t(value), 2); }
	Body& UInt(int64_t value) { return Add(uint64_t(value), 4); }
	Body& ULongInt(int64_t value) { return Add(uint64_t(value), 8); }
	Body& Text(const std::string& text) {
		const size_t start = m_bytes.size();
		m_bytes.resize(start + 2 + 2 * text.size()); // the most that it takes
		qov_Stream stream;
		stream.CreateWriteStream(&m_bytes[start], uint32_t(m_bytes.size() - start), false);
		stream.WriteString(text);
		// The room reserved above is cut back to what was written, so the next value follows
		// directly.
		m_bytes.resize(start + stream.Position());
		return *this;
	}
	Body& Zeros(int count) {
		m_bytes.append(size_t(count), '\0');
		return *this;
	}

	Body& Add(const Body& other) {
		m_bytes += other.m_bytes;
		return *this;
	}

	const std::string& Bytes() const { return m_bytes; }
	// Valid as long as the body.
	qov_Stream Stream() const {
		qov_Stream stream;
		stream.CreateReadStreamFromBuf(m_bytes.data(), uint32_t(m_bytes.size()), false);
		return stream;
	}

private:
	Body& Add(uint64_t value, int width) {
		// The lowest byte goes first and higher ones are dropped: Word(300) appends 44 and then 1.
		for (int i = 0; i < width; ++i) m_bytes += char(value >> (8 * i));
		return *this;
	}
	std::string m_bytes;
};
