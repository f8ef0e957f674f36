#include "shell/GameScene.h"
#include "boot/LoginMainLayer.h"

static engine::RefPtr<GameScene> s_scene;

GameScene* GameScene::sharedGameScene() {
	if (!s_scene) s_scene = engine::Create<GameScene>();
	return s_scene;
}
GameScene* GameScene::Current() { return s_scene; }
void GameScene::FreeInstance() { s_scene = nullptr; }

bool GameScene::init() { return Scene::init(); }

LoginMainLayer* GameScene::GetLoginConsole() const { return childByTag<LoginMainLayer>(LoginMainLayer::kTag); }
