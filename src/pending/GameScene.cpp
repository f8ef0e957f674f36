/*
 * Answers scene calls without touching a connection, a dialog or a timer. Callbacks that take a
 * node ignore it, so null is as good as any other.
 */
#include "shell/GameScene.h"
#include "engine/Pending.h"

// Callers get null and must test it before they reach through to the layer.
PENDING GameLayer* GameScene::GetGameLayer() const { return nullptr; }
PENDING void GameScene::ReconnectServer(const std::string&, int) {}
PENDING void GameScene::StopCurConnect() {}
PENDING void GameScene::ReStartGameLogin(bool) {}
PENDING void GameScene::OnReStartCallBack(engine::Node*) {}
PENDING void GameScene::ShowExitDialog() {}
PENDING void GameScene::ShowDisconnectDialog(const std::string&) {}
PENDING void GameScene::CheckNextFight() {}
PENDING void GameScene::DelayUpdatePet(engine::Node*) {}
PENDING void GameScene::ConvoyMineToNextStep() {}
PENDING void GameScene::OnConvoyMineCallBack(engine::Node*, int, int) {}
PENDING void GameScene::ConvoyMineOverCallBack(engine::Node*) {}
PENDING void GameScene::AcceptUserTrade(engine::Node*) {}
PENDING void GameScene::NotAcceptUserTrade(engine::Node*) {}
PENDING void GameScene::StartRemoveUnsedTexTimer() {}
// The text is fixed and no clock is read, so two calls an hour apart give the same string.
PENDING std::string GameScene::GetSysTimeStr() const { return "00:00"; }
