#pragma once
#include <atomic>
#include <string>

// Unpacks an update package: folders and files, one after another. Its bytes may come in pieces of any size. A file takes
// the place of an older one only once it is whole.
class PackageReader {
public:
	PackageReader(const std::string& folder, std::atomic<int>& files); // the folder ends with a slash; files are counted
	~PackageReader();
	PackageReader(const PackageReader&) = delete;

	bool Read(const char* bytes, size_t count); // false once something is wrong
	bool Finish(); // nothing more comes: false when something is missing

private:
	// Numbers are little-endian; names have their length in front.
	enum Part {
		kMagic,
		kTag,
		kNameLength,
		kName,
		kContentLength,
		kContent
	};
	enum Tag {
		kFolder = 1,
		kFile,
		kData
	};
	void Expect(Part part, size_t size);
	void Take(); // the part is complete
	void TakeTag(int tag);
	void TakeName();
	void Write(const char* bytes, size_t count);
	void CloseFile();
	void Fail() { m_hasFailed = true; }

	const std::string m_root;
	std::atomic<int>& m_files;
	Part m_part = kMagic;
	size_t m_left; // of the part
	std::string m_bytes; // of the part so far; content goes straight to its file
	int m_tag = 0;
	std::string m_folder, m_path; // below the root
	int m_file = -1;
	bool m_hasFailed = false;
};

// With all missing folders above it. What a folder was in one version may be a file in the next, or the reverse: whatever else
// stands in the way makes room, but nothing above `root`.
bool MakeFolder(const std::string& root, const std::string& below = "");
bool MoveFile(const std::string& from, const std::string& to);
