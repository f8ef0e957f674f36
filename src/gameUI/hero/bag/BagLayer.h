#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

// The bag window: items, the scripts' cards, footprints.
class BagLayer : public TabWindow { // tolua_export
public:
	static constexpr WindowPlace kPlace{105, 10};
	enum PageIndex {
		kItems,
		kCards,
		kFootprints
	};

	static BagLayer* create(); // tolua_export
	bool init() override;

	void SetPriority(int priority) { setPriority(priority); } // tolua_export
	void UpdatePackageData(int slot); // tolua_export

private:
	bool MayOpen(int page) override;
	LayerEx* MakePage(int page) override;
	void CloseWindow() override;
}; // tolua_export
