// Makes the game's package of the sample content: pack <sample folder> <package folder>
//   data/*.txt   tables, a row a line            -> ConfigData/
//   text/*.txt   resource texts, "id text" a line -> lua/str/
//   ani/**.txt   animations                       -> **.ani
//   map/*.txt    maps drawn with letters (Ground.h) -> map/map_block/, map/map_image/, map/
//   figures.txt  who and what moves (Figures.cpp)  -> pictures and animations
// A small package of resources is packed besides, in a file that stands for the installed app: the game copies them when it
// first starts. All else is copied as it stands. Lines that begin with # are remarks.
#include "sample/pack/Figures.h"
#include "sample/pack/Ground.h"
#include "shell/link/qov_Stream.h"
#include <algorithm>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <iomanip>
#include <iostream>
#include <iterator>
#include <map>
#include <set>
#include <sstream>
#include <turbojpeg.h>
#include <vector>

#include <minizip/zip.h> // last: on 32-bit systems it changes the size of what later headers declare

namespace fs = std::filesystem;

// Fields: b w u l are whole numbers of 1, 2, 4 and 8 bytes, f and d fractions, s is a text. What stands in brackets
// repeats to the end of the line; its count has the width of the letter in front.
struct Table {
	const char* source;
	const char* file; // sources of one file follow each other in it
	const char* count; // of the rows; "" when the file has none
	const char* row;
};
static const Table kTables[] = {
	{"growth_hero", "configData.dat", "", "uu(l)"},
	{"growth", "configData.dat", "", "uu(u)"},
	{"furniture", "furniture.dat", "w", "wuwwwwwwuss"},
	{"hit_f_c", "hit_f_c.dat", "", "uffffffff"},
	{"hit_f_f", "hit_f_f.dat", "", "uffffffff"},
	{"hit_f_z", "hit_f_z.dat", "", "uffffffff"},
	{"hit_m_c", "hit_m_c.dat", "", "uffffffff"},
	{"hit_m_f", "hit_m_f.dat", "", "uffffffff"},
	{"hit_m_z", "hit_m_z.dat", "", "uffffffff"},
	{"hit_monster", "hit_monster.dat", "u", "uffffffff"},
	{"home_seed", "home_seed.dat", "w", "wsuuuu"},
	{"item", "item.dat", "w", "wbbbswuuussu"},
	{"lingshou", "lingshou.dat", "w", "usuuuuuuuuuuuuuuuuuuu"},
	{"lingshou_level_attr", "lingshou_level_attr.dat", "w", "uuuuuuuuuuuu"},
	{"map_path", "map_path.dat", "w", "bwwww"},
	{"map_scene", "map_scene.dat", "b", "wwsb(www)"},
	{"map_size", "map_size.dat", "w", "www"},
	{"mount", "mount.dat", "w", "wwwsssw"},
	{"pet_monsters", "pet_monsters.dat", "w", "wsbwbwwbbddddddddddss"},
	{"skill_detail", "skill_detail.dat", "w", "wsbbbs"},
	{"skill_levelup", "skill_levelup.dat", "w", "wbuu"},
	{"transform", "transform.dat", "w", "usuuuusuuuuuuuuuuuuuuuu"},
	{"xianyuan_card", "xianyuan_card.dat", "w", "usuuuss"},
	{"xianyuan_chapter", "xianyuan_chapter.dat", "w", "usuuuuuuuuuuuuus"},
};

[[noreturn]] static void Fail(const std::string& what) {
	std::cerr << what << std::endl;
	std::exit(1);
}

static std::vector<std::string> ReadLines(const fs::path& path) {
	std::ifstream file(path);
	if (!file) Fail(path.string() + " is missing");
	std::vector<std::string> lines;
	for (std::string line; std::getline(file, line);)
		if (!line.empty() && line[0] != '#') lines.push_back(line);
	return lines;
}

static void WriteFile(const fs::path& path, const char* bytes, size_t size) {
	fs::create_directories(path.parent_path());
	std::ofstream(path, std::ios::binary).write(bytes, std::streamsize(size));
}

static void WriteNumber(qov_Stream& out, char width, int64_t value) {
	switch (width) {
	case 'b': return out.WriteByte(uint8_t(value));
	case 'w': return out.WriteWord(uint16_t(value));
	case 'l': out.WriteUInt(uint32_t(value)); return out.WriteUInt(uint32_t(value >> 32));
	default: return out.WriteUInt(uint32_t(value));
	}
}

// False when the row lacks the field.
static bool WriteField(qov_Stream& out, char kind, std::istream& row) {
	std::string text;
	double real = 0;
	int64_t number = 0;
	if (kind == 's') {
		if (!(row >> std::quoted(text))) return false;
		out.WriteString(text);
	} else if (kind == 'f' || kind == 'd') {
		if (!(row >> real)) return false;
		float single = float(real);
		if (kind == 'f')
			std::memcpy(&number, &single, sizeof(single));
		else
			std::memcpy(&number, &real, sizeof(real));
		WriteNumber(out, kind == 'f' ? 'u' : 'l', number);
	} else {
		if (!(row >> number)) return false;
		WriteNumber(out, kind, number);
	}
	return true;
}

static bool WriteRow(qov_Stream& out, const char* fields, const std::string& line) {
	std::istringstream row(line);
	for (; *fields; ++fields) {
		const char* group = fields[1] == '(' ? fields + 2 : nullptr;
		if (!group) {
			if (!WriteField(out, *fields, row)) return false;
			continue;
		}
		std::vector<int64_t> numbers;
		for (int64_t number; row >> number;) numbers.push_back(number);
		size_t width = std::strlen(group) - 1;
		WriteNumber(out, *fields, int64_t(numbers.size() / width));
		for (size_t i = 0; i < numbers.size(); ++i) WriteNumber(out, group[i % width], numbers[i]);
		return row.eof() && numbers.size() % width == 0;
	}
	return (row >> std::ws).eof();
}

static void PackTables(const fs::path& source, const fs::path& target) {
	std::vector<char> buffer(64 << 20);
	qov_Stream out;
	for (const Table& table : kTables) {
		bool continues = &table != kTables && std::string(table.file) == (&table - 1)->file;
		if (!continues) {
			out.Seek(0);
			out.CreateWriteStream(buffer.data(), uint32_t(buffer.size()), false);
		}
		fs::path path = source / (std::string(table.source) + ".txt");
		std::vector<std::string> lines = ReadLines(path);
		if (*table.count) WriteNumber(out, *table.count, int64_t(lines.size()));
		for (const std::string& line : lines)
			if (!WriteRow(out, table.row, line) || out.HasOverflowed()) Fail(path.string() + ": the fields " + table.row + " don't fit this row: " + line);
		WriteFile(target / table.file, buffer.data(), out.Position());
	}
}

// How battle skills are shown: a property list of 15 texts for each skill.
static void PackBattleSkills(const fs::path& source, const fs::path& target) {
	std::string list = "<plist version=\"1.0\"><dict>\n";
	for (const std::string& line : ReadLines(source / "battle_skill.txt")) {
		std::istringstream row(line);
		std::string value;
		row >> value;
		list += "<key>" + value + "</key><array>";
		while (row >> value) list += "<string>" + value + "</string>";
		list += "</array>\n";
	}
	list += "<key>EndKey</key><string></string></dict></plist>\n";
	WriteFile(target / "BattleSkillXML.xml", list.data(), list.size());
}

// The scripts number the names as an enumeration does. The first scene has its texts before the tables are loaded: here both files hold all.
static void PackTexts(const fs::path& source, const fs::path& target) {
	std::ostringstream texts, names;
	std::set<fs::path> files{fs::directory_iterator(source), {}};
	for (const fs::path& file : files)
		for (const std::string& line : ReadLines(file)) {
			size_t end = line.find(' ');
			std::string id = line.substr(0, end), text = end == std::string::npos ? "" : line.substr(end + 1);
			for (size_t at = 0; (at = text.find('"', at)) != std::string::npos; at += 2) text.insert(at, "\\");
			texts << "T" << id << "=\"" << text << "\",\n"; // \n in a text is a line break to the scripts, too
			names << "\"T" << id << "=" << id << "\",\n";
		}
	std::string script = "enumStr={\n" + texts.str() + "}\nenumT={\n" + names.str() + "}\n";
	for (const char* name : {"CppString.lua", "ExCppString.lua"}) WriteFile(target / name, script.data(), script.size());
}

// An animation has a line for each module (x y width height in its picture), frame (dx dy module flags, for each piece)
// and action (its frames).
static void PackAnimation(const std::vector<std::string>& lines, const fs::path& target) {
	struct Section {
		const char* kind;
		const char* fields;
		bool isList; // of that many
	};
	char buffer[65536];
	qov_Stream out;
	out.CreateWriteStream(buffer, sizeof(buffer), false);
	for (const Section& section : {Section{"module", "wwww", false}, Section{"frame", "wwbb", true}, Section{"action", "b", true}}) {
		std::vector<std::vector<int>> rows;
		for (const std::string& line : lines) {
			std::istringstream row(line);
			std::string kind;
			if (row >> kind; kind == section.kind) rows.emplace_back(std::istream_iterator<int>(row), std::istream_iterator<int>());
		}
		out.WriteByte(uint8_t(rows.size()));
		const size_t width = std::strlen(section.fields);
		for (const std::vector<int>& row : rows) {
			if (row.size() % width != 0) Fail(target.string() + ": a " + section.kind + " has too few numbers");
			if (section.isList) out.WriteByte(uint8_t(row.size() / width));
			for (size_t i = 0; i < row.size(); ++i) {
				WriteNumber(out, section.fields[i % width], row[i]);
				if (width == 1) out.WriteByte(0); // nobody reads it
			}
		}
	}
	WriteFile(target, buffer, out.Position());
}

// A folder, a file in it and its content, each with a tag and its length in front.
static void PackResources(const fs::path& target) {
	const auto sized = [](char tag, size_t width, const std::string& bytes) {
		std::string record(1, tag);
		for (size_t i = 0; i < width; ++i) record += char(bytes.size() >> 8 * i);
		return record + bytes;
	};
	const std::map<std::string, std::string> files = {
		{"checkFile", "res_version=1|path=next_check"},
		{"vintu2.res", "\x06\xC0\x1F\xAEQEL" + sized(1, 2, "copied") + sized(2, 2, "readme.txt") + sized(3, 4, "The game copied this when it first started.\n")},
	};
	const zipFile app = zipOpen64((target.string() + ".apk").c_str(), APPEND_STATUS_CREATE);
	for (const auto& [name, bytes] : files) {
		WriteFile(target / name, bytes.data(), bytes.size());
		zipOpenNewFileInZip64(app, ("assets/" + name).c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, Z_DEFLATED, Z_DEFAULT_COMPRESSION, 0);
		zipWriteInFileInZip(app, bytes.data(), unsigned(bytes.size()));
		zipCloseFileInZip(app);
	}
	if (zipClose(app, nullptr) != ZIP_OK) Fail(target.string() + ".apk can't be written");
}

// The walk grid and the cells that creatures shine through (world/map/GameMap.cpp tells the format).
static void PackBlocks(const Ground& ground, const fs::path& target) {
	const int columns = int(ground.rows[0].size()), rows = int(ground.rows.size());
	std::vector<char> buffer(size_t(columns * rows) * 3 + 8);
	qov_Stream out;
	out.CreateWriteStream(buffer.data(), uint32_t(buffer.size()), false);
	out.WriteWord(uint16_t(columns));
	out.WriteWord(uint16_t(rows));
	std::vector<uint8_t> bits(size_t(columns * rows / 8 + 1));
	for (int i = 0; i < columns * rows; ++i) bits[size_t(i / 8)] |= uint8_t(ground.IsBlocked(i % columns, i / columns) << i % 8);
	for (uint8_t byte : bits) out.WriteByte(byte);
	for (int i = 0; i < columns * rows; ++i)
		if (!ground.IsBlocked(i % columns, i / columns) && ground.IsCovered(i % columns, i / columns)) {
			out.WriteByte(uint8_t(i % columns));
			out.WriteByte(uint8_t(i / columns));
		}
	WriteFile(target, buffer.data(), out.Position());
}

// A part of a picture whose rows have so many points.
static void PackJpeg(const char* corner, int rowLength, int width, int height, const fs::path& target) {
	const tjhandle writer = tjInitCompress();
	unsigned char* bytes = nullptr;
	unsigned long size = 0;
	const auto* from = reinterpret_cast<const unsigned char*>(corner);
	if (tjCompress2(writer, from, width, rowLength * 3, height, TJPF_RGB, &bytes, &size, TJSAMP_444, 90, 0) != 0) Fail(target.string() + ": " + tjGetErrorStr2(writer));
	WriteFile(target, reinterpret_cast<const char*>(bytes), size);
	tjFree(bytes);
	tjDestroy(writer);
}

// Pieces of at most 512 x 512, cut from the upper left corner. They count from left to right, the lowest row first.
static void PackPicture(const std::string& picture, int width, int height, const fs::path& folder, const std::string& name) {
	int number = 0;
	for (int top = (height - 1) / 512 * 512; top >= 0; top -= 512)
		for (int left = 0; left < width; left += 512) {
			const char* corner = &picture[size_t(top * width + left) * 3];
			PackJpeg(corner, width, std::min(512, width - left), std::min(512, height - top), folder / (name + "_" + std::to_string(number++) + ".qelj"));
		}
}

// The whole picture at half its size.
static void PackOverview(const std::string& picture, int width, int height, const fs::path& target) {
	const auto at = [&](int x, int y, int part) { return int(uint8_t(picture[size_t((y * width + x) * 3 + part)])); };
	std::string small;
	for (int y = 0; y + 1 < height; y += 2)
		for (int x = 0; x + 1 < width; x += 2)
			for (int part = 0; part < 3; ++part) small += char((at(x, y, part) + at(x + 1, y, part) + at(x, y + 1, part) + at(x + 1, y + 1, part)) / 4);
	PackJpeg(small.data(), width / 2, width / 2, height / 2, target);
}

static void PackMaps(const fs::path& source, const fs::path& target) {
	for (const std::string& line : ReadLines(source / "data" / "map_size.txt")) {
		int id = 0, width = 0, height = 0;
		std::istringstream(line) >> id >> width >> height;
		const std::string name = "map" + std::to_string(id);
		const fs::path file = source / "map" / (name + ".txt");
		if (!fs::exists(file)) continue;
		const Ground ground(ReadLines(file));
		for (const std::string& row : ground.rows)
			if (int(row.size()) != width / 32 || int(ground.rows.size()) != height / 32) Fail(file.string() + ": the map has " + std::to_string(width / 32) + " x " + std::to_string(height / 32) + " cells, this line not: " + row);
		PackBlocks(ground, target / "map_block" / (name + ".map"));
		const std::string picture = ground.Paint(width, height);
		PackPicture(picture, width, height, target / "map_image", name);
		PackOverview(picture, width, height, target / (name + ".qelj"));
	}
}

// The sample sorts its layouts into a folder a feature; the game looks for them side by side.
static void PackLayouts(const fs::path& source, const fs::path& target) {
	fs::create_directories(target);
	for (const fs::directory_entry& entry : fs::recursive_directory_iterator(source)) {
		if (!entry.is_regular_file()) continue;
		if (!fs::copy_file(entry, target / entry.path().filename(), fs::copy_options::skip_existing)) Fail(entry.path().string() + ": another layout has this name");
	}
}

// What takes seconds and seldom changes: the maps and the figures.
static void Paint(const fs::path& source, const fs::path& target) {
	PackMaps(source, target / "map");
	const auto picturePath = [&](const std::string& name) {
		const fs::path path = target / (name + ".qelp");
		fs::create_directories(path.parent_path());
		return path.string();
	};
	const auto animation = [&](const std::string& name, const std::vector<std::string>& lines) { PackAnimation(lines, target / (name + ".ani")); };
	DrawFigures(ReadLines(source / "figures.txt"), {picturePath, animation});
}

static void Pack(const fs::path& source, const fs::path& painted, const fs::path& target) {
	static const std::set<std::string> kNoContent{"ani", "ccb", "figures.txt", "map", "pictures", "data", "text", "pack", "server", "CMakeLists.txt"};
	for (const fs::directory_entry& entry : fs::directory_iterator(source)) {
		fs::path name = entry.path().filename();
		bool isSource = name.extension() == ".cpp" || name.extension() == ".h";
		if (!isSource && !kNoContent.count(name)) fs::copy(entry, target / name, fs::copy_options::recursive);
	}
	PackLayouts(source / "ccb", target / "ccb");
	PackTables(source / "data", target / "ConfigData");
	PackBattleSkills(source / "data", target / "ConfigData");
	PackTexts(source / "text", target / "lua" / "str");
	PackResources(target);
	for (const fs::directory_entry& entry : fs::recursive_directory_iterator(source / "ani"))
		if (entry.is_regular_file()) PackAnimation(ReadLines(entry), (target / fs::relative(entry, source / "ani")).replace_extension(".ani"));
	fs::copy(painted, target, fs::copy_options::recursive | fs::copy_options::overwrite_existing);
}

int main(int count, char** arguments) {
	if (count != 3 && count != 4) Fail("pack <sample folder> <painted folder>, then pack <sample folder> <painted folder> <package folder>");
	const fs::path target = arguments[count - 1];
	fs::remove_all(target);
	fs::create_directories(target);
	if (count == 3)
		Paint(arguments[1], target);
	else
		Pack(arguments[1], arguments[2], target);
}
