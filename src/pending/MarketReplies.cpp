#include "pending/PendingReplies.h"

static const Replies kMarket = PendingReplies<46, 53, 84, 216, 221, 224, 235, 236, 247, 250, 257, 313>();
