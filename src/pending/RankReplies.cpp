#include "pending/PendingReplies.h"

static const Replies kRank = PendingReplies<Msg::kLunDao, Msg::kTournament>();
