#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// The market, where ingots are spent.
class MarketLayer : public TabWindow { // tolua_export
public:
	static constexpr WindowPlace kPlace{69, 10};
	enum Page {
		kPetDraw,
		kGoods,
		kMystery,
		kBoundGoods,
		kPaidGoods // not in every edition
	};
	static MarketLayer* create(); // tolua_export
	bool init() override;
	~MarketLayer() override;

	void UpdateTongBao(); // by scripts that have changed how many the player has // tolua_export
	bool IsOnShowShiMingTab(int reported) const; // a tab, as the bar reports it, where guests are reminded of their real name

private:
	bool MayOpen(int page) override;
	void PageShown(int page) override;
}; // tolua_export
