#include "gameUI/main/GameMenu.h"
#include "engine/Pending.h"

PENDING GameMenu* GameMenu::create() { return nullptr; }
PENDING void GameMenu::TurnOnButtonByLevel(int) {}
