#include "pending/PendingReplies.h"

static const Replies kGrowth = PendingReplies<Msg::kSkillList, Msg::kSkillUpdate, Msg::kWings, Msg::kLevelUp, Msg::kPortrait>();
static const Replies kGrowth = PendingReplies<Msg::kWings, Msg::kMount>();
