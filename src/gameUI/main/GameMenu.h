#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct HeroData;

// The main menu.
class GameMenu : public LayerEx {
public:
	static constexpr WindowPlace kPlace{12, 3};
	static GameMenu* create();

	void ChangeConvoyBtnState(engine::Node* button); // switches a mine's escort between automatic and by hand
	void ChangeYunShouBtn(); // the same for a divine beast's
	void CreateNearPlayerShow(const HeroData& player); // what can be done with him
	void HideMenuMenuExceptChatMenu(bool hidden);
	void OpenFuLiButton(bool open, int unused = 853); // the panel of gifts
	void SetBottomMenuHide(bool hidden);
	void SetHookMenuState(bool on); // the button of automatic fighting
	void setLockTime(bool shown, int seconds); // nobody may attack the hero for that long
	void ShowConvoyButton(bool shown);
	void TurnOnButtonByLevel(int level);
	void UpDataPetShow(); // the fighting pet's head
	void UpDataShow(); // the hero's portrait, level, experience and power
};
