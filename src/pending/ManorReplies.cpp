#include "pending/PendingReplies.h"

static const Replies kManor = PendingReplies<110, 335>();
