#pragma once

class qov_Stream;
struct AdditionInfo;
struct HeroData;
struct PetData;
struct PItem;

// Records that travel inside many messages. Entries beyond a record's room are read and dropped.
namespace MsgDealMgr { // tolua_export
// The caller sets m_pos and m_num; everything else is emptied first. An empty slot is two bytes long.
void ReadItemData(PItem* item, qov_Stream& body); // tolua_export
void ReadMedalAddition(qov_Stream& body, AdditionInfo& addition); // tolua_export
void ReadHeroBasicData(qov_Stream& body, HeroData& hero); // tolua_export
void ReadHeroBasicDataAndMedalAddition(qov_Stream& body, HeroData& hero, AdditionInfo& addition); // tolua_export
void ReadHeroDetailData(qov_Stream& body, HeroData& hero); // tolua_export
void ReadHorseInUse(qov_Stream& body, HeroData& hero); // it becomes the hero's only one
void ReadPetInfo(PetData& pet, qov_Stream& body); // tolua_export
} // tolua_export
