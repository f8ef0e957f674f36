#pragma once
#include "gameUI/social/chat/Picker.h"

// The bag's slots, for a link to an item. It stays open while the player touches other things.
class BagPicker : public Picker {
public:
	bool init() override;
	bool touchBegan(const engine::Touch&) override { return false; }

private:
	void FollowBag();
	std::vector<std::pair<int, int>> m_shown; // id and count, by slot
};
