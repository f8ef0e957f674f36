#include "pending/PendingReplies.h"

static const Replies kEquip = PendingReplies<63, 64, 67, 186, 192, 252>();
