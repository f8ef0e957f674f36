/*
 * Gives null for the layer and doesn't read the chat data.
 */
#include "gameUI/main/talk/PlotChatLayer.h"
#include "engine/Pending.h"

PENDING PlotChatLayer* PlotChatLayer::create() { return nullptr; }
PENDING void PlotChatLayer::LoadData(const NpcChatData&) {}
