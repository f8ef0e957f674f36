#pragma once
#include "data/stores/DataMgr.h"
#include "shell/helpers/AwaitedAnswer.h"

// What raises the fight power, while its answer is awaited, and the change that is still to be shown.
class CBattleNumAni { // tolua_export
public:
	AwaitedAnswer formation, upgrade; // these answers show the change, and so does the next
	AwaitedAnswer sacrifice; // to what uses pets up: until then the next request could take others than the player sees
	int petPower = 0; // of the fighting pets, before
	int power = 0; // waiting for its animation

	// Each next step has another price, which the player must see before he pays.
	AwaitedAnswer skill, realm, spiritCore, armour, gem, bloodline;
	struct {
		AwaitedAnswer strengthening, upgrade, refining;
	} forge;
}; // tolua_export

inline CBattleNumAni& PowerStore() { return DataMgr::GetInstance()->GetBattleNumAni(); }
