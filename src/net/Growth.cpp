/*
 * Asks for a skill's description and stores the reply under the skill id that comes with it.
 */
#include "net/Growth.h"
#include "data/SkillMgr.h"
#include "net/Replies.h"
#include "shell/Request.h"

namespace MsgDealMgr {

void QuerySkillDesc(int skillId) { Request(68).Word(skillId).Send(); }

static void DealSkillDesc(qov_Stream& body) {
	// Read on its own line because the order in which arguments are evaluated isn't fixed.
	int skillId = body.ReadWord();
	SkillMgr::GetInstance()->SetSkillDescBySkillId(skillId, body.ReadString());
}

static const Replies kGrowth{{68, DealSkillDesc}};

}
