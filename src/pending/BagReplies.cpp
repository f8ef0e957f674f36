#include "pending/PendingReplies.h"

static const Replies kBag = PendingReplies<8, 15, 16, 101, 194, 197, 200>();
