// What goes on to the windows that scripts have built.
#include "gameUI/activity/goals/StageGoalLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/ShenQi.h"
#include "shell/LuaMgr.h"

void GameLayer::HandleShenQiServerMsg(int event, int a, int b) {
	if (event == 1 || event == 6 || event == 7) LuaMgr::GetInstance()->executeGlobalFunction("HandleShenQiServerMsg", event, a, b);
}

void GameLayer::HandleStageGoalServerMsg(qov_Stream& body) {
	MsgDealMgr::DealMsgGoalsUpdate(body);
	if (childByTag(StageGoalLayer::kPlace.tag)) LuaMgr::GetInstance()->executeGlobalFunction("UpdateStageGoalLayer");
}

void GameLayer::HandleStageGoalError(int op, int code) { LuaMgr::GetInstance()->executeGlobalFunction("HandleStageGoalError", op, code); }
