#include "pending/PendingReplies.h"

static const Replies kSystem = PendingReplies<31, 62, 88, 132, 146, 205, 227, 230, 237, 249, 301>();
