/*
 * Finds files by name in an ordered list of folders, reads them whole and replaces them. A search
 * works to its end on the current Places, a shared snapshot; a change of folders puts an altered
 * copy in its place. The path that comes out decides the reader: Package for one inside the
 * archive, plain file access otherwise. Both readers ask the caller for room once they know the
 * size, so the same code fills raw buffers and strings.
 */
#include "engine/platform/Files.h"
#include "engine/Log.h"
#include "engine/SpriteFrame.h"
#include <algorithm>
#include <fcntl.h>
#include <filesystem>
#include <mutex>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>
#include <unordered_map>
#include <unordered_set>

namespace engine::files {

namespace {

enum class Kind {
	None,
	File,
	Folder
};

// Packaged files in an archive. They have paths as if the archive were a folder.
class Package {
public:
	explicit Package(const std::string& path) : m_root(path + '/'), m_first(path) {
		for (const std::string& name : m_first.names()) {
			// Adds the parent folders, innermost first: "assets/ui/a.png" gives "assets/ui", then
			// "assets". A folder that is known already ends the loop, as its own parents went in
			// with it.
			size_t end = name.rfind('/');
			while (end != std::string::npos && end > 0 && m_folders.insert(name.substr(0, end)).second) end = name.rfind('/', end - 1);
		}
	}
	bool isOpen() const { return m_first.isOpen(); }
	bool covers(const std::string& path) const { return path.compare(0, m_root.size(), m_root) == 0; }
	Kind kindOf(const std::string& path) const {
		std::string name = path.substr(m_root.size());
		if (m_first.has(name)) return Kind::File;
		return m_folders.count(name) ? Kind::Folder : Kind::None;
	}

	// Room is made only for an entry that exists and isn't larger than kLargest. A short read
	// returns false after makeRoom has run, so the caller must drop what it holds.
	template <class MakeRoom> bool read(const std::string& path, MakeRoom makeRoom) {
		std::unique_ptr<Archive> archive = take();
		int64_t size = 0;
		bool done = archive && archive->find(path.substr(m_root.size()), &size) && size <= kLargest && archive->read(makeRoom(size_t(size)), int(size)) == size;
		// The reading above went on without this lock, so threads don't wait for each other's
		// files.
		std::lock_guard<std::mutex> lock(m_lock);
		if (archive) m_idle.push_back(std::move(archive));
		return done;
	}

private:
	// Threads that read at the same time have an archive each.
	std::unique_ptr<Archive> take() {
		std::lock_guard<std::mutex> lock(m_lock);
		// Nothing is read through m_first itself: it answers look-ups and is what the others are
		// cloned from.
		if (m_idle.empty()) return m_first.clone();
		std::unique_ptr<Archive> archive = std::move(m_idle.back());
		m_idle.pop_back();
		return archive;
	}

	const std::string m_root;
	const Archive m_first;
	std::unordered_set<std::string> m_folders;
	std::mutex m_lock;
	std::vector<std::unique_ptr<Archive>> m_idle;
};

// The folders to search, and what was found in them. A change makes new ones, so that a search that is still under way
// on another thread can't remember anything outdated.
struct Places {
	std::vector<std::string> folders{"./"}; // that of the package is the last
	std::shared_ptr<Package> package; // when it is an archive
	std::unordered_map<std::string, std::string> found;

	bool isPackaged(const std::string& path) const { return package && package->covers(path); }
	Kind kindOf(const std::string& path) const {
		if (isPackaged(path)) return package->kindOf(path);
		struct stat info;
		if (::stat(path.c_str(), &info) != 0) return Kind::None;
		if (S_ISREG(info.st_mode)) return Kind::File;
		return S_ISDIR(info.st_mode) ? Kind::Folder : Kind::None;
	}
};

struct State {
	std::mutex lock; // of everything here, `found` included
	std::shared_ptr<Places> places = std::make_shared<Places>();
	std::string writable = "./";
	PictureProvider provider;
};

State& state() {
	static State* state = new State; // workers may still read while the process ends
	return *state;
}

std::shared_ptr<Places> currentPlaces() {
	std::lock_guard<std::mutex> lock(state().lock);
	return state().places;
}

template <class Change> void changePlaces(Change change) {
	std::lock_guard<std::mutex> lock(state().lock);
	// Copying also reads `found`, hence the lock. `change` must not call anything that takes it
	// again, as the mutex isn't recursive. Threads that hold the old Places keep it alive.
	auto places = std::make_shared<Places>(*state().places);
	places->found.clear();
	change(*places);
	state().places = std::move(places);
}

std::string asFolder(const std::string& path) { return path.empty() || path.back() == '/' ? path : path + '/'; }

// Nothing when there is none.
std::string find(Places& places, const std::string& name, bool foldersToo = false) {
	if (name.empty()) return "";
	auto isWanted = [&](Kind kind) { return kind == Kind::File || (foldersToo && kind == Kind::Folder); };
	if (name[0] == '/') return isWanted(places.kindOf(name)) ? name : "";
	{
		std::lock_guard<std::mutex> lock(state().lock);
		auto known = places.found.find(name);
		if (known != places.found.end()) return known->second;
	}
	for (const std::string& folder : places.folders) {
		std::string path = folder + name;
		Kind kind = places.kindOf(path);
		if (!isWanted(kind)) continue;
		// A folder isn't remembered, or it would later answer a caller who wants files only. Names
		// without a file aren't either, so one that appears later is found. When two threads
		// search at once, emplace keeps the first path.
		if (kind == Kind::File) {
			std::lock_guard<std::mutex> lock(state().lock);
			places.found.emplace(name, path);
		}
		return path;
	}
	return "";
}

template <class MakeRoom> bool readFromDisk(const std::string& path, MakeRoom makeRoom) {
	int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC);
	if (file < 0) return false;
	struct stat info;
	bool done = ::fstat(file, &info) == 0 && S_ISREG(info.st_mode) && info.st_size <= kLargest;
	if (done) {
		char* room = makeRoom(size_t(info.st_size));
		// An empty file skips the loop and counts as read. A read may bring only a part; one that
		// brings nothing before the expected end is a failure.
		for (off_t at = 0; done && at < info.st_size;) {
			ssize_t got = ::read(file, room + at, size_t(info.st_size - at));
			done = got > 0;
			at += got;
		}
	}
	::close(file);
	return done;
}

template <class MakeRoom> bool readWhole(const std::string& name, MakeRoom makeRoom) {
	// One snapshot serves both steps: the path is judged by the package it was found in, which
	// lives until the read ends.
	std::shared_ptr<Places> places = currentPlaces();
	std::string path = find(*places, name);
	if (path.empty()) return false;
	return places->isPackaged(path) ? places->package->read(path, makeRoom) : readFromDisk(path, makeRoom);
}

bool writeAll(int file, const char* bytes, size_t size) {
	while (size > 0) {
		ssize_t written = ::write(file, bytes, size);
		if (written <= 0) return false;
		bytes += written;
		size -= size_t(written);
	}
	return true;
}

}

std::string fullPath(const std::string& name) {
	std::string path = find(*currentPlaces(), name, true);
	return path.empty() ? name : path;
}

bool exists(const std::string& name) {
	if (!find(*currentPlaces(), name).empty()) return true;
	const PictureProvider& provider = pictureProvider();
	return provider.exists && provider.exists(name);
}

void addSearchPath(const std::string& folder) {
	changePlaces([&](Places& places) {
		auto& folders = places.folders;
		// The last folder, the package's, is kept out of the removal. With "a/", "b/", "p/",
		// adding "b" gives "b/", "a/", "p/".
		folders.erase(std::remove(folders.begin(), folders.end() - 1, asFolder(folder)), folders.end() - 1);
		folders.insert(folders.begin(), asFolder(folder));
	});
}

std::vector<std::string> searchPaths() { return currentPlaces()->folders; }

void setPackage(const std::string& path, const std::string& folderInArchive) {
	std::error_code none;
	std::shared_ptr<Package> package;
	if (std::filesystem::is_regular_file(path, none)) {
		package = std::make_shared<Package>(path);
		if (!package->isOpen()) LogError("the package %s can't be opened", path.c_str());
	}
	changePlaces([&](Places& places) {
		// For the archive "x.zip" and "assets" this is "x.zip/assets/". It starts with the
		// package's root "x.zip/", so covers() accepts the paths below it.
		places.folders = {asFolder(path) + asFolder(folderInArchive)};
		places.package = std::move(package);
	});
}

char* read(const std::string& name, uint32_t* size) {
	char* bytes = nullptr;
	size_t count = 0;
	// When no room was asked for, `bytes` is still null and deleting it does nothing. An empty
	// file gives a non-null pointer and size 0.
	if (!readWhole(name, [&](size_t needed) { return bytes = new char[count = needed]; })) {
		delete[] bytes;
		return nullptr;
	}
	*size = uint32_t(count);
	return bytes;
}

bool readText(const std::string& name, std::string& out) {
	std::string text;
	bool done = readWhole(name, [&](size_t needed) {
		text.resize(needed);
		return text.data();
	});
	if (done) out.swap(text);
	return done;
}

std::string writablePath() {
	std::lock_guard<std::mutex> lock(state().lock);
	return state().writable;
}

void setWritablePath(const std::string& folder) {
	std::lock_guard<std::mutex> lock(state().lock);
	state().writable = asFolder(folder);
}

bool write(const std::string& name, const void* bytes, size_t size, bool lasting) {
	std::string path = !name.empty() && name[0] == '/' ? name : writablePath() + name;
	std::error_code none;
	std::filesystem::create_directories(std::filesystem::path(path).parent_path(), none);
	// The new bytes are written beside the old file because rename() replaces in one step only
	// within a file system. With `lasting`, fsync comes before the rename, so the name isn't moved
	// to bytes that are not stored yet.
	std::string fresh = path + ".new";
	int file = ::open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
	bool done = file >= 0 && writeAll(file, static_cast<const char*>(bytes), size) && (!lasting || ::fsync(file) == 0);
	if (file >= 0) ::close(file);
	done = done && ::rename(fresh.c_str(), path.c_str()) == 0;
	if (!done) {
		LogError("%s can't be written", path.c_str());
		::unlink(fresh.c_str());
	}
	return done;
}

void setPictureProvider(PictureProvider provider) {
	state().provider = std::move(provider);
	forgetProvidedPictures();
}
const PictureProvider& pictureProvider() { return state().provider; }

}
