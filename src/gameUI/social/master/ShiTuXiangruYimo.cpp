/*
 * Shows two sums, coins and ingots, and the percentages that belong to a stage. The stage comes
 * first from onReloadData and then from the stage buttons, and both ways end in ShowShares.
 */
#include "gameUI/social/master/ShiTuXiangruYimo.h"
#include "control/kit/Digits.h"
#include "data/Texts.h"
#include "gameUI/social/master/ShituTaskCell.h"
#include "gameUI/social/master/Stages.h"

enum {
	kClose = 98,
	kFirstStage = 100
};
static constexpr struct {
	int coins, ingots; // percent
} kShares[kApprenticeStages] = {{5, 15}, {10, 20}, {13, 25}, {15, 30}};

ShiTuXiangruYimo* ShiTuXiangruYimo::create() { return engine::Create<ShiTuXiangruYimo>(); }

bool ShiTuXiangruYimo::init() {
	static const Button<ShiTuXiangruYimo> kButtons[] = {
		{kClose, &ShiTuXiangruYimo::CloseWindow},
		{kFirstStage, kFirstStage + kApprenticeStages - 1, &ShiTuXiangruYimo::ShowShares},
	};
	SetButtons("touchshituMenu", kButtons);
	return InitWindow("ccb/shitu_xrym.ccbi", {-140, false});
}

void ShiTuXiangruYimo::onReloadData(int stage, int64_t coins, int64_t ingots) {
	ShowDigits(m_jinbi, coins);
	ShowDigits(m_yuanbao, ingots);
	// Outside 1 to 4 the sums stay shown, but no stage is marked.
	if (stage < 1 || stage > kApprenticeStages) return;
	SetButtonPicture(Item(kFirstStage + stage - 1), StagePicture(Side::Apprentice, stage - 1));
	ShowShares(kFirstStage + stage - 1);
}

// The button id gives the row of the table: 102 is row 2, so 13% and 25%.
void ShiTuXiangruYimo::ShowShares(int button) {
	m_jbpercent->setText(Format("%d%%", kShares[button - kFirstStage].coins));
	m_ybpercent->setText(Format("%d%%", kShares[button - kFirstStage].ingots));
}
