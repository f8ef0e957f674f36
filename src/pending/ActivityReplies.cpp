#include "pending/PendingReplies.h"

static const Replies kActivity = PendingReplies<Msg::kRefreshDaily>();
static const Replies kActivity = PendingReplies<Msg::kOfflineExp, Msg::kRefreshDaily>();
