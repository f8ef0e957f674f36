#include "pending/PendingReplies.h"

static const Replies kGrowth = PendingReplies<27, 28, 68, 106, 180, 185, 212, 226, 259, 322, 324>();
