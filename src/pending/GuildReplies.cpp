#include "pending/PendingReplies.h"

static const Replies kGuild = PendingReplies<54, 56, 80, 314>();
