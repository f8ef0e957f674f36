/*
 * Checks the byte layout of the stream's values and texts and what happens at the edges of its
 * buffer. Reading streams lie over literal bytes with known answers, while writing streams fill
 * local buffers that are compared or read back afterwards. A number that doesn't fit in what is
 * left isn't consumed, and the caller's default comes back instead. Seeking, copying and a change
 * of buffer are then checked against that same position.
 */
#include "shell/link/qov_Stream.h"
#include "tests/support/GameTest.h"

using namespace std::string_literals;

// The false leaves the bytes with the caller, and each caller keeps them in a local that outlives
// the stream.
static qov_Stream Over(const std::string& bytes) {
	qov_Stream stream;
	stream.CreateReadStreamFromBuf(bytes.data(), uint32_t(bytes.size()), false);
	return stream;
}

TEST_CASE_FIXTURE(GameTest, "stream: reads little-endian values and leaves what doesn't fit") {
	// 17 bytes: two words, a 32-bit number, the eight bytes of 1.5 and a last 7. The s suffix
	// keeps the zeros, at which a plain literal would end.
	const std::string bytes = "\x34\x12\xFF\xFF\x01\x02\x03\x04\0\0\0\0\0\0\xF8\x3F\x07"s;
	qov_Stream stream = Over(bytes);
	CHECK(stream.ReadWord() == 0x1234);
	CHECK(stream.ReadShort() == -1);
	CHECK(stream.ReadUInt() == 0x04030201);
	CHECK(stream.ReadDouble() == 1.5);
	// One byte is left, too few for a word, so the default 9 comes back and the 7 stays for
	// ReadByte.
	CHECK(stream.ReadWord(9) == 9);
	CHECK(stream.ReadUInt(8) == 8);
	CHECK(stream.Left() == 1);
	CHECK(stream.ReadByte() == 7);
	CHECK(stream.ReadByte(3) == 3);

	stream.Seek(0);
	char out[4] = "";
	CHECK(stream.ReadBuffer(2, out) == out);
	CHECK(out == "\x34\x12"s);
	CHECK(stream.ReadBuffer(99, out) == nullptr);
	CHECK(stream.Position() == 2);
	float real = 2;
	CHECK(stream.ReadFloat(99, real) == 0);
	CHECK(real == 2);
	// The upper half of the double, 00 00 F8 3F, read as a float: the raw bits are returned, and
	// the value they stand for, 1.9375, goes into the argument.
	stream.Seek(12);
	CHECK(stream.ReadFloat(4, real) == 0x3FF80000);
	CHECK(real == 1.9375f);
	stream.Seek(8);
	stream.ReadFloat(8, real); // no more than a float has room for
	CHECK(stream.Position() == 16);
}

TEST_CASE_FIXTURE(GameTest, "stream: texts go as UTF-16 behind their length") {
	char buffer[64];
	qov_Stream stream;
	stream.CreateWriteStream(buffer, sizeof(buffer), false);
	stream.WriteString("abc");
	CHECK(std::string(buffer, stream.Position()) == "\x06\0a\0b\0c\0"s);
	stream.WriteString("剑😀");
	stream.WriteString("");
	stream.Seek(0);
	CHECK(stream.ReadString() == "abc");
	CHECK(stream.ReadString() == "剑😀");
	// An empty text counts as not read but still clears the target, while a cut one below leaves
	// it alone.
	std::string text = "old";
	CHECK_FALSE(stream.ReadString(text));
	CHECK(text.empty());

	const std::string cut = "\x09\0a\0"s; // promises more than there is
	qov_Stream shortOne = Over(cut);
	text = "old";
	CHECK_FALSE(shortOne.ReadString(text));
	CHECK(text == "old");
	CHECK(shortOne.ReadByte() == 'a');
	shortOne.Seek(0);
	CHECK(shortOne.ReadString("none") == "none");

	const std::string broken = "\x06\0a\0\x3D\xD8z\0"s; // half an emoji
	CHECK(Over(broken).ReadString() == "a");

	// The length is a 16-bit number of bytes, so at most 65534 of them, or 32767 units, can be
	// told.
	std::string longest(70000, 'x'), large(200000, '\0');
	stream.CreateWriteStream(large.data(), uint32_t(large.size()), false);
	stream.Seek(0);
	stream.WriteString(longest);
	stream.Seek(0);
	CHECK(stream.ReadString().size() == 32767);
}

TEST_CASE_FIXTURE(GameTest, "stream: what doesn't fit isn't written at all") {
	char buffer[8] = "1234567";
	qov_Stream stream;
	stream.CreateWriteStream(buffer, 5, false);
	stream.WriteByte(0);
	stream.WriteString("ab");
	CHECK(stream.HasOverflowed());
	CHECK(stream.Position() == 1);
	// Two bytes of length and two of text fill the remaining four exactly: an earlier overflow
	// doesn't block a write that fits. The 6 and 7 behind the fifth byte must survive.
	stream.WriteString("a");
	stream.WriteWord(1);
	CHECK(std::string(buffer, 7) == "\0\x02\0a\0"
									"67"s);
	stream.CreateWriteStream(buffer, 8, false);
	CHECK_FALSE(stream.HasOverflowed());
}

TEST_CASE_FIXTURE(GameTest, "stream: the position stays inside") {
	const std::string ten(10, 'x');
	// Whence 1 counts from the start, 2 back from the last byte (9 - 3 = 6) and 0 from the current
	// position; 3 moves nothing. The result stays within 0 to 9, though Seek with one argument
	// reaches 10, behind the last byte.
	const struct {
		int from, offset, whence, expected;
	} kCases[] = {{0, 100, 1, 9}, {0, 4, 1, 4}, {0, -4, 1, 0}, {0, 3, 2, 6}, {0, 12, 2, 0}, {7, 5, 0, 9}, {7, -1, 0, 6}, {7, -9, 0, 0}, {10, -1, 0, 9}, {7, 1, 3, 7}};
	for (const auto& one : kCases) {
		qov_Stream stream = Over(ten);
		stream.Seek(one.from);
		stream.Seek(one.offset, one.whence);
		CHECK(int(stream.Position()) == one.expected);
	}
	qov_Stream stream = Over(ten);
	stream.Seek(99);
	CHECK(stream.Left() == 0);
	stream.Seek(-1);
	CHECK(stream.Position() == 0);
	qov_Stream empty;
	empty.Seek(5, 0);
	empty.Seek(5);
	CHECK(empty.Position() == 0);
	CHECK(empty.ReadUInt(6) == 6);
}

TEST_CASE_FIXTURE(GameTest, "stream: owned bytes are freed once") {
	qov_Stream stream;
	stream.CreateReadStreamFromBuf(new char[8](), 8, true);
	stream.Seek(6);
	qov_Stream copy(stream), assigned;
	assigned = stream;
	CHECK(copy.Left() == 2);
	stream = copy; // its own bytes again: still its own
	CHECK(assigned.ReadWord(1) == 0);
	// The old position 6 lies behind the two new bytes, so Left must give 0 and not wrap around
	// below it.
	stream.CreateReadStreamFromBuf(new char[2](), 2, true);
	CHECK(stream.Left() == 0); // the position is kept
	CHECK(stream.ReadByte(5) == 5);
}
