#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Private talks with friends and other players.
class FriendChatPage : public LayerEx {
public:
	static constexpr int kTag = 112; // in the social window
	static FriendChatPage* create();
	void SelFrirendById(int playerId);
};
