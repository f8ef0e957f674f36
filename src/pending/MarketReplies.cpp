/*
 * Logs five market messages by id and tries the market message itself on the footprints handler
 * first.
 */
#include "net/Bag.h"
#include "pending/PendingReplies.h"

static const Replies kMarket = PendingReplies<Msg::kPetDraw, Msg::kPetShow, Msg::kRecharged, Msg::kLackOfIngots, Msg::kIngotExchange>();

// Only the footprints are built.
static const Replies kFootprints{{Msg::kMarket, [](qov_Stream& body) {
									  // ReadByte has moved the stream past the first byte before
									  // the fallback logs.
									  if (!MsgDealMgr::DealFootprints(body.ReadByte(), body)) PendingReply<Msg::kMarket>(body);
								  }}};
