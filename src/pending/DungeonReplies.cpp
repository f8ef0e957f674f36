#include "pending/PendingReplies.h"

static const Replies kDungeon = PendingReplies<160, 190, 211, 214, 245>();
