#pragma once
#include "gameUI/social/chat/Picker.h"

// The emoticons. What it reports is the number of their tag, "[E4]".
class ChatEmotionLayer : public Picker { // tolua_export
public:
	static ChatEmotionLayer* spriteWithNULL(); // tolua_export
	bool init() override;
}; // tolua_export
