#include "pending/PendingReplies.h"

static const Replies kChat = PendingReplies<26, 254>();
