#pragma once
#include "control/LayerEx.h"

// Offers to share the game in a messenger or a chat app, after a moment that is worth it. It stays open for further shares.
class gameShareShowLayer : public LayerEx { // tolua_export
public:
	// The server gives its gift by it (net/shop/ShareGift.h).
	enum Moment {
		kPetsDrawn = 1,
		kArenaChallenge = 2, // the gift is one more
		kTournamentChallenge = 3,
		kServerChosen = 4, // the gift is asked for once the hero has entered
		kTowerFloor = 5, // passed for the first time
		kDungeon = 6,
		kEquipment = 7,
		kMineEscort = 8,
		kPet = 9,
		kPetCaught = 11
	};
	static gameShareShowLayer* create(int moment); // scripts have others // tolua_export
	bool init(int moment);

private:
	using LayerEx::init;
	void OnShare(int button);

	int m_moment = 0;
}; // tolua_export
