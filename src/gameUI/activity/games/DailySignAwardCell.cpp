/*
 * Loads the layout of an award row and gives its button a handler that does nothing, over the
 * whole range of ids.
 */
#include "gameUI/activity/games/DailySignAwardCell.h"
#include <climits>

DailySignAwardCell* DailySignAwardCell::create() { return engine::Create<DailySignAwardCell>(); }

bool DailySignAwardCell::init() {
	static const Button<DailySignAwardCell> kButtons[] = {{INT_MIN, INT_MAX, &DailySignAwardCell::Ignore}};
	SetButtons("touchanjianMenu", kButtons);
	if (!Layer::init() || !LoadLayout("ccb/huodong_meiriqiandao1.ccbi")) return false;
	setContentSize({220, 100});
	FollowPriority(m_Menu, 0);
	return true;
}

// An empty callback is ignored and leaves the one set earlier in place.
void DailySignAwardCell::SetCallBackFunction(const engine::Callback<int, int>& callback) {
	if (callback) m_callback = callback;
}
