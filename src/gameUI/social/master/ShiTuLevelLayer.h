#pragma once
#include "control/LayerEx.h"
#include "gameUI/social/master/Stages.h"

// The stages of a master or of an apprentice.
class ShiTuLevelLayer : public LayerEx {
public:
	static ShiTuLevelLayer* create();
	bool init() override;

	void SelShituNode(Side side, int stage); // that one is marked

private:
	WIDGET(Menu, pMenu);
	WIDGET(Node, shifuNode);
	WIDGET(Node, tudiNode);
	WIDGETS(Sprite, spr_0, 3); // the master's
	WIDGETS(Sprite, spr_, 4);
};
