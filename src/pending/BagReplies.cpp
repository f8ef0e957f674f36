#include "pending/PendingReplies.h"

static const Replies kBag = PendingReplies<8, 15>();
