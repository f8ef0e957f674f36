/*
 * Declares the window with tabs: MakePage supplies its pages, and loadLayerByIndex lets other code
 * switch to one.
 */
#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// Guild battles between servers.
class MultiSerBangPaiLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{218, 10};
	static MultiSerBangPaiLayer* create();
	bool init() override;

	void loadLayerByIndex(int tab) { ShowPage(tab); }

private:
	LayerEx* MakePage(int page) override;
};
