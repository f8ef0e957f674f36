#pragma once
#include "control/LayerEx.h"

class qov_Stream;
struct HeroData;

// The layer that the game is played on: the map, the menu, the trackers and every window hang on it (control/Window.h).
class GameLayer : public LayerEx { // tolua_export
public:
	static GameLayer* create(); // tolua_export
	static GameLayer* Current(); // null before the game is entered and after it was left

	// ---- Loading: behind the loading screen, a step a tick
	void ChangeScene(const HeroData& hero); // loads the map that the hero is on now; nearly all windows close
	void DealFirstLoadRqest(); // asks for what the client keeps about the player: most of it once, some for every map
	bool m_firstLoadSent = false;
	bool m_loading = false; // a map: messages wait

	// ---- Automatic fighting. The player's wish stands in CWorld::isHook; this follows it.
	void CheckHook(bool nearest); // handed on to GameMap::SearchMonster
	void SetHook(bool on);
	bool CheckCanHook() const; // the scene has monsters
	bool IsHooking() const { return m_hooking; }

	// ---- Modes
	void SetBattleMode(bool on); // a battle covers the map
	void SetPlotMode(bool on); // a cutscene runs on the map, above the interface
	bool m_battleMode = false;
	bool m_plotMode = false;
	void AddCollectBar(bool create, float fraction, const std::string& caption); // else only its length changes
	void RemoveCollectBar();

	// ---- Checks
	void StartPopInfoQueueCheck(float interval = 0.1f); // shows the queued notices (CPopInfoQueue) when nothing is in the way
	void StartAutoUseItemCheck(); // suggests items to use and to wear
	void StartGetItemOrMoneyCheck(); // what was gained flies to the bag
	void CheckCanImprove();

	// ---- Guides
	void CreateGuideByIndex(int index);
	void CreateFuncOrPush(int index); // below 100 a guide, else a feature
	void CallGuideNextStep(bool advance); // the next step of a running tutorial; false or none running: nothing. // tolua_export
	void ChooseLayerWidthNpcChat(int guide); // closes the feature windows; -1 spares none

	// ---- Questions and effects
	void ChallengeBaZhu(const std::string& name); // the tower's lord
	void EffectPlayEnd(engine::Node* effect); // removes it

	bool init() override;
	void cleanup() override;

private:
	bool m_hooking = false;
}; // tolua_export
