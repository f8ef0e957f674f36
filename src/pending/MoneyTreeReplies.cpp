#include "gameUI/activity/daily/ShakeMoneyTree.h"
#include "net/Activity.h"
#include "net/Welfare.h"
#include "pending/PendingReplies.h"

// Of the welfare's events only the money tree is built. Who builds the others takes these lines along.
static void DealMoneyTreeAlone(qov_Stream& body) {
	if (body.ReadByte() != WelfareEvent::kMoneyTree) return PendingReply<Msg::kWelfare>(body);
	MsgDealMgr::DealMsgYaoQianShu(body, body.ReadByte());
	ShakeMoneyTree::ShowReply();
}

static const Replies kMoneyTree{{Msg::kWelfare, DealMoneyTreeAlone}};
