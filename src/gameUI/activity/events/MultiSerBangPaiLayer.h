#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

struct FactionBattleInfo;

// Guild battles between servers.
class MultiSerBangPaiLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{218, 10};
	static MultiSerBangPaiLayer* create();
	void loadLayerByIndex(int tab);
};

// Its page: who takes part.
class MultiSerBangPaiPageLayer : public LayerEx {
public:
	static constexpr int kTag = 202;

	void loadMultiSerInfo(const FactionBattleInfo& battle);
};
