#pragma once
#include <functional>
#include <string>
#include <vector>

// Draws everything that "figures.txt" lists. `add` gets each animation as the lines of a text source, and each picture's path.
struct FigureFiles {
	std::function<std::string(const std::string& name)> picturePath; // makes its folder
	std::function<void(const std::string& name, const std::vector<std::string>& lines)> addAnimation;
};
void DrawFigures(const std::vector<std::string>& lines, const FigureFiles& files);
