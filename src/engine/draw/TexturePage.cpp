#include "engine/draw/TexturePage.h"
#include "engine/draw/Renderer.h"
#include <GLES2/gl2.h>
#include <algorithm>
#include <vector>

namespace engine {

static const int kMostCells = 64; // of a shared page, each way
static const int kCell = 33; // pixels: sides of 64, 128 … 1024 fill whole cells with their border
static const int kLongestShared = 1024; // larger pictures have a page of their own
// Some GPUs copy a whole page when it is written to while they still draw the last frame from it.
// So what changes, or comes in the middle of play like icons, lies in pages of a quarter of the size.
static const int kLongestIcon = 256;

static std::vector<TexturePage*>& sharedPages() {
	static auto* pages = new std::vector<TexturePage*>; // textures may go after everything else
	return *pages;
}

static int cells(int pixels) { return (pixels + 2 + kCell - 1) / kCell; }

PagePlace PagePlace::find(int width, int height, bool changes) {
	PagePlace place;
	place.width = width;
	place.height = height;
	if (std::max(width, height) > kLongestShared) {
		place.page = RefPtr<TexturePage>::adopt(new TexturePage(width, height));
		return place;
	}
	const int columns = cells(width), rows = cells(height), pageCells = changes || std::max(width, height) <= kLongestIcon ? kMostCells / 2 : kMostCells;
	int column = 0, row = 0;
	for (TexturePage* page : sharedPages())
		if (page->width() == pageCells * kCell && page->findRoom(columns, rows, column, row)) {
			place.page = page;
			break;
		}
	if (!place.page) {
		place.page = RefPtr<TexturePage>::adopt(new TexturePage(pageCells * kCell, pageCells * kCell));
		sharedPages().push_back(place.page);
		column = row = 0;
	}
	place.page->mark(column, row, columns, rows);
	place.x = column * kCell + 1;
	place.y = row * kCell + 1;
	const float perPixel = 1.f / float(pageCells * kCell);
	place.part = {float(place.x) * perPixel, float(place.y) * perPixel, float(width) * perPixel, float(height) * perPixel};
	return place;
}

void PagePlace::leave() const {
	if (isShared()) page->mark(x / kCell, y / kCell, cells(width), cells(height));
}

void PagePlace::write(int fromX, int fromY, int partWidth, int partHeight, const void* rgba) const {
	glBindTexture(GL_TEXTURE_2D, page->glName());
	glTexSubImage2D(GL_TEXTURE_2D, 0, x + fromX, y + fromY, partWidth, partHeight, GL_RGBA, GL_UNSIGNED_BYTE, rgba);
}

void PagePlace::write(const std::string& rgba) const { write(-border(), -border(), width + 2 * border(), height + 2 * border(), rgba.data()); }

// Takes free cells, and frees taken ones.
void TexturePage::mark(int column, int row, int columns, int rows) {
	for (int i = row; i < row + rows; ++i) m_taken[i] ^= ~uint64_t(0) >> (kMostCells - columns) << column;
}

bool TexturePage::findRoom(int columns, int rows, int& column, int& row) const {
	const int count = m_width / kCell;
	for (row = 0; row <= count - rows; ++row) {
		uint64_t free = ~uint64_t(0) >> (kMostCells - count);
		for (int i = row; i < row + rows; ++i) free &= ~m_taken[i];
		for (int i = 1; i < columns; ++i) free &= free >> 1; // leaves the cells where as many free ones begin
		if (!free) continue;
		column = __builtin_ctzll(free);
		return true;
	}
	return false;
}

unsigned TexturePage::glName() {
	int context = renderer().context();
	if (m_context == context) return m_glName;
	m_context = context;
	glGenTextures(1, &m_glName);
	glBindTexture(GL_TEXTURE_2D, m_glName);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
	glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
	glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, m_width, m_height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
	return m_glName;
}

TexturePage::~TexturePage() {
	std::vector<TexturePage*>& shared = sharedPages();
	shared.erase(std::remove(shared.begin(), shared.end(), this), shared.end());
	if (m_context && m_context == renderer().context()) glDeleteTextures(1, &m_glName);
}

}
