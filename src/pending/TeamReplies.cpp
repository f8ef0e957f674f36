/*
 * Two team message numbers share one Replies object, built at static initialisation.
 */
#include "pending/PendingReplies.h"

static const Replies kTeam = PendingReplies<Msg::kTeam, Msg::kTeamUpdate>();
