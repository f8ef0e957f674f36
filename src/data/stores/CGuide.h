#pragma once
#include "data/records/Figure.h"

class CGuide { // tolua_export
public:
	bool isGuiding = false;
	int guideIndex = 0; // running
	bool isPending = false; // a guide or push waits for the map
	int pendingIndex = -1;
	FloatRect areas[3]; // buttons 823, 824 and 828 of the main menu

	void ClearPending() {
		isPending = false;
		pendingIndex = -1;
	}

	static int GetCurGuideIndex(); // tolua_export
	bool CheckIsGuiding() const { return isGuiding; } // tolua_export
	bool GetPEG() const { return isPending; } // tolua_export
	void SetPFG(bool value) { isPending = value; } // tolua_export
}; // tolua_export
