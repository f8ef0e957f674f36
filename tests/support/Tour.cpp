#include "tests/support/Tour.h"
#include <cstdlib>
#include <filesystem>

static std::vector<TourRow>& All() {
	static std::vector<TourRow> rows;
	return rows;
}

Tour::Tour(std::initializer_list<TourRow> rows, const char* file) {
	const char* onlyFile = std::getenv("TOUR_FILE");
	const char* onlyName = std::getenv("TOUR");
	if (onlyFile && std::filesystem::path(file).filename() != onlyFile) return;
	for (const TourRow& row : rows)
		if (!onlyName || std::string_view(row.name).find(onlyName) != std::string_view::npos) All().push_back(row);
}

std::vector<TourRow> Tour::Rows() { return All(); }

TEST_CASE("tour") {
	for (const TourRow& row : Tour::Rows()) {
		INFO("row ", std::string(row.name));
		GameTest game;
		if (row.start == TourRow::kVeteran) game.PlayVeteran();
		if (row.start == TourRow::kNewcomer) game.Play();
		CHECK(row.open(game));
		game.Step(0.5f);
		game.Shot(row.name);
	}
}
