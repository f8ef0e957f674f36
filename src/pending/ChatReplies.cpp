/*
 * Builds file-local PendingReplies constants for the chat message ids.
 */
#include "pending/PendingReplies.h"

static const Replies kChat = PendingReplies<Msg::kCrossServerChat>();
static const Replies kChat = PendingReplies<Msg::kChat>();
