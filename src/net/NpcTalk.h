#pragma once

class qov_Stream;
namespace engine {
class Node;
}

// What NPCs answer, and the game's help.
namespace MsgDealMgr { // tolua_export
void QueryHelpInfo(int op, int id); // 1 the titles, 2 the text of one // tolua_export

void DealMsgNpcChat(engine::Node* gameLayer, qov_Stream& body); // tolua_export
void DealMsgHelpInfo(qov_Stream& body); // tolua_export
} // tolua_export
