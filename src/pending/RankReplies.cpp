#include "pending/PendingReplies.h"

static const Replies kRank = PendingReplies<161, 193, 239, 253, 255, 311, 336>();
