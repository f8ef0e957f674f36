#pragma once
#include "control/LayerEx.h"

// Offers to share the game in a messenger or a chat app, after a moment that is worth it. It stays open for further shares.
class gameShareShowLayer : public LayerEx { // tolua_export
public:
	enum Moment {
		kServerChosen = 4,
		kTowerFloor = 5, // passed for the first time
		kDungeon = 6,
		kEquipment = 7,
		kPet = 9
	};
	static gameShareShowLayer* create(int moment); // others come from scripts and pages // tolua_export
	bool init(int moment);

private:
	using LayerEx::init;
	void OnShare(int button);

	int m_moment = 0;
}; // tolua_export
