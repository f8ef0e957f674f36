#pragma once

// Shows that a feature is open from now on.
class FuncPushMgr {
public:
	static FuncPushMgr* GetInstance();

	void createPushEffectByIndex(int feature);
	bool IsPlaying() const; // one is on screen
	void PlayDeferred(); // the one that came during a battle
};
