/*
 * Covers three ways to reach a file: writing and reading in the user's folder, reading packaged
 * files through a qov_Stream, and fetching them from the cache. The fixture points the engine at
 * two temporary folders before each case, one for the package and one for the player. The write
 * cases build on each other, so their order matters: each expects the content that the writes
 * before it left.
 */
#include "engine/platform/Files.h"
#include "shell/helpers/FileCacheMgr.h"
#include "shell/helpers/qov_File.h"
#include "shell/link/qov_Stream.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"

using namespace qov_File;

namespace {
struct FileTest : GameTest {
	FileTest() {
		engine::files::setPackage(package.path());
		// The writable path lies one level below the temporary folder, so "../outside" leaves it
		// and still names a file that the test can inspect.
		engine::files::setWritablePath(user / "game/");
		user.write("game/there", "");
	}
	// "none" when there is no such file.
	std::string Read(const char* name) {
		qov_Stream stream;
		if (!stream.CreateReadStreamFromUserDisk(name)) return "none";
		return std::string(stream.Rest(), stream.Left());
	}
	TempFolder package, user;
};
}

TEST_CASE_FIXTURE(FileTest, "files: written and read in the user's folder only") {
	qov_File_WriteData_ToUserDisk("log", "abc", 3, Write | Create);
	qov_File_WriteData_ToUserDisk("log", "de", 2, Write | Append);
	CHECK(Read("log") == "abcde");
	// With neither Create nor Append the file is overwritten from its start and keeps its length:
	// "abcde" becomes "Xbcde".
	qov_File_WriteData_ToUserDisk("log", "X", 1, Write | qov_File::Read);
	CHECK(Read("log") == "Xbcde");
	// None of these flag sets may change the file, not even Write by itself.
	for (int flags : {0, int(Write), int(Create), 64}) qov_File_WriteData_ToUserDisk("log", "lost", 4, flags);
	CHECK(Read("log") == "Xbcde");

	user.write("outside", "secret");
	qov_File_WriteData_ToUserDisk("../outside", "changed", 7, Write | Create);
	CHECK(user.read("outside") == "secret");
	for (const char* name : {"../outside", "a/../../outside", "missing", "."}) CHECK(Read(name) == "none");
	// An existing file without content opens and reads as empty, which is different from the
	// "none" of a file that can't be opened.
	CHECK(Read("there").empty());
}

TEST_CASE_FIXTURE(FileTest, "files: packaged ones are read through a stream") {
	package.write("ConfigData/skill", "\x07\x01");
	for (auto attach : {&qov_Stream::CreateReadStreamFromSelf, &qov_Stream::CreateReadStreamFromZip}) {
		qov_Stream stream;
		CHECK((stream.*attach)("ConfigData/skill") == "\x07\x01");
		// Words are little-endian: the bytes 07 01 give 0x0107.
		CHECK(stream.ReadWord() == 0x0107);
		CHECK_FALSE((stream.*attach)("ConfigData/missing"));
		// After the failed attempt nothing is left to read, so the caller's default of 5 comes
		// back.
		CHECK(stream.ReadByte(5) == 5);
	}
}

TEST_CASE_FIXTURE(FileTest, "file cache: each file is read once, also a missing one") {
	package.write("ccb/bag.ccbi", "old");
	engine::RefPtr<engine::ByteBuffer> bytes = FileCacheMgr::GetInstance()->GetFileData("ccb/bag.ccbi");
	CHECK(bytes->bytes() == "old");
	package.write("ccb/bag.ccbi", "new");
	CHECK(FileCacheMgr::GetInstance()->GetFileData("ccb/bag.ccbi") == bytes);
	// The full path and the path relative to the package lead to the same cached buffer.
	CHECK(FileCacheMgr::GetInstance()->GetFileData(package / "ccb/bag.ccbi") == bytes);
	// A missing file gives an empty buffer, not null, and that buffer is cached like the others.
	const engine::ByteBuffer* missing = FileCacheMgr::GetInstance()->GetFileData("missing.ccbi");
	CHECK(missing->size() == 0);
	CHECK(FileCacheMgr::GetInstance()->GetFileData("missing.ccbi") == missing);
	// Only freeing the cache makes it read the changed file. The last call frees it again, so that
	// the next case doesn't find this package's files.
	FileCacheMgr::FreeInstance();
	CHECK(FileCacheMgr::GetInstance()->GetFileData("ccb/bag.ccbi")->bytes() == "new");
	FileCacheMgr::FreeInstance();
}
