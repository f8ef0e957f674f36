#pragma once
#include "control/LayerEx.h"

struct HeroData;

// The layer that the game is played on. Every window hangs on it (control/Window.h).
class GameLayer : public LayerEx { // tolua_export
public:
	static GameLayer* create(); // tolua_export
	static GameLayer* Current(); // null before the game is entered and after it was left

	// The next step of a running tutorial; false or none running: nothing.
	void CallGuideNextStep(bool advance); // tolua_export
	void ChooseLayer(int guide); // closes the feature windows, the NPC talk and the item notice; -1 spares none
	void ShowDailyTaskLayerFunc(int page);
	// Guests who may not trade yet (boot/YouKeSMBDControl.h)
	void ShowShiMingOrBinDing(); // asks for what is still missing: the real name, then the phone
	void CloseModule(); // the window that they can't use, and the questions

	void ChangeScene(const HeroData& hero); // loads the map that the hero is on now
	void DealFirstLoadRqest(); // asks for all that the client keeps about the player, once
	bool m_firstLoadSent = false;
	bool m_loading = false; // a map: messages wait

	bool init() override;
	void cleanup() override;
}; // tolua_export
