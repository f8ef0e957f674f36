#pragma once
#include <string>
#include <vector>

// A map drawn with letters, one a cell of 32 x 32 points:
//   . grass   : path    + paving   ~ water   = bridge
//   T tree   P pine   W willow   I bamboo   B bush   R rock   F flowers   N water lilies   L lantern   O well
//   H house: a rectangle of them is one   D the part of it that one can walk into, where its door leads on
// What stands on the ground leaves it as it is in the cell to the left.
struct Ground {
	explicit Ground(std::vector<std::string> rows);

	bool IsBlocked(int x, int y) const;
	bool IsCovered(int x, int y) const; // by a crown or a roof: who stands there shines through
	// The whole picture, three bytes a point, from the upper left corner. What lies beyond the letters is as their last ones.
	std::string Paint(int width, int height) const;

	std::vector<std::string> rows, floor; // floor: without what stands on it
};
