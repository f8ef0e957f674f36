/*
 * Formats log lines and gives them to the sink, or without one to Android's log or standard error.
 * All the logging functions end in Write(), which formats first and then holds the lock while the
 * line goes out, so a slow sink holds up other threads that log.
 */
#include "engine/Log.h"
#include <cstdarg>
#include <cstdio>
#include <mutex>
#include <string>
#include <utility>
#ifdef __ANDROID__
#include <android/log.h>
#endif

static const char* const kTag = "qov";

// Recursive, so that a sink may log or replace the sink from within its own call.
static std::recursive_mutex& SinkLock() {
	static auto* lock = new std::recursive_mutex; // like the sink, below
	return *lock;
}

static LogSink& Sink() {
	static LogSink* sink = new LogSink; // outlives every static object that still logs at exit
	return *sink;
}

static void WriteToPlatform(LogLevel level, const char* tag, const char* line) {
#ifdef __ANDROID__
	// Indexed by the level, like the letters "DIE" below: both must follow the order of LogLevel.
	static const int kPriorities[] = {ANDROID_LOG_DEBUG, ANDROID_LOG_INFO, ANDROID_LOG_ERROR};
	__android_log_write(kPriorities[int(level)], tag, line);
#else
	std::fprintf(stderr, "%c/%s: %s\n", "DIE"[int(level)], tag, line);
#endif
}

static void Write(LogLevel level, const char* tag, const char* format, va_list arguments) {
	// The first vsnprintf uses up the arguments; a second pass needs its own copy.
	va_list again;
	va_copy(again, arguments);
	char shortLine[512];
	int length = std::vsnprintf(shortLine, sizeof(shortLine), format, arguments);
	std::string longLine;
	// The length leaves out the closing zero: 511 characters still fit, 512 need the long buffer.
	if (length >= int(sizeof(shortLine))) {
		longLine.resize(size_t(length) + 1);
		std::vsnprintf(longLine.data(), longLine.size(), format, again);
	}
	va_end(again);
	const char* line = longLine.empty() ? shortLine : longLine.c_str();
	std::lock_guard<std::recursive_mutex> lock(SinkLock());
	if (Sink())
		Sink()(level, tag, line);
	else
		WriteToPlatform(level, tag, line);
}

// A macro, because va_start has to stand in the variadic function itself; it expects a parameter
// called format.
#define WRITE(level, tag)                 \
	va_list arguments;                    \
	va_start(arguments, format);          \
	Write(level, tag, format, arguments); \
	va_end(arguments)

void LogDebug(const char* format, ...) { WRITE(LogLevel::Debug, kTag); }
void LogInfo(const char* format, ...) { WRITE(LogLevel::Info, kTag); }
void LogError(const char* format, ...) { WRITE(LogLevel::Error, kTag); }
void LogTagged(LogLevel level, const char* tag, const char* format, ...) { WRITE(level, tag); }

// Waits for a line another thread is writing. An empty sink brings the platform's log back.
void SetLogSink(LogSink sink) {
	std::lock_guard<std::recursive_mutex> lock(SinkLock());
	Sink() = std::move(sink);
}

void LogFailedCheck(const char* file, const char* function, int line) {
	LogError("%s function:%s line:%d", file, function, line);
}
