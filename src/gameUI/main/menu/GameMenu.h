#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct HeroData;
struct YuRenJie;

// The main menu.
class GameMenu : public LayerEx {
public:
	static constexpr WindowPlace kPlace{12, 3};
	static GameMenu* create();

	void ChangeConvoyBtnState(engine::Node* sender); // switches an escort between walking by itself and by hand
	void ChangeYunShouBtn(); // the same for a divine beast's
	void CreateNearPlayerShow(const HeroData& player); // what can be done with him
	void HideMenuMenuExceptChatMenu(bool hidden);
	void OpenFuLiButton(bool open, int unused = 853); // the panel of gifts
	void SetBottomMenuHide(bool hidden);
	void SetHookMenuState(bool on); // the button of automatic fighting
	void setLockTime(bool shown, int seconds); // nobody may attack the hero for that long
	void CheckShenQiRed(); // an artifact can be got
	void ShowConvoyButton(bool shown);
	void TurnOnAutoYunshouButton(bool shown); // walks on with the escort
	void TurnOnFeiShengButton(bool shown); // the ascension
	void ChectLingShouRed(); // a spirit beast can be raised
	void UpdateJingJieDot(); // the hero can rise to the next realm
	void TurnOnButtonByLevel(int level);
	void ExitCopyCallBack(engine::Node* sender); // out of a special scene
	void UpDataPetShow(); // the fighting pet's head
	void UpDataShow(); // the hero's portrait, level, experience and power
	void UpdateFactionWarTimer(int seconds); // until the guild battle
	void UpdateFactionWarVal(int value);

	void OpenChristmasIconButton(bool on); // the festival's, from the store
	void ResetChristmasIconButton(); // its count and time
	void UpdateYuRenJieLeft(const YuRenJie& event); // how often the April fools still give something

	void HideTopMenu(); // folds the upper row
	void StartHookCallBack(engine::Node* sender); // automatic fighting begins
	void AddHrMenuItem(const std::string& normal, const std::string& pressed, engine::Point at, int tag, bool shown);
	void RemoveMenuItemByTag(int tag);
	void addEffectToMenuItem(int tag, bool on, int style); // 1 a red dot
	void ReSetMenuPosition(); // lays the buttons out again
	void SetAwardFlag(); // marks waiting awards

	// Buttons that come and go. They ask themselves whether the player may have them yet.
	void TurnOnBaiHuaButton(bool on);
	void TurnOnCangbaotuButton(bool on);
	void TurnOnChuangGuanBtn(bool on);
	void TurnOnConvoyButton(bool on);
	void TurnOnDailyQuestionButton(bool on);
	void TurnOnDiscountButton(bool on);
	void TurnOnFactionWarBtn(bool on);
	void TurnOnFanpaiButton(bool on);
	void TurnOnFirstPayButton(bool on);
	void TurnOnFishingButton(bool on);
	void TurnOnFlyFaryButton(bool on);
	void TurnOnKaifuButton(bool on);
	void TurnOnKunLunShanButton(bool on);
	void TurnOnLeiTaiButton(bool on);
	void TurnOnLingMoButton(bool on);
	void TurnOnMarriageCardBtn(bool on);
	void TurnOnMarriageCardOtherBtn(bool on);
	void TurnOnRobButton(bool on);
	void TurnOnSecondPayButton(bool on);
	void TurnOnShuQiHuoDongButton(bool on);
	void TurnOnXinFuKaiFuButton(bool on);
	void TurnOnZhiGouButton(bool on);
	void TurnOnAnimaButton(bool on, bool shown);
	void TurnOnLundaoBtn(bool on, int state);
	void TurnOnMarriageStartBtn(bool on, int seconds);
};
