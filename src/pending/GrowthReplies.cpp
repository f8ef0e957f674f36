#include "pending/PendingReplies.h"

static const Replies kGrowth = PendingReplies<Msg::kWings>();
static const Replies kGrowth = PendingReplies<Msg::kMount>();
