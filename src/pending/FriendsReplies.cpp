/*
 * Covers friend message numbers, among them 42, which QueryFriendList sends.
 */
#include "pending/PendingReplies.h"

static const Replies kFriends = PendingReplies<19, 42, 43, 117, 121, 122, 248, 261, 263>();
