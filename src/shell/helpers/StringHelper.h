#pragma once
#include <set>
#include <string>
#include <string_view>
#include <vector>

// Texts are UTF-8; the wire carries UTF-16LE.
// Scripts see this namespace as a class.
namespace StringHelper { // tolua_export
std::string Utf8ToAnsi(const std::string& text); // tolua_export
std::string AnsiToUtf8(const std::string& text); // tolua_export
int CalcUnicodeLen(const std::string& text); // tolua_export
std::string TruncateByUnicode(const std::string& text, int count); // tolua_export
std::string ReplaceStr(const std::string& text, const std::string& from, const std::string& to); // tolua_export
std::string IntToStr(int value); // tolua_export
std::string FloatToStr(float value); // tolua_export
int StrToInt(const std::string& text); // what it begins with, else 0; the nearest int when none can hold it // tolua_export
float StrToFloat(const std::string& text); // tolua_export
bool IsSameStr(const std::string& a, const std::string& b); // up to their first zero bytes // tolua_export
bool IsNumAndLetterOnly(const std::string& text); // tolua_export
bool IsBeginWith(const std::string& text, char first); // tolua_export
bool IsEndWidth(const std::string& text, char last); // tolua_export
int My_strnicmp(const char* a, const char* b, int count); // tolua_export

// Read the token between start and the next separator and answer the separator's position;
// -1 when there is none, out is then left alone.
int ReadBeforeCharStr(const std::string& text, char separator, int start, std::string& out); // tolua_export
int ReadBeforeCharInt(const std::string& text, char separator, int start, int& out); // tolua_export
int ReadBeforeCharFloat(const std::string& text, char separator, int start, float& out); // tolua_export
// Appends the pieces to out and answers its size. A last piece counts only when it isn't empty: "a||b|" gives a, "", b.
int splitStr(std::vector<std::string>& out, const std::string& text, char separator); // tolua_export

// Conversions for the wire; they answer the number of bytes written and stop at the first broken sequence or when out is full.
int Utf8ToUnicode(char* out, int outSize, const char* text, int length);
int UnicodeToUtf8(char* out, int outSize, const char* text, int length);
int Utf8ToUnicode(std::string& out, int outSize, std::string_view text, int length); // tolua_export
int UnicodeToUtf8(std::string& out, int outSize, std::string_view text, int length); // tolua_export

int Calc_utf8_len(char lead);
int get_utf8_length(const std::string& text);
int utf8_to_charset(const std::string& text, std::set<std::string>& characters);

// The longest beginning of at most maxBytes that doesn't cut a character.
std::string_view CutAtCharacter(std::string_view text, size_t maxBytes);
} // tolua_export
