/*
 * Sends the requests of the opening events and passes their replies on to the window that shows
 * them. Our own WelFareKaiFuLayer comes first; only if it isn't found does the reply go to the
 * scripts' window. The bodies are handed over unread and nothing is stored here, so the window
 * does all the parsing.
 */
#include "net/shop/OpeningEvents.h"
#include "gameUI/shop/opening/JieRiLibaoLayer.h"
#include "gameUI/shop/opening/WelFareKaiFuLayer.h"
#include "net/Replies.h"
#include "net/ScriptCalls.h"
#include "net/shop/Welfare.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

void QueryTotalRechar(int event, int op) { Request(Msg::kWelfare).Byte(event).Byte(op).Send(); }
void QueryTotalCost(int event, int op) { QueryTotalRechar(event, op); }

void QueryGetRecharAward(int event, int op, int value) {
	if (event != WelfareEvent::kAll) QueryGetCostAward(event, op, value);
}

void QueryGetCostAward(int event, int op, int value) { Request(Msg::kWelfare).Byte(event).Byte(op).Byte(value).Send(); }

void DealMsgDayFirstRecharge(qov_Stream& body) {
	if (auto* own = FindWindow<WelFareKaiFuLayer>()) return own->DealMsgDayFirstRecharge(body);
	if (IsWindowOpen<WelFareKaiFuLayer>()) CallScript("DealMsgDayFirstRecharge", body);
}

static const Replies kDayFirstRecharge{{Msg::kDayFirstRecharge, DealMsgDayFirstRecharge}};

}

constexpr int kScriptsFestivalPage = 419; // its tag in their window

// Recharge and cost totals share one handler, which therefore gets the event too. An event without
// a case is ignored.
static void ToOwnWindow(WelFareKaiFuLayer& window, int event, qov_Stream& body) {
	switch (event) {
	case WelfareEvent::kLevelRace: return window.DealMsgLevelRace(body);
	case WelfareEvent::kPowerRace: return window.DealMsgPewerRank(body);
	case WelfareEvent::kPetRace: return window.DealMsgPetCollect(body);
	case WelfareEvent::kEquipRace: return window.DealMsgStrenEquip(body);
	case WelfareEvent::kDayRecharge: return window.DealMsgDayRecharge(body);
	case WelfareEvent::kTotalRecharge:
	case WelfareEvent::kTotalCost: return window.DealMsgActivity(body, event);
	case WelfareEvent::kFestivalGift:
		if (auto* page = FindChild<JieRiLibaoLayer>(&window, JieRiLibaoLayer::kTag)) page->DealMsgJieRiLibao(body);
	}
}

void ToOpeningWindow(int event, qov_Stream& body) {
	if (auto* own = FindWindow<WelFareKaiFuLayer>()) return ToOwnWindow(*own, event, body);
	const engine::Node* window = WindowAt(WelFareKaiFuLayer::kPlace);
	// Our own window has been ruled out above, so a node at this place belongs to the scripts. The
	// festival's list also needs their festival page, just as ours needs its child page.
	if (window && (event != WelfareEvent::kFestivalGift || window->childByTag(kScriptsFestivalPage))) ToScripts::WelfarePage(event, body);
}
