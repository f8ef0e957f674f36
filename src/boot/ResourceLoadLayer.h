#pragma once
#include "control/LayerEx.h"

// Covers the screen while a map is loaded, and loads the map's pictures meanwhile.
class ResourceLoadLayer : public LayerEx {
public:
	static constexpr int kTag = 4, kZ = 102; // in the game scene

	static ResourceLoadLayer* create();

	void ResByid(int mapId); // the map whose pictures come next
	void LoadResoruce(); // one picture; the progress grows by one
	bool isLoadingRes() const; // all of them are there
	void setProgress(int percent); // kept within 0 and 100; it never falls
	int GetProgress() const;
};
