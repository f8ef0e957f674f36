#pragma once
#include "engine/Types.h"
#include <bitset>
#include <vector>

// Where the main menu's buttons stand. It follows from this state and the window's width, and from nothing else.
struct MenuState {
	std::vector<int> shown, hidden; // the tags of the buttons that are there
	std::bitset<64> flags; // MenuFlag
	int sceneKind = 0;
	bool isFolded = true; // the bottom row
	bool mayHaveGuild = false;
	bool mayForge = false;
	bool wasForgePresented = false;
	engine::Rect panel; // of the scene's event, in the window

	bool Has(int tag) const;
	bool Shows(int tag) const;
};

struct ButtonPlace {
	enum Look {
		kAsItIs,
		kShown,
		kHidden
	};
	int tag;
	engine::Point at; // in the window
	Look look;
};
using ButtonPlaces = std::vector<ButtonPlace>;

// Each lists only buttons that are there.
namespace MenuPlaces {

engine::Point FoldButton();
ButtonPlaces BottomRow(const MenuState& state);
ButtonPlaces Column(const MenuState& state); // above the fold button
ButtonPlaces TopRow(const MenuState& state);
ButtonPlaces Activities(const MenuState& state);
ButtonPlaces WithoutActivities(const MenuState& state); // what stands in for them
ButtonPlaces Events(const MenuState& state);
ButtonPlaces ThirdRow(const MenuState& state);
ButtonPlaces Notices(const MenuState& state);
ButtonPlaces WelfarePanel(const MenuState& state);
engine::Rect WelfareBackground(int buttons);

}
