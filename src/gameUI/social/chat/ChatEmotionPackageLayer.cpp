/*
 * Offers the basic stickers followed by the player's own, and turns a cell's index into the number
 * for its tag.
 */
#include "gameUI/social/chat/ChatEmotionPackageLayer.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "engine/Sprite.h"
#include "shell/helpers/StringHelper.h"
#include <algorithm>

static constexpr int kTextBasicCount = 28276, kMostBasic = 1000;
static constexpr float kCellScale = 1.1f;

ChatEmotionPackageLayer* ChatEmotionPackageLayer::spriteWithNULL() { return engine::Create<ChatEmotionPackageLayer>(); }

// Owned numbers count from 1, tags from 0. With 20 basic stickers and 25 as the first owned, index
// 19 gives 19, index 20 gives 24, and index 21 gives nothing if no more are owned. That empty
// result ends the loop in init.
std::optional<int> ChatEmotionPackageLayer::StickerAt(int index) {
	const int basic = std::clamp(StringHelper::StrToInt(Str(kTextBasicCount)), 0, kMostBasic);
	const std::vector<int>& owned = MyHero().VecownBiaoqing;
	if (index < 0 || index - basic >= int(owned.size())) return {};
	return index < basic ? index : owned[size_t(index - basic)] - 1;
}

bool ChatEmotionPackageLayer::init() {
	if (!InitGrid({-24, -30, 500, 300}, {480, 270}, {-20, 255})) return false;
	for (int index = 0; const std::optional<int> sticker = StickerAt(index); ++index)
		if (engine::Sprite* picture = engine::Sprite::create(Format("UI/bqb1/%d.qelp", *sticker + 1)))
			AddCell(picture, {picture->size().width * kCellScale, picture->size().height * kCellScale}, index);
	return true;
}
