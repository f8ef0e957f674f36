#include "pending/PendingReplies.h"

static const Replies kRank = PendingReplies<161, 193, 253, 255, 311, 336>();
