#pragma once
#include "control/LayerEx.h"

struct FactionBattleInfo;

// Who takes part in the guild battle, and on which conditions.
class BangPaiBattlePage : public LayerEx {
public:
	static constexpr int kTag = 504; // in the guild window
	static BangPaiBattlePage* create();

	void loadbpBattleList(const FactionBattleInfo& battle);
};
