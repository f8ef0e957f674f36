/*
 * Yields no task dialog, only null, and leaves the task message's stream unread.
 */
#include "gameUI/main/NPCChatTaskDialog.h"
#include "engine/Pending.h"

PENDING NPCChatTaskDialog* NPCChatTaskDialog::create() { return nullptr; }
PENDING void NPCChatTaskDialog::CreateGuideArrow() {}
PENDING void NPCChatTaskDialog::DealTaskNetMsg(qov_Stream&) {}
