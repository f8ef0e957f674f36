#include "pending/PendingReplies.h"

static const Replies kActivity = PendingReplies<Msg::kQuiz, Msg::kActivity, Msg::kDailyActivities, Msg::kDiceBoard, Msg::kFishing, Msg::kFingerGuess, Msg::kRefreshDaily>();
