#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The main menu.
class GameMenu : public LayerEx {
public:
	static constexpr WindowPlace kPlace{12, 3};
	static GameMenu* create();

	void setLockTime(bool shown, int seconds); // nobody may attack the hero for that long
	void SetAwardFlag(); // an award for a stage goal waits
	void CheckShenQiRed(); // an artifact can be got
	void ShowConvoyButton(bool shown);
	void TurnOnAutoYunshouButton(bool shown); // walks on with the escort
	void TurnOnFeiShengButton(bool shown); // the ascension
	void TurnOnLeiTaiButton(bool shown); // the ring
	void ChectLingShouRed(); // a spirit beast can be raised
	void TurnOnZhiGouButton(bool shown); // the offer to buy directly
	void UpdateJingJieDot(); // the hero can rise to the next realm
	void TurnOnButtonByLevel(int level);
	void ExitCopyCallBack(engine::Node* sender); // out of a special scene
	void UpDataPetShow(); // the fighting pet's head
	void UpDataShow(); // the hero's portrait, level, experience and power
};
