#pragma once
#include "control/TabWindow.h"
#include "control/Window.h"

class DailyTaskPage;

// The hub of the day's activities. Its tabs filter one page, and it stays hidden until that has a list: whoever opens it asks for one.
class DailyTaskLayer : public TabWindow { // tolua_export
public:
	static constexpr WindowPlace kPlace{61, 10};
	static DailyTaskLayer* create(); // tolua_export
	bool init() override;

	DailyTaskPage* Page() const;

private:
	LayerEx* MakePage(int tab) override;
}; // tolua_export
