#include "gameUI/main/menu/GameMenu.h"
#include "engine/Pending.h"

PENDING void GameMenu::addEffectToMenuItem(int, bool, int) {}
PENDING void GameMenu::AddHrMenuItem(const std::string&, const std::string&, engine::Point, int, bool) {}
PENDING void GameMenu::ChangeConvoyBtnState(engine::Node*) {}
PENDING void GameMenu::ChangeYunShouBtn() {}
PENDING GameMenu* GameMenu::create() { return nullptr; }
PENDING void GameMenu::CreateNearPlayerShow(const HeroData&) {}
PENDING void GameMenu::HideMenuMenuExceptChatMenu(bool) {}
PENDING void GameMenu::HideTopMenu() {}
PENDING void GameMenu::OpenFuLiButton(bool, int) {}
PENDING void GameMenu::RemoveMenuItemByTag(int) {}
PENDING void GameMenu::ReSetMenuPosition() {}
PENDING void GameMenu::SetAwardFlag() {}
PENDING void GameMenu::SetBottomMenuHide(bool) {}
PENDING void GameMenu::SetHookMenuState(bool) {}
PENDING void GameMenu::setLockTime(bool, int) {}
PENDING void GameMenu::ShowConvoyButton(bool) {}
PENDING void GameMenu::StartHookCallBack(engine::Node*) {}
PENDING void GameMenu::TurnOnAnimaButton(bool, bool) {}
PENDING void GameMenu::TurnOnBaiHuaButton(bool) {}
PENDING void GameMenu::TurnOnButtonByLevel(int) {}
PENDING void GameMenu::TurnOnCangbaotuButton(bool) {}
PENDING void GameMenu::TurnOnChuangGuanBtn(bool) {}
PENDING void GameMenu::TurnOnConvoyButton(bool) {}
PENDING void GameMenu::TurnOnDailyQuestionButton(bool) {}
PENDING void GameMenu::TurnOnDiscountButton(bool) {}
PENDING void GameMenu::TurnOnFactionWarBtn(bool) {}
PENDING void GameMenu::TurnOnFanpaiButton(bool) {}
PENDING void GameMenu::TurnOnFirstPayButton(bool) {}
PENDING void GameMenu::TurnOnFishingButton(bool) {}
PENDING void GameMenu::TurnOnFlyFaryButton(bool) {}
PENDING void GameMenu::TurnOnKaifuButton(bool) {}
PENDING void GameMenu::TurnOnKunLunShanButton(bool) {}
PENDING void GameMenu::TurnOnLeiTaiButton(bool) {}
PENDING void GameMenu::TurnOnLingMoButton(bool) {}
PENDING void GameMenu::TurnOnLundaoBtn(bool, int) {}
PENDING void GameMenu::TurnOnMarriageCardBtn(bool) {}
PENDING void GameMenu::TurnOnMarriageCardOtherBtn(bool) {}
PENDING void GameMenu::TurnOnMarriageStartBtn(bool, int) {}
PENDING void GameMenu::TurnOnRobButton(bool) {}
PENDING void GameMenu::TurnOnSecondPayButton(bool) {}
PENDING void GameMenu::TurnOnShuQiHuoDongButton(bool) {}
PENDING void GameMenu::TurnOnXinFuKaiFuButton(bool) {}
PENDING void GameMenu::TurnOnZhiGouButton(bool) {}
PENDING void GameMenu::UpDataPetShow() {}
PENDING void GameMenu::UpDataShow() {}
PENDING void GameMenu::UpdateFactionWarTimer(int) {}
PENDING void GameMenu::UpdateFactionWarVal(int) {}
PENDING void GameMenu::TurnOnAutoYunshouButton(bool) {}
PENDING void GameMenu::UpdateJingJieDot() {}
PENDING void GameMenu::CheckShenQiRed() {}
PENDING void GameMenu::TurnOnFeiShengButton(bool) {}
PENDING void GameMenu::ChectLingShouRed() {}
PENDING void GameMenu::ExitCopyCallBack(engine::Node*) {}
PENDING void GameMenu::OpenChristmasIconButton(bool) {}
PENDING void GameMenu::ResetChristmasIconButton() {}
PENDING void GameMenu::UpdateYuRenJieLeft(const YuRenJie&) {}
