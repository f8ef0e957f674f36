#include "pending/PendingReplies.h"

static const Replies kTask = PendingReplies<37, 39, 89, 182, 191>();
