/*
 * Instantiates PendingReplies for the auto-battle message as a file-local constant.
 */
#include "pending/PendingReplies.h"

static const Replies kBattle = PendingReplies<Msg::kAutoBattle>();
