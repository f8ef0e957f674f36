#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct PItem;

// Suggests to wear or to use what the player just got.
class ItemOrSkillRecvDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{25, 13};
	static ItemOrSkillRecvDialog* create();

	void AddUseItemInfo(int itemId, int count); // to use
	void createArrow(); // points at the button
	void MSG_DEAL_REWARD(const PItem& item); // to wear
};
