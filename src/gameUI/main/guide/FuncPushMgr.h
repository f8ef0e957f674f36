#pragma once
#include "engine/Node.h"
#include "engine/Singleton.h"
#include <string>

// Shows that a feature is open from now on, switches its button on and starts its tutorial.
class FuncPushMgr : public Singleton<FuncPushMgr>, public engine::Target {
public:
	void createPushEffectByIndex(int feature); // 0 to 12; during a battle it waits
	bool IsPlaying() const; // one is on screen
	void PlayDeferred(); // the last one that came during a battle
	void CutShort(); // the one on screen counts as seen; its tutorial is left out

	// Of an unknown feature, the first one's icon and place, and no button.
	static std::string getFpIconNameByIndex(int feature);
	static engine::Point getFpIconPosByIndex(int feature); // in the window
	static int getFpIconTagByIndex(int feature);

private:
	void MakeRoomInMenu();
	void FpEffectPlayEnd();
	void DelayShowGuide();

	engine::WeakPtr<engine::Node> m_show; // in the in-game layer, on whose time the rest waits
	int m_pushIndex = 0; // shown last
};
