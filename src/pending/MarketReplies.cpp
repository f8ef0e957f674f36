#include "pending/PendingReplies.h"

static const Replies kMarket = PendingReplies<221, 224, 236, 247, 250, 313>();
