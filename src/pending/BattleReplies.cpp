#include "pending/PendingReplies.h"

static const Replies kBattle = PendingReplies<21, 22, 23, 203, 207, 210, 228, 240, 262>();
