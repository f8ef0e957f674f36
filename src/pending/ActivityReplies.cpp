#include "pending/PendingReplies.h"

static const Replies kActivity = PendingReplies<Msg::kQuiz, Msg::kActivity, Msg::kDailyActivities, Msg::kDiceBoard, Msg::kFishing, Msg::kOfflineExp, Msg::kFingerGuess, Msg::kRefreshDaily>();
