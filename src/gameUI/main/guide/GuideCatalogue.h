#pragma once
#include "engine/Types.h"
#include <vector>

// The steps of every tutorial. Their places are those of the buttons in the game's layouts.
namespace GuideCatalogue {

// Where the tip stands, seen from the step's area.
enum Direction {
	kAboveLeft,
	kAboveRight,
	kBelowLeft,
	kBelowRight
};

// What an area counts from.
enum Origin {
	kWindow,
	kEdge, // the design's nearer side
	kCentre, // the design in the window's middle
	kPetRow, // the same, moved down to the row of the pet that is nearest to its next star
	kDungeonButton, // these three: wherever the main menu has put its button
	kPetDungeonButton,
	kActivityButton
};

struct Step {
	int guide;
	Origin origin;
	engine::Rect area;
	Direction direction;
	int text; // 0: none
	float delay; // before it is shown
	bool showsTip = true;
	int dimming = 80;
};

std::vector<Step> StepsOf(int guide); // none for an unknown one

// What the areas depend on.
struct Screen {
	float width = 0;
	int petRow = 0;
	struct {
		engine::Point centre;
		engine::Size size;
	} buttons[3] = {}; // from kDungeonButton on
};
engine::Rect AreaOf(const Step& step, const Screen& screen); // in the window

}
