/*
 * Gathers changes of the fight power in PowerStore().power and tells their sum in one tip. Each
 * change starts the wait anew: +50 and, before the delay is over, -20 give a single "+30".
 */
#include "control/effects/BattleNumChangeAni.h"
#include "control/Page.h"
#include "control/Window.h"
#include "data/Rules.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/improve/LevelUpDialog.h"
#include <utility>

enum {
	kTextPowerGained = 12000,
	kTextPowerLost = 12001
};

void BattleNumChangeAni::DelayShowBattlePowerChange(int change, float delay) {
	m_delay = delay;
	int& sum = PowerStore().power;
	// Added as double, so the sum can't overflow an int on the way.
	sum = Truncate(double(sum) + change);
	schedule(&BattleNumChangeAni::DelayShowTips);
}

// The notice of a new level shows the gain itself; a battle isn't disturbed.
void BattleNumChangeAni::DelayShowTips(float dt) {
	const bool isLevelUp = IsWindowOpen<LevelUpDialog>();
	m_delay -= dt;
	// A battle only holds the tip back, whereas a level-up ends the wait at once.
	if (!isLevelUp && (m_delay > 0 || IsWindowOpen<BattleLayer>())) return;

	unschedule(&BattleNumChangeAni::DelayShowTips);
	// Emptied even when no tip follows, or the next change would count this one again.
	const int change = std::exchange(PowerStore().power, 0);
	if (isLevelUp || change == 0) return;
	Tip(change > 0 ? Format("[c3]%s +%d[/c3]", Str(kTextPowerGained), change) : Format("[c1]%s %d[/c1]", Str(kTextPowerLost), change));
}
