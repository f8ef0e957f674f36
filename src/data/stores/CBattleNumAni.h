#pragma once
#include "data/stores/DataMgr.h"
#include "shell/helpers/AwaitedAnswer.h"

// The change of the fight power that is still to be shown. While a pet page waits for its reply, that reply shows it.
class CBattleNumAni { // tolua_export
public:
	AwaitedAnswer formation, upgrade;
	AwaitedAnswer sacrifice; // to what uses pets up: until then the next request could take others than the player sees
	int petPower = 0; // of the fighting pets, before
	int power = 0; // waiting for its animation

	// What raises it step by step. Each has another price, which the player must see before he pays.
	AwaitedAnswer skill, realm, spiritCore, forge, armour, gem, bloodline;
	AwaitedAnswer refiningInfo; // whose answer looks like some of the forge's own
}; // tolua_export

inline CBattleNumAni& PowerStore() { return DataMgr::GetInstance()->GetBattleNumAni(); }
