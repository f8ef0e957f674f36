/*
 * Logs three pet messages by id; updating materials does nothing.
 */
#include "engine/Pending.h"
#include "net/Pets.h"
#include "pending/PendingReplies.h"

static const Replies kPet = PendingReplies<Msg::kPet, Msg::kPetSkillList, Msg::kPetSkill>();

PENDING void MsgDealMgr::UpdatePetMaterials() {}
