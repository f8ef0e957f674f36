#pragma once
#include <cstdint>
#include <string>
#include <vector>

// Values that last beyond the process. Any text is a legal key and a legal value. A value of another type converts
// (a text that is no number gives 0); a missing key gives the default. Main thread only.
namespace engine::settings {

bool getBool(const std::string& key, bool byDefault);
int getInt(const std::string& key, int byDefault);
int64_t getLong(const std::string& key, int64_t byDefault);
float getFloat(const std::string& key, float byDefault);
std::string getText(const std::string& key, const std::string& byDefault);
void setBool(const std::string& key, bool value);
void setInt(const std::string& key, int64_t value);
void setFloat(const std::string& key, float value);
void setText(const std::string& key, const std::string& value);
void remove(const std::string& key);
std::vector<std::string> keysWithPrefix(const std::string& prefix); // sorted

// Saves what was set since the last time. It costs no more than that, so a slider may flush at every move.
void flush();

// Before the first use; what was set before is forgotten. An empty path keeps everything in memory (tests).
void open(const std::string& file);

}
