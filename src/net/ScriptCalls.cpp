/*
 * Forwards events to global script functions by name, and does nothing while the scripts aren't
 * ready. Most calls are one-way; FurniturePlace also reads an answer back from a global table.
 * Function and table names must match the scripts exactly.
 */
#include "net/ScriptCalls.h"
#include "data/stores/CHero.h"
#include "engine/Node.h"
#include "net/shop/Welfare.h"
#include "shell/link/qov_Stream.h"

namespace ToScripts {

void RebirthItemChanged() {
	CallScript("ShowZhuanShengTiShi");
	CallScript("ShowZhuanShengPar");
}

void VipChanged() { CallScript("VipLayer_reLoadMyVipInfo"); }
void RivalLoaded() { CallScript("LoadRenShenGuoOtherPlayerInfo"); }

void WelfarePage(int event, qov_Stream& body) {
	switch (event) {
	case WelfareEvent::kLevelRace: return CallScript("DealMsgLevelRace", body);
	case WelfareEvent::kPowerRace: return CallScript("DealMsgPewerRank", body);
	case WelfareEvent::kPetRace: return CallScript("DealMsgPetCollect", body);
	case WelfareEvent::kEquipRace: return CallScript("DealMsgStrenEquip", body);
	case WelfareEvent::kDayRecharge: return CallScript("DealMsgDayRecharge", body);
	case WelfareEvent::kFestivalGift: return CallScript("DealMsgJieRiLibao", body);
	// Both totals share one function, so the event goes along to tell them apart.
	case WelfareEvent::kTotalRecharge:
	case WelfareEvent::kTotalCost: return CallScript("DealMsgActivity", body, event);
	}
}

void WelfareAwards(const std::vector<int>& ids, const std::vector<int>& counts, const std::vector<std::string>& texts) {
	CallScript("WelfareShowUIByData", ids, counts, texts, int(ids.size()));
}

void HomeOpened() {
	// The id goes first, so that it is set when the layer opens.
	CallScript("SetEnterJiaYuanPlayerId", MyHero().id);
	CallScript("ShowJiaYuanLayer");
}

std::optional<engine::Point> FurniturePlace(engine::Node* asker, int layout, int group, int slot) {
	const LuaMgr& scripts = *LuaMgr::GetInstance();
	// Checked here because the table is read below without CallScript's own check.
	if (!scripts.IsReady()) return std::nullopt;
	// The layout is set before the place is asked for; the answer is left in FurnPosByGroup, x
	// first and then y.
	CallScript("SetFurniturePosByGroup", layout);
	CallScript("GetFurniturePosByGroup", asker, group, slot);
	std::vector<int> place;
	scripts.executeReadLuaTable("FurnPosByGroup", place);
	if (place.size() < 2) return std::nullopt;
	return engine::Point{float(place[0]), float(place[1])};
}

}
