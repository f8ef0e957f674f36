#pragma once
#include <cstdint>
#include <cstring>
#include <optional>
#include <string>
#include <string_view>

// A cursor over bytes, little-endian: every message and every data file is read and written through it.
// It never grows its buffer and never throws. A read that doesn't fit gives the default and stays where it is;
// a write that doesn't fit writes nothing and marks the stream as overflowed.
class qov_Stream { // tolua_export
public:
	qov_Stream() = default; // tolua_export
	qov_Stream(const qov_Stream& other) : m_data(other.m_data), m_size(other.m_size), m_position(other.m_position), m_overflowed(other.m_overflowed) {} // a copy never owns
	qov_Stream& operator=(const qov_Stream& other);
	virtual ~qov_Stream(); // tolua_export

	using Bytes = std::optional<std::string_view>; // the stream's own; scripts get a text or nil

	// Attaching frees what the stream owned and keeps the position. A file gives its bytes, unless it is missing.
	Bytes CreateReadStreamFromSelf(const char* name); // tolua_export
	Bytes CreateReadStreamFromZip(const char* name); // tolua_export
	Bytes CreateReadStreamFromUserDisk(const char* name); // tolua_export
	void CreateReadStreamFromBuf(const char* data, uint32_t length, bool owns);
	void CreateWriteStream(void* buffer, uint32_t capacity, bool owns);
	// Bare memory is nothing for scripts: the stream works on a copy of their text. One to be written is filled up with zeros.
	void AttachCopy(std::string_view bytes, uint32_t length, bool unused = true); // tolua_export as CreateReadStreamFromBuf
	void AttachRoom(std::string_view bytes, uint32_t capacity, bool unused = true); // tolua_export as CreateWriteStream

	uint8_t ReadByte(uint8_t byDefault = 0) { return Read(byDefault); } // tolua_export
	uint16_t ReadWord(uint16_t byDefault = 0) { return Read(byDefault); } // tolua_export
	uint16_t ReadUShort(uint16_t byDefault = 0) { return Read(byDefault); } // tolua_export
	int16_t ReadShort(int16_t byDefault = 0) { return Read(byDefault); } // tolua_export
	uint32_t ReadUInt(uint32_t byDefault = 0) { return Read(byDefault); } // tolua_export
	uint64_t ReadULongInt(uint64_t byDefault = 0) { return Read(byDefault); } // tolua_export
	double ReadDouble(double byDefault = 0) { return Read(byDefault); } // tolua_export
	const char* ReadBuffer(uint32_t count, void* out); // null when fewer remain
	Bytes ReadBytes(uint32_t count, std::string_view unused = {}); // tolua_export as ReadBuffer
	int ReadFloat(uint32_t count, float& out); // the value's bits
	// A u16 byte count, then that many bytes of UTF-16LE. True when a text that isn't empty was read.
	bool ReadString(std::string& out);
	std::string ReadString(const char* byDefault = ""); // tolua_export

	void WriteByte(uint8_t value) { Write(value); } // tolua_export
	void WriteWord(uint16_t value) { Write(value); } // tolua_export
	void WriteUInt(uint32_t value) { Write(value); } // tolua_export
	void WriteString(const std::string& text, uint32_t length); // tolua_export // at most so many of its bytes
	void WriteString(const std::string& text) { WriteString(text, uint32_t(text.size())); } // tolua_export

	void Seek(int position); // clamped to 0..size
	// whence 0: from here, 1: from the start, 2: back from the last byte. Positions past the end become the last byte.
	void Seek(int offset, int whence);

	const char* Data() const { return m_data; }
	uint32_t Size() const { return m_size; }
	uint32_t Position() const { return m_position; }
	uint32_t Left() const { return m_position < m_size ? m_size - m_position : 0; }
	const char* Rest() const { return m_data + m_position; } // Left() bytes
	bool HasOverflowed() const { return m_overflowed; }

private:
	template <class T> T Read(T byDefault) {
		if (Left() < sizeof(T)) return byDefault;
		T value; // the phones and this machine are little-endian, as the wire is
		std::memcpy(&value, m_data + m_position, sizeof(T));
		m_position += sizeof(T);
		return value;
	}
	template <class T> void Write(T value) { WriteBytes(&value, sizeof(T)); }
	void WriteBytes(const void* bytes, uint32_t count);
	void Attach(char* data, uint32_t size, bool owns);
	Bytes AttachFile(const char* name, char* (*read)(const char* name, uint32_t* size));

	char* m_data = nullptr;
	uint32_t m_size = 0;
	uint32_t m_position = 0;
	bool m_owns = false;
	bool m_overflowed = false;
}; // tolua_export
