/*
 * Puts the two bag message ids into a single PendingReplies constant.
 */
#include "pending/PendingReplies.h"

static const Replies kBag = PendingReplies<Msg::kBagList, Msg::kBag>();
