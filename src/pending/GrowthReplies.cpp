#include "pending/PendingReplies.h"

static const Replies kGrowth = PendingReplies<27, 28, 68, 106, 180, 185, 212, 226, 259, 322, 324>();
static const Replies kGrowth = PendingReplies<18, 27, 28, 55, 105, 106, 130, 180, 185, 212, 223, 226, 259, 306, 307, 322, 324>();
