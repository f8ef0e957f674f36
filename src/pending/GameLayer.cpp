#include "gameUI/main/GameLayer.h"
#include "engine/Pending.h"

PENDING void GameLayer::CallGuideNextStep(bool) {}
PENDING void GameLayer::ChangeScene(const HeroData&) {}
PENDING void GameLayer::DealFirstLoadRqest() {}
