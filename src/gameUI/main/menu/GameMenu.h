#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct HeroData;
struct YuRenJie;

// The main menu: the hero's header, the experience bar and every button over the map. Each map has a new one, filled from the stores.
// Buttons are known by their tags (MenuButtons.h); what is said of a button that isn't there does nothing.
class GameMenu : public LayerEx {
public:
	static constexpr WindowPlace kPlace{12, 3};
	static GameMenu* create();

	// ---- Buttons by hand. One that is there takes the new picture, place and visibility; the pressed picture isn't used.
	void AddHrMenuItem(const std::string& normal, const std::string& pressed, engine::Point at, int tag, bool shown);
	void AddStaticMenuItem(const std::string& normal, const std::string& pressed, engine::Point at, int tag, bool shown);
	void RemoveMenuItemByTag(int tag);
	void SetButtonVisibleByTag(int tag);
	engine::Menu* getMenuByType(int type) const; // 0 horizontal, 1 vertical, 2 static; else null
	engine::MenuItem* FindButton(int tag) const; // in any of the three, or null

	// ---- Taps. The sender's tag says which button it is, so that others' buttons can stand in.
	void HorMenuCallBack(engine::Node* sender);
	void VerMenuCallBack(engine::Node* sender);
	void StaticMenuCallBack(engine::Node* sender);
	void Tap(int tag); // as if the player had tapped that button, also one that isn't there
	void ExitCopyCallBack(engine::Node* sender); // out of a special scene
	void GoFishingCallBack(engine::Node* sender);
	void KunLunShanCallBack(engine::Node* sender);
	void StartHookCallBack(engine::Node* sender); // automatic fighting begins
	void CanImproveSchedule(float unused = 0); // looks for all that could be improved

	// ---- Where the buttons stand
	void ReSetMenuPosition(); // the bottom row, the column above it, the top row and the activities
	void ResetActiveMenuItem(); // the activities; without any, the next reward or the festival
	void RearrangeStaticMenu(); // the events on the right
	void RearrangeThirdRowMenu();
	void ResetTishiIcon(); // the notices
	void SetBottomMenuHide(bool folded);
	void SetTopMenuHide(); // folds or unfolds
	void HideTopMenu(); // folded at once
	void OpenFuLiButton(bool open, int unused = 853); // the welfare panel
	void HideMenuMenuExceptChatMenu(bool hidden);

	// ---- Buttons that come and go. They ask themselves whether the player may have them here and now.
	void TurnOnButtonByLevel(int level); // all that level and scene decide
	void PushFuncButton(int tag); // makes room for a feature that has just been unlocked
	void ShowConvoyButton(bool on);
	void TuenOnBtnJiaYuanZx(bool on);
	void TurnOnAnimaButton(bool on, bool shown);
	void TurnOnAskJieYiButton(bool on); // for a minute
	void TurnOnAutoYunshouButton(bool on);
	void TurnOnAwardStarButton(bool unused = false);
	void TurnOnBaiHuaButton(bool on);
	void TurnOnBangDingShouJi(bool unused = true);
	void TurnOnBossButton(bool unused = false);
	void TurnOnBtnJiaYuan();
	void TurnOnBtnJiaYuanDecorate();
	void TurnOnBtnJiaYuanXianLv(bool on);
	void TurnOnCangbaotuButton(bool on);
	void TurnOnChengzhangJiHua(bool on);
	void TurnOnChuangGuanBtn(bool on);
	void TurnOnClimbTowerButton(bool unused = false, bool unusedToo = false);
	void TurnOnCombatButton(bool on, bool unused = false);
	void TurnOnConvoyButton(bool on);
	void TurnOnCopyButton(bool on, bool shown);
	void TurnOnDailyQuestionButton(bool on);
	void TurnOnDiscountButton(bool on);
	void TurnOnEmailButton();
	void TurnOnFactionBattleBtn(bool on);
	void TurnOnFactionWarBtn(bool on);
	void TurnOnFahongbaoButton(bool on);
	void TurnOnFanpaiButton(bool on);
	void TurnOnFeiShengButton(bool unused = true);
	void TurnOnFeiShengXiuLianButton(bool unused = true);
	void TurnOnFirstPayButton(bool on);
	void TurnOnFishingButton(bool on);
	void TurnOnFlyFaryButton(bool on);
	void TurnOnFuliButton(bool unused = true);
	void TurnOnHookButton(bool shown);
	void TurnOnInviteBangPaiButton(bool on);
	void TurnOnInviteTeamButton(bool on);
	void TurnOnKaifuButton(bool on);
	void TurnOnKuaFuDuoBao(bool on);
	void TurnOnKunLunShanButton(bool on);
	void TurnOnLeiTaiButton(bool on);
	void TurnOnLingMoButton(bool on);
	void TurnOnLingShuButton(bool shown, int seconds);
	void TurnOnLundaoBtn(bool on, int state);
	void TurnOnMagicFireButton(bool on);
	void TurnOnMarriageCardBtn(bool on);
	void TurnOnMarriageCardOtherBtn(bool on);
	void TurnOnMarriageStartBtn(bool on, int seconds);
	void TurnOnPromoteButton(bool on);
	void TurnOnRenShenGuo(bool on);
	void TurnOnRobButton(bool on);
	void TurnOnSecondPayButton(bool on);
	void TurnOnShuQiHuoDongButton(bool on);
	void TurnOnTangBaoCiFu(bool on);
	void TurnOnWanfaButton(bool shown);
	void TurnOnXinFuKaiFuButton(bool on);
	void TurnOnXingFuDaiButton(bool on);
	void TurnOnYaoShiDuoBao(bool on);
	void TurnOnZhiGouButton(bool on);
	void TurnOnZhongZhiYuan(bool on);
	void OpenWingsIconButton(bool on); // the next reward of a young hero
	void OpenChristmasIconButton(bool on); // the festival's, from the store
	void ResetChristmasIconButton(); // its count and time

	// ---- Switches
	void ChangeConvoyBtnState(engine::Node* button); // an escort between walking by itself and by hand; null finds the button
	void ChangeYunShouBtn(); // the same for a divine beast's
	void SetHookMenuState(bool on); // the button of automatic fighting

	// ---- The header
	void UpDataShow(); // the hero's portrait, level, experience and power
	void UpDataPetShow(); // the fighting pet's head
	void UpdateVipState(int vip);
	void UpdateYuRenJieLeft(const YuRenJie& event); // how often the April fools still give something
	void CreateNearPlayerShow(const HeroData& player); // his card, with what can be done with him

	// ---- Dots and counters
	void addEffectToMenuItem(int tag, bool on, int style); // MenuButton::Effect
	void UpdateRedDot(int tag, bool on);
	void SetGamePlayButtonNum(int tag); // how often it can still be played, from the store
	void CheckCanGetWard(); // the welfare's awards
	void SetAwardFlag(); // a stage goal's
	void CheckEmailButton();
	void ChectZuoQiRed(); // a mount can be got
	void ChectLingShouRed(); // a spirit beast
	void CheckShenQiRed(); // an artifact
	void CheckShuYeRed(); // any of the three, on the folded row
	void UpdateJingJieDot(); // the hero can rise to the next realm
	void ShowHongbaoRedPoint(bool on);
	void ShowXingFuBaoDaiRedPoint(bool on);
	void ShowAskJieYiRedPoint(bool unused);

	// ---- Countdowns
	void setManyTimesExp(bool on, float seconds); // multiplied experience
	void setLockTime(bool on, float seconds); // nobody may attack the hero for that long
	void setOnlineTiming(bool on, int seconds); // until the next online gift
	void RemoveOnlineTimeLabel();
	void setKuaFuDuoBaoTiming(bool unused, int seconds);
	void setAdvaceTiming(bool on, int seconds); // until the dice board's button is back
	void UpdateFactionWarTimer(int seconds); // until the guild battle
	void UpdateFactionWarVal(int value);
	void ShowXJDHTimer(int unused, const std::string& text, int seconds); // the contest's banner
	void ShowWWDXTimer(int unused, const std::string& text, int seconds); // the tournament's
	void ShowMsBossTimer(int seconds); // that of the boss of all servers
	void StartTrialCountdown(int seconds); // at its end the hero leaves the trial
};
