/*
 * Reads a file at the first request for its full path and hands out that same buffer from then on.
 */
#include "shell/helpers/FileCacheMgr.h"

engine::ByteBuffer* FileCacheMgr::GetFileData(const std::string& name) {
	auto [file, isNew] = m_files.try_emplace(engine::files::fullPath(name));
	if (isNew) {
		std::string bytes;
		engine::files::readText(file->first, bytes);
		file->second = engine::RefPtr<engine::ByteBuffer>::adopt(new engine::ByteBuffer(std::move(bytes)));
	}
	return file->second;
}
