#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The main menu.
class GameMenu : public LayerEx {
public:
	static constexpr WindowPlace kPlace{12, 3};
	static GameMenu* create();

	void setLockTime(bool shown, int seconds); // nobody may attack the hero for that long
	void ShowConvoyButton(bool shown);
	void TurnOnButtonByLevel(int level);
	void UpDataPetShow(); // the fighting pet's head
	void UpDataShow(); // the hero's portrait, level, experience and power
	void UpdateFactionWarTimer(int seconds); // until the guild battle
	void UpdateFactionWarVal(int value);
};
