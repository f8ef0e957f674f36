#include "pending/PendingReplies.h"

static const Replies kActivity = PendingReplies<198, 199, 209, 213, 217, 219, 232, 234>();
