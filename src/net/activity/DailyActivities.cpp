/*
 * Sends the requests of the daily hub and deals with its replies. While the hub is open, a reply
 * goes to the scripts and then to the hub's page; otherwise the main menu's button gets its mark
 * from the list. The list is stored only on that second path.
 */
#include "net/activity/DailyActivities.h"
#include "data/stores/CActivity.h"
#include "gameUI/activity/daily/DailyList.h"
#include "gameUI/activity/daily/DailyTaskLayer.h"
#include "gameUI/activity/daily/DailyTaskPage.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include <algorithm>

// The length depends on the operation: kList goes out alone, kDoAtOnce with two bytes, the others
// with one.
void MsgDealMgr::QueryDailyActivityList(int op, int value) {
	Request request(Msg::kDailyActivities);
	request.Byte(op);
	if (op == DailyOp::kDoAtOnce)
		request.Word(uint8_t(value)); // the server reads two bytes and knows one
	else if (op != DailyOp::kList)
		request.Byte(value);
	request.Send();
}

bool MsgDealMgr::DealMsgActivityList(qov_Stream& body) {
	if (body.ReadByte() != DailyOp::kList) return false;
	std::vector<DailyTaskInfo> activities = ParseDailyList(body.ReadString()).activities;
	const auto open = std::find_if(activities.begin(), activities.end(), [](const DailyTaskInfo& each) { return !each.remaining.empty(); });
	// Cut before the first activity with something remaining; without such a one the end iterator
	// stores them all.
	ActivityStore().m_TaskList.assign(activities.begin(), open);
	return open != activities.end();
}

// The hub is usually the scripts' own.
static void DealDailyActivities(qov_Stream& body) {
	if (IsWindowOpen<DailyTaskLayer>()) {
		// Reading moves the stream on, so the scripts get their own copy and the page starts at
		// the operation too.
		qov_Stream forScripts = body;
		GameLayer::Current()->HandleDailyTaskLayerMsg(forScripts);
		const DailyTaskLayer* hub = FindWindow<DailyTaskLayer>();
		if (hub && hub->Page()) hub->Page()->DealMsgActivityInfo(body);
	} else if (GameMenu* menu = FindWindow<GameMenu>()) {
		menu->addEffectToMenuItem(MenuButton::kDailyActivities, MsgDealMgr::DealMsgActivityList(body), MenuButton::kDot);
	}
}

static const Replies kDailyActivities{{Msg::kDailyActivities, DealDailyActivities}};
