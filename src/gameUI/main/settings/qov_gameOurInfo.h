#pragma once
#include "control/LayerEx.h"

// How the player can reach those who run the game.
class qov_gameOurInfo : public LayerEx { // tolua_export
public:
	static qov_gameOurInfo* create(); // tolua_export
	bool init() override;

private:
	WIDGETS(Label, m_Label, 2);
}; // tolua_export
