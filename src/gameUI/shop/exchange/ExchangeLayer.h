#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// Players trade ingots for coins. Each page asks for what it shows.
class ExchangeLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{5005, 10};
	static constexpr int kPageTag = 100;
	enum Page {
		kBuy,
		kSell,
		kRecords
	};
	static ExchangeLayer* create();
	bool init() override;
};
