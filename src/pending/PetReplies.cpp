#include "pending/PendingReplies.h"

static const Replies kPet = PendingReplies<Msg::kPet, Msg::kPetSkillList, Msg::kPetSkill>();
