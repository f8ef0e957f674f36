/*
 * Wraps C files for the byte stream and for scripts. Whole files are read through the engine,
 * while writing goes through qov_File_Open, which turns flags into a mode for fopen. Names for the
 * user's folder pass UserPath first; qov_File_Open takes its path as it is. The stream functions
 * at the end hand AttachFile a name and the matching reader.
 */
#include "shell/helpers/qov_File.h"
#include "engine/platform/Files.h"
#include "shell/link/qov_Stream.h"
#include <string>

namespace qov_File {

// Scripts can pass the name: it must not lead out of the user's folder.
static std::string UserPath(const char* name) {
	// The added slashes let one search find ".." at the beginning, in the middle and at the end,
	// while a name like "a..b" passes.
	bool leadsOut = ('/' + std::string(name) + '/').find("/../") != std::string::npos;
	return leadsOut ? "" : engine::files::writablePath() + name;
}

char* qov_File_ReadData_FromSelf(const char* name, uint32_t* size) { return engine::files::read(name, size); }
char* qov_File_ReadData_FromZip(const char* name, uint32_t* size) { return engine::files::read(name, size); }

char* qov_File_ReadData_FromUserDisk(const char* name, uint32_t* size) { return engine::files::read(UserPath(name), size); }

void qov_File_WriteData_ToUserDisk(const char* name, const void* bytes, uint32_t length, int flags) {
	// The flags decide what becomes of an existing file: Append adds to it and Create replaces it.
	// Write alone has no mode, so nothing is written.
	std::FILE* file = qov_File_Open(UserPath(name).c_str(), flags);
	if (!file) return;
	qov_File_Write(file, bytes, length);
	qov_File_Close(file);
}

std::FILE* qov_File_Open(const char* path, int flags) {
	// The sum of the flags is the index: Write and Append make 5 and "ab", Write and Create 9 and
	// "wb".
	static const char* const kModes[16] = {
		nullptr, nullptr, "rb", "r+b", // read, write
		nullptr, "ab", nullptr, "a+b", // and append
		nullptr, "wb", nullptr, "w+b", // and create
		nullptr, "wb", nullptr, "w+b"}; // create wins over append
	const char* mode = flags >= 0 && flags < 16 ? kModes[flags] : nullptr;
	return mode ? std::fopen(path, mode) : nullptr;
}

// Items of one byte make the answer a number of bytes, less than length at the end of the file.
uint32_t qov_File_Read(std::FILE* file, void* buffer, uint32_t length) { return uint32_t(std::fread(buffer, 1, length, file)); }
uint32_t qov_File_Write(std::FILE* file, const void* bytes, uint32_t length) { return uint32_t(std::fwrite(bytes, 1, length, file)); }
void qov_File_Close(std::FILE* file) { std::fclose(file); }

long qov_File_GetSize(std::FILE* file) {
	std::fseek(file, 0, SEEK_END);
	long size = std::ftell(file);
	std::fseek(file, 0, SEEK_SET);
	return size;
}

void qov_File_Seek(std::FILE* file, long offset, int whence) {
	static const int kWhence[] = {SEEK_SET, SEEK_CUR, SEEK_END};
	// An unknown whence leaves the position where it is.
	if (whence >= 0 && whence <= 2) std::fseek(file, offset, kWhence[whence]);
}

}

// Scripts know these as the stream's. They stand here because the link knows no files.
qov_Stream::Bytes qov_Stream::CreateReadStreamFromSelf(const char* name) { return AttachFile(name, qov_File::qov_File_ReadData_FromSelf); }
qov_Stream::Bytes qov_Stream::CreateReadStreamFromZip(const char* name) { return AttachFile(name, qov_File::qov_File_ReadData_FromZip); }
qov_Stream::Bytes qov_Stream::CreateReadStreamFromUserDisk(const char* name) { return AttachFile(name, qov_File::qov_File_ReadData_FromUserDisk); }
