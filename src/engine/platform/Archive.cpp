/*
 * Reads the entries of a zip archive by name. Opening it walks its directory once into an index,
 * which clones share, while each has a file handle and a read position of its own. find() opens an
 * entry and sets how many bytes are left, read() hands them out piece by piece, and readWhole()
 * does both.
 */
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include <algorithm>
#include <filesystem>
#include <system_error>
#include <unordered_map>

#include <minizip/unzip.h> // last: on 32-bit systems it changes the size of what later headers declare

namespace engine {

namespace {
struct Entry {
	unz64_file_pos place;
	int64_t size;
};
}

// Where each file lies: the library itself would search the names one by one.
struct Archive::Index {
	std::string path;
	std::unordered_map<std::string, Entry> entries;
};

struct Archive::State {
	std::shared_ptr<const Index> index;
	unzFile file;
	int64_t left; // of the entry that is being read
	~State() { unzClose(file); }
};

// No packed byte gives more than this many: an entry that claims more is damaged, and nobody makes room for it.
static const uint64_t kMostPerPackedByte = 1032;

Archive::Archive(const std::string& path) {
	unzFile file = unzOpen64(path.c_str());
	if (!file) return;
	std::error_code none;
	uint64_t archiveSize = std::filesystem::file_size(path, none);
	auto index = std::make_shared<Index>();
	index->path = path;
	// The length of a name is a 16-bit field in a zip, so the longest one fits with its end mark.
	std::string name(UINT16_MAX + 1, 0);
	unz_file_info64 info;
	for (int result = unzGoToFirstFile(file); result == UNZ_OK; result = unzGoToNextFile(file)) {
		Entry entry;
		if (unzGetCurrentFileInfo64(file, &info, name.data(), name.size(), nullptr, 0, nullptr, 0) != UNZ_OK || unzGetFilePos64(file, &entry.place) != UNZ_OK) break;
		bool isFolder = info.size_filename == 0 || name[info.size_filename - 1] == '/';
		// Ten packed bytes may claim up to 11351: 11352 / 1032 is 11, more than 10, and the entry
		// is left out. Multiplying a claimed size could overflow, dividing can't.
		if (isFolder || info.compressed_size > archiveSize || info.uncompressed_size / kMostPerPackedByte > info.compressed_size) continue;
		entry.size = int64_t(info.uncompressed_size);
		// Of entries with the same name the first one stays.
		index->entries.emplace(std::string(name.data(), info.size_filename), entry);
	}
	m_state.reset(new State{std::move(index), file, 0});
}

Archive::Archive(const std::string& path, std::shared_ptr<const Index> index) {
	if (unzFile file = unzOpen64(path.c_str())) m_state.reset(new State{std::move(index), file, 0});
}

Archive::~Archive() = default;

std::unique_ptr<Archive> Archive::clone() const {
	return std::unique_ptr<Archive>(m_state ? new Archive(m_state->index->path, m_state->index) : nullptr);
}

std::vector<std::string> Archive::names() const {
	std::vector<std::string> names;
	if (m_state)
		for (auto& [name, entry] : m_state->index->entries) names.push_back(name);
	return names;
}

bool Archive::has(const std::string& name) const { return m_state && m_state->index->entries.count(name); }

bool Archive::find(const std::string& name, int64_t* size) {
	if (!m_state) return false;
	// So after a failed find() read() gives 0 instead of going on with the entry before.
	m_state->left = 0;
	auto found = m_state->index->entries.find(name);
	if (found == m_state->index->entries.end()) return false;
	unz64_file_pos place = found->second.place;
	if (unzGoToFilePos64(m_state->file, &place) != UNZ_OK || unzOpenCurrentFile(m_state->file) != UNZ_OK) {
		LogError("archive %s: %s can't be opened", m_state->index->path.c_str(), name.c_str());
		return false;
	}
	*size = m_state->left = found->second.size;
	return true;
}

int Archive::read(void* buffer, int size) {
	if (!m_state || m_state->left == 0 || size <= 0) return 0;
	int wanted = int(std::min<int64_t>(size, m_state->left));
	int got = unzReadCurrentFile(m_state->file, buffer, unsigned(wanted));
	// The piece that brings this to 0 also closes the entry, so a wrong checksum shows only there,
	// after earlier pieces were handed out. The caller then gets -1, and 0 from further calls.
	m_state->left -= wanted;
	// Closing the entry compares the checksum.
	if (got == wanted && (m_state->left > 0 || unzCloseCurrentFile(m_state->file) == UNZ_OK)) return got;
	m_state->left = 0;
	LogError("archive %s is damaged", m_state->index->path.c_str());
	return -1;
}

bool Archive::readWhole(const std::string& name, std::string& out) {
	int64_t size = 0;
	// The limit is checked before room is made for the entry. An empty entry succeeds, as read()
	// gives 0 for it.
	if (!find(name, &size) || size > files::kLargest) return false;
	out.resize(size_t(size));
	return read(out.data(), int(size)) == size;
}

}
