/*
 * Accepts every menu call without building or altering a button. create() gives null, and so do
 * getMenuByType and FindButton, whatever number they are asked for. Adding, removing, switching
 * and timing calls leave no trace, so they can come in any order, be repeated, or come without
 * their counterpart. Callers must therefore test the returned pointers and must not read a
 * button's state back to learn what was switched on.
 */
#include "gameUI/main/menu/GameMenu.h"
#include "engine/Pending.h"

PENDING GameMenu* GameMenu::create() { return nullptr; }
// The texts are references and are not copied, so temporaries may be passed. The item is not
// registered, and FindButton still returns null afterwards.
PENDING void GameMenu::AddHrMenuItem(const std::string&, const std::string&, engine::Point, int, bool) {}
PENDING void GameMenu::AddStaticMenuItem(const std::string&, const std::string&, engine::Point, int, bool) {}
// No lookup takes place, so an unknown tag and a second removal of the same tag are both accepted.
PENDING void GameMenu::RemoveMenuItemByTag(int) {}
PENDING void GameMenu::SetButtonVisibleByTag(int) {}
// Null for every type; check it before adding children to the menu.
PENDING engine::Menu* GameMenu::getMenuByType(int) const { return nullptr; }
// Null is the answer for a button that is not there, so callers should treat it as an ordinary
// result.
PENDING engine::MenuItem* GameMenu::FindButton(int) const { return nullptr; }
// The sender is not dereferenced in this or the other menu callbacks, so null may be passed.
PENDING void GameMenu::HorMenuCallBack(engine::Node*) {}
PENDING void GameMenu::VerMenuCallBack(engine::Node*) {}
PENDING void GameMenu::StaticMenuCallBack(engine::Node*) {}
// Does not go on to the menu callbacks above, so a tap by number has none of their effects.
PENDING void GameMenu::Tap(int) {}
PENDING void GameMenu::ExitCopyCallBack(engine::Node*) {}
PENDING void GameMenu::GoFishingCallBack(engine::Node*) {}
PENDING void GameMenu::KunLunShanCallBack(engine::Node*) {}
PENDING void GameMenu::StartHookCallBack(engine::Node*) {}
// The elapsed time is not added up, so skipped or uneven calls make no difference.
PENDING void GameMenu::CanImproveSchedule(float) {}
PENDING void GameMenu::ReSetMenuPosition() {}
PENDING void GameMenu::ResetActiveMenuItem() {}
PENDING void GameMenu::RearrangeStaticMenu() {}
PENDING void GameMenu::RearrangeThirdRowMenu() {}
PENDING void GameMenu::ResetTishiIcon() {}
PENDING void GameMenu::SetBottomMenuHide(bool) {}
PENDING void GameMenu::SetTopMenuHide() {}
PENDING void GameMenu::HideTopMenu() {}
PENDING void GameMenu::OpenFuLiButton(bool, int) {}
PENDING void GameMenu::HideMenuMenuExceptChatMenu(bool) {}
// The level is not compared with anything; going from 10 to 20 and back to 10 leaves the menu
// unchanged.
PENDING void GameMenu::TurnOnButtonByLevel(int) {}
PENDING void GameMenu::PushFuncButton(int) {}
PENDING void GameMenu::ShowConvoyButton(bool) {}
// In this switch and those that follow, true and false have the same result, and no earlier
// setting is remembered.
PENDING void GameMenu::TuenOnBtnJiaYuanZx(bool) {}
PENDING void GameMenu::TurnOnAnimaButton(bool, bool) {}
PENDING void GameMenu::TurnOnAskJieYiButton(bool) {}
PENDING void GameMenu::TurnOnAutoYunshouButton(bool) {}
PENDING void GameMenu::TurnOnAwardStarButton(bool) {}
PENDING void GameMenu::TurnOnBaiHuaButton(bool) {}
PENDING void GameMenu::TurnOnBangDingShouJi(bool) {}
PENDING void GameMenu::TurnOnBossButton(bool) {}
PENDING void GameMenu::TurnOnBtnJiaYuan() {}
PENDING void GameMenu::TurnOnBtnJiaYuanDecorate() {}
PENDING void GameMenu::TurnOnBtnJiaYuanXianLv(bool) {}
PENDING void GameMenu::TurnOnCangbaotuButton(bool) {}
PENDING void GameMenu::TurnOnChengzhangJiHua(bool) {}
PENDING void GameMenu::TurnOnChuangGuanBtn(bool) {}
PENDING void GameMenu::TurnOnClimbTowerButton(bool, bool) {}
PENDING void GameMenu::TurnOnCombatButton(bool, bool) {}
PENDING void GameMenu::TurnOnConvoyButton(bool) {}
PENDING void GameMenu::TurnOnCopyButton(bool, bool) {}
PENDING void GameMenu::TurnOnDailyQuestionButton(bool) {}
PENDING void GameMenu::TurnOnDiscountButton(bool) {}
PENDING void GameMenu::TurnOnEmailButton() {}
PENDING void GameMenu::TurnOnFactionBattleBtn(bool) {}
PENDING void GameMenu::TurnOnFactionWarBtn(bool) {}
PENDING void GameMenu::TurnOnFahongbaoButton(bool) {}
PENDING void GameMenu::TurnOnFanpaiButton(bool) {}
PENDING void GameMenu::TurnOnFeiShengButton(bool) {}
PENDING void GameMenu::TurnOnFeiShengXiuLianButton(bool) {}
PENDING void GameMenu::TurnOnFirstPayButton(bool) {}
PENDING void GameMenu::TurnOnFishingButton(bool) {}
PENDING void GameMenu::TurnOnFlyFaryButton(bool) {}
PENDING void GameMenu::TurnOnFuliButton(bool) {}
PENDING void GameMenu::TurnOnHookButton(bool) {}
PENDING void GameMenu::TurnOnInviteBangPaiButton(bool) {}
PENDING void GameMenu::TurnOnInviteTeamButton(bool) {}
PENDING void GameMenu::TurnOnKaifuButton(bool) {}
PENDING void GameMenu::TurnOnKuaFuDuoBao(bool) {}
PENDING void GameMenu::TurnOnKunLunShanButton(bool) {}
PENDING void GameMenu::TurnOnLeiTaiButton(bool) {}
PENDING void GameMenu::TurnOnLingMoButton(bool) {}
// The number is dropped along with the flag, so it need not be valid when switching off.
PENDING void GameMenu::TurnOnLingShuButton(bool, int) {}
PENDING void GameMenu::TurnOnLundaoBtn(bool, int) {}
PENDING void GameMenu::TurnOnMagicFireButton(bool) {}
PENDING void GameMenu::TurnOnMarriageCardBtn(bool) {}
PENDING void GameMenu::TurnOnMarriageCardOtherBtn(bool) {}
PENDING void GameMenu::TurnOnMarriageStartBtn(bool, int) {}
PENDING void GameMenu::TurnOnPromoteButton(bool) {}
PENDING void GameMenu::TurnOnRenShenGuo(bool) {}
PENDING void GameMenu::TurnOnRobButton(bool) {}
PENDING void GameMenu::TurnOnSecondPayButton(bool) {}
PENDING void GameMenu::TurnOnShuQiHuoDongButton(bool) {}
PENDING void GameMenu::TurnOnTangBaoCiFu(bool) {}
PENDING void GameMenu::TurnOnWanfaButton(bool) {}
PENDING void GameMenu::TurnOnXinFuKaiFuButton(bool) {}
PENDING void GameMenu::TurnOnXingFuDaiButton(bool) {}
PENDING void GameMenu::TurnOnYaoShiDuoBao(bool) {}
PENDING void GameMenu::TurnOnZhiGouButton(bool) {}
PENDING void GameMenu::TurnOnZhongZhiYuan(bool) {}
PENDING void GameMenu::OpenWingsIconButton(bool) {}
PENDING void GameMenu::OpenChristmasIconButton(bool) {}
PENDING void GameMenu::ResetChristmasIconButton() {}
// The node is not kept, so it may be destroyed once this returns.
PENDING void GameMenu::ChangeConvoyBtnState(engine::Node*) {}
PENDING void GameMenu::ChangeYunShouBtn() {}
PENDING void GameMenu::SetHookMenuState(bool) {}
PENDING void GameMenu::UpDataShow() {}
PENDING void GameMenu::UpDataPetShow() {}
PENDING void GameMenu::UpdateVipState(int) {}
PENDING void GameMenu::UpdateYuRenJieLeft(const YuRenJie&) {}
PENDING void GameMenu::CreateNearPlayerShow(const HeroData&) {}
// No effect is attached, so a call that turns it off needs no earlier call that turned it on.
PENDING void GameMenu::addEffectToMenuItem(int, bool, int) {}
// Red dots are not counted: (5, true) twice and then (5, false) once leaves nothing behind.
PENDING void GameMenu::UpdateRedDot(int, bool) {}
PENDING void GameMenu::SetGamePlayButtonNum(int) {}
PENDING void GameMenu::CheckCanGetWard() {}
PENDING void GameMenu::SetAwardFlag() {}
PENDING void GameMenu::CheckEmailButton() {}
PENDING void GameMenu::ChectZuoQiRed() {}
PENDING void GameMenu::ChectLingShouRed() {}
PENDING void GameMenu::CheckShenQiRed() {}
PENDING void GameMenu::CheckShuYeRed() {}
PENDING void GameMenu::UpdateJingJieDot() {}
PENDING void GameMenu::ShowHongbaoRedPoint(bool) {}
PENDING void GameMenu::ShowXingFuBaoDaiRedPoint(bool) {}
PENDING void GameMenu::ShowAskJieYiRedPoint(bool) {}
// The seconds are not counted down, so nothing expires later and no follow-up call is triggered.
PENDING void GameMenu::setManyTimesExp(bool, float) {}
PENDING void GameMenu::setLockTime(bool, float) {}
PENDING void GameMenu::setOnlineTiming(bool, int) {}
// Can be called without an earlier setOnlineTiming, and more than once.
PENDING void GameMenu::RemoveOnlineTimeLabel() {}
PENDING void GameMenu::setKuaFuDuoBaoTiming(bool, int) {}
PENDING void GameMenu::setAdvaceTiming(bool, int) {}
PENDING void GameMenu::UpdateFactionWarTimer(int) {}
PENDING void GameMenu::UpdateFactionWarVal(int) {}
// The text is not copied and no timer holds a reference to it, so it need not outlive the call.
PENDING void GameMenu::ShowXJDHTimer(int, const std::string&, int) {}
PENDING void GameMenu::ShowWWDXTimer(int, const std::string&, int) {}
PENDING void GameMenu::ShowMsBossTimer(int) {}
// No countdown runs, so zero and negative values behave like any other number.
PENDING void GameMenu::StartTrialCountdown(int) {}
