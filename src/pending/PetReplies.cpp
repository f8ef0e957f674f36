#include "pending/PendingReplies.h"

static const Replies kPet = PendingReplies<25, 40, 115, 260>();
