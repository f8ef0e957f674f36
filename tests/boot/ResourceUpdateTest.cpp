/*
 * Checks how packages are unpacked, how the server's short text files are read, and whole updates
 * against an HTTP server inside the test program. The fixture holds a table of answers by path;
 * tests fill it, and the server's handler reads it under the same lock. A step of the update is
 * started and then polled until its state leaves the working range, after which the files in a
 * temporary folder tell what happened. The last part puts its own sync, fsync and rename in place
 * of the system's for the whole program, to picture the disk at a power failure and to let renames
 * fail.
 */
#include "boot/update/ResourceUpdate.h"
#include "boot/update/PackageReader.h"
#include "tests/boot/Package.h"
#include "tests/support/HttpServer.h"
#include "tests/support/LogTest.h"
#include "tests/support/TempFolder.h"
#include <csignal>
#include <fcntl.h>
#include <mbedtls/md.h>
#include <set>
#include <sys/resource.h>
#include <sys/stat.h>

#include <minizip/zip.h> // last: on 32-bit systems it changes the size of what later headers declare

namespace fs = std::filesystem;

// ---- Packages

static bool Unpack(const std::string& bytes, const std::string& folder, size_t piece) {
	std::atomic<int> files{0};
	PackageReader reader(folder, files);
	// The last piece may be shorter than the others. Empty bytes give no piece at all, so that
	// Finish alone has to refuse them.
	for (size_t at = 0; at < bytes.size(); at += piece)
		if (!reader.Read(bytes.data() + at, std::min(piece, bytes.size() - at))) return false;
	return reader.Finish();
}

TEST_CASE_FIXTURE(LogTest, "package: the same files, however it is split") {
	std::string content(300, 'x');
	// 7 and 256 have no common divisor, so the first 256 bytes take on each value once, zero
	// included. 300 bytes also need both low bytes of the length field.
	for (size_t i = 0; i < content.size(); ++i) content[i] = char(i * 7);
	// Folder names count from the root and not from the folder before: "lua/ui" behind "lua" is
	// lua/ui, and "empty" lands in lua.
	const Package package = Package().File("first", "1").Folder("lua").File("main.lua", content).File("empty", "").Folder("lua/ui").File("bag.lua", "b");
	// With pieces of one byte each record is split at every place it can be; the last round hands
	// over the whole package at once.
	for (size_t piece = 1; piece <= package.bytes.size(); ++piece) {
		CAPTURE(piece);
		TempFolder folder;
		folder.write("lua/main.lua", "old");
		REQUIRE(Unpack(package.bytes, folder.path(), piece));
		CHECK(folder.read("first") == "1");
		CHECK(folder.read("lua/main.lua") == content);
		CHECK(fs::file_size(folder / "lua/empty") == 0);
		CHECK(folder.read("lua/ui/bag.lua") == "b");
	}
	TempFolder folder;
	// The start bytes with no record behind them are a valid package that brings nothing.
	CHECK(Unpack(Package().bytes, folder.path(), 7));
}

TEST_CASE_FIXTURE(LogTest, "package: what is damaged or leads out of the folder is refused") {
	// 7 bytes of start, 4 for the name and 10 for the content make 21. The cut at 12 below leaves
	// the content's tag without its length; the other cut lacks just the last byte.
	const std::string good = Package().File("a", "12345").bytes;
	// Among the cases are content without a name before it, a name where content is due, and names
	// that climb out of the folder, hold a zero byte or are 512 bytes long. The name with the zero
	// byte needs its length given, or the string would end at "a".
	const struct {
		std::string bytes;
		const char* error;
	} kCases[] = {
		{"", "read package file error1."},
		{"\x06QELQEL", "check package code error."},
		{good.substr(0, good.size() - 1), "Error read from package"},
		{good.substr(0, 12), "Error read from package"},
		{Package().Record(4, 2, "a").bytes, "error type = 4"},
		{Package().Record(3, 4, "a").bytes, "pFile is NULL"},
		{Package().Record(2, 2, "a").Record(2, 2, "b").bytes, "error type = 2"},
		{Package().File("no/such/folder", "a").bytes, "create file : no/such/folder error."},
		{Package().File("../out", "a").bytes, "can't be used"},
		{Package().Folder("..").File("out", "a").bytes, "can't be used"},
		{Package().Folder("sub").File("../../out", "a").bytes, "can't be used"},
		{Package().File(std::string("a\0b", 3), "a").bytes, "can't be used"},
		{Package().File(std::string(512, 'a'), "a").bytes, "can't be used"},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.error);
		ExpectError(one.error);
		TempFolder folder;
		// The package goes into a folder inside the temporary one, so that a name which climbs out
		// by one level would land where the test can still look for it.
		folder.write("in/a", "old");
		CHECK_FALSE(Unpack(one.bytes, folder / "in/", 5));
		// The cut packages bring a file "a" as well, yet the old one has to stay: nothing takes
		// effect before the package is known to be whole.
		CHECK(folder.read("in/a") == "old");
		CHECK_FALSE(fs::exists(folder / "out"));
		CHECK_FALSE(fs::exists(folder / "in/out"));
		CHECK_FALSE(fs::exists(folder / "in/.unfinished"));
	}
}

// ---- The server's files

TEST_CASE("update: what the server's files say") {
	AppOffer app;
	// The last argument picks among repeated paths and may exceed their number: 7 with two paths
	// gives the second here, and 3 with a single path gives that one below.
	REQUIRE(ReadAppOffer("version=12|md5=ab|path=http://a|path=http://b", app, 7));
	CHECK((app.version == 12 && app.md5 == "ab" && app.url == "http://b"));
	CHECK_FALSE(ReadAppOffer("<html>|", app, 0));

	ResourceState state;
	REQUIRE(ReadResourceState("res_version=12|path=ad35/next", state));
	CHECK((state.version == 12 && state.nextCheck == "ad35/next"));
	CHECK(WriteResourceState(state) == "res_version=12|path=ad35/next");

	ResourceStep step;
	REQUIRE(ReadResourceStep("current_version=3|update=1|resource_md5=ab|path=http://a|path=http://b|total_number=9|next_version=4|next_checkpath=c4", step, 1));
	CHECK((step.from == 3 && step.isNeeded && step.md5 == "ab" && step.url == "http://b" && step.files == 9 && step.after.version == 4 && step.after.nextCheck == "c4"));
	// Without next_checkpath the step is refused, as nobody would know where to ask after it.
	CHECK_FALSE(ReadResourceStep("current_version=3|update=1|resource_md5=ab|path=http://a|total_number=9|next_version=4", step, 0));
	REQUIRE(ReadWholeResources("md5=ab|res_path=http://a|numbers=8|resource_version=5|next_checkpath=c5", step, 3));
	CHECK((step.url == "http://a" && step.files == 8 && step.after.version == 5 && step.after.nextCheck == "c5"));
}

// ---- The update, against a server of the test's own

namespace {

std::string Md5(const std::string& bytes) {
	unsigned char digest[16];
	mbedtls_md(mbedtls_md_info_from_type(MBEDTLS_MD_MD5), reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size(), digest);
	std::string text;
	// The high half comes first, in capitals: the byte 0x2C becomes "2C".
	for (unsigned char byte : digest) text += "0123456789ABCDEF"[byte >> 4], text += "0123456789ABCDEF"[byte & 15];
	return text;
}

struct UpdateTest : LogTest {
	// The app is at version 5 on both sides. The folder has resources of version 1 while the
	// server names 3 as the highest, but c1 and c2 answer 404 until a test puts them there.
	UpdateTest() {
		Put("package_check", "version=5|md5=|path=none\r\n");
		Put("resource_max", "3");
		Put("showReal", "1\n");
		Put("c3", Step(3, false, "", "none", 4));
		folder.write("lua/main.lua", "old");
		SetVersion(1);
		settings.url = server.url("/ad35/");
		settings.folder = folder.path();
		settings.package = m_app / "app.apk";
		settings.appVersion = 5;
		settings.switches = {{"showReal", &realName}, {"pay", &payment}};
		settings.report = [this](int event) { events += std::to_string(event); };
	}

	// Version 1 is written as "res_version=1|path=c1", so the next check asks for the file c1.
	void SetVersion(int version) { folder.write("checkFile", WriteResourceState({version, "c" + std::to_string(version)})); }
	void Put(const std::string& name, HttpServer::Answer answer) {
		// The server's handler looks answers up under this lock, possibly while a transfer runs.
		std::lock_guard<std::mutex> held(lock);
		answers["/ad35/" + name] = std::move(answer);
	}
	void Put(const std::string& name, const std::string& text) { Put(name, HttpServer::Answer{text}); }
	static std::string Step(int version, bool isNeeded, const std::string& md5, const std::string& url, int next) {
		return "current_version=" + std::to_string(version) + "|update=" + (isNeeded ? "1" : "0") + "|resource_md5=" + md5 + "|resource_path=" + url + "|total_number=1|next_version=" + std::to_string(next) + "|next_checkpath=c" + std::to_string(next);
	}
	// A package that leads from one version to the next.
	std::string PutStep(int version, const HttpServer::Answer& how = {}) {
		// The padding makes the package 5035 bytes long, so that a cut after 1000 bytes or a file
		// limit of 2000 falls inside the content. Script reads just the "new p1" before it.
		const std::string name = "p" + std::to_string(version), package = Package().Folder("lua").File("main.lua", "new " + name + std::string(5000, ' ')).bytes;
		// The caller decides how the answer is sent, such as cut off or without ranges; its body
		// gives way to the package.
		HttpServer::Answer answer = how;
		answer.body = package;
		Put(name, answer);
		Put("c" + std::to_string(version), Step(version, true, Md5(package), server.url("/ad35/" + name), version + 1));
		return package;
	}

	// The object is made at the first step and kept for the later ones; a test that wants a new
	// start sets update to null. The wait relies on the working states lying between kCopying and
	// kUnpacking in the enum, and on a step having entered one of them, or ended, when its call
	// returns.
	ResourceUpdate::State Run(void (ResourceUpdate::*step)()) {
		if (!update) {
			update = std::make_unique<ResourceUpdate>(settings);
			update->GetClient().pause = 0;
		}
		(update.get()->*step)();
		while (update->GetState() >= ResourceUpdate::kCopying && update->GetState() <= ResourceUpdate::kUnpacking) std::this_thread::yield();
		return update->GetState();
	}
	ResourceUpdate::State Check() { return Run(&ResourceUpdate::Check); }
	ResourceUpdate::State Load() { return Run(&ResourceUpdate::Load); }
	// Six characters hold "new p1" or "copied" without the padding; shorter texts such as "old"
	// come whole.
	std::string Script() { return folder.read("lua/main.lua").substr(0, 6); }

	// The installed app, with these files in it.
	void PutApp(const std::map<std::string, std::string>& entries) {
		// Creating replaces an app file of an earlier call, so the app holds just these entries.
		const zipFile zip = zipOpen64(settings.package.c_str(), APPEND_STATUS_CREATE);
		for (const auto& [name, bytes] : entries) {
			zipOpenNewFileInZip64(zip, name.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, Z_DEFLATED, 6, 0);
			zipWriteInFileInZip(zip, bytes.data(), unsigned(bytes.size()));
			zipCloseFileInZip(zip);
		}
		zipClose(zip, nullptr);
	}

	// The order counts, as members are destroyed from the last to the first: update ends before
	// the settings, the switches and the server, and the server before the table and the lock that
	// its handler uses.
	TempFolder folder;
	std::mutex lock;
	std::map<std::string, HttpServer::Answer> answers;
	std::optional<HttpServer::Answer> next; // takes the place of what is loaded next
	HttpServer server{[this](const HttpServer::Request& request) {
		std::lock_guard<std::mutex> held(lock);
		const auto found = answers.find(request.path);
		if (found == answers.end()) return HttpServer::Answer{"", 404};
		// A copy, because the entry may change below while this answer still goes out in its
		// earlier form.
		const HttpServer::Answer answer = found->second;
		// A request that only asks for the size must not use up the cut or the replacement, which
		// are meant for the transfer behind it.
		if (request.method != "GET") return answer;
		found->second.cutAfter = -1; // the next time all comes
		// The exchange empties next, so just one transfer triggers a replacement, and it shows
		// from the following request for the same path on.
		if (next) found->second = *std::exchange(next, std::nullopt);
		return answer;
	}};
	// payment starts at 7 so that a test can see Check set it to 0, since the server has no file
	// "pay".
	std::atomic<int> realName{0}, payment{7};
	std::string events;
	UpdateSettings settings;
	std::unique_ptr<ResourceUpdate> update;

private:
	TempFolder m_app;
};

}

TEST_CASE_FIXTURE(UpdateTest, "update: nothing when all is current, else step by step") {
	PutStep(1);
	PutStep(2);
	CHECK(Check() == ResourceUpdate::kStepOffered);
	CHECK((realName == 1 && payment == 0));
	CHECK(update->GetLocalVersion() == 1);
	CHECK(update->GetMaxVersion() == 3);
	CHECK(Load() == ResourceUpdate::kStepDone);
	CHECK(Script() == "new p1");
	CHECK(Check() == ResourceUpdate::kStepOffered);
	CHECK(Load() == ResourceUpdate::kStepDone);
	// The second step has led to version 3, and c3 says that no update is needed.
	CHECK(Check() == ResourceUpdate::kCurrent);
	CHECK(Script() == "new p2");
	CHECK(folder.read("checkFile") == "res_version=3|path=c3");
	CHECK_FALSE(fs::exists(folder / "temp.res"));
	// One event 2 for each of the two steps.
	CHECK(events == "22");
}

TEST_CASE_FIXTURE(UpdateTest, "update: a transfer goes on where it broke off") {
	const std::string package = PutStep(1);
	// 6 and 7 lie around the end of the package's start bytes, 0 breaks off before anything came,
	// and the last value lacks a single byte.
	for (int cut : {0, 1, 6, 7, 1000, int(package.size()) - 1}) {
		CAPTURE(cut);
		SetVersion(1);
		HttpServer::Answer half;
		half.cutAfter = cut;
		PutStep(1, half);
		CHECK(Load() == ResourceUpdate::kStepDone);
		CHECK(Script() == "new p1");
		// Received counts the whole package, including the bytes from before the break.
		CHECK((update->GetReceived() == int64_t(package.size()) && update->GetTotal() == update->GetReceived()));
		// The handler drops the cut after one transfer, so the last request is the one that asks
		// for the rest. With nothing received there is no place to go on from.
		if (cut > 0) CHECK(server.requests().back().headers["range"] == "bytes=" + std::to_string(cut) + "-");
	}
	// A part is continued, a file longer than the package is loaded anew without a range, and a
	// complete one isn't loaded at all.
	const struct {
		std::string there; // of an earlier run
		bool takesRanges;
		const char* range;
	} kCases[] = {
		{package.substr(0, 1000), true, "bytes=1000-"},
		{package.substr(0, 1000), false, "none"},
		{package + "more", true, "none"},
		{package, true, "no transfer"},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.range);
		SetVersion(1);
		folder.write("temp.res", one.there);
		folder.write("lua/main.lua", "old");
		HttpServer::Answer how;
		how.takesRanges = one.takesRanges;
		PutStep(1, how);
		CHECK(Load() == ResourceUpdate::kStepDone);
		CHECK(Script() == "new p1");
		HttpServer::Request last = server.requests().back();
		// If nothing was transferred, the last request was for another path.
		if (last.path != "/ad35/p1") last.headers["range"] = "no transfer";
		// From a server without ranges the whole file comes whatever was asked, so there only the
		// result counts.
		if (one.takesRanges) CHECK((last.headers.count("range") ? last.headers["range"] : "none") == one.range);
	}
}

TEST_CASE_FIXTURE(UpdateTest, "update: a part isn't continued with another file's bytes") {
	// mixed is 1000 times a and then 5000 times b: what comes out if the old part is continued
	// with the new file.
	const std::string path = folder / "temp.res", old(5000, 'a'), now(6000, 'b'), mixed = old.substr(0, 1000) + now.substr(1000);
	// In the first case the tag stays the same although the bytes differ, so that the mixture
	// proves that only the rest was sent. A changed tag or date has to bring the whole new file.
	const struct {
		const char *name, *version, *newVersion; // as the server has it
		const char* ifRange;
		const std::string& loaded;
	} kCases[] = {
		{"p1", "ETag: \"a\"", "ETag: \"a\"", "\"a\"", mixed},
		{"p1", "ETag: \"a\"", "ETag: \"b\"", "\"a\"", now},
		{"p1", "Last-Modified: Sat, 29 Oct 2022 19:43:31 GMT", "ETag: \"b\"", "Sat, 29 Oct 2022 19:43:31 GMT", now},
		// Only the checksum can tell: a weak tag says too little, and another server has tags of its own.
		{"p1", "ETag: W/\"a\"", "ETag: W/\"b\"", "", mixed},
		{"other", "ETag: \"a\"", "ETag: \"b\"", "", mixed},
	};
	// The client is used directly, because the update would refuse a mixed file by its checksum
	// and hide what was loaded.
	engine::http::Client client;
	client.pause = 0;
	for (const auto& one : kCases) {
		CAPTURE(one.version);
		CAPTURE(one.newVersion);
		fs::remove(path);
		Put("p1", HttpServer::Answer{old, 200, {one.version}, 1000});
		// Once the first transfer breaks off after 1000 bytes, this answer stands in its place, so
		// the client can't complete the file and leaves the part behind.
		next = HttpServer::Answer{"", 404};
		CHECK(client.load(server.url("/ad35/p1"), path) == engine::http::Client::Refused);
		CHECK(folder.read("temp.res").size() == 1000);
		Put(one.name, HttpServer::Answer{now, 200, {one.newVersion}});
		const size_t before = server.requests().size();
		CHECK(client.load(server.url(std::string("/ad35/") + one.name), path) == engine::http::Client::Done);
		CHECK((folder.read("temp.res") == one.loaded));
		HttpServer::Request first = server.requests()[before + 1]; // behind the question for its size
		// A missing If-Range header reads as empty text, which is what the last two cases expect.
		CHECK((first.headers["range"] + first.headers["if-range"]) == std::string("bytes=1000-") + one.ifRange);
		CHECK_FALSE(fs::exists(path + ".origin"));
	}

	folder.write("temp.res", std::string(1000, 'x')); // nobody knows what it was
	PutStep(1);
	// With 1000 wrong bytes at its start the file can't have the right checksum, so the same Load
	// has to fetch it again from the beginning.
	CHECK(Load() == ResourceUpdate::kStepDone);
	CHECK(Script() == "new p1");
}

TEST_CASE_FIXTURE(UpdateTest, "update: what was a file becomes a folder, and the reverse") {
	// A file takes the place of the folder effects, a folder that of the file sound, and
	// lua/main.lua turns from a file into a folder with another one in it.
	const std::string package = Package().File("effects", "new").Folder("sound").Folder("lua/main.lua/parts").File("one.lua", "new").bytes;
	Put("p1", package);
	Put("c1", Step(1, true, Md5(package), server.url("/ad35/p1"), 2));
	PutApp({{"assets/checkFile", "res_version=2|path=c2"}, {"assets/vintu2.res", package}});
	for (const bool isCopy : {false, true}) {
		CAPTURE(isCopy);
		SetVersion(1);
		// The first round leaves effects as a file, and effects/old/fire.ani couldn't be written
		// below it.
		for (const char* name : {"effects", "sound", "lua"}) fs::remove_all(folder / name);
		for (const char* name : {"effects/old/fire.ani", "sound", "lua/main.lua", "lua/other.lua"}) folder.write(name, "old");
		CHECK(Run(isCopy ? &ResourceUpdate::Copy : &ResourceUpdate::Load) == (isCopy ? ResourceUpdate::kCopied : ResourceUpdate::kStepDone));
		CHECK(folder.read("effects") == "new");
		CHECK(fs::is_directory(folder / "sound"));
		CHECK(folder.read("lua/main.lua/parts/one.lua") == "new");
		// What the package doesn't mention stays: an update adds to the folder and doesn't replace
		// it as a whole.
		CHECK(folder.read("lua/other.lua") == "old");
	}
}

TEST_CASE_FIXTURE(UpdateTest, "update: what was there still works when it fails") {
	const std::string package = PutStep(1);
	ExpectError("Check MD5 Error!");
	for (const char* md5 : {"00000000000000000000000000000000", "", "x"}) {
		Put("c1", Step(1, true, md5, server.url("/ad35/p1"), 2));
		CHECK(Load() == ResourceUpdate::kWrongFile);
		// If the refused file stayed, the next Load would take it for a part to continue.
		CHECK_FALSE(fs::exists(folder / "temp.res"));
	}
	for (const char* url : {"file:///etc/hostname", ""}) {
		Put("c1", Step(1, true, Md5(package), url, 2));
		CHECK(Load() == ResourceUpdate::kWrongFile);
	}
	Put("c1", Step(1, true, Md5(package), server.url("/ad35/gone"), 2));
	CHECK(Load() == ResourceUpdate::kWrongFile);

	ExpectError("Despath Error!");
	ExpectError("create file : no/folder error.");
	// main.lua comes whole before the error; the empty folder name leads back to the root, where
	// "no" doesn't exist. The checksum is right, so it is the unpacking that fails, and the old
	// main.lua must outlast it.
	const std::string broken = Package().Folder("lua").File("main.lua", "half").Folder("").File("no/folder", "").bytes;
	Put("broken", broken);
	Put("c1", Step(1, true, Md5(broken), server.url("/ad35/broken"), 2));
	CHECK(Load() == ResourceUpdate::kNotUnpacked);

	ExpectError("temp.res error.");
	PutStep(1);
	rlimit old{};
	getrlimit(RLIMIT_FSIZE, &old);
	const rlimit full{2000, old.rlim_max}; // files can't grow further, as on a full disk
	// Writing past the limit sends SIGXFSZ, which would end the test program; ignored, it lets the
	// write fail with an error instead.
	const auto handler = std::signal(SIGXFSZ, SIG_IGN);
	setrlimit(RLIMIT_FSIZE, &full);
	CHECK(Load() == ResourceUpdate::kNotWritten);
	// The limit holds for the whole process, so it is lifted before anything else is checked.
	setrlimit(RLIMIT_FSIZE, &old);
	std::signal(SIGXFSZ, handler);

	CHECK(Script() == "old");
	CHECK(folder.read("checkFile") == "res_version=1|path=c1");
	CHECK(Load() == ResourceUpdate::kStepDone); // there is room again
	CHECK(Script() == "new p1");
}

TEST_CASE_FIXTURE(UpdateTest, "update: without a server the game starts, unless it is known to be outdated") {
	SetVersion(9); // the server lacks its next check
	CHECK(Check() == ResourceUpdate::kCurrent);
	SetVersion(1);
	PutStep(1);
	CHECK(Check() == ResourceUpdate::kStepOffered);
	// resource_max still says 3, so version 1 is known to be outdated, and a missing c1 can't pass
	// for being current as the missing c9 did.
	Put("c1", HttpServer::Answer{"", 404});
	CHECK(Check() == ResourceUpdate::kNotReached);
	Put("c1", "nonsense");
	ExpectError("SplitLine error");
	CHECK(Check() == ResourceUpdate::kBadCheck);
	Put("package_check", "nonsense");
	CHECK(Check() == ResourceUpdate::kBadCheck);
	Put("package_check", HttpServer::Answer{"", 404});
	CHECK(Check() == ResourceUpdate::kNotReached);
}

TEST_CASE_FIXTURE(UpdateTest, "update: all resources come anew when no step fits what is there") {
	const std::string all = Package().Folder("lua").File("main.lua", "all").bytes;
	Put("all", all);
	Put("resource_check", "md5=" + Md5(all) + "|res_path=" + server.url("/ad35/all") + "|numbers=1|resource_version=3|next_checkpath=c3");
	// No version at all, one that can't be read, and a version 2 whose check file c3 speaks of
	// version 3: each has to lead to resource_check.
	for (const char* checkFile : {"", "damaged", "res_version=2|path=c3"}) {
		CAPTURE(checkFile);
		if (*checkFile)
			folder.write("checkFile", checkFile);
		else
			fs::remove(folder / "checkFile");
		CHECK(Check() == ResourceUpdate::kStepOffered);
		CHECK(Load() == ResourceUpdate::kStepDone);
		CHECK(Check() == ResourceUpdate::kCurrent);
		CHECK(Script() == "all");
	}
}

TEST_CASE_FIXTURE(UpdateTest, "update: a new version of the app") {
	// With the resources at their highest version, only the app can be offered.
	SetVersion(3);
	folder.write("vintu2.apk", "installed long ago");
	CHECK(Check() == ResourceUpdate::kCurrent);
	CHECK_FALSE(fs::exists(folder / "vintu2.apk"));
	Put("app", "the app");
	Put("package_check", "version=6|md5=" + Md5("the app") + "|path=" + server.url("/ad35/app"));
	CHECK(Check() == ResourceUpdate::kAppOffered);
	CHECK(Load() == ResourceUpdate::kAppLoaded);
	CHECK(folder.read("vintu2.apk") == "the app");
	CHECK(events == "3");
}

TEST_CASE_FIXTURE(UpdateTest, "update: the end doesn't wait for a silent server") {
	PutStep(1);
	HttpServer::Answer silent;
	silent.isSilent = true;
	Put("p1", silent);
	// Run would wait for the end of a transfer that doesn't end, so the object is made and started
	// by hand.
	update = std::make_unique<ResourceUpdate>(settings);
	update->Load();
	while (server.requests().empty() || server.requests().back().path != "/ad35/p1") std::this_thread::yield();
	// The request has arrived by now, so the object is destroyed in the middle of the transfer. If
	// it waited for the answer, the test would hang here.
	update = nullptr;
	CHECK(Script() == "old");
}

TEST_CASE_FIXTURE(UpdateTest, "update: the packaged resources are copied") {
	// 1048576 bytes also fill the third byte of the length field: 00 00 10 00.
	const std::string large(1 << 20, 'x'), package = Package().Folder("lua").File("main.lua", "copied").File("large", large).bytes;
	const struct {
		std::map<std::string, std::string> entries;
		ResourceUpdate::State state;
	} kCases[] = {
		{{}, ResourceUpdate::kNoResources},
		{{{"assets/vintu2.res", package}}, ResourceUpdate::kNoCheckFile},
		{{{"assets/checkFile", "res_version=4|path=c4"}}, ResourceUpdate::kNoResources},
		{{{"assets/checkFile", "res_version=4|path=c4"}, {"assets/vintu2.res", package.substr(0, package.size() - 1)}}, ResourceUpdate::kNoResources},
		{{{"assets/checkFile", "res_version=4|path=c4"}, {"assets/vintu2.res", package}}, ResourceUpdate::kCopied},
	};
	ExpectError("read checkFile error.");
	ExpectError("Error read from package");
	for (const auto& one : kCases) {
		// The first case writes no app file at all. The complete one has to come last, because it
		// changes the checkFile that the others must leave alone.
		if (!one.entries.empty()) PutApp(one.entries);
		CHECK(folder.read("checkFile") == "res_version=1|path=c1"); // as long as the copy isn't complete
		CHECK(Run(&ResourceUpdate::Copy) == one.state);
	}
	CHECK(folder.read("checkFile") == "res_version=4|path=c4");
	CHECK(Script() == "copied");
	CHECK(folder.read("lua/large") == large);
}

// ---- The power fails

// What the disk would hold each time that a file takes its place or the update waits for the disk: names are there at once,
// contents only since they were synced.
static struct PowerCuts {
	// What is in the folder now counts as written to the disk, so the old state has to be complete
	// before this call.
	void Watch(const std::string& path) {
		folder = path;
		safe.clear();
		left.clear();
		Sync();
	}
	void Sync() {
		for (const fs::path& file : Files()) safe.insert(Inode(file.c_str()));
	}
	void Cut() {
		if (folder.empty()) return;
		const TempFolder& disk = *left.emplace_back(std::make_unique<TempFolder>());
		fs::copy(folder, disk.path(), fs::copy_options::recursive);
		// The names are all copied, but a file that wasn't synced is emptied in the copy.
		for (const fs::path& file : Files())
			if (!safe.count(Inode(file.c_str()))) fs::resize_file(disk.path() / fs::relative(file, folder), 0);
	}
	std::vector<fs::path> Files() const {
		std::vector<fs::path> files;
		if (folder.empty()) return files;
		for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
			if (entry.is_regular_file()) files.push_back(entry.path());
		return files;
	}
	static ino_t Inode(const char* path) {
		struct stat info {};
		stat(path, &info);
		return info.st_ino;
	}

	std::string folder; // empty: nobody watches
	static constexpr int kMuch = 1 << 30;
	// Counts down with each rename in the program, whether a folder is watched or not.
	int renames = kMuch; // until the disk is full
	// Inodes and not names, because a file synced under a temporary name keeps its inode when it
	// is renamed.
	std::set<ino_t> safe;
	std::vector<std::unique_ptr<TempFolder>> left;
} s_power;

// In place of the system's.
extern "C" {
void sync() noexcept {
	// The copy comes first, as the power may fail before the wait is over; only then do all files
	// count as written.
	s_power.Cut();
	s_power.Sync();
}
int fsync(int file) {
	struct stat info {};
	fstat(file, &info);
	// Only this one file counts as written from now on. No copy is taken here.
	if (!s_power.folder.empty()) s_power.safe.insert(info.st_ino);
	return 0;
}
int rename(const char* from, const char* to) noexcept {
	// Pictures the disk just before the file takes its place.
	s_power.Cut();
	// With 2 renames left, two succeed and the third and later ones fail as on a full disk.
	if (--s_power.renames < 0) {
		errno = ENOSPC;
		return -1;
	}
	// renameat isn't replaced and does the real work; a call of rename would end up here again.
	return renameat(AT_FDCWD, from, AT_FDCWD, to);
}
}

TEST_CASE_FIXTURE(UpdateTest, "update: whenever the power fails, the next start has all of the old files or all of the new ones, also without a server") {
	const std::vector<std::string> kFiles{"lua/bag.lua", "lua/main.lua", "top"};
	const std::string package = Package().File("top", "new").Folder("lua").File("bag.lua", "new").File("main.lua", "new").bytes;
	Put("p1", package);
	Put("c1", Step(1, true, Md5(package), server.url("/ad35/p1"), 2));
	PutApp({{"assets/checkFile", "res_version=2|path=c2"}, {"assets/vintu2.res", package}});
	for (const bool isCopy : {false, true}) {
		CAPTURE(isCopy);
		for (const std::string& file : kFiles) folder.write(file, "old");
		SetVersion(1);
		s_power.Watch(folder.path());
		CHECK(Run(isCopy ? &ResourceUpdate::Copy : &ResourceUpdate::Load) == (isCopy ? ResourceUpdate::kCopied : ResourceUpdate::kStepDone));
		s_power.Cut();
		// The starts below may rename files too, and a further copy would be added to the list
		// while the loop walks through it.
		s_power.folder.clear();

		int updated = 0;
		for (const auto& disk : s_power.left) {
			UpdateSettings offline = settings;
			offline.folder = disk->path();
			// The server has no answers under this path, so Check can only use what is on the disk
			// to complete or drop an interrupted update.
			offline.url = server.url("/gone/");
			update = std::make_unique<ResourceUpdate>(offline);
			CHECK(Check() == ResourceUpdate::kNotReached);
			const bool isNew = disk->read("checkFile") == "res_version=2|path=c2";
			updated += isNew;
			if (isCopy && !isNew) continue; // it is made again
			for (const std::string& file : kFiles) CHECK(disk->read(file) == (isNew ? "new" : "old"));
		}
		// Some copies must be from before the change and some from after it, or the test would
		// have shown nothing.
		CHECK((updated > 0 && updated < int(s_power.left.size())));
		// The object still belongs to the last copy's folder, and Run would use it again in the
		// next round.
		update = nullptr;
	}
	s_power.left.clear();
}

TEST_CASE_FIXTURE(UpdateTest, "update: wherever the disk is full, the game never starts with some of the new files") {
	const std::vector<std::string> kFiles{"lua/bag.lua", "lua/main.lua", "top"};
	const std::string package = Package().File("top", "new").Folder("lua").File("bag.lua", "new").File("main.lua", "new").bytes;
	Put("p1", package);
	Put("c2", Step(2, false, "", "none", 3));
	for (const char* error : {"can't be written", "create file", "Despath Error!"}) ExpectError(error);
	// Each round allows one more rename. If a Load needs three, rooms 0, 1 and 2 fail and stopped
	// grows along; room 3 succeeds, stopped stays at 3, and the loop ends.
	for (int room = 0, stopped = 0; room == stopped; ++room) {
		CAPTURE(room);
		for (const std::string& file : kFiles) folder.write(file, "old");
		SetVersion(1);
		Put("c1", Step(1, true, Md5(package), server.url("/ad35/p1"), 2));
		s_power.renames = room;
		stopped += Load() == ResourceUpdate::kNotUnpacked;

		// The disk is still full at the next start, so not a single rename succeeds there.
		s_power.renames = 0;
		update = nullptr; // the next start, when the server doesn't tell what follows
		Put("c1", HttpServer::Answer{"", 404});
		// Only kCurrent lets the game start here, and then the files must be alike, all old or all
		// new. With another state a mixture may be there for the moment.
		if (Check() == ResourceUpdate::kCurrent)
			for (const std::string& file : kFiles) CHECK(folder.read(file) == folder.read("top"));

		s_power.renames = PowerCuts::kMuch;
		Put("c1", Step(1, true, Md5(package), server.url("/ad35/p1"), 2));
		// The start before may already have completed the step, and then nothing is offered.
		if (Check() == ResourceUpdate::kStepOffered) CHECK(Load() == ResourceUpdate::kStepDone);
		CHECK(Check() == ResourceUpdate::kCurrent);
		for (const std::string& file : kFiles) CHECK(folder.read(file) == "new");
	}
}
