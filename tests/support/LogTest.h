#pragma once
#include "engine/Log.h"
#include <doctest/doctest.h>
#include <string>
#include <utility>
#include <vector>

// The thread sanitizer runs long, so that tests of damaged files skip it: "…" * doctest::skip(kForThreads).
#ifdef __SANITIZE_THREAD__
constexpr bool kForThreads = true;
#else
constexpr bool kForThreads = false;
#endif

// Fails on an error line in the log that the test didn't announce.
class LogTest {
public:
	LogTest();
	~LogTest();
	LogTest(const LogTest&) = delete;

	// The next error lines that hold this text are part of the test. It fails when none came.
	void ExpectError(const std::string& text);
	// Every line logged so far.
	const std::vector<std::string>& LogLines() const { return m_lines; }
	// The error lines that nobody announced; who takes them answers for them.
	std::vector<std::string> TakeErrors() { return std::exchange(m_unexpected, {}); }

private:
	struct Expected {
		std::string text;
		bool came = false;
	};
	std::vector<Expected> m_expected;
	std::vector<std::string> m_lines;
	std::vector<std::string> m_unexpected;
};
