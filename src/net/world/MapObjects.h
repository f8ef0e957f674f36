#pragma once

class qov_Stream;
namespace engine {
class Node;
}

// NPCs and monsters on the map.
namespace MsgDealMgr { // tolua_export
// The key tells NPCs with one id apart (NPCData::serialNum).
void QueryNPCState(int npcId, int key); // tolua_export
void QueryStopNpcCollectPro(int npcId, int key); // tolua_export

void DealMsgNpcState(engine::Node* gameLayer, qov_Stream& body); // tolua_export
void DealMsgNpcLogo(engine::Node* gameLayer, qov_Stream& body); // tolua_export
} // tolua_export
