#pragma once
#include <string>
#include <vector>

// Values that last beyond the process. Any text is a legal key and a legal value. A value of another type converts;
// a missing key gives the default. Main thread only.
namespace engine::settings {

bool getBool(const std::string& key, bool byDefault);
int getInt(const std::string& key, int byDefault);
float getFloat(const std::string& key, float byDefault);
std::string getText(const std::string& key, const std::string& byDefault);
void setBool(const std::string& key, bool value);
void setInt(const std::string& key, int value);
void setFloat(const std::string& key, float value);
void setText(const std::string& key, const std::string& value);
void remove(const std::string& key);
std::vector<std::string> keysWithPrefix(const std::string& prefix);
void flush(); // many sets and one flush are cheap

// Before the first use. An empty path keeps everything in memory (tests). The file is replaced whole, so a crash loses no settings.
void open(const std::string& file);

}
