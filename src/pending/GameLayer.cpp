#include "gameUI/main/GameLayer.h"
#include "engine/Pending.h"

PENDING bool GameLayer::CheckCanHook() const { return false; }
PENDING void GameLayer::AddCollectBar(bool, float, const std::string&) {}
PENDING void GameLayer::CallGuideNextStep(bool) {}
PENDING void GameLayer::ChallengeBaZhu(const std::string&) {}
PENDING void GameLayer::ChangeScene(const HeroData&) {}
PENDING void GameLayer::CheckCanImprove() {}
PENDING void GameLayer::CheckHook(bool) {}
PENDING void GameLayer::ChooseLayerWidthNpcChat(int) {}
PENDING void GameLayer::CreateFuncOrPush(int) {}
PENDING void GameLayer::CreateGuideByIndex(int) {}
PENDING void GameLayer::DealFirstLoadRqest() {}
PENDING void GameLayer::EffectPlayEnd(engine::Node* effect) { effect->removeFromParent(); }
PENDING void GameLayer::RemoveCollectBar() {}
PENDING void GameLayer::SetBattleMode(bool on) { m_battleMode = on; }
PENDING void GameLayer::SetHook(bool) {}
PENDING void GameLayer::SetPlotMode(bool on) { m_plotMode = on; }
PENDING void GameLayer::StartAutoUseItemCheck() {}
PENDING void GameLayer::StartGetItemOrMoneyCheck() {}
PENDING void GameLayer::StartPopInfoQueueCheck(float) {}
