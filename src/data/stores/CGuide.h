#pragma once
#include "data/records/Figure.h"

class CGuide { // tolua_export
public:
	static constexpr int kNone = -1;

	bool isGuiding = false;
	int guideIndex = 0; // running
	bool isPending = false; // a guide or push waits for the map
	int pendingIndex = kNone;
	int deferredPush = kNone; // a feature that came during a battle, to be shown after it
	FloatRect areas[3]; // buttons 823, 824 and 828 of the main menu

	void ClearPending() {
		isPending = false;
		pendingIndex = kNone;
	}

	static int GetCurGuideIndex(); // tolua_export
	bool CheckIsGuiding() const { return isGuiding; } // tolua_export
	bool GetPEG() const { return isPending; } // tolua_export
	void SetPFG(bool value) { isPending = value; } // tolua_export
}; // tolua_export

CGuide& GuideStore();
