/*
 * Finds a face for each character, measures it and draws it into texture pages that all fonts
 * share. Font::find gives one Font for each name, rounded size and outline; glyph() only fills in
 * the advance, while drawNow() renders the picture and puts it into the atlas. Clearing the atlas
 * raises s_atlas, so a glyph that carries another number has lost its picture and needs drawNow()
 * again before its page is used.
 */
#include "engine/draw/Font.h"
#include "engine/Log.h"
#include "engine/draw/Texture.h"
#include "engine/platform/Files.h"
#include <algorithm>
#include <cmath>
#include <ft2build.h>
#include <map>
#include <memory>
#include <vector>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_STROKER_H

namespace engine {

// Tried in order; a character comes from the first that has it.
static const struct {
	const char* path;
	// The index within a collection file, which holds several faces.
	int face;
} kSystemFonts[] = {
	{"/usr/share/fonts/truetype/wqy/wqy-microhei.ttc", 0},
	{"/system/fonts/NotoSansCJK-Regular.ttc", 2}, // simplified Chinese
	{"/system/fonts/SECCJK-Regular.ttc", 2},
	{"/system/fonts/NotoSansSC-Regular.otf", 0},
	{"/system/fonts/NotoSansHans-Regular.otf", 0},
	{"/system/fonts/DroidSansFallbackFull.ttf", 0},
	{"/system/fonts/DroidSansFallback.ttf", 0},
	{"/system/fonts/NotoSerifCJK-Regular.ttc", 2},
	{"/system/fonts/Roboto-Regular.ttf", 0}, // the fallback fonts lack Latin letters
	{"/system/fonts/DroidSans.ttf", 0},
};
constexpr float kAscent = 0.94f, kDescent = 0.24f; // of the font size
constexpr float kLargestSize = 200, kLargestOutline = 10;
constexpr float kLargestPicture = 256; // pixels; larger text is stretched
constexpr int kPageSize = 1024;
constexpr int kMaxPages = 8; // a screen full of different characters takes two

int Font::s_atlas = 1;
float Font::s_pixelsPerPoint = 1;

// ---- The atlas

namespace {
// A strip across a page, filled from left to right. The first picture on it sets its height.
struct Shelf {
	int y, height, filled;
};
struct Page {
	RefPtr<Texture> texture;
	std::vector<Shelf> shelves;
	int filled = 0;
};
// The page is null when there is no room. The pointer doesn't keep the texture alive; the page
// list does.
struct Place {
	Texture* page = nullptr;
	int x = 0, y = 0;
};

int pagesMadeSoFar = 0;

std::vector<Page>& pages() {
	static auto* all = new std::vector<Page>; // labels may go after everything else
	return *all;
}

// A picture 20 high goes on shelves 20 to 25 high, so at most a fifth of a shelf's height is lost.
// A new shelf is opened only when none fits. Its width isn't tested, so callers must keep pictures
// no wider than a page.
bool findPlace(Page& page, int width, int height, Place& place) {
	for (Shelf& shelf : page.shelves)
		if (shelf.height >= height && shelf.height <= height + height / 4 && shelf.filled + width <= kPageSize) {
			place = {page.texture, shelf.filled, shelf.y};
			shelf.filled += width;
			return true;
		}
	if (page.filled + height > kPageSize) return false;
	page.shelves.push_back({page.filled, height, width});
	place = {page.texture, 0, page.filled};
	page.filled += height;
	return true;
}

Place findPlace(int width, int height) {
	Place place;
	for (Page& page : pages())
		if (findPlace(page, width, height, place)) return place;
	// Room is never given back piece by piece: when the last page is full, all go at once, and
	// every place handed out before becomes stale.
	if (int(pages().size()) == kMaxPages) Font::clearAtlas();
	Texture* texture = Texture::createMask(kPageSize, kPageSize);
	if (!texture) return {};
	++pagesMadeSoFar;
	pages().push_back({texture, {}, 0});
	findPlace(pages().back(), width, height, place);
	return place;
}

// The opacity of a character's pixels. The border stays empty, so that a scaled edge is smooth.
struct GlyphPicture {
	std::vector<uint8_t> pixels;
	int width = 0, height = 0;

	// The buffer is reused, so it must be zeroed or the previous character would show through in
	// the border.
	void reset(int innerWidth, int innerHeight) {
		width = innerWidth + 2;
		height = innerHeight + 2;
		pixels.assign(size_t(width) * size_t(height), 0);
	}
	// Row 0 is the first inside the border, and the pointer starts past the left border pixel.
	uint8_t* row(int y) { return &pixels[size_t(y + 1) * size_t(width) + 1]; }
};
}

void Font::clearAtlas() {
	++s_atlas;
	for (Page& page : pages()) {
		page.texture->retain(); // quads of this frame may still need it
		releaseAtFrameEnd(page.texture);
	}
	pages().clear();
}

int Font::pagesMade() { return pagesMadeSoFar; }

void Font::setPixelsPerPoint(float pixels) {
	// The negated test also turns away NaN. Pictures drawn at the old scale are useless after a
	// change.
	if (pixels == s_pixelsPerPoint || !(pixels > 0)) return;
	s_pixelsPerPoint = pixels;
	clearAtlas();
}

// ---- Fonts

struct Font::Faces {
	std::vector<FT_Face> faces;
	// Each Font keeps a reference to its Faces and callers keep references to the Font, so both
	// are held by pointer and stay in place as the maps grow.
	std::map<std::pair<float, float>, std::unique_ptr<Font>> sizes; // by size and outline

	// Null when no font has the character.
	FT_Face find(char32_t character, FT_UInt& index) const {
		// Index 0 is a font's picture for missing characters and counts as not found.
		for (FT_Face face : faces)
			if ((index = FT_Get_Char_Index(face, character))) return face;
		return nullptr;
	}
};

static FT_Library library() {
	static FT_Library one = [] {
		FT_Library made = nullptr;
		Check(FT_Init_FreeType(&made) == 0);
		return made;
	}();
	return one;
}

static const std::vector<FT_Face>& systemFaces() {
	static const auto* faces = [] {
		auto* found = new std::vector<FT_Face>;
		FT_Face face;
		// Files that this device lacks just fail to open, but at least one must be there.
		for (const auto& font : kSystemFonts)
			if (FT_New_Face(library(), font.path, font.face, &face) == 0) found->push_back(face);
		Check(!found->empty());
		return found;
	}();
	return *faces;
}

static FT_Face openFile(const std::string& name) {
	for (const char* extension : {"", ".ttf", ".otf", ".ttc"}) {
		uint32_t size = 0;
		FT_Face face;
		// The face reads from these bytes as long as it lives.
		std::unique_ptr<char[]> bytes(files::read(name + extension, &size));
		if (!bytes || FT_New_Memory_Face(library(), reinterpret_cast<const FT_Byte*>(bytes.get()), FT_Long(size), 0, &face) != 0) continue;
		// Faces are never closed, so their bytes are never freed.
		bytes.release();
		return face;
	}
	return nullptr;
}

Font& Font::find(const std::string& name, float size, float outline) {
	static auto* byName = new std::map<std::string, std::unique_ptr<Faces>>;
	std::unique_ptr<Faces>& faces = (*byName)[name];
	if (!faces) {
		faces = std::make_unique<Faces>();
		faces->faces = systemFaces();
		// The named font is asked first, the system fonts fill its gaps. If it can't be opened
		// they serve alone, and it isn't tried again.
		if (FT_Face own = name.empty() ? nullptr : openFile(name)) faces->faces.insert(faces->faces.begin(), own);
	}
	// Rounding lets nearly equal requests share a font: size 17.3 becomes 17.5, an outline of 0.6
	// becomes 0.5. NaN ends as size 1.
	size = size >= 1 ? std::min(std::round(size * 2) / 2, kLargestSize) : 1;
	outline = outline > 0 ? std::min(std::round(outline * 4) / 4, kLargestOutline) : 0;
	std::unique_ptr<Font>& font = faces->sizes[{size, outline}];
	if (!font) font.reset(new Font(*faces, size, outline));
	return *font;
}

Font::Font(Faces& faces, float size, float outline) : m_faces(faces), m_size(size), m_outline(outline), m_ascent(std::ceil(kAscent * size)), m_lineHeight(m_ascent + std::ceil(kDescent * size)) {}

// Joiners, marks that choose a variant, and control characters take no room.
static bool isInvisible(char32_t c) {
	return c < 0x20 || (c >= 0x7F && c < 0xA0) || (c >= 0x200B && c <= 0x200F) || (c >= 0x2028 && c <= 0x202E) || (c >= 0x2060 && c <= 0x206F) || (c >= 0xFE00 && c <= 0xFE0F) || c == 0xFEFF || (c >= 0xE0000 && c <= 0xE0FFF);
}

// m_latin points into m_glyphs, and the tab case adds the space while its own entry is in use, so
// m_glyphs must be a container that never moves its elements.
Glyph& Font::glyph(char32_t character) {
	if (character < 128 && m_latin[character]) return *m_latin[character];
	auto [entry, isNew] = m_glyphs.try_emplace(character);
	Glyph& glyph = entry->second;
	if (!isNew) return glyph;
	glyph.character = character;
	if (character < 128) m_latin[character] = &glyph;
	FT_UInt index = 0;
	FT_Fixed units = 0;
	// Advances come from unscaled font units, so they don't depend on the screen: 1024 of 2048
	// units at size 20 give 10 points. A character without a font is as wide as the font size.
	if (character == '\t')
		glyph.advance = 4 * this->glyph(' ').advance;
	else if (isInvisible(character))
		glyph.advance = 0;
	else if (FT_Face face = m_faces.find(character, index); face && FT_Get_Advance(face, index, FT_LOAD_NO_SCALE, &units) == 0)
		glyph.advance = std::round(float(units) * m_size / float(face->units_per_EM));
	else
		glyph.advance = std::ceil(m_size);
	return glyph;
}

// Stands for a character that no font has.
static void drawBox(GlyphPicture& picture, float size) {
	// At size 32 the frame is 24 pixels wide with lines of 2; the minimums keep it visible at tiny
	// sizes.
	int side = std::max(3, int(size * 0.75f)), line = std::max(1, int(size / 16));
	picture.reset(side, side);
	for (int y = 0; y < side; ++y)
		for (int x = 0; x < side; ++x)
			if (std::min({x, y, side - 1 - x, side - 1 - y}) < line) picture.row(y)[x] = 255;
}

// What is drawn, and where its upper left corner lies from the pen.
static bool drawCharacter(GlyphPicture& picture, FT_Face face, FT_UInt index, float size, float outline, float& left, float& top) {
	// Set for every character because fonts of all sizes share the face. At 72 dpi a point is a
	// pixel, counted in 64ths.
	FT_Set_Char_Size(face, 0, FT_F26Dot6(std::round(size * 64)), 72, 72);
	FT_Glyph glyph = nullptr;
	if (FT_Load_Glyph(face, index, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0 || FT_Get_Glyph(face->glyph, &glyph) != 0) return false;
	if (outline > 0) {
		static FT_Stroker stroker = [] {
			FT_Stroker made = nullptr;
			Check(FT_Stroker_New(library(), &made) == 0);
			return made;
		}();
		FT_Stroker_Set(stroker, FT_Fixed(outline * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
		// Takes the outer border alone, which gives the filled character grown by the outline.
		FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
	}
	// Success replaces the glyph by its bitmap and frees the old one, so the single FT_Done_Glyph
	// below fits both outcomes.
	bool isDrawn = FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true) == 0;
	if (isDrawn) {
		const auto drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
		const FT_Bitmap& bitmap = drawn->bitmap;
		// A space has no pixels and ends here as not drawn. The 2 is for the border.
		isDrawn = bitmap.pixel_mode == FT_PIXEL_MODE_GRAY && bitmap.width > 0 && bitmap.width + 2 <= kPageSize && bitmap.rows + 2 <= kPageSize;
		if (isDrawn) {
			picture.reset(int(bitmap.width), int(bitmap.rows));
			for (int y = 0; y < int(bitmap.rows); ++y) std::copy_n(bitmap.buffer + y * bitmap.pitch, bitmap.width, picture.row(y));
			left = float(drawn->left);
			top = float(drawn->top);
		}
	}
	FT_Done_Glyph(glyph);
	return isDrawn;
}

void Font::drawNow(Glyph& glyph) {
	// One buffer serves all fonts, so drawing must stay on one thread.
	static GlyphPicture picture;
	// At size 200 and 3 pixels per point the scale is 1.28 instead of 3, which gives 256 pixels.
	float scale = std::min(s_pixelsPerPoint, kLargestPicture / m_size);
	float left = 0, top = 0; // of the inner picture, in pixels from the pen
	FT_UInt index = 0;
	glyph.page = nullptr;
	// Noted before the early returns, so a glyph with nothing to show also counts as done for this
	// atlas.
	glyph.atlas = s_atlas;
	if (isInvisible(glyph.character)) return;
	if (FT_Face face = m_faces.find(glyph.character, index)) {
		if (!drawCharacter(picture, face, index, m_size * scale, m_outline * scale, left, top)) return;
	} else {
		drawBox(picture, m_size * scale);
		// Centres the box in the advance and stands it on the baseline.
		left = std::round((glyph.advance * scale - float(picture.width - 2)) / 2);
		top = float(picture.height - 2);
	}
	Place place = findPlace(picture.width, picture.height);
	glyph.atlas = s_atlas; // a full atlas may have been started anew
	if (!place.page) return;
	place.page->writeMask(place.x, place.y, picture.width, picture.height, picture.pixels.data());
	glyph.page = place.page;
	// Back to points, from the pen to the lower left corner with the border. With left 2, top 15,
	// height 17 and scale 2 that is 0.5 and -0.5.
	glyph.place = {(left - 1) / scale, (top + 1 - float(picture.height)) / scale, float(picture.width) / scale, float(picture.height) / scale};
	glyph.part = {float(place.x) / kPageSize, float(place.y) / kPageSize, float(picture.width) / kPageSize, float(picture.height) / kPageSize};
}

}
