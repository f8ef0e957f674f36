#include "gameUI/main/GameLayer.h"
#include "engine/Pending.h"

PENDING void GameLayer::CallGuideNextStep(bool) {}
PENDING void GameLayer::ChangeScene(const HeroData&) {}
PENDING void GameLayer::DealFirstLoadRqest() {}
PENDING void GameLayer::ChooseLayer(int) {}
PENDING void GameLayer::ShowDailyTaskLayerFunc(int) {}
PENDING void GameLayer::ShowShiMingOrBinDing() {}
PENDING void GameLayer::CloseModule() {}
