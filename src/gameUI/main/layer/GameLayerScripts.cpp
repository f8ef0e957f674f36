// The windows that scripts build: they are opened there, and hear of the server from here.
#include "gameUI/activity/goals/ShenQiLayer.h"
#include "gameUI/activity/goals/StageGoalLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/layer/MountsWindow.h"
#include "net/ScriptCalls.h"
#include "net/activity/ShenQi.h"
#include "shell/link/qov_Stream.h"

using engine::Node;

// The script is called each time, with no look at whether its window is open already, unlike
// showVipLayerFunc below.
void GameLayer::ShowCailiaoFubenLayer() { CallScript("ShowCailiaoFubenLayer"); }

// ---- Privileges and recharge

void GameLayer::showVipLayerFunc() {
	// The script runs when nothing stands at the VIP window's tag, so a repeated call leaves an
	// open window as it is.
	if (!GetVipLayerFunc()) CallScript("ShowVipLayer");
}

// The result of CallScript is not used here, so the window is looked up by its tag once the script
// has run. If nothing stands there even then, the caller gets null.
Node* GameLayer::ShowZhiZunLayerFunc() {
	if (!GetZhiZunLayerFunc()) CallScript("ShowZhiZunLayer");
	return GetZhiZunLayerFunc();
}

// For callbacks that pass a node: both the node and the window found are dropped.
void GameLayer::ShowZhizunLayer(Node*) { ShowZhiZunLayerFunc(); }
void GameLayer::showPayViewFunc() { CallScript("GameLayer_showPayView"); }

void GameLayer::setPayViewZOrder(int z) {
	// With the window closed the new z is dropped, not kept for the next opening.
	if (GetZhiZunLayerFunc()) CallScript("ZhiZunLayer_setPayViewZOrder", z);
}

// ---- Mounts and wings

Node* GameLayer::ShowHorseMainLayerFunc() {
	// Page 0 is asked for even if the window is open on another page.
	showHorsePageByIndex(0);
	return WindowAt(MountsWindow::kPlace);
}

void GameLayer::showHorsePageByIndex(int page) { CallScript("ShowHorseLayer", page); }
void GameLayer::UpdateHorseInfo() { CallScript("UpdateHorseInfo"); }
void GameLayer::HorseStatePageUpdate() { CallScript("HorseStatePageUpdate", 0); }

void GameLayer::ShowChiBangLuaLayer() { CallScript("ShowChiBangLayer", 0); }
void GameLayer::UpdateChiBangLayer() { CallScript("UpdateChiBangLayer"); }
void GameLayer::ChiBangInfoUpdate() { CallScript("ChiBangInfoUpdate", 0); }

// ---- Artifacts

Node* GameLayer::ShowShengQiMainLayerFunc() {
	SelShenqiByIdx(0);
	return WindowAt(ShenQiLayer::kPlace);
}

void GameLayer::SelShenqiByIdx(int index) { CallScript("ShowShenQiLayer", index); }

void GameLayer::HandleShenQiServerMsg(int event, int a, int b) {
	// Events 1, 6 and 7 reach the script with both numbers; event 2, for instance, ends here
	// without a call.
	if (event == 1 || event == 6 || event == 7) CallScript("HandleShenQiServerMsg", event, a, b);
}

// ---- Goals and daily activities

Node* GameLayer::ShowStageGoalLayerFunc() {
	CallScript("ShowStageGoalLayer");
	return WindowAt(StageGoalLayer::kPlace);
}

void GameLayer::HandleStageGoalServerMsg(qov_Stream& body) {
	// The body is dealt with first, open window or not, so that the script's refresh comes after
	// the update. The refresh itself is given no data.
	MsgDealMgr::DealMsgGoalsUpdate(body);
	if (IsWindowOpen<StageGoalLayer>()) CallScript("UpdateStageGoalLayer");
}

void GameLayer::HandleStageGoalError(int op, int code) { CallScript("HandleStageGoalError", op, code); }

Node* GameLayer::ShowDailyTaskLayerFunc(int page) {
	CallScript("ShowDailyTaskLayer", page);
	return GetDailyTaskLayerFunc();
}

// The body goes to the script unread, and no open window is asked for, unlike with the goals
// above.
void GameLayer::HandleDailyTaskLayerMsg(qov_Stream& body) { CallScript("HandleDailyTaskLayerMsg", body); }
