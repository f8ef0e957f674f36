/*
 * Shows the node of one side, master or apprentice, and marks the given stage in that side's row
 * of sprites.
 */
#include "gameUI/social/master/ShiTuLevelLayer.h"
#include "engine/Sprite.h"

constexpr int kClose = 10;

ShiTuLevelLayer* ShiTuLevelLayer::create() { return engine::Create<ShiTuLevelLayer>(); }

bool ShiTuLevelLayer::init() {
	static const Button<ShiTuLevelLayer> kButtons[] = {{kClose, &ShiTuLevelLayer::CloseWindow}};
	SetButtons("menuSelector", kButtons);
	return InitWindow("ccb/shitu_dengjie.ccbi", {-140, false});
}

void ShiTuLevelLayer::SelShituNode(Side side, int stage) {
	shifuNode->setVisible(side == Side::Master);
	tudiNode->setVisible(side == Side::Apprentice);
	// An empty picture means a stage outside the side's range, so this also guards the array index
	// below.
	const std::string picture = StagePicture(side, stage);
	if (picture.empty()) return;
	engine::Sprite* mark = side == Side::Master ? spr_0[stage] : spr_[stage];
	mark->setPicture(picture);
}
