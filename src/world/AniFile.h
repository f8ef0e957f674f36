#pragma once
#include "engine/SpriteFrame.h"
#include <string>
#include <vector>

// What an ".ani" file tells about its picture: parts of it, frames made of those, and actions, which are rows of frames.
// The file holds, little-endian: a byte n and n times x, y, width, height (16 bits each, from the picture's top left corner);
// a byte n and n frames, each a byte m and m times dx, dy (16 bits, to the right and down), module, flags;
// a byte n and n actions, each a byte m and m times frame and a byte that nobody reads. What a short file lacks is 0.
struct AniFile {
	struct Piece {
		enum Flags {
			kDown = 1, // by its height
			kLeft = 2 // by its width
		};
		int16_t dx = 0, dy = 0; // of its top left corner from the model's foot
		uint8_t module = 0;
		uint8_t flags = 0;
	};
	struct Frame {
		static constexpr int kMostPieces = 2; // what a frame has beyond them is skipped
		uint8_t count = 0;
		Piece pieces[kMostPieces];
	};
	using Action = std::vector<uint8_t>; // frames; each is shown for one interval

	std::vector<engine::Rect> modules;
	std::vector<Frame> frames;
	std::vector<Action> actions;

	static AniFile Read(const std::string& bytes);
};

// A picture with its file. All who show it share it. Who holds one that will be shown soon finds its pixels there.
class Animation : public engine::Ref {
public:
	static engine::RefPtr<Animation> Load(const std::string& picture, const std::string& file); // null when either is missing
	~Animation() override;
	bool IsComing() const { return m_texture->isComing(); } // nothing of it is drawn yet

	AniFile file;
	std::vector<engine::RefPtr<engine::SpriteFrame>> modules;

private:
	std::string m_key;
	engine::RefPtr<engine::Texture> m_texture;
};
