/*
 * Ignores the voice parent node, and GameScene::uploadVoiceData sends nothing.
 */
#include "gameUI/social/chat/ChatVoice.h"
#include "engine/Pending.h"
#include "shell/GameScene.h"

PENDING void ChatVoice::SetParentTarget(engine::Node*) {}
PENDING void GameScene::uploadVoiceData() {}
