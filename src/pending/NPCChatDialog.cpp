/*
 * Opens no chat: create returns null and the data is ignored.
 */
#include "gameUI/main/NPCChatDialog.h"
#include "engine/Pending.h"

PENDING NPCChatDialog* NPCChatDialog::create() { return nullptr; }
PENDING void NPCChatDialog::SetData(const NpcChatData&) {}
