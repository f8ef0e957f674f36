#include "engine/platform/Settings.h"
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <map>
#include <string_view>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>
#include <zlib.h>

namespace engine::settings {

namespace {

// The file is a row of changes, of which the last one for a key holds. So a flush only appends: it is quick, and neither
// a crash nor a full disk can touch what was saved before. Outdated changes are swept out when they take up most of the file.
struct Change {
	uint32_t checksum; // of all that follows
	uint32_t keySize;
	uint32_t valueSize; // or kRemoved
};
constexpr uint32_t kRemoved = UINT32_MAX;
constexpr size_t kSweepFrom = 64 << 10;

struct Store {
	std::map<std::string, std::string> values;
	std::string file;
	std::string unsaved;
	size_t fileSize = 0, sweepFrom = 0;
};

Store& store() {
	static Store* store = new Store; // objects that die at exit still save
	return *store;
}

uint32_t checksum(const char* change, size_t size) {
	return uint32_t(crc32(0, reinterpret_cast<const Bytef*>(change) + sizeof(uint32_t), uInt(size - sizeof(uint32_t))));
}

void append(std::string& changes, const std::string& key, const std::string* value) {
	size_t start = changes.size();
	Change head{0, uint32_t(key.size()), value ? uint32_t(value->size()) : kRemoved};
	changes.append(reinterpret_cast<const char*>(&head), sizeof(head)).append(key);
	if (value) changes += *value;
	uint32_t sum = checksum(&changes[start], changes.size() - start);
	std::memcpy(&changes[start], &sum, sizeof(sum));
}

// Takes the change that begins there, and answers its size; 0 when none does.
size_t readChange(std::string_view rest, std::map<std::string, std::string>& values) {
	Change head;
	if (rest.size() < sizeof(head)) return 0;
	std::memcpy(&head, rest.data(), sizeof(head));
	const uint32_t valueSize = head.valueSize == kRemoved ? 0 : head.valueSize;
	const uint64_t size = uint64_t(sizeof(head)) + head.keySize + valueSize; // a phone's size_t would wrap
	if (size > rest.size() || checksum(rest.data(), size_t(size)) != head.checksum) return 0;
	const std::string key(rest.substr(sizeof(head), head.keySize));
	if (head.valueSize == kRemoved)
		values.erase(key);
	else
		values[key] = rest.substr(sizeof(head) + head.keySize, valueSize);
	return size_t(size);
}

// Answers how many bytes are damaged. A power failure cuts the last change off, and worn storage may spoil any. Not even its
// size can be trusted then, so the next sound one is looked for byte by byte.
size_t readChanges(std::string_view changes, std::map<std::string, std::string>& values) {
	size_t damaged = 0;
	while (!changes.empty()) {
		const size_t size = readChange(changes, values);
		if (size == 0) ++damaged;
		changes.remove_prefix(std::max<size_t>(size, 1));
	}
	return damaged;
}

bool appendToFile(const std::string& path, const std::string& bytes) {
	int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600);
	if (file < 0) return false;
	off_t before = ::lseek(file, 0, SEEK_END);
	bool done = ::write(file, bytes.data(), bytes.size()) == ssize_t(bytes.size());
	::close(file);
	std::error_code none;
	if (!done) std::filesystem::resize_file(path, uintmax_t(before), none); // no half change stays behind
	return done;
}

void sweep(bool isDamaged) {
	Store& settings = store();
	std::string current;
	for (auto& [key, value] : settings.values) append(current, key, &value);
	const bool isWorthIt = isDamaged || settings.fileSize > 2 * current.size() + kSweepFrom;
	if (isWorthIt && files::write(settings.file, current.data(), current.size(), true)) settings.fileSize = current.size();
	settings.sweepFrom = 2 * settings.fileSize + kSweepFrom;
}

const std::string* find(const std::string& key) {
	auto found = store().values.find(key);
	return found == store().values.end() ? nullptr : &found->second;
}

double asNumber(const std::string& text) {
	double number = text == "true" ? 1 : std::strtod(text.c_str(), nullptr);
	return std::isfinite(number) ? number : 0;
}

}

bool getBool(const std::string& key, bool byDefault) {
	const std::string* value = find(key);
	return value ? asNumber(*value) != 0 : byDefault;
}

int getInt(const std::string& key, int byDefault) { return int(std::clamp<int64_t>(getLong(key, byDefault), INT32_MIN, INT32_MAX)); }

int64_t getLong(const std::string& key, int64_t byDefault) {
	constexpr double kMost = 1LL << 53; // beyond it a double skips numbers
	const std::string* value = find(key);
	return value ? int64_t(std::clamp(asNumber(*value), -kMost, kMost)) : byDefault;
}

float getFloat(const std::string& key, float byDefault) {
	const std::string* value = find(key);
	return value ? float(asNumber(*value)) : byDefault;
}

std::string getText(const std::string& key, const std::string& byDefault) {
	const std::string* value = find(key);
	return value ? *value : byDefault;
}

void setBool(const std::string& key, bool value) { setText(key, value ? "true" : "false"); }
void setInt(const std::string& key, int64_t value) { setText(key, std::to_string(value)); }

void setFloat(const std::string& key, float value) {
	char text[32];
	std::snprintf(text, sizeof(text), "%.9g", double(value));
	setText(key, text);
}

void setText(const std::string& key, const std::string& value) {
	const std::string* old = find(key);
	if (old && *old == value) return;
	store().values[key] = value;
	append(store().unsaved, key, &value);
}

void remove(const std::string& key) {
	if (store().values.erase(key)) append(store().unsaved, key, nullptr);
}

std::vector<std::string> keysWithPrefix(const std::string& prefix) {
	std::vector<std::string> keys;
	for (auto at = store().values.lower_bound(prefix); at != store().values.end() && at->first.compare(0, prefix.size(), prefix) == 0; ++at) keys.push_back(at->first);
	return keys;
}

void flush() {
	Store& settings = store();
	if (!settings.file.empty() && !settings.unsaved.empty()) {
		if (!appendToFile(settings.file, settings.unsaved)) return LogError("settings can't be saved"); // the next flush tries again
		settings.fileSize += settings.unsaved.size();
		if (settings.fileSize > settings.sweepFrom) sweep(false);
	}
	settings.unsaved.clear();
}

void open(const std::string& file) {
	Store& settings = store();
	settings = {};
	if (file.empty()) return;
	std::error_code none;
	settings.file = std::filesystem::absolute(file, none);
	std::filesystem::create_directories(std::filesystem::path(settings.file).parent_path(), none);
	::chmod(settings.file.c_str(), 0600); // earlier versions let other apps read them
	std::string changes;
	if (!files::readText(settings.file, changes)) return;
	const size_t damaged = readChanges(changes, settings.values);
	if (damaged > 0) LogInfo("settings: %zu of %zu bytes are damaged", damaged, changes.size());
	settings.fileSize = changes.size();
	sweep(damaged > 0);
}

}
