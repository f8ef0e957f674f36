/*
 * Provides the medals as rows of text cells, from medal.dat when it opens and otherwise from a
 * table built into the program. Both ways fill the same map, keyed by row from 0, and count the
 * medals in medalNum. Callers number medals from 1, and GetMedalInfo does the conversion for the
 * other getters. Cell numbers follow one layout for both sources, so the enum, the built-in table
 * and the file have to agree.
 */
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "data/tables/Tables.h"
#include "engine/platform/Files.h"
#include "shell/helpers/StringHelper.h"
#include <fstream>

enum Cell {
	kName,
	kDescription,
	// Cells 2 to 9; the numbers in kMedals are these cell numbers.
	kAttributes, // eight of them
	kPower = 10,
	kCells
};

// Names and descriptions add the row, so row 2 uses 28003 and 28103. Rows past 99 would take names
// from the range of the descriptions. Attributes add the cell number: cell 2 uses 26713.
static const int kTextName = 28001, kTextDescription = 28101, kTextAttribute = 26711; // of the first medal; of cell 0

// What each built-in medal gives: the cell of the attribute and its value.
struct BuiltInMedal {
	const char* power;
	struct {
		int cell, value;
		// The value {6, 1500, 4} goes into cell 6 but is worded with text 26711 + 4 = 26715.
		int wordedAs = 0; // another cell, when not as its own
	} attributes[3];
};
// The position of a row is its identity: it fixes the medal's id and its texts, so a row put in
// the middle renumbers all behind it.
static const BuiltInMedal kMedals[] = {
	{"2250", {{2, 1500}}},
	{"1200", {{2, 800}}},
	{"1200", {{2, 800}}},
	{"1200", {{2, 800}}},
	{"2700", {{2, 1800}}},
	{"2250", {{2, 1500}}},
	{"1500", {{2, 1000}}},
	{"900", {{2, 600}}},
	{"1050", {{2, 700}}},
	{"750", {{2, 500}}},
	{"600", {{2, 400}}},
	{"2250", {{2, 1500}}},
	{"300", {{2, 200}}},
	{"900", {{2, 600}}},
	{"150", {{2, 100}}},
	{"225", {{2, 150}}},
	{"300", {{2, 200}}},
	{"600", {{2, 400}}},
	{"450", {{2, 300}}},
	{"900", {{2, 600}}},
	{"150", {{2, 100}}},
	{"225", {{2, 150}}},
	{"450", {{2, 300}}},
	{"225", {{2, 150}}},
	{"300", {{2, 200}}},
	{"150", {{2, 100}}},
	{"1800", {{2, 1200}}},
	{"1350", {{2, 900}}},
	{"900", {{2, 600}}},
	{"720", {{6, 360}, {7, 180}}},
	{"600", {{6, 300}, {7, 150}}},
	{"480", {{6, 240}, {7, 120}}},
	{"1300", {{3, 400}, {4, 1500}}},
	{"1000", {{3, 300}, {4, 1200}}},
	{"700", {{3, 200}, {4, 900}}},
	{"1325", {{4, 1500}, {5, 550}}},
	{"1000", {{4, 1200}, {5, 400}}},
	{"750", {{4, 900}, {5, 300}}},
	{"1400", {{2, 800}, {4, 1800}}},
	{"1100", {{2, 600}, {4, 1500}}},
	{"800", {{2, 400}, {4, 1200}}},
	{"1000", {{6, 500}, {8, 1500}}},
	{"800", {{6, 400}, {8, 1200}}},
	{"600", {{6, 300}, {8, 900}}},
	{"805", {{6, 400}, {9, 270}}},
	{"665", {{6, 350}, {9, 210}}},
	{"525", {{6, 300}, {9, 150}}},
	{"866.66667", {{3, 300}, {4, 800}}},
	{"760", {{6, 400}, {7, 180}}},
	{"1200", {{2, 600}, {6, 1500, 4}}},
	{"1200", {{4, 1888}, {7, 188}}},
	{"1200", {{2, 2000}, {6, 600}}},
	{"1200", {{2, 121}, {3, 121}, {4, 121}}},
	{"1200", {{2, 125}, {3, 125}, {4, 125}}},
	{"1200", {{2, 1200}}},
	{"1200", {{2, 1000}}},
	{"1200", {{2, 800}}},
	{"2167", {{4, 2000}, {5, 1000}}},
	{"1700", {{4, 1500}, {5, 800}}},
	{"1233", {{4, 1000}, {5, 600}}},
	{"1050", {{4, 900}, {5, 500}}},
	{"867", {{4, 800}, {5, 400}}},
	{"683", {{4, 700}, {5, 300}}},
	{"200", {{2, 200}}},
	{"3333", {{4, 10000}}},
	{"3333", {{4, 10000}}},
	{"449996", {{2, 99999}, {3, 99999}, {5, 99999}}},
	{"449996", {{2, 99999}, {3, 99999}, {5, 99999}}},
	{"200", {{2, 200}}},
	{"1467", {{6, 800}, {8, 2000}}},
	{"1000", {{2, 1000}}},
	{"200", {{2, 200}}},
	{"1067", {{2, 400}, {4, 2000}}},
	{"564", {{6, 188}, {7, 188}}},
	{"818", {{5, 1888}, {6, 188}}},
};

static void FillBuiltInMedals(Tables& tables) {
	int row = 0;
	for (const BuiltInMedal& medal : kMedals) {
		std::vector<std::string> cells(kCells);
		cells[kName] = Str(kTextName + row);
		cells[kDescription] = Str(kTextDescription + row);
		// Entries left out of the table are zero, and cell 0 is the name, so 0 can mark an
		// attribute that isn't there.
		for (const auto& attribute : medal.attributes)
			if (attribute.cell) cells[size_t(attribute.cell)] = Str(kTextAttribute + (attribute.wordedAs ? attribute.wordedAs : attribute.cell), attribute.value);
		cells[kPower] = medal.power;
		tables.medals[row++] = std::move(cells);
	}
	tables.medalNum = row;
}

void LoadMedals(Tables& tables) {
	// Depends on the count, so a load that found no medals is tried again at the next call.
	if (tables.medalNum >= 1) return;
	std::ifstream file(engine::files::fullPath("ConfigData/medal.dat"), std::ios::binary);
	if (!file) return FillBuiltInMedals(tables);
	std::string text;
	std::getline(file, text); // records end with a carriage return alone
	std::vector<std::string> records;
	StringHelper::splitStr(records, text, '\r');
	for (size_t row = 0; row < records.size(); ++row) {
		if (records[row].empty()) continue; // keeps its place
		std::vector<std::string> cells;
		StringHelper::splitStr(cells, records[row], '|');
		cells.erase(cells.begin()); // nothing uses the first field
		// Pads short records with empty cells, since GetMedalNote and GetPowerFight index up to
		// kPower without checking the size. Longer records keep their extra cells.
		if (cells.size() < kCells) cells.resize(kCells);
		tables.medals[int(row)] = std::move(cells);
		++tables.medalNum;
	}
}

int DataConsts::GetMedalNum() const { return m_tables->medalNum; }

// Medal 3 is found under key 2. An id outside 1 to medalNum falls back to the first medal; the
// empty list comes back just when the key looked for has no row. It is static because a reference
// to it is returned.
const std::vector<std::string>& DataConsts::GetMedalInfo(int medalId) const {
	static const std::vector<std::string> none;
	auto row = m_tables->medals.find(medalId >= 1 && medalId <= m_tables->medalNum ? medalId - 1 : 0);
	return row == m_tables->medals.end() ? none : row->second;
}

std::string DataConsts::GetMedalNote(int medalId, int column) const {
	const std::vector<std::string>& cells = GetMedalInfo(medalId);
	if (cells.empty()) return "";
	// The power can't be read this way: column 10, like a negative or larger one, gives the name.
	// GetPowerFight reads it as a number.
	return cells[column >= 0 && column < kPower ? size_t(column) : 0];
}

int DataConsts::GetPowerFight(int medalId) const {
	const std::vector<std::string>& cells = GetMedalInfo(medalId);
	return cells.empty() ? 0 : StringHelper::StrToInt(cells[kPower]);
}
