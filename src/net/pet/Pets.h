#pragma once
#include <cstdint>
#include <vector>

class qov_Stream;

// The player's pets: the list, and single values of them.
namespace MsgDealMgr { // tolua_export
void QueryPetListInfo(); // tolua_export

void DealMsgPetInfo(qov_Stream& body); // tolua_export
void DealMsgUpdatePetStateInfo(qov_Stream& body); // tolua_export

// What the formations say about each pet.
void UpdatePetListByFormation(); // tolua_export

// Those that fight or assist keep their places. The server may tell these anew, behind it or ahead of it. Ahead is just before, or since
// pets were given up (steady milliseconds), as that answer may be slow.
void PetsLeave(const std::vector<int>& positions, int64_t asked = INT64_MAX);
} // tolua_export
