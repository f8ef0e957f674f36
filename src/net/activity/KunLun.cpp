/*
 * Asks for the Kunlun event's entry, ranking, state and rooms, and passes the answers on to its
 * panel and its page of rooms. Each request is Msg::kActivity with the word kKunLun and an
 * operation's byte, and DealKunLun tells the replies apart by the same byte. Results of entering
 * and changing rooms are shown as tips and need no panel.
 */
#include "net/activity/KunLun.h"
#include "gameUI/activity/events/KunLunMainLayer.h"
#include "gameUI/activity/events/KunLunRoomLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/activity/Activity.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// ---- Requests

void QueryEnterKunlun() { Request(Msg::kActivity).Word(ActivityOp::kKunLun).Byte(KunLunOp::kEnter).Send(); }
void QueryKunLunShanPaiHang() { Request(Msg::kActivity).Word(ActivityOp::kKunLun).Byte(KunLunOp::kRanking).Send(); }
void QueryKunLunShanInfo() { Request(Msg::kActivity).Word(ActivityOp::kKunLun).Byte(KunLunOp::kInfo).Send(); }
void QueryKunLunShanRoomInfo() { Request(Msg::kActivity).Word(ActivityOp::kKunLun).Byte(KunLunOp::kRooms).Send(); }
void QueryChangeKunLunRoom(int room) { Request(Msg::kActivity).Word(ActivityOp::kKunLun).Byte(KunLunOp::kChangeRoom).Word(room).Send(); }
// Entering a room and changing to it are one and the same message.
void QueryEnterKunlunRoom(int room) { QueryChangeKunLunRoom(room); }

// ---- Replies

void ReadRoomInfo(qov_Stream& body) {
	// The debate and the boss of all servers read their rooms here too, so a change to this layout
	// touches their replies as well.
	KunLunRoomLayer* window = FindWindow<KunLunRoomLayer>();
	if (!window) return;
	body.ReadWord();
	std::vector<RoomInfo> rooms;
	ReadList(body, body.ReadWord(), [&](int) {
		// The reference holds for this round only: the next emplace_back may move the rooms.
		RoomInfo& room = rooms.emplace_back();
		room.id = body.ReadWord();
		room.players = int(body.ReadUInt());
		room.capacity = int(body.ReadUInt());
	});
	window->ShowRooms(rooms);
}

}

// The panel is a child of the game menu and is found there by its tag, not as a window of its own.
static KunLunMainLayer* KunLunPanel() { return FindChild<KunLunMainLayer>(FindWindow<GameMenu>(), KunLunMainLayer::kTag); }

void DealKunLun(qov_Stream& body) {
	KunLunMainLayer* panel = KunLunPanel();
	switch (body.ReadByte()) {
	case KunLunOp::kEnter:
		body.ReadByte(); // the text says how it went
		return TipText(body);
	case KunLunOp::kRanking:
		if (panel) panel->ReadKunLunShanPaiHang(body);
		return;
	case KunLunOp::kInfo:
		if (panel) panel->ReadKunLunShanInfo(body);
		return;
	case KunLunOp::kRooms: return MsgDealMgr::ReadRoomInfo(body);
	case KunLunOp::kChangeRoom:
		body.ReadWord(); // the room
		return TipText(body);
	}
}

void DealKunLunUpdate(qov_Stream& body) {
	// No operation's byte is read here; the panel gets the body as it came.
	if (KunLunMainLayer* panel = KunLunPanel()) panel->UpdateKunLunShanData(body);
}
