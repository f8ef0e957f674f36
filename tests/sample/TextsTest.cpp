#include "tests/support/GameTest.h"
#include <algorithm>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <set>

// The ids of the packed texts, as often as they stand there.
static std::multiset<int> SampleTexts() {
	std::ifstream packed(std::string(GameTest::SamplePackage()) + "/lua/str/ExCppString.lua");
	std::multiset<int> ids;
	for (std::string line; std::getline(packed, line);)
		if (line.rfind('T', 0) == 0) ids.insert(std::stoi(line.substr(1)));
	return ids;
}

// The texts' files merge line by line, so two features may bring one id with different words.
TEST_CASE("no text of the sample stands twice") {
	const std::multiset<int> ids = SampleTexts();
	for (int id : ids) CHECK_MESSAGE(ids.count(id) == 1, id);
	CHECK_FALSE(ids.empty());
}

// Those with five digits in a line of code: not what stands in its names, its texts or its comment.
static std::vector<int> LongNumbers(const std::string& line) {
	const auto isOfWord = [](unsigned char letter) { return std::isalnum(letter) || letter == '_' || letter == '.'; };
	std::vector<int> numbers;
	bool isInText = false;
	for (auto at = line.begin(); at != line.end();) {
		if (*at == '"') isInText = !isInText;
		if (*at == '/' && !isInText && at + 1 != line.end() && at[1] == '/') break;
		const auto end = std::find_if_not(at, line.end(), isOfWord);
		if (end - at == 5 && !isInText && std::all_of(at, end, [](unsigned char letter) { return std::isdigit(letter); })) numbers.push_back(std::stoi(std::string(at, end)));
		at = std::max(end, at + 1);
	}
	return numbers;
}

// The tour sees what is missing in a window that it opens; this finds what nobody has visited yet.
TEST_CASE("the sample has the texts that the game's source names") {
	static const std::set<int> kNoTexts{11674, 13050, 13664, 15840, 16623, 18287, 20000}; // they only look like an id
	static const struct {
		int base, first, last; // what is added to it
	} kRows[] = {
		{13664, 2548, 2551}, // the key that a chest lacks
		{15840, 1, 19}, // a shape's attributes
		{22408, 0, 7}, // pet dungeons, of two editions
		{22422, 0, 7},
		{23301, 0, 100}, // VIP rights
		{28001, 0, 74}, // medals, and what they are for
		{28101, 0, 74},
	};
	const std::multiset<int> ids = SampleTexts();
	for (const auto& row : kRows)
		for (int id = row.base + row.first; id <= row.base + row.last; ++id) CHECK_MESSAGE(ids.count(id), "no text ", id);

	std::set<int> hundreds;
	for (int id : ids) hundreds.insert(id / 100);

	int named = 0;
	for (const auto& file : std::filesystem::recursive_directory_iterator(SOURCES)) {
		if (!file.is_regular_file()) continue;
		std::ifstream text(file.path());
		std::string line;
		for (int number = 1; std::getline(text, line); ++number)
			for (int id : LongNumbers(line)) {
				if (kNoTexts.count(id) || (!hundreds.count(id / 100) && line.find("kText") == std::string::npos)) continue;
				++named;
				CHECK_MESSAGE(ids.count(id), file.path().string(), ":", number, ": no text ", id, " in sample/text/", id / 100, ".txt; if it is none, say so in kNoTexts");
			}
	}
	CHECK(named > 1000);
}
