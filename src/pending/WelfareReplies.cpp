#include "pending/PendingReplies.h"

static const Replies kWelfare = PendingReplies<Msg::kVip, Msg::kWelfareReady, Msg::kShareGift>();
