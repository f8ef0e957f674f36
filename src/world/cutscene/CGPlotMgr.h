#pragma once

// Plays cutscenes.
class CGPlotMgr {
public:
	static CGPlotMgr* GetInstance();

	void Init();
	void PlayCGEffect(); // the next step
};
