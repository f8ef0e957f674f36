/*
 * Fills the picker with 40 framed emoticons; pictures count from 1 but cells from 0, so cell 4
 * shows bq_5.qelp. If a frame can't be made, the filling stops there and init still succeeds.
 */
#include "gameUI/social/chat/ChatEmotionLayer.h"
#include "control/kit/Place.h"
#include "shell/Format.h"

static constexpr int kEmoticons = 40;

ChatEmotionLayer* ChatEmotionLayer::spriteWithNULL() { return engine::Create<ChatEmotionLayer>(); }

bool ChatEmotionLayer::init() {
	if (!InitGrid({0, 0, 410, 300}, {387, 270}, {10, 285})) return false;
	for (int index = 0; index < kEmoticons; ++index) {
		engine::Sprite* frame = engine::Sprite::create("UI/objectFrame.qelp");
		if (!frame) break;
		AddPicture(frame, Format("bq_%d.qelp", index + 1), Middle(frame));
		AddCell(frame, frame->size(), index);
	}
	return true;
}
