#pragma once
#include "engine/Callback.h"
#include "engine/draw/TexturePage.h"
#include <string>
#include <unordered_map>

namespace engine {

struct Bitmap;

// A picture for the GPU. Without a GL context it only knows its size.
// Phones take the context away while the app is in the background; the picture comes back when it is next drawn.
class Texture : public Ref {
public:
	// 4 bytes (RGBA) a pixel, the top row first; null gives a transparent one.
	static Texture* create(int width, int height, const void* rgba);
	// White with an opacity, of a byte a pixel, that is written piece by piece: for glyphs.
	// What was added to the renderer in this frame shows a new piece too.
	static Texture* createMask(int width, int height);
	void writeMask(int x, int y, int width, int height, const uint8_t* opacity);
	// To be drawn into (Renderer::beginTarget), with as many pixels as the screen has for a point.
	static Texture* createTarget(int width, int height, float pixelsAcross, float pixelsUp);

	int width() const { return m_width; }
	int height() const { return m_height; }
	Size size() const { return {float(m_width), float(m_height)}; }
	~Texture() override;

private:
	friend class Renderer;
	friend class TextureCache;
	static Texture* make(int width, int height, int pixelsWide, int pixelsHigh, bool changes);
	static Texture* create(Bitmap premultiplied, const std::string& file);
	void upload();

	int m_width = 0, m_height = 0;
	PagePlace m_place; // where the GPU has it
	int m_context = 0; // the one for which it has been there
	std::string m_file; // where the pixels come from again; without a file they stay here
	std::string m_pixels; // multiplied by their alpha, or a mask's opacity; empty for a transparent one
	bool m_isTarget = false, m_isMask = false;
};

// Pictures by name, each loaded once. They are recognised by their content (PNG, JPEG), not by their extension.
class TextureCache {
public:
	Texture* load(const std::string& name); // null when there is none
	Texture* loadFile(const std::string& name); // the same without the provider's help (Files.h)
	// On a worker. The callback comes in a later frame, with the texture or null.
	void loadLater(const std::string& name, const Callback<Texture*>& loaded);
	void dropUnused(); // what only the cache holds
	void dropUnusedSoon(); // also what nodes hold that were removed in this frame
	void clear();

private:
	Texture* find(const std::string& path) const;
	Texture* keep(const std::string& path, Bitmap picture);

	std::unordered_map<std::string, RefPtr<Texture>> m_textures; // by full path
	std::unordered_map<int, Callback<Texture*>> m_waiting; // by the number of the worker's job
	int m_lastNumber = 0;
};
TextureCache& textures();

}
