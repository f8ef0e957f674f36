/*
 * Puts the player's own hero beside the rewards; reading the state, showing the rewards and
 * claiming are left to PayRewardPage.
 */
#include "gameUI/shop/recharge/SecondPayPage.h"
#include "control/kit/Figures.h"
#include "data/stores/CHero.h"
#include "net/shop/Welfare.h"

SecondPayPage* SecondPayPage::create() { return engine::Create<SecondPayPage>(); }

bool SecondPayPage::init() {
	if (!InitRewards("ccb/cichong.ccbi", WelfareEvent::kSecondPay)) return false;
	ShowHeroFigure(Root(), MyHero(), {kFigurePlace, Anchor::kBottomLeft, 1, kFigureTag});
	return true;
}
