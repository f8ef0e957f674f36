#include "gameUI/main/GameMenu.h"
#include "engine/Pending.h"

PENDING void GameMenu::ChangeConvoyBtnState(engine::Node*) {}
PENDING void GameMenu::ChangeYunShouBtn() {}
PENDING GameMenu* GameMenu::create() { return nullptr; }
PENDING void GameMenu::CreateNearPlayerShow(const HeroData&) {}
PENDING void GameMenu::HideMenuMenuExceptChatMenu(bool) {}
PENDING void GameMenu::OpenFuLiButton(bool, int) {}
PENDING void GameMenu::SetBottomMenuHide(bool) {}
PENDING void GameMenu::SetHookMenuState(bool) {}
PENDING void GameMenu::setLockTime(bool, int) {}
PENDING void GameMenu::ShowConvoyButton(bool) {}
PENDING void GameMenu::TurnOnButtonByLevel(int) {}
PENDING void GameMenu::UpDataPetShow() {}
PENDING void GameMenu::UpDataShow() {}
