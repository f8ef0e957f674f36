#include "shell/GameScene.h"
#include "engine/Pending.h"

PENDING void GameScene::ChongZhi(engine::Node*) {}
