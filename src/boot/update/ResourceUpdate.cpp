#include "boot/update/ResourceUpdate.h"
#include "boot/update/PackageReader.h"
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include "shell/helpers/StringHelper.h"
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <mbedtls/md.h>
#include <random>
#include <system_error>
#include <unistd.h>

using engine::http::Client;
namespace files = engine::files;
namespace fs = std::filesystem;

static const char kCheckFile[] = "checkFile", kLoadedStep[] = "temp.res", kLoadedApp[] = "vintu2.apk";
static const char kUnpacked[] = "unpacked/", kUnpackedCheckFile[] = "checkFile.unpacked"; // a step that waits to be taken over
static const int kCopyPiece = 512 << 10, kUnpackPiece = 40 << 10;

static unsigned Random() { return std::random_device()(); }

static bool HasMd5(const std::string& path, const std::string& expected) {
	unsigned char digest[16];
	if (mbedtls_md_file(mbedtls_md_info_from_type(MBEDTLS_MD_MD5), path.c_str(), digest) != 0) return false;
	char text[2 * sizeof(digest) + 1];
	for (size_t i = 0; i < sizeof(digest); ++i) std::snprintf(text + 2 * i, 3, "%02x", digest[i]);
	return expected.size() == 2 * sizeof(digest) && StringHelper::My_strnicmp(text, expected.c_str(), int(expected.size())) == 0;
}

// All files below one folder to the same places below the other, where they replace older ones.
static bool MoveFiles(const fs::path& from, const fs::path& to) {
	std::error_code problem;
	for (const fs::directory_entry& entry : fs::directory_iterator(from, problem)) {
		const std::string name = entry.path().filename();
		if (entry.is_directory(problem)) {
			if (!MakeFolder(to, name) || !MoveFiles(entry.path(), to / name)) return false;
		} else if (!MoveFile(entry.path(), to / name)) {
			return false;
		}
	}
	return !problem;
}

ResourceUpdate::~ResourceUpdate() {
	m_client.stop();
	if (m_thread.joinable()) m_thread.join();
}

void ResourceUpdate::Start(State begins, State (ResourceUpdate::*work)()) {
	if (m_thread.joinable()) m_thread.join(); // it has said that it is done
	m_state = begins;
	try {
		m_thread = std::thread([this, work] {
			MakeFolder(m_settings.folder);
			m_state = (this->*work)();
		});
	} catch (const std::system_error&) {
		LogError("the update has no thread to run on");
		m_state = kNotReached;
	}
}

// Only once all that it vouches for is on the disk, so that a power cut can't leave empty files behind it. One wait for all:
// thousands of small files take fifty times as long when each is waited for.
bool ResourceUpdate::WriteCheckFile(const char* name, const std::string& text) {
	sync();
	return files::write(m_settings.folder + name, text.data(), text.size(), true);
}

// ---- The packaged resources

ResourceUpdate::State ResourceUpdate::CopyResources() {
	m_copied = m_toCopy = 0;
	m_files = 0;
	engine::Archive archive(m_settings.package);
	if (!archive.isOpen()) return kNoResources;
	int64_t size = 0;
	std::string checkFile;
	if (!archive.find(std::string("assets/") + kCheckFile, &size) || size > kCopyPiece || !archive.readWhole(std::string("assets/") + kCheckFile, checkFile)) {
		LogError("read checkFile error.");
		return kNoCheckFile;
	}
	if (!archive.find(std::string("assets/") + kPackage, &size)) return kNoResources;
	m_toCopy = size;
	DropUnpacked(); // it belongs to what is replaced here
	PackageReader reader(m_settings.folder, m_files);
	std::vector<char> piece(kCopyPiece);
	while (m_copied < size) {
		const int count = archive.read(piece.data(), kCopyPiece);
		if (count <= 0 || m_client.isStopped()) {
			LogError("DespatchPackage: Error read from package1.");
			return kNoResources;
		}
		if (!reader.Read(piece.data(), size_t(count))) return kNoResources;
		m_copied += count;
	}
	if (!reader.Finish()) return kNoResources;
	// Last: as long as it isn't there, or tells an older version, the copy is made again.
	return WriteCheckFile(kCheckFile, checkFile) ? kCopied : kNoCheckFile;
}

// ---- What the server has

// The first line of one of its files.
ResourceUpdate::State ResourceUpdate::Fetch(const std::string& name, std::string& line) {
	if (m_settings.url.empty() || m_client.read(m_settings.url + name, line) != Client::Done) {
		LogInfo(">> qov_Download: Get %s%s ERROR!", m_settings.url.c_str(), name.c_str());
		line.clear();
		return kNotReached;
	}
	line.resize(std::min(line.size(), line.find_first_of("\r\n")));
	return line.empty() ? kBadCheck : kNone;
}

ResourceUpdate::State ResourceUpdate::FindApp(AppOffer& offer) {
	std::string line;
	if (const State failure = Fetch("package_check", line)) return failure;
	return ReadAppOffer(line, offer, Random()) ? kNone : kBadCheck;
}

// kNone when there is nothing here that a step could change: then all is needed.
ResourceUpdate::State ResourceUpdate::FindStep(ResourceStep& step) {
	const std::string path = m_settings.folder + kCheckFile;
	std::string line;
	ResourceState here;
	if (!files::readText(path, line)) return kNone;
	if (!ReadResourceState(line, here)) {
		unlink(path.c_str());
		return kNone;
	}
	m_localVersion = here.version;
	if (const State failure = Fetch(here.nextCheck, line)) return failure;
	if (!ReadResourceStep(line, step, Random())) {
		LogError(">> qov_Download::CheckResource: net new_check & resouce_check SplitLine error.");
		return kBadCheck;
	}
	if (step.from != here.version) return kNone;
	return step.isNeeded ? kStepOffered : kCurrent;
}

ResourceUpdate::State ResourceUpdate::FindUpdates() {
	if (!TakeUnpacked()) return kNotWritten; // some of its files may already be among the game's
	AppOffer app;
	if (const State failure = FindApp(app)) return failure; // first: without a network, this is soon known
	std::string line;
	for (const auto& [name, value] : m_settings.switches) {
		Fetch(name, line);
		*value = StringHelper::StrToInt(line);
	}
	State failure = kNone;
	if (m_maxVersion == 0) {
		failure = Fetch("resource_max", line);
		m_maxVersion = StringHelper::StrToInt(line);
	}
	if (m_settings.appVersion < app.version) {
		m_wasOffered = true;
		return kAppOffered;
	}
	Client::drop(m_settings.folder + kLoadedApp); // installed meanwhile
	if (m_maxVersion == 0) return failure ? failure : kBadCheck;

	ResourceStep step;
	const State found = FindStep(step);
	if (found == kCurrent || (HasFailed(found) && !m_wasOffered)) return kCurrent; // the game starts with what it has
	if (HasFailed(found)) return found;
	m_wasOffered = true;
	return kStepOffered;
}

// ---- What it offers

ResourceUpdate::State ResourceUpdate::TakeOffer() {
	const State result = LoadUpdate();
	return result == kBadCheck ? kBadOffer : result;
}

ResourceUpdate::State ResourceUpdate::LoadUpdate() {
	ResourceStep step;
	const State found = FindStep(step);
	if (found == kCurrent) return LoadApp();
	if (found == kStepOffered) {
		m_settings.report(kStepBegins);
		return LoadStep(step);
	}
	if (found != kNone) return found;
	std::string line;
	if (const State failure = Fetch("resource_check", line)) return failure;
	return ReadWholeResources(line, step, Random()) ? LoadStep(step) : kBadCheck;
}

ResourceUpdate::State ResourceUpdate::LoadFile(const std::string& url, const std::string& md5, const std::string& path) {
	if (HasMd5(path, md5)) return kNone;
	for (int tries = 0; tries < 2; ++tries) { // once more, because a part of it may be left from another file
		const Client::Result result = m_client.load(url, path);
		if (result == Client::NotWritten) LogError("Create %s error.", path.c_str());
		if (result == Client::NotWritten || result == Client::Stopped) return kNotWritten;
		if (result != Client::Done) break;
		if (HasMd5(path, md5)) return kNone;
		Client::drop(path);
	}
	LogError("Check MD5 Error! Download package Failed!");
	return kWrongFile;
}

ResourceUpdate::State ResourceUpdate::LoadApp() {
	AppOffer app;
	if (const State failure = FindApp(app)) return failure;
	if (app.version <= m_settings.appVersion) return kStepDone;
	m_settings.report(kAppBegins);
	m_state = kLoadingApp;
	const State failure = LoadFile(app.url, app.md5, m_settings.folder + kLoadedApp);
	return failure ? failure : kAppLoaded;
}

ResourceUpdate::State ResourceUpdate::LoadStep(const ResourceStep& step) {
	const std::string package = m_settings.folder + kLoadedStep;
	if (const State failure = LoadFile(step.url, step.md5, package)) return failure;
	m_files = 0;
	m_allFiles = step.files;
	m_state = kUnpacking;
	if (Unpack(package, step.after) && TakeUnpacked()) return kStepDone;
	if (m_client.isStopped()) return kNone; // the next run goes on with that package
	unlink(package.c_str());
	LogError("Despath Error!");
	return kNotUnpacked;
}

// Beside the game's files first, so that a package that fails halfway changes none of them.
bool ResourceUpdate::Unpack(const std::string& package, const ResourceState& after) {
	DropUnpacked();
	const std::string unpacked = m_settings.folder + kUnpacked;
	std::FILE* file = MakeFolder(unpacked) ? std::fopen(package.c_str(), "rb") : nullptr;
	if (!file) return false;
	bool isGood = true;
	{
		PackageReader reader(unpacked, m_files);
		std::vector<char> piece(kUnpackPiece);
		while (const size_t count = isGood ? std::fread(piece.data(), 1, piece.size(), file) : 0) isGood = reader.Read(piece.data(), count) && !m_client.isStopped();
		isGood = isGood && !std::ferror(file) && reader.Finish();
	}
	std::fclose(file);
	if (isGood && WriteCheckFile(kUnpackedCheckFile, WriteResourceState(after))) return true;
	DropUnpacked();
	return false;
}

// From its check file on, a step is complete: however often the game is killed here, the next run goes on.
bool ResourceUpdate::TakeUnpacked() {
	std::string state;
	if (!files::readText(m_settings.folder + kUnpackedCheckFile, state) || access((m_settings.folder + kUnpacked).c_str(), F_OK) != 0) return true;
	if (!MoveFiles(m_settings.folder + kUnpacked, m_settings.folder) || !WriteCheckFile(kCheckFile, state)) return false;
	unlink((m_settings.folder + kLoadedStep).c_str());
	DropUnpacked();
	return true;
}

void ResourceUpdate::DropUnpacked() {
	unlink((m_settings.folder + kUnpackedCheckFile).c_str()); // first: it vouches for the others
	std::error_code none;
	fs::remove_all(m_settings.folder + kUnpacked, none);
}
