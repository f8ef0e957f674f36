#include "pending/PendingReplies.h"

static const Replies kSystem = PendingReplies<88, 132, 227, 230, 237>();
