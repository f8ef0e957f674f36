/*
 * Instantiates PendingReplies for the pet gems message, visible in this file only.
 */
#include "pending/PendingReplies.h"

static const Replies kEquip = PendingReplies<Msg::kPetGems>();
