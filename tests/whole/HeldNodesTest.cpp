#include <doctest/doctest.h>
#include <filesystem>
#include <fstream>
#include <regex>

// A script may take any node out of the tree, at any moment. So a class keeps nodes in a RefPtr or a WeakPtr, and a child that it
// looks up may be missing: an if, or ChildIn (control/Window.h). The tour shows what happens else; this finds every place.
TEST_CASE("nodes: what scripts may remove is kept safely, and asked for before it is used") {
	static const struct {
		const char* hint; // in each such line
		std::regex pattern;
	} kMistakes[] = {
		{"* m_", std::regex(R"(^\s*(engine::)?\w+\* m_\w+)")}, // Sprite* m_picture; what is const is a table's row
		{" *m_", std::regex(R"(^\s*(engine::)?\w+ \*m_\w+)")}, // Sprite *m_picture, *m_frame
		{"*> m_", std::regex(R"((vector|array|map|set|pair|deque|list)<([^<>]*, ?)?(engine::)?\w+\*>+ m_\w+)")}, // std::vector<Sprite*> m_tabs
		{"childByTag", std::regex(R"(childByTag(<\w+(::\w+)?>)?\([^()]*(\([^()]*\))?[^()]*\)->)")},
		{"FindChild", std::regex(R"(FindChild<\w+(::\w+)?>\([^()]*(\([^()]*\))?[^()]*\)->)")},
	};
	static const char* const kRooms[] = {"control", "world", "gameUI", "boot", "net"};
	static const char kListOfWidgets[] = "WidgetBase* m_"; // each is a member of the page itself

	int files = 0;
	for (const char* room : kRooms)
		for (const auto& file : std::filesystem::recursive_directory_iterator(std::filesystem::path(SOURCES) / room)) {
			if (!file.is_regular_file()) continue;
			++files;
			std::ifstream text(file.path());
			std::string line;
			for (int number = 1; std::getline(text, line); ++number)
				for (const auto& mistake : kMistakes)
					if (line.find(mistake.hint) != std::string::npos && line.find(kListOfWidgets) == std::string::npos && std::regex_search(line, mistake.pattern))
						FAIL_CHECK(file.path().string(), ":", number, ": ", line);
		}
	CHECK(files > 0);
}
