#include "pending/PendingReplies.h"

static const Replies kWelfare = PendingReplies<Msg::kWelfare, Msg::kShareGift>();
