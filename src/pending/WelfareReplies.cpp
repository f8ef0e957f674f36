/*
 * One message number gets a Replies object, built at static initialisation.
 */
#include "pending/PendingReplies.h"

static const Replies kWelfare = PendingReplies<Msg::kShareGift>();
