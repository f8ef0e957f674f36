#include "pending/PendingReplies.h"

static const Replies kActivity = PendingReplies<Msg::kOfflineExp, Msg::kRefreshDaily>();
static const Replies kActivity = PendingReplies<Msg::kQuiz, Msg::kDailyActivities, Msg::kDiceBoard, Msg::kFishing, Msg::kOfflineExp, Msg::kFingerGuess, Msg::kRefreshDaily>();

// Only this award is built.
static const Replies kAward{{Msg::kActivity, [](qov_Stream& body) {
								 body.ReadWord() == ActivityOp::kBaiHuaAward ? MsgDealMgr::DealMsgBaiHuaAward(body) : PendingReply<Msg::kActivity>(body);
							 }}};
