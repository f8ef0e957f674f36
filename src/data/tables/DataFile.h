#pragma once
#include "engine/Types.h"
#include "shell/link/qov_Stream.h"
#include <string>

// A table of the package, under "ConfigData/". At its end every field reads as 0 or empty and no further row begins:
// a file that is cut off gives what was readable. A missing one is an empty one.
class DataFile {
public:
	explicit DataFile(const char* name) { m_stream.CreateReadStreamFromSelf((std::string("ConfigData/") + name).c_str()); }
	explicit operator bool() const { return m_stream.Data(); } // it exists

	int Byte() { return Number<uint8_t>(&qov_Stream::ReadByte); }
	int Word() { return Number<uint16_t>(&qov_Stream::ReadWord); }
	int UInt() { return int(Number<uint32_t>(&qov_Stream::ReadUInt)); }
	int64_t ULongInt() { return int64_t(Number<uint64_t>(&qov_Stream::ReadULongInt)); }
	double Double() { return Number<double>(&qov_Stream::ReadDouble); }
	engine::Point FloatPoint() {
		float xy[2] = {};
		if (!m_stream.ReadBuffer(sizeof(xy), xy)) End();
		return {xy[0], xy[1]};
	}
	engine::Point WordPoint() {
		float x = float(Word());
		return {x, float(Word())};
	}
	std::string Text() {
		uint32_t length = uint32_t(Word());
		if (length > m_stream.Left()) End();
		if (length == 0 || m_stream.Left() == 0) return {};
		m_stream.Seek(int(m_stream.Position()) - 2);
		return m_stream.ReadString("");
	}

	template <class Read> void Rows(int count, Read read) {
		for (; count > 0 && m_stream.Left() > 0; --count) read();
	}

private:
	template <class T> T Number(T (qov_Stream::*read)(T)) {
		if (m_stream.Left() >= sizeof(T)) return (m_stream.*read)(0);
		End();
		return 0;
	}
	void End() { m_stream.Seek(int(m_stream.Size())); }

	qov_Stream m_stream;
};
