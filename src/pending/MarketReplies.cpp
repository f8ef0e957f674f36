#include "pending/PendingReplies.h"

static const Replies kMarket = PendingReplies<Msg::kMarket, Msg::kPetDraw, Msg::kPetShow, Msg::kRecharged, Msg::kLackOfIngots, Msg::kIngotExchange>();
