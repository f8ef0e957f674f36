/*
 * Yields a null page, and selecting a friend by id does nothing.
 */
#include "gameUI/social/friends/FriendChatPage.h"
#include "engine/Pending.h"

PENDING FriendChatPage* FriendChatPage::create() { return nullptr; }
PENDING void FriendChatPage::SelFrirendById(int) {}
