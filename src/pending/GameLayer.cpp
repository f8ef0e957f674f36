#include "gameUI/main/GameLayer.h"
#include "engine/Pending.h"
PENDING void GameLayer::AddCollectBar(bool, float, const std::string&) {}
PENDING void GameLayer::CallGuideNextStep(bool) {}
PENDING void GameLayer::ChallengeBaZhu(const std::string&) {}
PENDING void GameLayer::CheckCanImprove() {}
PENDING void GameLayer::ChooseLayerWidthNpcChat(int) {}
PENDING void GameLayer::CreateFuncOrPush(int) {}
PENDING void GameLayer::CreateGuideByIndex(int) {}
PENDING void GameLayer::EffectPlayEnd(engine::Node* effect) { effect->removeFromParent(); }
PENDING void GameLayer::RemoveCollectBar() {}
PENDING void GameLayer::SetBattleMode(bool on) { m_battleMode = on; }
PENDING void GameLayer::SetPlotMode(bool on) { m_plotMode = on; }
PENDING void GameLayer::ShowAllServerMsg() {}
PENDING void GameLayer::StartAutoUseItemCheck() {}
PENDING void GameLayer::StartGetItemOrMoneyCheck() {}
PENDING void GameLayer::StartPopInfoQueueCheck(float) {}
PENDING void GameLayer::requestPicHttp() {}
PENDING void GameLayer::ShowMsBossHpBar(bool, int, const std::string&, int, int, int, int, const std::vector<int>&) {}
PENDING void GameLayer::ShowLevelUpEffect() {}
PENDING void GameLayer::ChooseLayer(int) {}
PENDING void GameLayer::ShowDailyTaskLayerFunc(int) {}
