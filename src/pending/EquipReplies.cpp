#include "pending/PendingReplies.h"

static const Replies kEquip = PendingReplies<7, 17, 63, 64, 67, 77, 186, 192, 252>();
