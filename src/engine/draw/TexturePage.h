#pragma once
#include "engine/Ref.h"
#include "engine/Types.h"
#include <cstdint>
#include <string>

namespace engine {

// What the GPU holds: one large picture, or many side by side, which then go out in one draw call.
class TexturePage : public Ref {
public:
	TexturePage(int width, int height) : m_width(width), m_height(height) {}
	int width() const { return m_width; }
	int height() const { return m_height; }
	unsigned glName(); // made when first asked for in a GL context
	~TexturePage() override;

private:
	friend struct PagePlace;
	bool findRoom(int columns, int rows, int& column, int& row) const;
	void mark(int column, int row, int columns, int rows);

	int m_width, m_height;
	uint64_t m_taken[64] = {}; // a bit for each cell of a shared page
	unsigned m_glName = 0;
	int m_context = 0;
};

// Where a picture lies. In a shared page it has a border around it.
struct PagePlace {
	RefPtr<TexturePage> page;
	int x = 0, y = 0, width = 0, height = 0; // pixels, without the border
	Rect part{0, 0, 1, 1}; // of the page

	static PagePlace find(int width, int height, bool changes = false); // `changes`: it will be written to again
	bool isShared() const { return x > 0; }
	int border() const { return isShared() ? 1 : 0; } // so that a scaled picture doesn't show its neighbours
	size_t pixels() const { return size_t(width + 2 * border()) * size_t(height + 2 * border()); } // with the border
	void leave() const;
	void write(const std::string& rgba) const; // the whole picture, with the border
	void write(int fromX, int fromY, int partWidth, int partHeight, const void* rgba) const;
};

}
