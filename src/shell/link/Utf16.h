#pragma once

// Texts travel as UTF-16LE. Both answer the number of bytes written, and stop at the first broken sequence or when out is full.
namespace Utf16 {
int FromUtf8(char* out, int outSize, const char* text, int length);
int ToUtf8(char* out, int outSize, const char* text, int length);
}
