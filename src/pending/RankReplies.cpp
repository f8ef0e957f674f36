/*
 * Gives the arena and tournament award messages handlers that just log.
 */
#include "pending/PendingReplies.h"

static const Replies kRank = PendingReplies<Msg::kArena, Msg::kTournamentAwards>();
