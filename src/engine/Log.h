#pragma once
#include <functional>

// The log. Lines say what happened and to which ids; never a message's body, a secret or what a player typed.
// Everything here may be called from any thread.
enum class LogLevel {
	Debug,
	Info,
	Error
};

[[gnu::format(printf, 1, 2)]] void LogDebug(const char* format, ...);
[[gnu::format(printf, 1, 2)]] void LogInfo(const char* format, ...);
[[gnu::format(printf, 1, 2)]] void LogError(const char* format, ...);
// The same with a tag of its own ("JNIMsg").
[[gnu::format(printf, 3, 4)]] void LogTagged(LogLevel level, const char* tag, const char* format, ...);

// Where lines go instead of the platform's log; tests listen here. An empty function restores the platform's.
// One thread at a time calls it, and none any more once it was replaced.
using LogSink = std::function<void(LogLevel level, const char* tag, const char* line)>;
void SetLogSink(LogSink sink);

// Answers whether x holds. If not, one error line names the place that asked.
void LogFailedCheck(const char* file, const char* function, int line);
template <class T> bool Check(const T& x, const char* file = __builtin_FILE(), const char* function = __builtin_FUNCTION(), int line = __builtin_LINE()) {
	if (static_cast<bool>(x)) return true;
	LogFailedCheck(file, function, line);
	return false;
}
