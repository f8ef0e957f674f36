#include "sample/pictures/Pictures.h"
#include "engine/Files.h"
#include "engine/SpriteFrame.h"
#include <algorithm>
#include <ft2build.h>
#include <sstream>
#include <unordered_map>
#include <vector>
#include FT_FREETYPE_H

using namespace engine;

namespace {

struct Row {
	std::string name; // one that ends in * stands for all that begin so
	int width, height;
	std::string kind;
	int cells; // side by side
};
constexpr int kUsualSize = 64, kCaptionSize = 11;

const std::vector<Row>& Rows() {
	static const std::vector<Row> rows = [] {
		std::vector<Row> all;
		std::string text, line;
		files::readText("pictures.txt", text);
		for (std::istringstream lines(text); std::getline(lines, line);) {
			Row row{};
			std::istringstream fields(line);
			if (line[0] == '#' || !(fields >> row.name >> row.width >> row.height)) continue;
			fields >> row.kind >> row.cells;
			all.push_back(row);
		}
		return all;
	}();
	return rows;
}

// The longest that fits wins. 0 x 0 stands for a picture that is missing in earnest.
Row RowOf(const std::string& name) {
	Row best{"", kUsualSize, kUsualSize, "", 0};
	for (const Row& row : Rows()) {
		const bool isGroup = row.name.back() == '*';
		const size_t length = row.name.size() - isGroup;
		if (row.name.size() > best.name.size() && name.compare(0, isGroup ? length : name.npos, row.name, 0, length) == 0) best = row;
	}
	return best;
}

struct Canvas {
	int width, height;
	std::string pixels;

	void Set(int x, int y, Color color, int alpha) {
		if (x < 0 || y < 0 || x >= width || y >= height) return;
		char* pixel = &pixels[size_t(y * width + x) * 4];
		pixel[0] = char(color.r), pixel[1] = char(color.g), pixel[2] = char(color.b), pixel[3] = char(alpha);
	}

	void Write(const std::string& text, int size, int x, int baseline, Color color) {
		static FT_Face face = [] {
			FT_Library library;
			FT_Face made = nullptr;
			if (FT_Init_FreeType(&library) == 0) FT_New_Face(library, "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc", 0, &made);
			return made;
		}();
		if (!face) return;
		FT_Set_Pixel_Sizes(face, 0, FT_UInt(size));
		for (unsigned char letter : text) {
			if (FT_Load_Char(face, letter, FT_LOAD_RENDER) != 0) continue;
			const FT_GlyphSlot glyph = face->glyph;
			for (int row = 0; row < int(glyph->bitmap.rows); ++row)
				for (int column = 0; column < int(glyph->bitmap.width); ++column)
					if (glyph->bitmap.buffer[row * glyph->bitmap.pitch + column] > 100) Set(x + glyph->bitmap_left + column, baseline - glyph->bitmap_top + row, color, 255);
			x += int(glyph->advance.x >> 6);
		}
	}
};

Texture* Draw(const std::string& name, const Row& row) {
	Canvas canvas{row.width, row.height, std::string(size_t(row.width * row.height) * 4, '\0')};
	if (row.kind == "digits") {
		for (int digit = 0; digit < 10; ++digit) canvas.Write(std::to_string(digit), row.height - 2, digit * (row.width / 10) + 1, row.height * 4 / 5, {255, 220, 120});
		return Texture::create(row.width, row.height, canvas.pixels.data());
	}
	const size_t hash = std::hash<std::string>()(name);
	const bool isFrame = row.kind == "frame", isPlain = isFrame || row.kind == "paper" || row.kind == "dark";
	const Color fill = row.kind == "paper" ? Color{238, 222, 190} : row.kind == "dark" ? Color{60, 50, 45}
																					   : Color{uint8_t(150 + hash % 90), uint8_t(150 + hash / 90 % 90), uint8_t(150 + hash / 8100 % 90)};
	if (row.kind == "steps") {
		const int width = row.width / row.cells;
		for (int y = 0; y < row.height; ++y)
			for (int x = 0; x < width * row.cells; ++x) {
				const float across = float(x % width) * 2 / float(width) - 1, up = float(y) * 2 / float(row.height) - 1;
				if (across * across + up * up < 1) canvas.Set(x, y, fill, 255);
			}
		for (int cell = 0; cell < row.cells; ++cell) canvas.Write(std::to_string(cell), row.height / 2, cell * width + width / 3, row.height * 2 / 3, {60, 60, 60});
		return Texture::create(row.width, row.height, canvas.pixels.data());
	}
	for (int y = 0; y < row.height; ++y)
		for (int x = 0; x < row.width; ++x) {
			const bool isBorder = x == 0 || y == 0 || x == row.width - 1 || y == row.height - 1;
			canvas.Set(x, y, isBorder ? Color{90, 90, 90} : fill, isBorder ? 255 : isFrame ? 0
					: isPlain                                                              ? 255
																						   : 215);
		}
	if (isPlain) return Texture::create(row.width, row.height, canvas.pixels.data());
	const size_t from = name.rfind('/') + 1; // from 0 without a folder
	canvas.Write(name.substr(from, name.rfind('.') - from), std::min(kCaptionSize, row.height - 1), 2, std::min(kCaptionSize + 1, row.height - 2), {60, 60, 60});
	return Texture::create(row.width, row.height, canvas.pixels.data());
}

std::unordered_map<std::string, RefPtr<SpriteFrame>>& Drawn() {
	static auto* all = new std::unordered_map<std::string, RefPtr<SpriteFrame>>;
	return *all;
}

SpriteFrame* Picture(const std::string& name) {
	const Row row = RowOf(name);
	if (name.empty() || row.width < 1 || row.height < 1) return nullptr;
	RefPtr<SpriteFrame>& frame = Drawn()[name];
	if (!frame) frame = SpriteFrame::create(Draw(name, row));
	return frame;
}

}

void SamplePictures::Install() {
	files::setPictureProvider({[](const std::string& name) { return RowOf(name).width > 0; }, Picture});
}

void SamplePictures::Remove() {
	files::setPictureProvider({});
	Drawn().clear();
}
