/*
 * Gathers log lines through the log's sink while a test lives, and settles in the destructor:
 * unannounced errors fail it, and so do announced ones that never came.
 */
#include "tests/support/LogTest.h"
#include "engine/Ref.h"

LogTest::LogTest() {
	SetLogSink([this](LogLevel level, const char*, const char* line) {
		m_lines.push_back(line);
		if (level != LogLevel::Error) return;
		bool expected = false;
		for (Expected& one : m_expected)
			if (m_lines.back().find(one.text) != std::string::npos) expected = one.came = true;
		if (!expected) m_unexpected.push_back(line);
	});
}

LogTest::~LogTest() {
	// What is released here may still log, so the sink is taken away afterwards.
	engine::drainReleasePool();
	SetLogSink({});
	for (const std::string& line : m_unexpected) FAIL_CHECK("unexpected error in the log: ", line);
	for (const Expected& one : m_expected) CHECK_MESSAGE(one.came, "never logged: ", one.text);
}

void LogTest::ExpectError(const std::string& text) { m_expected.push_back({text}); }
