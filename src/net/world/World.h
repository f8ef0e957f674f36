#pragma once

class qov_Stream;
namespace engine {
class Node;
}

// Msg::kEncounter
namespace Encounter {
enum {
	kReady = 1, // for the next one
	kHunt = 2, // looks for monsters
	kStopHunt = 3,
};
}

// What Msg::kOtherPlayer is asked for.
namespace PlayerView {
enum {
	kWindow = 0,
	kRenShenGuo = 1, // an event of the scripts
	kHomeGuard = 2,
};
}

// Walking, scenes, NPCs and other players.
namespace MsgDealMgr { // tolua_export
void QueryHeroMove(int id, int x, int y); // y counts from the map's top // tolua_export
void QueryGotoNextScene(int sceneId, int gate); // tolua_export
void QueryChangeCity(int sceneId); // tolua_export
void QueryChangeSceneDone(); // tolua_export
void QueryCanBattle(int mode); // an Encounter // tolua_export

// The key tells NPCs with one id apart (NPCData::serialNum).
void QueryNPCState(int npcId, int key); // tolua_export
void QueryStopNpcCollectPro(int npcId, int key); // tolua_export

void QueryPlayerInfo(int playerId); // tolua_export
// The mode is a PlayerView.
void QueryOtherPlayerInfo(int playerId, int mode, int flag); // tolua_export

void DealMsgChangeScene(qov_Stream& body); // into the hero's record; the map stays // tolua_export
void DealMsgNpcState(engine::Node* gameLayer, qov_Stream& body); // tolua_export
void DealMsgNpcLogo(engine::Node* gameLayer, qov_Stream& body); // tolua_export
void DealMsgAutoPath(qov_Stream& body); // tolua_export
int DealMsgOtherPlayerInfo(qov_Stream& body, int mode); // opens no window; 0: refused // tolua_export
} // tolua_export
