#include "boot/qov_check_version.h"
#include "data/tables/DataConsts.h"
#include "engine/Pending.h"
#include "shell/GameScene.h"

PENDING engine::Scene* qov_check_version::scene() {
	GameScene* game = GameScene::sharedGameScene();
	game->ReconnectServer(SERVER_HOST, SERVER_PORT);
	return game;
}
PENDING std::string qov_check_version::GetStorageDirectory() { return ""; }
