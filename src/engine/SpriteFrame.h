#pragma once
#include "engine/Texture.h"

namespace engine {

// A part of a texture that serves as a picture of its own.
class SpriteFrame : public Ref {
public:
	// The rectangle counts in pixels from the texture's top left, y down.
	static SpriteFrame* create(Texture* texture, const Rect& rect);
	Texture* texture() const { return m_texture; }
	const Rect& rect() const { return m_rect; }
	bool isRotated() const { return m_rotated; } // lies turned clockwise in its sheet
	Point offset() const { return m_offset; } // of the trimmed part from the middle of the whole picture
	Size wholeSize() const { return m_wholeSize; } // before the sheet trimmed its borders

private:
	friend class FrameCache;
	RefPtr<Texture> m_texture;
	Rect m_rect;
	Point m_offset;
	Size m_wholeSize;
	bool m_rotated = false;
};

// Frames by name, global over all sheets. "a.qelp" and "a.png" name the same frame.
class FrameCache {
public:
	// Loads are counted; a removal takes one back, so two users never pull a sheet from under each other.
	bool addSheet(const std::string& plist);
	bool addSheet(const std::string& plist, const std::string& picture);
	bool addSheet(const std::string& plist, Texture* texture);
	void removeSheet(const std::string& plistOrPicture);
	SpriteFrame* find(const std::string& name); // or null
	void dropUnused();
	void clear();
};
FrameCache& frames();

// A picture by the game's rules: a name with a folder is a file, a bare one a frame first and then a file. Null when missing.
SpriteFrame* findPicture(const std::string& name);
bool pictureExists(const std::string& name);

}
