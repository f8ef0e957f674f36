/*
 * Supplies the engine with pictures made from two text files. Install registers a provider that
 * asks SizeOf whether a name is known, and Picture to make it; Draw collects the traits and passes
 * them to Looks. The rows are sorted from loose to precise patterns: SizeOf searches from the back
 * and TraitsOf overwrites from the front, so the most precise line wins in both. Both files are
 * read at first use and kept, so later edits have no effect in a running program.
 */
#include "sample/pictures/Pictures.h"
#include "engine/Log.h"
#include "engine/SpriteFrame.h"
#include "engine/platform/Files.h"
#include "sample/pictures/Looks.h"
#include <algorithm>
#include <sstream>

using namespace engine;

namespace {

// What a line of pictures.txt says about one of its names.
struct Row {
	std::string name;
	size_t letters = 0; // without the stars
	int width = -1, height = -1; // -1: says nothing about the size
	Looks::Traits traits;
};

// Changes ASCII letters only, so the bytes of other UTF-8 letters stay whole.
std::string Lower(std::string text) {
	for (char& letter : text)
		if (letter >= 'A' && letter <= 'Z') letter = char(letter - 'A' + 'a');
	return text;
}

// Where * stands for any letters.
bool Fits(const char* pattern, const char* name) {
	for (; *pattern; ++pattern, ++name) {
		if (*pattern == '*') {
			// Tries every rest of the name, the empty one too: "ui*" also fits "ui".
			for (; *name; ++name)
				if (Fits(pattern + 1, name)) return true;
			return Fits(pattern + 1, name);
		}
		if (*name != *pattern) return false;
	}
	return *name == '\0';
}

// After the names come, in any order, trait=value, the look as a bare word, and numbers: width,
// height, then a count of digits. A third number of 5 sets "letters" to 01234, one cell for each.
void ReadLine(const std::string& line, std::vector<Row>& rows) {
	Row row;
	std::string names, word;
	std::istringstream words(line);
	words >> names;
	while (words >> word) {
		if (const size_t equals = word.find('='); equals != std::string::npos)
			row.traits[word.substr(0, equals)] = word.substr(equals + 1);
		else if (word.find_first_not_of("0123456789") != std::string::npos)
			row.traits["look"] = word;
		else if (row.height < 0)
			(row.width < 0 ? row.width : row.height) = std::stoi(word);
		else
			row.traits["letters"] = std::string("0123456789").substr(0, size_t(std::stoi(word)));
	}
	for (std::istringstream each(Lower(names)); std::getline(each, row.name, ',');) {
		row.letters = row.name.size() - size_t(std::count(row.name.begin(), row.name.end(), '*'));
		rows.push_back(row);
	}
}

// The one with the fewest letters first.
const std::vector<Row>& Rows() {
	static const std::vector<Row> rows = [] {
		std::vector<Row> all;
		std::string text, line;
		files::readText("pictures.txt", text);
		for (std::istringstream lines(text); std::getline(lines, line);)
			if (!line.empty() && line[0] != '#') ReadLine(line, all);
		// Stable, so of two patterns with equally many letters the later line wins.
		std::stable_sort(all.begin(), all.end(), [](const Row& a, const Row& b) { return a.letters < b.letters; });
		return all;
	}();
	return rows;
}

// The line that tells the picture's size; null for one that is missing in earnest.
const Row* SizeOf(const std::string& name) {
	const std::string lower = Lower(name);
	// Rows without a height are passed over; a height of 0 declares the picture missing, even if a
	// looser pattern gives a size.
	for (auto row = Rows().rbegin(); row != Rows().rend(); ++row)
		if (row->height >= 0 && Fits(row->name.c_str(), lower.c_str())) return row->height > 0 ? &*row : nullptr;
	return nullptr;
}

// Of several values in a line (a|b|c) each picture gets one, and keeps it.
Looks::Traits TraitsOf(const std::string& name) {
	Looks::Traits all;
	const size_t from = name.rfind('/') + 1; // from 0 without a folder
	all["name"] = name.substr(from, name.rfind('.') - from);
	const std::string lower = Lower(name);
	for (const Row& row : Rows())
		if (Fits(row.name.c_str(), lower.c_str()))
			for (const auto& [trait, value] : row.traits) all[trait] = value;
	// The same name gives the same choice throughout a run, and traits with equally many values
	// choose the same position, so they can be paired.
	const size_t hash = std::hash<std::string>()(name);
	for (auto& [trait, value] : all) {
		// With a|b|c and a hash of 7 the choice is 1: `at` moves to 2 and the value becomes b.
		size_t choice = hash % size_t(std::count(value.begin(), value.end(), '|') + 1), at = 0;
		while (choice-- > 0) at = value.find('|', at) + 1;
		value = value.substr(at, value.find('|', at) - at);
	}
	return all;
}

Bitmap Draw(const std::string& name, const Row& size) {
	static const Looks looks = [] {
		std::string text;
		files::readText("looks.txt", text);
		return Looks(text);
	}();
	Looks::Traits traits = TraitsOf(name);
	if (traits["look"] == "$usual" && traits["usual"] == "unknown" && !traits.count("frames")) LogDebug("no look for the picture %s", name.c_str());
	return looks.Draw(size.width, size.height, traits);
}

SpriteFrame* Picture(const std::string& name, bool draws) {
	const Row* size = name.empty() ? nullptr : SizeOf(name);
	if (!size) return nullptr;
	// Without drawing the texture still gets its real size, so layouts that depend on it hold.
	const Bitmap picture = draws ? Draw(name, *size) : Bitmap();
	return SpriteFrame::create(Texture::create(size->width, size->height, draws ? picture.pixels.data() : nullptr));
}

}

Bitmap SamplePictures::Draw(const std::string& name) {
	const Row* size = name.empty() ? nullptr : SizeOf(name);
	return size ? ::Draw(name, *size) : Bitmap();
}

void SamplePictures::Install(bool draws) {
	files::setPictureProvider({[](const std::string& name) { return SizeOf(name) != nullptr; }, [draws](const std::string& name) { return Picture(name, draws); }});
}

void SamplePictures::Remove() { files::setPictureProvider({}); }
