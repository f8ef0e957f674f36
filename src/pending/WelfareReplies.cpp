#include "pending/PendingReplies.h"

static const Replies kWelfare = PendingReplies<Msg::kVip, Msg::kWelfare, Msg::kWelfareReady, Msg::kShareGift>();
