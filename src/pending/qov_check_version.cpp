/*
 * Goes straight on to the game: an empty scene is returned, and a posted call connects the game
 * scene and runs it.
 */
#include "boot/qov_check_version.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "engine/Pending.h"
#include "shell/GameScene.h"

// The game scene follows at once, and is connected.
static void GoOn() {
	GameScene* game = GameScene::sharedGameScene();
	game->ReconnectServer(SERVER_HOST, SERVER_PORT);
	engine::director().runScene(game);
}

PENDING engine::Scene* qov_check_version::scene() {
	// Posted, not called: the caller still has to run the scene returned here, which would
	// otherwise replace the game scene.
	engine::director().post(GoOn);
	return engine::Scene::create();
}
PENDING std::string qov_check_version::GetStorageDirectory() { return ""; }
