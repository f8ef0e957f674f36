#pragma once
#include "engine/Ref.h"
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

// Files by name, over the search paths. Look-up and reading may be done from any thread.
namespace engine {

class SpriteFrame;

namespace files {

constexpr int64_t kLargest = 256 << 20; // a larger file is not read whole

// The first file or folder of that name, packaged ones last; an unfound name comes back unchanged. A file on the disk
// also opens with plain file access. The path of a packaged file may lead into an archive, where only read() follows.
std::string fullPath(const std::string& name);
bool exists(const std::string& name); // a file, or a picture that the provider has
// In front of the others, so the update folder wins over the package. Adding one again doesn't pile up.
// What was found before is looked up anew.
void addSearchPath(const std::string& folder);
std::vector<std::string> searchPaths(); // they end with a separator
// Where packaged files lie: a folder, or an archive and the folder in it ("assets"). The host says it at the start;
// there are no other search paths then.
void setPackage(const std::string& path, const std::string& folderInArchive = "");

// A whole file, from `new char[]`; the caller frees it. Null when missing: size is then left alone and nothing is logged.
char* read(const std::string& name, uint32_t* size);
bool readText(const std::string& name, std::string& out); // leaves out alone when missing

std::string writablePath(); // ends with a separator
void setWritablePath(const std::string& folder);
// Creates or replaces a file in the writable folder, or at a full path, and makes its folder. Whoever reads it meanwhile
// gets the old file or the new one, never a half. With `lasting`, that also holds when the power fails. No other app may read it.
bool write(const std::string& name, const void* bytes, size_t size, bool lasting = false);

// Asked for pictures and frames that are found nowhere else. None on the device. `exists` answers for any name, on any thread.
struct PictureProvider {
	std::function<bool(const std::string& name)> exists;
	std::function<SpriteFrame*(const std::string& name)> picture;
};
void setPictureProvider(PictureProvider provider);
const PictureProvider& pictureProvider();

}

// An archive (zip) on the disk. One thread at a time uses it; clone() gives another thread its own.
class Archive {
public:
	explicit Archive(const std::string& path);
	~Archive();
	Archive(const Archive&) = delete;
	std::unique_ptr<Archive> clone() const;
	bool isOpen() const { return m_state != nullptr; }
	std::vector<std::string> names() const;
	bool has(const std::string& name) const;
	bool find(const std::string& name, int64_t* size); // case-sensitive; what read() then gives
	int read(void* buffer, int size); // short only at the end, negative when damaged
	bool readWhole(const std::string& name, std::string& out);

private:
	struct Index;
	struct State;
	Archive(const std::string& path, std::shared_ptr<const Index> index);
	std::unique_ptr<State> m_state;
};

// A value of a property list. Reading past what is there gives empty values.
class PropertyList {
public:
	enum class Kind {
		None,
		Text,
		Number,
		Bool,
		Array,
		Dictionary
	};

	static PropertyList parse(const std::string& bytes); // None when unreadable
	static PropertyList load(const std::string& name);

	Kind kind() const { return m_kind; }
	explicit operator bool() const { return m_kind != Kind::None; }
	const std::string& text() const { return m_text; } // numbers too
	double number() const;
	bool boolean() const;
	const std::vector<PropertyList>& items() const { return m_items; }
	const std::map<std::string, PropertyList>& entries() const { return m_entries; }
	const PropertyList& operator[](const std::string& key) const;

private:
	friend struct PropertyListParser;
	Kind m_kind = Kind::None;
	std::string m_text;
	std::vector<PropertyList> m_items;
	std::map<std::string, PropertyList> m_entries;
};

// Bytes that several users share.
class ByteBuffer : public Ref {
public:
	explicit ByteBuffer(std::string bytes = "") : m_bytes(std::move(bytes)) {}
	const char* data() const { return m_bytes.data(); }
	int size() const { return int(m_bytes.size()); }
	const std::string& bytes() const { return m_bytes; }

private:
	std::string m_bytes;
};

}
