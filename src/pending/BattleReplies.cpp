#include "pending/PendingReplies.h"

static const Replies kBattle = PendingReplies<21, 22, 23, 203, 207, 210, 240>();
