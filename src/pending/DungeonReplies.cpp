/*
 * Puts the kXiuXian and kTrial messages into one PendingReplies constant.
 */
#include "pending/PendingReplies.h"

static const Replies kDungeon = PendingReplies<Msg::kXiuXian, Msg::kTrial>();
