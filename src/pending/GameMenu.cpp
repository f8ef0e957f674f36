#include "gameUI/main/GameMenu.h"
#include "engine/Pending.h"

PENDING GameMenu* GameMenu::create() { return nullptr; }
PENDING void GameMenu::TurnOnButtonByLevel(int) {}
PENDING void GameMenu::setLockTime(bool, int) {}
PENDING void GameMenu::ShowConvoyButton(bool) {}
PENDING void GameMenu::TurnOnZhiGouButton(bool) {}
PENDING void GameMenu::UpDataPetShow() {}
PENDING void GameMenu::UpDataShow() {}
PENDING void GameMenu::TurnOnAutoYunshouButton(bool) {}
PENDING void GameMenu::UpdateJingJieDot() {}
PENDING void GameMenu::SetAwardFlag() {}
PENDING void GameMenu::CheckShenQiRed() {}
PENDING void GameMenu::TurnOnFeiShengButton(bool) {}
PENDING void GameMenu::TurnOnLeiTaiButton(bool) {}
PENDING void GameMenu::ChectLingShouRed() {}
PENDING void GameMenu::ExitCopyCallBack(engine::Node*) {}
