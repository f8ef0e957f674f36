#pragma once

// How the hero grows.
namespace MsgDealMgr { // tolua_export
void QuerySkillDesc(int skillId); // tolua_export
} // tolua_export
