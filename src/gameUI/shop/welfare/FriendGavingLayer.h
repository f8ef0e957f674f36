#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct SendGiftData;

// Sells a gift for a friend.
class FriendGavingLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{219, 10};
	static FriendGavingLayer* create();

	void updateData(const SendGiftData& gift);
};
