#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

class WWDXBetDialog;

// The tournament of 32: two halves and the final. The server opens it, or the solo challenge.
class WeiWoDuXianLayer : public TabWindow {
public:
	static constexpr WindowPlace kPlace{215, 10};
	static constexpr int kRules = 100;
	enum Series {
		kOwnSeries, // the player may fight in it
		kSoloSeries // looked at from the solo challenge
	};
	static WeiWoDuXianLayer* create();
	bool init() override;

	int getCurMatch() const { return m_series; }
	void setCurMatch(int series) { m_series = series; } // for the pages to come
	WWDXBetDialog* GetBetDialog() const;

private:
	void PageShown(int page) override;
	void OpenRules();

	int m_series = kOwnSeries;
};
