/*
 * Checks file lookup, writing, the zip reader and the property list parser against real files in a
 * temporary folder. The fixture points the package at that folder, and a case then puts a search
 * path, an archive or a picture provider in front of it or in its place. These settings belong to
 * the whole process, so they outlive a case unless the fixture sets them anew. The damage cases
 * start from sound bytes, cut or change them, and accept a refusal but not a wrong result.
 */
#include "engine/platform/Files.h"
#include "tests/support/LogTest.h"
#include "tests/support/TempFolder.h"
#include <atomic>
#include <filesystem>
#include <map>
#include <random>
#include <thread>

#include <minizip/zip.h> // last: on 32-bit systems it changes the size of what later headers declare

using namespace engine;

namespace {

// The destructor body runs before the folder member is destroyed, so the provider and the writable
// path are put back while the folder still stands. The package isn't put back there: the next
// fixture's constructor sets its own.
struct FilesTest : LogTest {
	FilesTest() { files::setPackage(folder / "package"); }
	~FilesTest() {
		files::setPictureProvider({});
		files::setWritablePath("./");
	}
	// Relies on readText leaving its output alone when it fails. That way a file that isn't there
	// gives "missing" and an empty file gives "".
	std::string text(const std::string& name) {
		std::string out = "missing";
		files::readText(name, out);
		return out;
	}
	TempFolder folder;
};

// Returns the path it was given, so a call can stand right inside setPackage or the Archive
// constructor.
std::string makeArchive(const std::string& path, const std::map<std::string, std::string>& entries) {
	zipFile zip = zipOpen64(path.c_str(), APPEND_STATUS_CREATE);
	for (auto& [name, bytes] : entries) {
		// Names with .png are stored as they are and the others deflated, so an archive holding
		// both takes the reader through both ways of unpacking.
		bool packed = name.find(".png") == std::string::npos;
		zipOpenNewFileInZip64(zip, name.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, packed ? Z_DEFLATED : 0, 6, 0);
		zipWriteInFileInZip(zip, bytes.data(), unsigned(bytes.size()));
		zipCloseFileInZip(zip);
	}
	zipClose(zip, nullptr);
	return path;
}

// The fixed seed gives the same bytes in each run. Such bytes hardly shrink when deflated, so the
// packed data stays about as long as the content.
std::string noise(size_t size) {
	std::mt19937 random(7);
	std::string bytes(size, 0);
	for (char& byte : bytes) byte = char(random());
	return bytes;
}

}

TEST_CASE_FIXTURE(FilesTest, "files: the update folder wins over the package, whatever that is") {
	// doctest runs the whole body once for each SUBCASE with a new fixture, so all checks after
	// the two blocks hold for a folder and for an archive alike.
	const std::map<std::string, std::string> packaged = {{"ConfigData/item.dat", "packaged items"}, {"ConfigData/map.dat", "packaged maps"}, {"lua/main.lua", "packaged script"}, {"empty.txt", ""}};
	std::string package;
	SUBCASE("a folder") {
		package = folder / "assets";
		for (auto& [name, bytes] : packaged) folder.write("assets/" + name, bytes);
		files::setPackage(package);
	}
	SUBCASE("an archive") {
		// This entry lies beside assets/, not in it, so the check on classes.dex below shows that
		// lookup can't leave the package's folder within the archive.
		std::map<std::string, std::string> entries = {{"classes.dex", "not a packaged file"}};
		for (auto& [name, bytes] : packaged) entries["assets/" + name] = bytes;
		package = makeArchive(folder / "app.apk", entries) + "/assets";
		files::setPackage(folder / "app.apk", "assets");
	}
	CHECK(text("ConfigData/item.dat") == "packaged items");
	CHECK(files::fullPath("ConfigData/item.dat") == package + "/ConfigData/item.dat");
	// A full path must be readable again, even when its first part is an archive rather than a
	// folder on disk.
	CHECK(text(package + "/ConfigData/item.dat") == "packaged items");
	CHECK(text("empty.txt").empty());
	CHECK_FALSE(files::exists("ConfigData"));
	CHECK_FALSE(files::exists("classes.dex"));
	CHECK_FALSE(files::exists(""));

	folder.write("update/ConfigData/item.dat", "new items");
	files::addSearchPath(folder / "update");
	CHECK(text("ConfigData/item.dat") == "new items");
	CHECK(files::fullPath("ConfigData/item.dat") == folder / "update/ConfigData/item.dat");
	// The update folder has no map.dat yet, so the search has to go on to the package.
	CHECK(text("ConfigData/map.dat") == "packaged maps");

	// The script folder is added by its full path, wherever it lies.
	CHECK(text("main.lua") == "missing");
	// In the archive run no such folder exists on disk, yet the result has to serve as a search
	// path.
	files::addSearchPath(files::fullPath("lua"));
	CHECK(text("main.lua") == "packaged script");

	// A second update comes while the game runs.
	size_t count = files::searchPaths().size();
	folder.write("update/ConfigData/map.dat", "new maps");
	// Adding a known path again keeps the count, but map.dat was already found in the package
	// above, so that earlier answer must no longer hold.
	files::addSearchPath(folder / "update");
	CHECK(text("ConfigData/map.dat") == "new maps");
	CHECK(files::searchPaths().size() == count);
}

TEST_CASE_FIXTURE(FilesTest, "files: a missing one leaves everything as it was") {
	// 77 is just a value that no read would leave there; it has to survive the failed one.
	uint32_t size = 77;
	CHECK(files::read("none.dat", &size) == nullptr);
	CHECK(size == 77);
	CHECK(files::fullPath("none.dat") == "none.dat");
	CHECK(text("none.dat") == "missing");
	CHECK(text(folder.path()) == "missing");
	CHECK(LogLines().empty());

	// Only the first function is given, because exists needs no more than a yes or no for the
	// name.
	files::setPictureProvider({[](const std::string& name) { return name == "UI/back.qelp"; }, {}});
	CHECK(files::exists("UI/back.qelp"));
	CHECK_FALSE(files::exists("UI/other.qelp"));
}

TEST_CASE_FIXTURE(FilesTest, "files: writing makes the folder and replaces the file") {
	files::setWritablePath(folder / "user");
	CHECK(files::writablePath() == folder / "user/");
	CHECK(files::write("voice/clip.wav", "a long clip", 11));
	// The second text is shorter, 4 bytes after 11, so a tail of the first would show if the file
	// were merely overwritten from its start.
	CHECK(files::write("voice/clip.wav", "clip", 4));
	CHECK(folder.read("user/voice/clip.wav") == "clip");
	// A full path isn't put under the writable folder, and zero bytes still make a file.
	CHECK(files::write(folder / "picture.png", "", 0));
	CHECK(files::exists(folder / "picture.png"));
	CHECK(std::filesystem::status(folder / "picture.png").permissions() == (std::filesystem::perms::owner_read | std::filesystem::perms::owner_write));

	ExpectError("can't be written");
	CHECK_FALSE(files::write("voice", "x", 1)); // a folder stands there
	CHECK(folder.read("user/voice/clip.wav") == "clip");
}

TEST_CASE_FIXTURE(FilesTest, "files: several threads look up and read while a search path is added") {
	std::map<std::string, std::string> entries;
	// Length and letter both differ between entries, so bytes taken from the wrong one can't pass
	// the comparison.
	for (int i = 0; i < 20; ++i) entries[std::to_string(i) + ".dat"] = std::string(size_t(20000 + i), char('a' + i));
	files::setPackage(makeArchive(folder / "app.apk", entries));
	std::atomic<int> wrong{0};
	std::vector<std::thread> threads;
	for (int t = 0; t < 4; ++t)
		threads.emplace_back([&, t] {
			// 7 and 20 share no divisor, so each thread reads all twenty entries five times in its
			// 100 rounds, starting at its own number. Failures are only counted here and checked
			// after the join. Every name is already in the map, so entries[name] inserts nothing
			// while the threads share it.
			for (int i = 0; i < 100; ++i) {
				std::string name = std::to_string((i * 7 + t) % 20) + ".dat", bytes;
				if (!files::readText(name, bytes) || bytes != entries[name]) ++wrong;
			}
		});
	// Nothing was written to these folders, so each lookup still has to end in the archive while
	// the list of paths grows.
	for (int i = 0; i < 50; ++i) files::addSearchPath(folder / std::to_string(i));
	for (std::thread& thread : threads) thread.join();
	CHECK(wrong == 0);
}

TEST_CASE_FIXTURE(FilesTest, "archive: an entry is read in pieces") {
	const std::string big = noise(1200000);
	Archive archive(makeArchive(folder / "a.zip", {{"assets/vintu2.res", big}, {"assets/checkFile", "res_version=12|path=a/b"}}));
	REQUIRE(archive.isOpen());
	CHECK(archive.names().size() == 2);
	int64_t size = 0;
	// Names are matched with their case: the entry is called checkFile.
	CHECK_FALSE(archive.find("assets/checkfile", &size));
	// read takes no name, so it goes on from the entry that this call has chosen.
	REQUIRE(archive.find("assets/vintu2.res", &size));
	CHECK(size == int64_t(big.size()));
	std::string buffer(512 * 1024, 0), all;
	std::vector<int> counts;
	do {
		counts.push_back(archive.read(buffer.data(), int(buffer.size())));
		all.append(buffer, 0, size_t(counts.back()));
	} while (counts.back() > 0);
	// Two full buffers of 524288 bytes leave 1200000 - 1048576 = 151424 for the third read, and 0
	// then marks the end.
	CHECK(counts == std::vector<int>{524288, 524288, 151424, 0});
	CHECK(all == big);
	std::string whole;
	CHECK(archive.readWhole("assets/checkFile", whole));
	CHECK(whole == "res_version=12|path=a/b");
	CHECK_FALSE(Archive(folder / "none.zip").isOpen());
}

TEST_CASE_FIXTURE(FilesTest, "archive: damage never gives wrong bytes" * doctest::skip(kForThreads)) {
	const std::map<std::string, std::string> entries = {{"a.txt", std::string(3000, 'a')}, {"b.png", noise(200)}};
	makeArchive(folder / "sound.zip", entries);
	const std::string sound = folder.read("sound.zip");
	ExpectError("archive ");
	// Counts the entries that come out right. Contents are compared with every original rather
	// than by name, since the damage may have hit the name itself.
	auto readAll = [&](const std::string& bytes) {
		Archive archive(folder.write("damaged.zip", bytes));
		int right = 0;
		for (const std::string& name : archive.names()) {
			std::string out;
			if (!archive.readWhole(name, out)) continue;
			bool isRight = false;
			for (auto& entry : entries) isRight |= entry.second == out;
			CHECK((isRight || out.empty()));
			right += isRight;
		}
		return right;
	};
	CHECK(readAll(sound) == 2);
	for (size_t at = 0; at < sound.size(); ++at) {
		CAPTURE(at);
		readAll(sound.substr(0, at));
		std::string changed = sound;
		// Inverting all eight bits makes sure that the byte really changes.
		changed[at] = char(~changed[at]);
		readAll(changed);
	}
	std::mt19937 random(3);
	for (int i = 0; i < 500; ++i) {
		std::string changed = sound;
		for (int k = 0; k < 8; ++k) changed[random() % changed.size()] = char(random());
		readAll(changed);
	}
}

TEST_CASE_FIXTURE(FilesTest, "property list: values by key, in arrays and of every kind") {
	folder.write("package/skill.plist", R"(<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple Computer//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
	<key>101</key>
	<array>
		<string>烈焰 &amp; 冰</string><!-- the name -->
		<string> </string>
		<string/>
	</array>
	<key>frame</key>
	<dict>
		<key>x</key><integer>-12</integer>
		<key>life</key><real>2.5</real>
		<key>rotated</key><true/>
		<key>flipped</key><false/>
	</dict>
</dict>
</plist>)");
	PropertyList list = PropertyList::load("skill.plist");
	REQUIRE(list.kind() == PropertyList::Kind::Dictionary);
	CHECK(list.entries().size() == 2);
	REQUIRE(list["101"].items().size() == 3);
	CHECK(list["101"].items()[0].text() == "烈焰 & 冰");
	CHECK(list["101"].items()[1].text() == " ");
	CHECK(list["101"].items()[2].text().empty());
	const PropertyList& frame = list["frame"];
	CHECK(frame["x"].number() == -12);
	CHECK(frame["life"].number() == 2.5);
	CHECK(frame["rotated"].boolean());
	CHECK_FALSE(frame["flipped"].boolean());
	CHECK_FALSE(frame["none"]["deeper"]);
	CHECK_FALSE(PropertyList::load("none.plist"));

	const std::string bytes = folder.read("package/skill.plist");
	// The closing tag has 8 characters, so even the longest piece tried here lacks all of it and
	// must be refused.
	for (size_t size = 0; size + 8 < bytes.size(); ++size) CHECK_FALSE(PropertyList::parse(bytes.substr(0, size)));
	std::mt19937 random(5);
	for (int i = 0; i < 2000; ++i) {
		std::string changed = bytes;
		// The characters are those that matter to the markup, plus a zero byte. A changed text may
		// still be valid, so the result isn't checked; parse only has to return.
		for (int k = 0; k < 4; ++k) changed[random() % changed.size()] = "<>/&;\"\0 "[random() % 8];
		PropertyList::parse(changed);
	}
	// A parser or destructor that called itself for each of the 200000 levels could run out of
	// stack. This depth must be accepted, not just survived.
	std::string deep = "<plist>";
	for (int i = 0; i < 200000; ++i) deep += "<array>";
	for (int i = 0; i < 200000; ++i) deep += "</array>";
	CHECK(PropertyList::parse(deep + "</plist>"));
}
