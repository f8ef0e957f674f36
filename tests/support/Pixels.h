#pragma once
#include "engine/Bitmap.h"
#include "engine/Texture.h"
#include <cstdlib>
#include <initializer_list>
#include <string>

// Small pictures written as letters, one a pixel and a line a row: "RG\nBW\n". Small letters are half as bright,
// a space is transparent, '?' any other colour.
namespace pixels {

inline const struct {
	char letter;
	uint8_t rgba[4];
} kColors[] = {
	{'.', {0, 0, 0, 255}}, {'R', {255, 0, 0, 255}}, {'G', {0, 255, 0, 255}}, {'B', {0, 0, 255, 255}}, {'Y', {255, 255, 0, 255}}, {'W', {255, 255, 255, 255}}, //
	{'r', {128, 0, 0, 255}}, {'g', {0, 128, 0, 255}}, {'b', {0, 0, 128, 255}}, {'y', {128, 128, 0, 255}}, {'w', {128, 128, 128, 255}}, {' ', {0, 0, 0, 0}}};

inline engine::Bitmap bitmap(const std::string& letters) {
	engine::Bitmap result;
	for (char letter : letters) {
		if (letter == '\n') ++result.height;
		for (const auto& color : kColors)
			if (color.letter == letter) result.pixels.append(reinterpret_cast<const char*>(color.rgba), 4);
	}
	result.width = int(result.pixels.size()) / 4 / result.height;
	return result;
}

inline engine::Texture* texture(const std::string& letters) {
	engine::Bitmap from = bitmap(letters);
	return engine::Texture::create(from.width, from.height, from.pixels.data());
}

inline std::string letters(const engine::Bitmap& bitmap) {
	std::string result;
	for (size_t i = 0; i < bitmap.pixels.size(); i += 4) {
		char letter = '?';
		for (const auto& color : kColors) {
			int difference = 0;
			for (size_t j = 0; j < 4; ++j) difference = std::max(difference, std::abs(uint8_t(bitmap.pixels[i + j]) - color.rgba[j]));
			if (difference <= 1) letter = color.letter;
		}
		result += letter;
		if ((i / 4 + 1) % size_t(bitmap.width) == 0) result += '\n';
	}
	return result;
}

}
