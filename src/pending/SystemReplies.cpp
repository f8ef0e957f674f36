#include "pending/PendingReplies.h"

static const Replies kSystem = PendingReplies<Msg::kNoticeBoard, Msg::kFailure, Msg::kPlayTime, Msg::kExpBonus, Msg::kQueuedNotice>();
