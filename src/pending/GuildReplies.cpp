#include "pending/PendingReplies.h"

static const Replies kGuild = PendingReplies<54, 314>();
