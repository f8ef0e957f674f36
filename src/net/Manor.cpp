/*
 * Builds the requests for the guild's manor and the player's home, and reads two pieces of manor
 * replies for callers elsewhere. Manor requests go out under kManor with an operation, mostly
 * followed by the guild and then by a cell, a post or a kind. Home requests use kHome and start
 * with their operation too. The operation numbers of the two messages are separate, so the same
 * number means different things in each.
 */
#include "net/Manor.h"
#include "control/Page.h"
#include "data/records/Plant.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// ---- Manor

static void Send(int op, int guildId) { Request(Msg::kManor).Byte(op).UInt(guildId).Send(); }
static void Send(int op, int guildId, int value) { Request(Msg::kManor).Byte(op).UInt(guildId).Byte(value).Send(); }

void QueryFactionPlantInfo() { Request(Msg::kManor).Byte(1).Send(); }

// The shared layout for work on a cell: operation, guild, area, cell. The functions below only
// choose the operation.
void QueryFactionPlantAction(int guildId, int area, int cell, int op) { Request(Msg::kManor).Byte(op).UInt(guildId).Byte(area).Byte(cell).Send(); }
void QueryFactionPlantCellDetail(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, 2); }
void QueryFactionPlantWater(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, 4); }
void QueryFactionPlantBug(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, 5); }
void QueryFactionPlantDig(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, 6); }
void QueryFactionPlantGain(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, 7); }
void QueryFactionPlantSteal(int guildId, int area, int cell) { QueryFactionPlantAction(guildId, area, cell, 8); }
// The seed stands between the guild and the area, so this can't go through
// QueryFactionPlantAction.
void QueryFactionPlantSeed(int guildId, int area, int cell, int seedId) { Request(Msg::kManor).Byte(3).UInt(guildId).Word(seedId).Byte(area).Byte(cell).Send(); }

void QueryFactionGuardSet(int guildId, int post) { Send(9, guildId, post); }
void QueryFactionGuardRemove(int guildId, int post) { Send(10, guildId, post); }
// The last byte is 2 for the whole information and 1 for the short one.
void QueryFactionGuardInfo(int guildId, int post, bool isWhole) { Request(Msg::kManor).Byte(13).UInt(guildId).Byte(post).Byte(isWhole ? 2 : 1).Send(); }

// Lighting the fire and the opposite are two operations, 15 and 16, not one with a flag.
void QueryFactionMagicFireOpr(int guildId, bool light) { Send(light ? 15 : 16, guildId); }
void QueryFactionGodTreeDetail(int guildId) { Send(18, guildId); }
void QueryFactionGodTreePray(int guildId, int kind) { Send(19, guildId, kind); }
void QueryFactionGodGreeCanRob(int guildId) { Send(20, guildId); }
void QueryFactionGodGreeRob(int guildId) { Send(21, guildId); }

// The reads follow the order of the message. None may be moved or left out, even for a value that
// isn't needed, or all fields after it are wrong.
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
	// The number and the byte aren't used, but they come before the text.
	body.ReadUInt();
	body.ReadByte();
	std::string text = body.ReadString();
	// An empty text means there is nothing to say, so no empty tip appears.
	if (!text.empty()) Tip(text);
}

// ---- Home

void QueryOpenJiaYuan() { Request(Msg::kHome).Byte(1).Send(); }
void QueryJiaYuan(int op) { Request(Msg::kHome).Byte(op).Send(); }
// The argument isn't sent; the request is always operation 21.
void QueryJiaYuanPlant(int) { QueryJiaYuan(21); }
void QueryJiaYuanCangKu(int page) { Request(Msg::kHome).Byte(27).Byte(page).Send(); }
void QueryJiaYuanZx(int page) { Request(Msg::kHome).Byte(44).Byte(page).Send(); }
void QueryJiaYuanGuardMod(int op, int homeId) { Request(Msg::kHome).Byte(op).UInt(homeId).Send(); }

// The layout depends on the operation. Sowing with a = 3, b = 501, c = -1 sends 31, 3, 501.
// Speeding up with a = 3, b = -1, c = 2 sends 32, 3, 2. For furniture the part comes first: taking
// away from place 5 of the room sends 47, 1, 5.
void QueryJiaYuanZhongZhi(int op, int a, int b, int c, int part) {
	enum {
		kPlace = 46,
		kTakeAway,
		kTurn
	};
	Request request(Msg::kHome);
	request.Byte(op);
	switch (op) {
	case kPlace:
		request.Byte(part).Word(b).Byte(a).Byte(c);
		break;
	case kTakeAway:
		request.Byte(part).Byte(a);
		break;
	case kTurn:
		request.Byte(part).Byte(a).Byte(c); // the server reads the side twice
		break;
	default:
		request.Byte(a);
		// A -1 is left out altogether, not sent as a value, which moves c up directly behind a.
		if (b != -1) request.Word(b);
	}
	// This also runs after the furniture cases, and for a turn it writes the side for the second
	// time.
	if (c != -1) request.Byte(c);
	request.Send();
}

}
