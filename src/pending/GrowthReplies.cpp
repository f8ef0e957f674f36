#include "pending/PendingReplies.h"

static const Replies kGrowth = PendingReplies<27, 28, 180, 185, 226, 322>();
