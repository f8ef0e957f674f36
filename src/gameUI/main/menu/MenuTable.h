#pragma once
#include "control/kit/Level.h"
#include "engine/Types.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/menu/MenuButtons.h"
#include <vector>

class GameMenu;

// All that the main menu knows of one of its buttons. The table is in MenuTable.cpp; their places are in MenuPlaces.h.
struct MenuEntry {
	using Condition = bool (*)();

	// The menu that holds the button. Where a group is named, its rows stand on the screen in the table's order.
	enum Group {
		kHorizontal, // these three: in a place of its own, or where MenuPlaces.cpp names it
		kVertical,
		kStatic,
		kTopRow, // these: in the horizontal menu
		kServerRow, // the top row's part that stays when it is folded
		kHomeRow, // its part that HideTopMenu leaves
		kActivityRow,
		kWelfarePanel
	};

	// What is laid out again when the button has come or gone.
	enum Arrangement {
		kNothing,
		kRows, // and the activities
		kActivities,
		kEvents,
		kThirdRow,
		kNotices
	};

	struct Picture {
		Picture(const char* usual, Condition when = nullptr, const char* then = nullptr) : usual(usual), when(when), then(then) {}
		const char* Now() const { return when && when() ? then : usual; }
		const char* usual; // empty where the layout or a script brings the button
		Condition when;
		const char* then;
	};

	// What a tap does: one of the three, if the player passes the gate.
	struct Tap {
		Tap() = default;
		Tap(Destination go, Gate gate = {}) : go(go), gate(gate) {}
		Tap(void (*act)(GameMenu&)) : act(act) {}
		Tap(const char* script, Gate gate = {}) : script(script), gate(gate) {}
		Destination go = nullptr;
		void (*act)(GameMenu&) = nullptr;
		const char* script = nullptr; // a global function
		Gate gate;
	};

	enum Habit {
		kLit = 1, // comes with the flowing light
		kAnew = 2, // one that is there makes way for a new one
		kFolds = 4, // folds the bottom row, which would cover it
		kKeepsFlag = 8, // going doesn't clear its flag
		kLeavesGap = 16, // going moves no other button
	};

	// How GameMenu::Switch treats it.
	struct Switching {
		Condition gate = nullptr; // else it neither comes nor goes
		Condition gateOn = nullptr; // else it doesn't come
		int habits = 0;
		MenuFlag::Position flag = MenuFlag::kNone; // set while it is there
	};

	int Menu() const { return group <= kStatic ? group : kHorizontal; }

	MenuButton::Tag tag;
	Group group;
	Picture picture;
	Tap tap;
	Arrangement arrangement = kNothing;
	engine::Point at = {}; // of the design, until it is arranged
	Switching switching = {};
};

const std::vector<MenuEntry>& MenuEntries();
const MenuEntry* FindMenuEntry(int tag); // null for a tag that the game doesn't know
inline bool IsInMenuGroup(int tag, MenuEntry::Group group) {
	const MenuEntry* entry = FindMenuEntry(tag);
	return entry && entry->group == group;
}
