#pragma once
#include <cstdint>
#include <string_view>

class qov_Stream;

namespace engine {
class Node;
}

// Scripts hand these handlers the bytes of a body in place of a stream, and some of them the in-game layer, needed or not.
namespace MsgDealMgr { // tolua_export

void DealMsgSetttingInfo(std::string_view bytes, uint32_t length); // tolua_export
void DealMsgHelpInfo(engine::Node* unused, std::string_view bytes, uint32_t length); // tolua_export

int DealMsgUpdateHeroData(engine::Node* gameLayer, std::string_view bytes, uint32_t length); // tolua_export
void DealMsgLearnSkill(std::string_view bytes, uint32_t length); // tolua_export
void DealMsgChiBangInfo(engine::Node* unused, qov_Stream& body); // tolua_export

void DealMsgPetInfo(std::string_view bytes, uint32_t length); // tolua_export
int DealMsgUpdatePetInfo(engine::Node* unused, std::string_view bytes, uint32_t length); // tolua_export
int DealMsgUpdatePetStateInfo(std::string_view bytes, uint32_t length); // always 0 // tolua_export

void DealMsgFriendsList(std::string_view bytes, uint32_t length); // tolua_export
void DealMsgAddFriends(engine::Node* unused, std::string_view bytes, uint32_t length); // tolua_export
bool DealMsgBlackList(std::string_view bytes, uint32_t length); // tolua_export
void DealMsgAddBlack(engine::Node* unused, std::string_view bytes, uint32_t length); // tolua_export
bool DealMsgCoupleInfo(std::string_view bytes, uint32_t length); // tolua_export
int DealMsgFriendEquip(std::string_view bytes, uint32_t length); // tolua_export
void DealMsgMailList(engine::Node* gameLayer, std::string_view bytes, uint32_t length); // tolua_export
int DealMsgShituInfo(std::string_view bytes, uint32_t length); // tolua_export

} // tolua_export
