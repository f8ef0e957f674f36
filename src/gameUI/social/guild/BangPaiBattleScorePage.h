#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct FactionBattleScoreInfo;

// The score of a guild battle.
class BangPaiBattleScorePage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{210, 10};
	static BangPaiBattleScorePage* create();

	void loadbpBattleScoreList(const FactionBattleScoreInfo& score);
};
