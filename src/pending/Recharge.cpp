/*
 * Starts no payment: both scene methods ignore their arguments, and every product number gets the
 * same id.
 */
#include "shell/Recharge.h"
#include "engine/Pending.h"
#include "shell/GameScene.h"

PENDING void GameScene::ChongZhi(engine::Node*) {}
PENDING void GameScene::IosOfficialPayPage_onTouchMenu(int, const std::string&) {}
PENDING std::string StoreProductId(int) { return ""; }
