#include "gameUI/main/GameMenu.h"
#include "engine/Pending.h"

PENDING GameMenu* GameMenu::create() { return nullptr; }
PENDING void GameMenu::TurnOnButtonByLevel(int) {}
PENDING void GameMenu::setLockTime(bool, int) {}
PENDING void GameMenu::ShowConvoyButton(bool) {}
PENDING void GameMenu::UpDataPetShow() {}
PENDING void GameMenu::UpDataShow() {}
PENDING void GameMenu::UpdateFactionWarTimer(int) {}
PENDING void GameMenu::UpdateFactionWarVal(int) {}
