#pragma once
#include "engine/Singleton.h"
#include "engine/platform/Files.h"
#include <string>
#include <unordered_map>

// Files that are read again and again (layouts), each read from storage once.
class FileCacheMgr : public Singleton<FileCacheMgr> {
public:
	// Belongs to the cache. A missing file gives an empty buffer, and keeps doing so.
	engine::ByteBuffer* GetFileData(const std::string& name);

private:
	std::unordered_map<std::string, engine::RefPtr<engine::ByteBuffer>> m_files; // by full path
};
