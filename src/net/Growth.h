#pragma once

class qov_Stream;

// How the hero grows: skills, mounts, spirit core, medals, wings, realm, transformation and ascension.
namespace MsgDealMgr { // tolua_export
void QueryHeroSkill(); // tolua_export
void QuerySkillDesc(int skillId); // tolua_export
void QueryLearnHeroSkill(int skillId); // tolua_export
void QueryUpdateSkill(int skillId, int part); // tolua_export

// 1 the mounts, 2 strengthen, 3 advance, 5 the one in use. The last values count for operation 2 only.
void QueryHorseInfo(int op, int sub, int first, int second); // tolua_export
void QueryHorseRideInfo(int op, int mountId); // 4 ride (255 dismounts), 6 buy // tolua_export

void QueryYaoLingImprove(int op); // 1 improve, 2 the state // tolua_export

void QueryMedalList(); // tolua_export
void QueryShowMedal(int op, int medalId, int flag); // 2 wear, 3 count it in the sum // tolua_export

void QueryChiBangInfo(int op, int first, int second); // tolua_export
void QueryChiBangData(); // all about the wings // tolua_export

void QueryJingJieInfo(int op, int value); // 2 show the title, 3 the salary, 4 rise // tolua_export
// Of its five titles the hero shows one: switching one on hides the others.
void DealHeroTitleShow(int type, int isShow); // tolua_export

void QueryTransform(int op); // tolua_export
void QueryShowFeiSheng(); // tolua_export
void QueryFsQieHuanModel(int model); // tolua_export

void DealMsgLearnSkill(qov_Stream& body); // tolua_export
void DealMsgYaoLingImprove(qov_Stream& body); // tolua_export
void DealMsgMedalList(qov_Stream& body); // tolua_export
void DealMsgJingJieInfo(qov_Stream& body); // tolua_export
} // tolua_export
