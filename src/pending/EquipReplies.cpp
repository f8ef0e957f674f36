#include "pending/PendingReplies.h"

static const Replies kEquip = PendingReplies<Msg::kForgeEnforce, Msg::kForgeEnforceInfo, Msg::kForgeRefine, Msg::kForgeIdentify, Msg::kForgeCompose>();
static const Replies kEquip = PendingReplies<Msg::kPetGems>();
