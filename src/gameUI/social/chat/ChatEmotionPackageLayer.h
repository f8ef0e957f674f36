#pragma once
#include "gameUI/social/chat/Picker.h"
#include <optional>

// The stickers: those that all have, then the player's own.
class ChatEmotionPackageLayer : public Picker { // tolua_export
public:
	static ChatEmotionPackageLayer* spriteWithNULL(); // tolua_export
	bool init() override;

	static std::optional<int> StickerAt(int index); // the number of its tag, "[F20]", for what was reported
}; // tolua_export
