#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct ChatMsgNode;

// The chat window.
class ChatPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{30, 100};
	static ChatPage* create();

	void addChatLine(const ChatMsgNode& line);
};
