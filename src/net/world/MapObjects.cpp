/*
 * Keeps the NPCs and monsters of the GameMap in line with the server. ReadNpc and ReadMonster turn
 * the body into records, which the handlers add to the map; other messages move or remove them, or
 * change an NPC's state or logo. Nothing is stored here: without a map a message has no effect.
 * The table at the end ties each message to its handler.
 */
#include "net/world/MapObjects.h"
#include "control/Window.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/Common.h"
#include "net/ReadIn.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

static NPCData ReadNpc(qov_Stream& body) {
	NPCData npc;
	npc.id = body.ReadWord();
	npc.name = body.ReadString();
	npc.value = body.ReadByte();
	npc.pos = ReadPoint(body);
	npc.face = body.ReadByte();
	npc.kind = body.ReadByte();
	npc.modelId = body.ReadWord();
	npc.serialNum = body.ReadWord();
	return npc;
}

static MoveMonsterData ReadMonster(qov_Stream& body) {
	MoveMonsterData monster;
	// A monster's id has 32 bits, while an NPC's is a word; the removal and move messages below
	// read it the same way.
	monster.Id = int(body.ReadUInt());
	monster.Name = body.ReadString();
	monster.Pic = body.ReadWord();
	monster.Level = body.ReadByte();
	monster.Pos = ReadPoint(body);
	monster.Face = body.ReadByte();
	monster.Type = body.ReadByte();
	return monster;
}

// ---- NPCs

namespace MsgDealMgr {

void QueryNPCState(int npcId, int key) { Request(Msg::kNpcState).Word(npcId).Word(key).Send(); }
// Id and key go out as 32-bit numbers here, but as words in QueryNPCState.
void QueryStopNpcCollectPro(int npcId, int key) { Request(Msg::kStopCollect).Byte(1).UInt(npcId).UInt(key).Send(); }

void DealMsgNpcState(engine::Node* gameLayer, qov_Stream& body) {
	int npcId = body.ReadWord();
	// Not used, but it lies between the id and the state and has to be read past.
	body.ReadWord();
	int state = body.ReadByte();
	// Searches the layer that was passed in, not the open windows, so the caller decides which map
	// is meant.
	if (GameMap* map = FindChild<GameMap>(gameLayer, GameMap::kPlace.tag)) map->SetNpcState(npcId, state);
}

void DealMsgNpcLogo(engine::Node* gameLayer, qov_Stream& body) {
	int npcId = body.ReadWord();
	int logo = int(body.ReadUInt());
	GameMap* map = FindChild<GameMap>(gameLayer, GameMap::kPlace.tag);
	// A logo of 0 or less is ignored, and the NPC keeps the one it has.
	if (map && logo > 0) map->SetNpcLogo(npcId, logo);
}

}

void GameLayer::MSG_DEAL_INITNPCINFO(qov_Stream& body) {
	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	ReadList(body, body.ReadByte(), [&](int) { map->AddNPC(ReadNpc(body)); });
	// Called once after the last NPC, not for each; a single addition below closes with it too.
	map->AddNPCEnd();
}

void GameLayer::MSG_DEAL_ADDNPCINFO(qov_Stream& body) {
	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	map->AddNPC(ReadNpc(body));
	map->AddNPCEnd();
}

void GameLayer::MSG_DEAL_DELNPCINFO(qov_Stream& body) {
	const int id = body.ReadWord();
	const int serialNum = body.ReadWord();
	// Several NPCs may share an id, so the serial number is needed to remove the right one.
	if (GameMap* map = FindWindow<GameMap>()) map->RemoveNPCById(id, serialNum);
}

// ---- Monsters

void GameLayer::MSG_DEAL_MONSTER_MOVE(qov_Stream& body) {
	const int id = int(body.ReadUInt());
	const engine::Point to = ReadPoint(body);
	if (GameMap* map = FindWindow<GameMap>()) map->MoveMonster(id, to);
}

void GameLayer::MSG_DEAL_MONSTER_UPDATE(qov_Stream& body) {
	enum {
		kAll = 1,
		kAdd,
		kRemove
	};
	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	switch (body.ReadByte()) {
	case kAll:
		// Same record as for a single monster, but with a count byte before the first. Other
		// values of the leading byte do nothing.
		ReadList(body, body.ReadByte(), [&](int) { map->AddMonster(ReadMonster(body)); });
		break;
	case kAdd:
		map->AddMonster(ReadMonster(body));
		break;
	case kRemove:
		map->RemoveMonsterById(int(body.ReadUInt()));
		break;
	}
}

// Handlers that are methods go through ReadInLayer; the two free functions need the layer as an
// argument, so small lambdas fetch it for them.
static const Replies kMapObjects{
	{Msg::kNpcList, ReadInLayer<GameLayer, &GameLayer::MSG_DEAL_INITNPCINFO>},
	{Msg::kNpcAdd, ReadInLayer<GameLayer, &GameLayer::MSG_DEAL_ADDNPCINFO>},
	{Msg::kNpcRemove, ReadInLayer<GameLayer, &GameLayer::MSG_DEAL_DELNPCINFO>},
	{Msg::kNpcState, [](qov_Stream& body) { MsgDealMgr::DealMsgNpcState(InGameLayer(), body); }},
	{Msg::kNpcLogo, [](qov_Stream& body) { MsgDealMgr::DealMsgNpcLogo(InGameLayer(), body); }},
	{Msg::kMonsterMove, ReadInLayer<GameLayer, &GameLayer::MSG_DEAL_MONSTER_MOVE>},
	{Msg::kMonsters, ReadInLayer<GameLayer, &GameLayer::MSG_DEAL_MONSTER_UPDATE>},
};
