#pragma once
#include "engine/Log.h"
#include <doctest/doctest.h>
#include <string>
#include <vector>

// A whole game without a display, stepped by hand:
//   TEST_CASE_FIXTURE(GameTest, "mail: …") { … }
// It fails on an error line in the log that the test didn't announce.
class GameTest {
public:
	GameTest();
	~GameTest();

	// The next error lines that hold this text are part of the test. It fails when none came.
	void ExpectError(const std::string& text);
	// Where the packed sample content lies: the package that the game reads from.
	static const char* SamplePackage();
	// Every line logged so far.
	const std::vector<std::string>& LogLines() const { return m_lines; }

private:
	struct Expected {
		std::string text;
		bool came = false;
	};
	std::vector<Expected> m_expected;
	std::vector<std::string> m_lines;
	std::vector<std::string> m_unexpected;
};
