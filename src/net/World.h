#pragma once

class qov_Stream;
namespace engine {
class Node;
}

// Walking, scenes, NPCs and other players.
namespace MsgDealMgr { // tolua_export
void QueryHeroMove(int id, int x, int y); // y counts from the map's top // tolua_export
void QueryGotoNextScene(int sceneId, int gate); // tolua_export
void QueryChangeCity(int sceneId); // tolua_export
void QueryChangeSceneDone(); // tolua_export
// 1: ready for the next encounter, 2 and 3: start and stop looking for monsters.
void QueryCanBattle(int mode); // tolua_export

// The key tells NPCs with one id apart (NPCData::serialNum).
void QueryNPCState(int npcId, int key); // tolua_export
void QueryStopNpcCollectPro(int npcId, int key); // tolua_export

void QueryPlayerInfo(int playerId); // tolua_export
// Mode 0 opens the player's window.
void QueryOtherPlayerInfo(int playerId, int mode, int flag); // tolua_export

void DealMsgChangeScene(qov_Stream& body); // tolua_export
void DealMsgNpcState(engine::Node* gameLayer, qov_Stream& body); // tolua_export
void DealMsgNpcLogo(engine::Node* gameLayer, qov_Stream& body); // tolua_export
void DealMsgAutoPath(qov_Stream& body); // tolua_export
int DealMsgOtherPlayerInfo(qov_Stream& body, int mode); // 0: refused // tolua_export
} // tolua_export
