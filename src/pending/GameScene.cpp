#include "shell/GameScene.h"
#include "engine/Pending.h"

PENDING GameScene* GameScene::sharedGameScene() { return nullptr; }
PENDING void GameScene::StartRemoveUnsedTexTimer() {}
