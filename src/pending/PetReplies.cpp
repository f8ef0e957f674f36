#include "pending/PendingReplies.h"

static const Replies kPet = PendingReplies<24, 25, 40, 70, 115, 188, 258, 260>();
