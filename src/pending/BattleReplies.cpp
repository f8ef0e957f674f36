#include "pending/PendingReplies.h"

static const Replies kBattle = PendingReplies<Msg::kBattleStart, Msg::kBattleRound, Msg::kBattleEnd, Msg::kBattleTips, Msg::kBattleReward, Msg::kBattleText>();
static const Replies kBattle = PendingReplies<Msg::kAutoBattle>();
