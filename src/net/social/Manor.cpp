#include "net/social/Manor.h"
#include "control/Page.h"
#include "data/records/Plant.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// ---- Manor

static void Send(int op, int guildId) { Request(Msg::kManor).Byte(op).UInt(guildId).Send(); }
static void Send(int op, int guildId, int value) { Request(Msg::kManor).Byte(op).UInt(guildId).Byte(value).Send(); }

void QueryFactionPlantInfo() { Request(Msg::kManor).Byte(ManorOp::kInfo).Send(); }

void QueryFactionPlantAction(int guildId, int area, int cell, int op) { Request(Msg::kManor).Byte(op).UInt(guildId).Byte(area).Byte(cell).Send(); }
void QueryFactionPlantCellDetail(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, ManorOp::kCell); }
void QueryFactionPlantWater(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, ManorOp::kWater); }
void QueryFactionPlantBug(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, ManorOp::kKillBugs); }
void QueryFactionPlantDig(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, ManorOp::kDig); }
void QueryFactionPlantGain(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, ManorOp::kHarvest); }
void QueryFactionPlantSteal(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, ManorOp::kSteal); }
void QueryFactionPlantSeed(int guildId, int area, int cell, int seedId) { Request(Msg::kManor).Byte(ManorOp::kSow).UInt(guildId).Word(seedId).Byte(area).Byte(cell).Send(); }

void QueryFactionGuardSet(int guildId, int post) { Send(ManorOp::kSetGuard, guildId, post); }
void QueryFactionGuardRemove(int guildId, int post) { Send(ManorOp::kRemoveGuard, guildId, post); }
void QueryFactionGuardInfo(int guildId, int post, bool isWhole) { Request(Msg::kManor).Byte(ManorOp::kGuard).UInt(guildId).Byte(post).Byte(isWhole ? 2 : 1).Send(); }

void QueryFactionMagicFireOpr(int guildId, bool light) { Send(light ? ManorOp::kLightFire : ManorOp::kPutOutFire, guildId); }
void QueryFactionGodTreeDetail(int guildId) { Send(ManorOp::kTree, guildId); }
void QueryFactionGodTreePray(int guildId, int kind) { Send(ManorOp::kPray, guildId, kind); }
void QueryFactionGodGreeCanRob(int guildId) { Send(ManorOp::kCanRobTree, guildId); }
void QueryFactionGodGreeRob(int guildId) { Send(ManorOp::kRobTree, guildId); }

PlantCell ReadPlantCell(qov_Stream& body) {
	PlantCell cell;
	cell.m_ownerId = int(body.ReadUInt());
	cell.m_ownerName = body.ReadString();
	cell.m_quality = body.ReadByte();
	cell.m_state = body.ReadWord();
	cell.m_count = body.ReadByte();
	cell.m_maxCount = body.ReadByte();
	cell.m_ripeTime = float(body.ReadUInt());
	cell.m_cellValue1 = int(body.ReadUInt());
	cell.m_cellText = body.ReadString();
	cell.m_cellValue2 = body.ReadWord();
	cell.m_rewardKind = body.ReadByte();
	cell.m_rewardItemId = body.ReadWord();
	cell.m_cellValue3 = int(body.ReadUInt());
	cell.m_rewardCount = body.ReadByte();
	return cell;
}

void ReadPlantActionResult(qov_Stream& body) {
	body.ReadUInt();
	body.ReadByte();
	std::string text = body.ReadString();
	if (!text.empty()) Tip(text);
}

// ---- Home

void QueryOpenJiaYuan() { Request(Msg::kHome).Byte(HomeOp::kOpen).Send(); }
void QueryJiaYuan(int op) { Request(Msg::kHome).Byte(op).Send(); }
void QueryJiaYuanPlant(int) { QueryJiaYuan(HomeOp::kPlants); }
void QueryJiaYuanCangKu(int page) { Request(Msg::kHome).Byte(HomeOp::kStorehouse).Byte(page).Send(); }
void QueryJiaYuanZx(int page) { Request(Msg::kHome).Byte(HomeOp::kDecoration).Byte(page).Send(); }
void QueryJiaYuanGuardMod(int op, int homeId) { Request(Msg::kHome).Byte(op).UInt(homeId).Send(); }

void QueryJiaYuanZhongZhi(int op, int place, int itemId, int option, int part) {
	Request request(Msg::kHome);
	request.Byte(op);
	switch (op) {
	case HomeOp::kPlaceFurniture:
		request.Byte(part).Word(itemId).Byte(place).Byte(option);
		break;
	case HomeOp::kRemoveFurniture:
		request.Byte(part).Byte(place);
		break;
	case HomeOp::kTurnFurniture:
		request.Byte(part).Byte(place).Byte(option); // the server reads the side twice
		break;
	default:
		request.Byte(place);
		if (itemId != -1) request.Word(itemId);
	}
	if (option != -1) request.Byte(option);
	request.Send();
}

}
