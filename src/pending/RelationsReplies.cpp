/*
 * Logs the ids of three relation messages and nothing more.
 */
#include "pending/PendingReplies.h"

static const Replies kRelations = PendingReplies<Msg::kShiTu, Msg::kMarriage, Msg::kJieYi>();
