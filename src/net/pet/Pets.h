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

// Those that fight or assist keep their places, also when the server has told these since then (steady milliseconds) for the pets that stay.
void PetsLeave(const std::vector<int>& positions, int64_t since);
} // tolua_export
