#pragma once
#include "engine/Callback.h"
#include "engine/Types.h"
#include <string>

namespace engine {

// A picture in the renderer's memory. Without a GL context it only knows its size.
class Texture : public Ref {
public:
	int width() const { return m_width; }
	int height() const { return m_height; }
	Size size() const { return {float(m_width), float(m_height)}; }
	bool isPremultiplied() const { return m_premultiplied; } // the result of a RenderTexture
	unsigned glName() const { return m_glName; }
	void setSmooth(bool smooth);

	// 4 bytes (RGBA) a pixel, top row first.
	static Texture* create(int width, int height, const void* rgba);
	// Replaces a part, such as the place of a new glyph. What was added to the renderer in this frame shows it too.
	void update(int x, int y, int width, int height, const void* rgba);
	~Texture() override;

private:
	friend class RenderTexture;
	int m_width = 0, m_height = 0;
	unsigned m_glName = 0;
	bool m_premultiplied = false;
};

// Pictures by name, each loaded once. They are recognised by their content (PNG, JPEG), not by their extension.
class TextureCache {
public:
	Texture* load(const std::string& name); // null when there is none
	void loadLater(const std::string& name, const Callback<Texture*>& loaded); // on a worker; the callback gets the texture or null
	void dropUnused(); // what only the cache holds
	void clear();
};
TextureCache& textures();

}
