#pragma once
#include "engine/Callback.h"
#include "engine/draw/TexturePage.h"
#include <functional>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine {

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
	bool isComing() const; // its pixels aren't there yet (TextureCache::loadSoon): nothing of it is drawn
	~Texture() override;

private:
	friend class Renderer;
	friend class TextureCache;
	static Texture* make(int width, int height, int pixelsWide, int pixelsHigh, bool changes);
	struct Reading;
	void startReading(std::string bytes);
	bool fetch(bool canWait); // whether it can be drawn now
	bool upload(); // false: its file is damaged

	int m_width = 0, m_height = 0;
	PagePlace m_place; // where the GPU has it
	int m_context = 0; // the one for which it has been there
	std::string m_file; // where the pixels come from again; without a file they stay here
	std::string m_pixels; // multiplied by their alpha, with the border of their place; of a mask the opacity, as far down as it was written; empty for a transparent one
	std::shared_ptr<Reading> m_reading; // of the file, until the GPU has it
	bool m_isTarget = false, m_isMask = false;
	bool m_canWait = false; // for the worker
};

// Pictures by name, each loaded once. They are recognised by their content (PNG, JPEG), not by their extension.
class TextureCache {
public:
	Texture* load(const std::string& name); // null when there is none
	Texture* loadFile(const std::string& name); // the same without the provider's help (Files.h)
	// For figures: it has its size at once, while a worker reads the pixels. Until they are there nothing of it is drawn.
	// Who loads the same picture by another call has it whole.
	Texture* loadSoon(const std::string& name);
	// On the worker too. The callback comes in a later frame, with the texture or null.
	void loadLater(const std::string& name, const Callback<Texture*>& loaded);
	void setExact(bool isExact) { m_isExact = isExact; } // no frame lacks a picture, however long it takes: to compare or save frames
	void finishReading(); // waits for the worker: for tests and measures
	// What `work` loads at once, also what was here already: for whoever keeps it until he needs it again.
	std::vector<RefPtr<Texture>> loadedBy(const std::function<void()>& work);
	void dropUnused(); // what only the cache holds
	void dropUnusedSoon(); // also what nodes hold that were removed in this frame
	void clear();

private:
	friend class Renderer;
	friend class Texture;
	Texture* open(const std::string& name, bool canWait);
	bool upload(Texture* texture); // false: it is damaged, and no longer here
	void ask(Texture* texture, bool isUrgent);
	void uploadArrived();
	void stopReading(); // until the next frame

	std::unordered_map<std::string, RefPtr<Texture>> m_textures; // by full path
	std::vector<WeakPtr<Texture>> m_coming; // what is drawn already stands first
	int m_context = 0; // of the last frame
	bool m_isExact = false;
	std::vector<RefPtr<Texture>>* m_loaded = nullptr; // while loadedBy() runs
};
TextureCache& textures();

}
