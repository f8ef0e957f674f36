/*
 * Logs the notice board message's id and ignores its body.
 */
#include "pending/PendingReplies.h"

static const Replies kSystem = PendingReplies<Msg::kNoticeBoard>();
