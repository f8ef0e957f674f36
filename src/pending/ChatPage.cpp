/*
 * Yields a null page, and added chat lines are not stored.
 */
#include "gameUI/social/chat/ChatPage.h"
#include "engine/Pending.h"

PENDING ChatPage* ChatPage::create() { return nullptr; }
PENDING void ChatPage::addChatLine(const ChatMsgNode&) {}
