#pragma once

class qov_Stream;

// The player's pets: the list, and single values of them.
namespace MsgDealMgr { // tolua_export
void QueryPetListInfo(); // tolua_export

void DealMsgPetInfo(qov_Stream& body); // tolua_export
void DealMsgUpdatePetStateInfo(qov_Stream& body); // tolua_export

// What the formations say about each pet.
void UpdatePetListByFormation(); // tolua_export
} // tolua_export
