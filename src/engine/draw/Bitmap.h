#pragma once
#include <string>

namespace engine {

constexpr int kMaxPictureSide = 4096; // what the GPU of every phone takes

// Pixels of 4 bytes (RGBA), the top row first.
struct Bitmap {
	int width = 0, height = 0;
	std::string pixels;
	explicit operator bool() const { return width > 0; }
};

// PNG and JPEG, told apart by their content. Empty when damaged, cut off or too large. From any thread.
Bitmap decodePicture(const std::string& bytes, bool withPixels = true, int border = 0); // else its size is all that is looked at
// A border of one pixel, or none, repeats the picture's edge around it. The size doesn't count it.
std::string addBorder(const char* rgba, int width, int height, int border);
bool savePng(const std::string& path, const Bitmap& bitmap);

}
