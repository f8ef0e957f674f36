#include "gameUI/main/layer/GameLayer.h"
#include "engine/Pending.h"

PENDING void GameLayer::CallGuideNextStep(bool) {}
PENDING void GameLayer::ChallengeBaZhu(const std::string&) {}
PENDING void GameLayer::CheckCanImprove() {}
PENDING void GameLayer::ChooseLayer(int) {}
PENDING void GameLayer::ChooseLayerWidthNpcChat(int) {}
PENDING void GameLayer::CreateFuncOrPush(int) {}
PENDING void GameLayer::requestPicHttp() {}
PENDING void GameLayer::SetPlotMode(bool on) { m_plotMode = on; }
PENDING void GameLayer::ShowAllServerMsg() {}
PENDING void GameLayer::ShowDailyTaskLayerFunc(int) {}
PENDING void GameLayer::ShowLevelUpEffect() {}
PENDING void GameLayer::ShowMsBossHpBar(bool, int, const std::string&, int, int, int, int, const std::vector<int>&) {}
PENDING void GameLayer::StartAutoUseItemCheck() {}
PENDING void GameLayer::StartGetItemOrMoneyCheck() {}
PENDING void GameLayer::StartPopInfoQueueCheck(float) {}
