/*
 * Binds the mail message to a handler that only logs its id.
 */
#include "pending/PendingReplies.h"

static const Replies kMail = PendingReplies<Msg::kMail>();
