#pragma once
#include "engine/Types.h"
#include "engine/draw/Bitmap.h"
#include <string>
#include <unordered_map>
#include <vector>

// Draws pictures from the forms that looks.txt describes; it tells how they are written.
class Looks {
public:
	using Traits = std::unordered_map<std::string, std::string>; // what a picture's line says about it

	explicit Looks(const std::string& text);
	// The look is a trait like the others. One with several `frames` or `letters` gets a cell for each, side by side.
	engine::Bitmap Draw(int width, int height, const Traits& traits) const;

private:
	friend class LookPainter;
	struct Number {
		float value;
		bool isShare; // in hundredths of the smaller side
	};
	struct Form {
		std::string kind;
		std::vector<Number> numbers;
		std::vector<std::string> words;
	};
	struct Look {
		bool isGlyph = false;
		std::vector<Form> forms;
	};
	std::unordered_map<std::string, Look> m_looks;
	std::unordered_map<std::string, engine::Color> m_colors;
};
