#include "tests/support/GameTest.h"
#include <fstream>
#include <set>

// The texts' files merge line by line, so two features may bring one id with different words.
TEST_CASE("no text of the sample stands twice") {
	std::ifstream packed(std::string(GameTest::SamplePackage()) + "/lua/str/ExCppString.lua");
	std::set<std::string> ids;
	for (std::string line; std::getline(packed, line);)
		if (line.rfind('T', 0) == 0) CHECK_MESSAGE(ids.insert(line.substr(0, line.find('='))).second, line);
	CHECK_FALSE(ids.empty());
}
