#include "pending/PendingReplies.h"

static const Replies kEscort = PendingReplies<225, 229, 256>();
