/*
 * Fills a small notice window that keeps no state and only offers to be closed.
 */
#include "gameUI/main/settings/qov_gameOurInfo.h"
#include "boot/update/qov_Download.h"
#include <climits>

qov_gameOurInfo* qov_gameOurInfo::create() { return engine::Create<qov_gameOurInfo>(); }

bool qov_gameOurInfo::init() {
	// The range covers every int, so a button closes the window whatever its tag is.
	static const Button<qov_gameOurInfo> kButtons[] = {{INT_MIN, INT_MAX, &qov_gameOurInfo::CloseWindow}};
	SetButtons("touchGaimingMenu", kButtons);
	if (!InitWindow("ccb/shezhi_lianxiwomen.ccbi", {-135, false})) return false;
	m_Label[0]->setText("请关注游戏内公告"); // "See the announcements in the game"
	m_Label[0]->setVisible(!qov_Download::IsDrovaneSDK());
	m_Label[1]->setText("");
	return true;
}
