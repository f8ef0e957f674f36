/*
 * Holds the steps of the tutorials as one table and works out where each step's area lies in the
 * live window. StepsOf picks the rows of a guide, and AreaOf turns a row's design coordinates into
 * window coordinates. GuideMgr calls the first and passes each result to the second, together with
 * the window's width, the pet's row and the places of three menu buttons. Nothing is kept between
 * calls, so the areas are right for the screen as it was when they were asked for.
 */
#include "gameUI/main/guide/GuideCatalogue.h"
#include "control/Style.h"

namespace GuideCatalogue {

static constexpr int kTextOpenPets = 11400, kTextCloseWindow = 11411;
// A silent step has no box with text; its area is still left bright.
static constexpr bool kSilent = false;
static const engine::Rect kPetHead{2, 560, 75, 75}, kClose{870, 560, 70, 74};

// StepsOf keeps the order of the rows, so the steps of a guide must stand here in the order in
// which they are played. Rows that count from a menu button leave their area empty, because AreaOf
// ignores it. The columns are guide, origin, area, side of the tip, text, delay in seconds, and
// optionally the tip and the dimming.
static const Step kSteps[] = {
	// Only scripts start this one.
	{0, kWindow, {0, 380, 100, 100}, kBelowRight, 0, 0},
	{0, kWindow, {180, 390, 70, 90}, kBelowRight, 0, 0},
	// Evolving a pet
	{5, kEdge, kPetHead, kBelowRight, kTextOpenPets, 0.5f},
	{5, kCentre, {336, 512, 140, 62}, kBelowRight, 11401, 0.5f},
	{5, kPetRow, {51, 402, 215, 96}, kBelowRight, 11402, 1},
	{5, kCentre, {328, 122, 72, 72}, kAboveRight, 11403, 0},
	{5, kCentre, {371, 354, 215, 98}, kAboveRight, 11404, 0},
	{5, kCentre, {716, 36, 174, 62}, kAboveLeft, 11405, 0.7f},
	// Drawing a pet
	{6, kEdge, {880, 190, 75, 75}, kAboveLeft, 11429, 0.5f},
	{6, kCentre, {390, 55, 172, 63}, kAboveRight, 11417, 0.5f},
	{6, kCentre, {78, 55, 172, 63}, kAboveRight, 11418, 2.6f},
	{6, kCentre, {869, 560, 72, 72}, kBelowLeft, 11419, 0.5f},
	// Strengthening
	{7, kEdge, {880, 192, 75, 75}, kAboveLeft, 11408, 0.5f},
	{7, kCentre, {715, 40, 175, 58}, kAboveLeft, 11409, 0.4f},
	{7, kCentre, kClose, kBelowLeft, kTextCloseWindow, 0},
	// The first pet
	{15, kEdge, kPetHead, kBelowRight, kTextOpenPets, 0.5f},
	{15, kCentre, {48, 400, 216, 98}, kBelowRight, 11410, 0},
	{15, kCentre, kClose, kBelowLeft, kTextCloseWindow, 0},
	// Raising a skill
	{16, kEdge, {83, 568, 70, 70}, kBelowRight, 11432, 0.5f},
	{16, kCentre, {222, 510, 160, 62}, kBelowRight, 11433, 0.5f},
	{16, kCentre, {96, 325, 84, 84}, kBelowRight, 11412, 0.5f},
	{16, kCentre, {717, 38, 172, 62}, kAboveLeft, 11413, 0.2f},
	{16, kCentre, {870, 560, 74, 74}, kBelowLeft, kTextCloseWindow, 0},
	// Riding
	{17, kCentre, {61, 400, 218, 98}, kBelowRight, 11434, 0.4f},
	{17, kCentre, {750, 60, 130, 50}, kAboveLeft, 11414, 0},
	// Pet dungeons
	{22, kPetDungeonButton, {}, kBelowLeft, 11430, 0.4f},
	{22, kCentre, {712, 33, 176, 66}, kAboveLeft, 11407, 0.4f},
	// Pets from a dungeon join the fight
	{23, kEdge, kPetHead, kBelowRight, kTextOpenPets, 0.5f},
	{23, kCentre, {50, 304, 216, 97}, kBelowRight, 11415, 0.5f},
	{23, kCentre, kClose, kBelowLeft, kTextCloseWindow, 0},
	{25, kEdge, kPetHead, kBelowRight, kTextOpenPets, 0.5f},
	{25, kCentre, {50, 404, 216, 97}, kBelowRight, 11415, 0.5f},
	{25, kCentre, kClose, kBelowLeft, kTextCloseWindow, 0},
	// Upgrading
	{26, kEdge, {880, 192, 75, 75}, kAboveLeft, 11408, 1},
	{26, kCentre, {222, 513, 162, 60}, kBelowRight, 0, 0.4f, kSilent},
	{26, kCentre, {303, 46, 173, 60}, kAboveLeft, 0, 0.4f, kSilent},
	{26, kCentre, kClose, kBelowLeft, kTextCloseWindow, 0},
	// Dungeons
	{27, kDungeonButton, {}, kBelowLeft, 11406, 0.4f},
	{27, kCentre, {713, 104, 173, 60}, kBelowLeft, 11425, 0.4f},
	// The formation
	{28, kEdge, kPetHead, kBelowRight, kTextOpenPets, 0.5f},
	{28, kCentre, {716, 236, 137, 148}, kBelowLeft, 11420, 0.5f},
	{28, kCentre, {50, 402, 216, 98}, kBelowRight, 11415, 0.5f},
	{28, kCentre, {50, 302, 216, 98}, kBelowRight, 11415, 0.5f},
	{28, kCentre, kClose, kBelowLeft, kTextCloseWindow, 0},
	// The daily boss
	{29, kCentre, {61, 508, 106, 50}, kBelowRight, 11416, 0.8f},
	// Daily activities
	{31, kActivityButton, {}, kBelowLeft, 11421, 0.4f},
	{31, kCentre, {651, 40, 170, 58}, kAboveLeft, 11422, 0.4f},
	{32, kActivityButton, {}, kBelowLeft, 11421, 0.4f},
	{32, kCentre, {648, 40, 172, 60}, kAboveLeft, 11423, 0.4f},
	{32, kCentre, {752, 70, 85, 80}, kAboveLeft, 11424, 1},
	{33, kActivityButton, {}, kBelowLeft, 0, 0.4f, kSilent},
	{33, kCentre, {648, 40, 172, 60}, kAboveLeft, 0, 0.4f, kSilent},
	// In a battle: a skill, its target, automatic fighting
	{35, kEdge, {144, 13, 86, 84}, kAboveRight, 11426, 0.5f},
	{35, kCentre, {160, 330, 92, 81}, kAboveRight, 11427, 0.2f},
	{35, kEdge, {815, 14, 64, 64}, kAboveLeft, 11428, 3.5f},
	{36, kEdge, {775, 14, 75, 75}, kAboveLeft, 11428, 0.2f, true, 150},
	{37, kEdge, {232, 13, 86, 84}, kAboveRight, 11426, 0.5f},
	{37, kCentre, {160, 360, 92, 81}, kAboveRight, 11427, 0.2f},
	// After a battle
	{38, kCentre, {430, 245, 100, 90}, kAboveRight, 11430, 0.2f},
	// The daily activities have just opened
	{39, kEdge, {562, 555, 70, 75}, kBelowLeft, 11436, 0.2f},
	{39, kCentre, {648, 36, 173, 70}, kAboveLeft, 11437, 0.5f},
	// Dragging a skill
	{40, kEdge, {157, 19, 75, 75}, kAboveRight, 11426, 0.5f, kSilent},
	{41, kEdge, {269, 19, 75, 75}, kAboveRight, 11426, 0.5f, kSilent},
};

// Guides with no rows of their own, which run another's: 30 plays the two steps of 22, and 34
// those of 27. The lookup is made once, so a guide named on the right needs rows in the table.
static constexpr struct {
	int guide, repeats;
} kRepeats[] = {{30, 22}, {34, 27}};

std::vector<Step> StepsOf(int guide) {
	int listed = guide;
	for (const auto& row : kRepeats)
		if (row.guide == guide) listed = row.repeats;
	std::vector<Step> steps;
	// The copy gets the number that was asked for. With guide 30 the rows of 22 come back marked
	// 30, so whoever compares step.guide later sees the guide that really runs.
	for (const Step& step : kSteps)
		if (step.guide == listed) steps.emplace_back(step).guide = guide;
	return steps;
}

static engine::Rect AreaOfButton(Origin origin, const Screen& screen) {
	// The buttons are stored from kDungeonButton on, so the order of the last three origins must
	// match that of the array.
	const auto& [centre, size] = screen.buttons[origin - kDungeonButton];
	const float margin = origin == kActivityButton ? 7 : 5;
	// Trims the button's edges but keeps its top. A button of 80 by 80 around 600, 500 gives x
	// 565, y 465, width 70 and height 75, which ends at 540 like the button. For the activities x
	// is 567.
	return {centre.x - size.width / 2 + margin, centre.y - size.height / 2 + 5, size.width - 10, size.height - 5};
}

// The window is always as high as the design.
engine::Rect AreaOf(const Step& step, const Screen& screen) {
	if (step.origin >= kDungeonButton) return AreaOfButton(step.origin, screen);
	// What the window has beyond the design. With a surplus of 100, a kEdge area in the left half
	// stays, one in the right half moves by 100, and a kCentre area at 870 moves to 920. kWindow
	// areas are taken as they are.
	const float surplus = screen.width - Style::kDesignWidth;
	engine::Rect area = step.area;
	if (step.origin == kEdge && area.x >= Style::kDesignWidth / 2) area.x += surplus;
	if (step.origin == kCentre || step.origin == kPetRow) area.x += surplus / 2;
	// Rows follow each other downwards without a gap. The area at y 402 with a height of 96 lies
	// at 210 for row 2.
	if (step.origin == kPetRow) area.y -= area.height * float(screen.petRow);
	return area;
}

}
