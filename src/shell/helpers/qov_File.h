#pragma once
#include <cstdint>
#include <cstdio>

// Files as the byte stream and scripts use them. Main thread only.
namespace qov_File {

// Whole files, from `new char[]`; the caller frees them. Null when missing: size is then left alone and nothing is logged.
char* qov_File_ReadData_FromSelf(const char* name, uint32_t* size); // over the search paths, packaged files last
char* qov_File_ReadData_FromZip(const char* name, uint32_t* size); // the same: the package is the archive
char* qov_File_ReadData_FromUserDisk(const char* name, uint32_t* size);
void qov_File_WriteData_ToUserDisk(const char* name, const void* bytes, uint32_t length, int flags);

enum OpenFlags {
	Write = 1,
	Read = 2,
	Append = 4,
	Create = 8 // truncates
};
std::FILE* qov_File_Open(const char* path, int flags); // null when it can't be opened
uint32_t qov_File_Read(std::FILE* file, void* buffer, uint32_t length);
uint32_t qov_File_Write(std::FILE* file, const void* bytes, uint32_t length);
void qov_File_Close(std::FILE* file);
long qov_File_GetSize(std::FILE* file); // and goes back to the start
void qov_File_Seek(std::FILE* file, long offset, int whence); // from the start, here or the end

}
