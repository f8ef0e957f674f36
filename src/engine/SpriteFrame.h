#pragma once
#include "engine/draw/Renderer.h"
#include "engine/draw/Texture.h"
#include <unordered_map>
#include <vector>

namespace engine {

class PropertyList;

// A part of a texture that serves as a picture of its own.
class SpriteFrame : public Ref {
public:
	// The rectangle counts in pixels from the texture's top left, y down.
	static SpriteFrame* create(Texture* texture, const Rect& rect);
	static SpriteFrame* create(Texture* texture);
	Texture* texture() const { return m_texture; }
	const Rect& rect() const { return m_rect; } // its size is that of the upright picture
	Size wholeSize() const { return m_wholeSize; } // before the sheet trimmed its transparent borders
	Point trimmed() const { return m_trimmed; } // what went from the left and from the top

	// A part, which counts like rect(), shown in `place`.
	Quad quad(const Transform& world, const Rect& place, const Rect& part, Color color, int opacity) const;

private:
	friend class FrameCache;
	RefPtr<Texture> m_texture;
	Rect m_rect;
	Point m_trimmed;
	Size m_wholeSize;
	bool m_rotated = false;
};

// Frames by name, global over all sheets. "a.qelp" and "a.png" name the same frame.
class FrameCache {
public:
	// Loads are counted; a removal takes one back, so two users never pull a sheet from under each other.
	bool addSheet(const std::string& plist); // with the picture beside it, or the one that it names
	bool addSheet(const std::string& plist, const std::string& picture);
	bool addSheet(const std::string& plist, Texture* texture);
	void removeSheet(const std::string& plistOrPicture);
	SpriteFrame* find(const std::string& name) const; // or null
	void clear();

private:
	friend SpriteFrame* findPicture(const std::string& name, Texture* (TextureCache::*load)(const std::string&));
	friend bool pictureExists(const std::string& name);
	struct Sheet {
		std::string name, picture; // without their extensions
		int loads;
		std::unordered_map<std::string, RefPtr<SpriteFrame>> frames;
	};
	static RefPtr<SpriteFrame> readFrame(Texture* texture, const PropertyList& entry);
	bool countAgain(const std::string& plist);
	bool add(const std::string& plist, const std::string& picture, const PropertyList& list, Texture* texture);
	SpriteFrame* loaded(const std::string& name) const;

	std::vector<Sheet> m_sheets;
	std::unordered_map<std::string, SpriteFrame*> m_frames; // of all sheets; the first that has a name keeps it
};
FrameCache& frames();

// A picture by the game's rules: a name with a folder is a file, a bare one a frame first and then a file. Null when missing.
SpriteFrame* findPicture(const std::string& name);
SpriteFrame* findPictureSoon(const std::string& name); // its pixels may come some frames later (TextureCache::loadSoon)
bool pictureExists(const std::string& name);
SpriteFrame* providedPicture(const std::string& name); // what the provider (Files.h) has for it, or null; asked once for each name
void forgetProvidedPictures();
void dropUnusedProvidedPictures(); // what only this memory holds

}
