#pragma once
#include "engine/draw/Bitmap.h"
#include "engine/draw/Texture.h"
#include <cstdlib>
#include <initializer_list>
#include <string>

// Small pictures written as letters, one a pixel and a line a row: "RG\nBW\n". Small letters are half as bright,
// a space is transparent, '?' any other colour. With a block, each letter stands for so many pixels each way.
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

inline engine::Texture* texture(const std::string& letters, int block = 1) {
	std::string enlarged, row;
	for (char letter : letters) {
		if (letter != '\n') {
			row.append(size_t(block), letter);
			continue;
		}
		for (int i = 0; i < block; ++i) enlarged += row + '\n';
		row.clear();
	}
	engine::Bitmap from = bitmap(enlarged);
	return engine::Texture::create(from.width, from.height, from.pixels.data());
}

inline char letter(const char* pixel) {
	for (const auto& color : kColors) {
		int difference = 0;
		for (int i = 0; i < 4; ++i) difference = std::max(difference, std::abs(uint8_t(pixel[i]) - color.rgba[i]));
		if (difference <= 1) return color.letter;
	}
	return '?';
}

inline std::string letters(const engine::Bitmap& bitmap, int block = 1) {
	std::string result;
	for (int y = block / 2; y < bitmap.height; y += block) {
		for (int x = block / 2; x < bitmap.width; x += block) result += letter(&bitmap.pixels[size_t(y * bitmap.width + x) * 4]);
		result += '\n';
	}
	return result;
}

}
