#pragma once

class qov_Stream;

// The hero's skills.
namespace MsgDealMgr { // tolua_export
void QueryHeroSkill(); // tolua_export
void QuerySkillDesc(int skillId); // tolua_export
void QueryLearnHeroSkill(int skillId); // tolua_export
void QueryUpdateSkill(int skillId, int part); // tolua_export

void DealMsgHeroSkillList(qov_Stream& body); // tolua_export
void DealMsgUpdateSkill(qov_Stream& body, int& skillId, int& level); // tolua_export
void DealMsgLearnSkill(qov_Stream& body); // tolua_export
} // tolua_export
