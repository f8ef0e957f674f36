#pragma once
#include <string>

class qov_Stream;

// Msg::kHeroName
namespace HeroNameOp {
enum {
	kCheck = 1, // is this one free
	kSuggest = 2,
};
}

// The hero's creation, and the cards that give him another name or sex, or his guild another name.
namespace MsgDealMgr { // tolua_export
void QueryCheckHeroName(int id, int mode, int sex, const std::string& name); // the mode is a HeroNameOp // tolua_export
void QueryCreateHero(int id, const std::string& name, int first, int sex, int profession, int fourth, int fifth); // the unnamed values are always 1; their meaning is unknown // tolua_export
void QueryChangeName(int itemId, const std::string& name); // tolua_export
void QueryChangeGender(int itemId); // tolua_export

void DealMsgChangeName(qov_Stream& body); // tolua_export
} // tolua_export
