/*
 * Yields a null chat strip; its setters keep neither text nor flags, so the order of calls makes
 * no difference.
 */
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "engine/Pending.h"

PENDING ChatMiniShowLayer* ChatMiniShowLayer::create() { return nullptr; }
PENDING void ChatMiniShowLayer::ResetVoiceIcon(bool) {}
// The message is not copied, so the caller's node may end after the call.
PENDING void ChatMiniShowLayer::addChatText(const ChatMsgNode&) {}
PENDING void ChatMiniShowLayer::SetFactionBtnVisible(bool) {}
PENDING void ChatMiniShowLayer::ResetBtnState() {}
PENDING void ChatMiniShowLayer::onFightMode(bool) {}
PENDING void ChatMiniShowLayer::AddRedPointToSheJiao(bool) {}
