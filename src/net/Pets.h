#pragma once
#include <string>
#include <vector>

class qov_Stream;

// Pets. A request names a pet by its place in the player's list (PetData::pos), 255 is none.
namespace MsgDealMgr { // tolua_export
void QueryPetListInfo(); // tolua_export

// Operations on a pet. 9 and 14 send the text, 24 its number.
void QueryPetStateDeal(int op); // tolua_export
void QueryPetStateDeal(int op, int pet, const std::string& text); // a script may give a number // tolua_export
void QueryPetStateDeal(int op, int pet, int value);
void QueryPetUseItem(int op, int pet, int bagSlot, int value); // tolua_export
void QueryPetFormation(int op, int formation); // tolua_export

void QueryPetSkillStudy(int pet, int bagSlot, int skillSlot); // tolua_export
void QueryPetLearnSkill(int pet, int skillId); // tolua_export
void QueryPetRandSkill(int pet, int skillSlot); // tolua_export

void QueryPetEvolution(int op, int pet, const std::vector<int>& materials); // 21 evolve, with up to five; 23 the power afterwards // tolua_export
void QueryPetHuanHua(int pet, int material1, int material2, int material3); // tolua_export
void QueryWeakPetXueMai(int pet, int bloodline); // tolua_export
void QueryPetJiCheng(int op, int a, int b, int c); // inheritance // tolua_export
void QueryJueXingInfo(int op, int pet); // awakening: 36 the state, 37 do it // tolua_export
void QueryPetXiLianInfo(int pet); // refining // tolua_export
void QueryPetXiLian(int pet, int a, int b); // tolua_export
void QueryPetXiLianSave(int pet, int a); // tolua_export

void QueryPetArmorInfo(); // tolua_export
void QueryPetArmor(int position, int piece, int autoUse); // both from 0 // tolua_export
void QueryLingShouInfo(int op); // spirit beasts // tolua_export

void DealMsgPetInfo(qov_Stream& body); // tolua_export
void DealMsgUpdatePetStateInfo(qov_Stream& body); // tolua_export
int DealMsgPetArmour(qov_Stream& body, int& result, std::string& text); // the operation // tolua_export

// What the formations say about each pet.
void UpdatePetListByFormation(); // tolua_export
} // tolua_export
