#include "pending/PendingReplies.h"

static const Replies kMarket = PendingReplies<Msg::kMarket, Msg::kRecharged, Msg::kLackOfIngots, Msg::kIngotExchange>();
