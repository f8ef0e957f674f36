#include "pending/PendingReplies.h"

static const Replies kRelations = PendingReplies<109, 302, 317>();
