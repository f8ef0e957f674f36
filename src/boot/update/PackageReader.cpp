/*
 * Unpacks a package of folders and files while its bytes are still arriving, in pieces of any
 * size. Read collects bytes until the current part is complete, Take acts on it, and Expect names
 * the next part and its length. A file's content goes to a temporary file, which CloseFile moves
 * into place when complete. The first failure stops the reader for good, and Finish tells whether
 * the package ended between two entries.
 */
#include "boot/update/PackageReader.h"
#include "engine/Log.h"
#include <algorithm>
#include <cstdint>
#include <cstdio>
#include <fcntl.h>
#include <filesystem>
#include <system_error>
#include <unistd.h>

namespace fs = std::filesystem;

static const std::string kBeginning = "\x06\xC0\x1F\xAEQEL";
static const char kUnfinished[] = ".unfinished"; // the file that is being written
static const size_t kLongestPath = 511;

static uint32_t Number(const std::string& bytes) {
	uint32_t number = 0;
	// The lowest byte comes first: 2C 01 gives 300. The cast keeps bytes above 127 from turning
	// negative and spoiling the higher bits.
	for (size_t i = bytes.size(); i-- > 0;) number = number << 8 | uint8_t(bytes[i]);
	return number;
}

// Packages write only below their folder.
static bool LeadsOut(const std::string& path) { return path.find('\0') != std::string::npos || ('/' + path + '/').find("/../") != std::string::npos; }

// Else a file would take the place of the folder that it belongs to.
static bool NamesFile(const std::string& path) {
	// "a/" has an empty last name and "a/." ends in a dot; both mean a folder.
	const fs::path name = fs::path(path).filename();
	return !name.empty() && name != ".";
}

bool MakeFolder(const std::string& root, const std::string& below) {
	std::error_code problem;
	// Walks down the path, for "a/b" first a, then a/b, and removes whatever isn't a folder, since
	// it would block create_directories. Errors on the way are ignored because the last check
	// decides.
	for (size_t end = 0; end < below.size(); ++end) {
		end = std::min(below.find('/', end), below.size());
		const std::string path = root + '/' + below.substr(0, end);
		if (!fs::is_directory(path, problem)) fs::remove(path, problem);
	}
	const std::string path = root + '/' + below;
	fs::create_directories(path, problem);
	return fs::is_directory(path, problem);
}

bool MoveFile(const std::string& from, const std::string& to) {
	if (std::rename(from.c_str(), to.c_str()) == 0) return true;
	std::error_code problem;
	// Renaming replaces an existing file but not a folder, so a folder in the way is deleted with
	// its contents before the second try.
	if (!fs::is_directory(to, problem)) return false;
	fs::remove_all(to, problem);
	return std::rename(from.c_str(), to.c_str()) == 0;
}

// The temporary name and the file paths are appended directly, so the folder has to end with a
// slash.
PackageReader::PackageReader(const std::string& folder, std::atomic<int>& files) : m_root(folder), m_files(files), m_left(kBeginning.size()) {}

PackageReader::~PackageReader() {
	if (m_file < 0) return;
	close(m_file);
	unlink((m_root + kUnfinished).c_str());
}

bool PackageReader::Read(const char* bytes, size_t count) {
	while (count > 0 && !m_hasFailed) {
		// A part may be spread over several calls, and one call may hold several parts. Content is
		// written straight through, so a big file never gathers in memory.
		const size_t taken = std::min(count, m_left);
		if (m_part == kContent)
			Write(bytes, taken);
		else
			m_bytes.append(bytes, taken);
		bytes += taken;
		count -= taken;
		m_left -= taken;
		if (m_left == 0 && !m_hasFailed) Take();
	}
	return !m_hasFailed;
}

bool PackageReader::Finish() {
	if (m_hasFailed) return false;
	if (m_part == kTag && m_file < 0) return true;
	LogError(m_part == kMagic ? "read package file error1." : "DespatchPackage: Error read from package.");
	return false;
}

void PackageReader::Expect(Part part, size_t size) {
	m_part = part;
	m_left = size;
	m_bytes.clear();
	// An empty part gets no bytes to complete it. Without this, an empty file at the package's end
	// would stay open and Finish would report an error.
	if (size == 0) Take();
}

void PackageReader::Take() {
	switch (m_part) {
	case kMagic:
		if (m_bytes == kBeginning) return Expect(kTag, 1);
		LogError("check package code error.");
		return Fail();
	case kTag: return TakeTag(uint8_t(m_bytes[0]));
	case kNameLength: return Expect(kName, Number(m_bytes));
	case kName: return TakeName();
	case kContentLength: return Expect(kContent, Number(m_bytes));
	case kContent: return CloseFile();
	}
}

void PackageReader::TakeTag(int tag) {
	m_tag = tag;
	const bool isData = tag == kData;
	// Data is accepted only while a file is open, and a new folder or file only when none is. So a
	// file's name must be followed by its data, even if that is empty.
	if (isData && m_file >= 0) return Expect(kContentLength, 4);
	if (!isData && m_file < 0 && (tag == kFolder || tag == kFile)) return Expect(kNameLength, 2);
	if (isData)
		LogError("pFile is NULL, error .");
	else
		LogError("error type = %d", tag);
	Fail();
}

void PackageReader::TakeName() {
	// Files belong to the folder named last, while folders count from the root: folder "res" and
	// then file "a.png" give "res/a.png".
	m_path = m_tag == kFile && !m_folder.empty() ? m_folder + '/' + m_bytes : m_bytes;
	if (m_path.size() > kLongestPath || LeadsOut(m_path) || (m_tag == kFile && !NamesFile(m_path))) {
		LogError("a package holds a path that can't be used");
		return Fail();
	}
	if (m_tag == kFolder) {
		m_folder = m_path;
		if (!MakeFolder(m_root, m_folder)) {
			LogError("create folder : %s error.", m_folder.c_str());
			return Fail();
		}
	} else if ((m_file = open((m_root + kUnfinished).c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644)) < 0) {
		LogError("create file : %s error.", m_path.c_str());
		return Fail();
	}
	Expect(kTag, 1);
}

void PackageReader::Write(const char* bytes, size_t count) {
	while (count > 0) {
		// One call may write less than asked, so the rest is tried again.
		const ssize_t written = write(m_file, bytes, count);
		if (written <= 0) {
			LogError("write to file error2.");
			return Fail();
		}
		bytes += written;
		count -= size_t(written);
	}
}

void PackageReader::CloseFile() {
	// Closing can still report a failed write, so its result counts before the file replaces an
	// older one.
	const bool isWritten = close(m_file) == 0;
	m_file = -1;
	if (!isWritten || !MoveFile(m_root + kUnfinished, m_root + m_path)) {
		LogError("create file : %s error.", m_path.c_str());
		unlink((m_root + kUnfinished).c_str());
		return Fail();
	}
	++m_files;
	Expect(kTag, 1);
}
