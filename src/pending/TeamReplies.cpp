#include "pending/PendingReplies.h"

static const Replies kTeam = PendingReplies<29, 30>();
