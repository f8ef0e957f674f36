#include "pending/PendingReplies.h"

static const Replies kWelfare = PendingReplies<220, 222, 231, 310>();
