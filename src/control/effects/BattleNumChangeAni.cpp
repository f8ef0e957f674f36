#include "control/effects/BattleNumChangeAni.h"
#include "control/Page.h"
#include "control/Window.h"
#include "data/Rules.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/DataMgr.h"
#include <utility>

enum {
	kTextPowerGained = 12000,
	kTextPowerLost = 12001
};
enum {
	kTagBattle = 31,
	kTagLevelUp = 76
}; // in the in-game layer

void BattleNumChangeAni::DelayShowBattlePowerChange(int change, float delay) {
	m_delay = delay;
	int& sum = DataMgr::GetInstance()->GetBattleNumAni().power;
	sum = Truncate(double(sum) + change);
	schedule(&BattleNumChangeAni::DelayShowTips);
}

// The notice of a new level shows the gain itself; a battle isn't disturbed.
void BattleNumChangeAni::DelayShowTips(float dt) {
	const engine::Node* layer = InGameLayer();
	const bool isLevelUp = layer && layer->childByTag(kTagLevelUp);
	m_delay -= dt;
	if (!isLevelUp && (m_delay > 0 || (layer && layer->childByTag(kTagBattle)))) return;

	unschedule(&BattleNumChangeAni::DelayShowTips);
	const int change = std::exchange(DataMgr::GetInstance()->GetBattleNumAni().power, 0);
	if (isLevelUp || change == 0) return;
	Tip(change > 0 ? Format("[c3]%s +%d[/c3]", Str(kTextPowerGained), change) : Format("[c1]%s %d[/c1]", Str(kTextPowerLost), change));
}
