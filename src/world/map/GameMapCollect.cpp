#include "control/effects/SoundMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "world/map/GameMap.h"

static const float kCollectInterval = 0.1f;
static const int kSoundCollect = 30;

void GameMap::StartCommonCollect(float seconds, engine::Node* target, const std::string& caption, const engine::Callback<bool>& ended) {
	StopCommonCollect();
	m_collect = {target, ended, seconds, 0};
	if (GameLayer* layer = GameLayer::Current()) layer->AddCollectBar(true, 0, caption);
	schedule(&GameMap::OnCollectUpdate, kCollectInterval);
	SoundMgr::GetInstance()->PlayEffect(kSoundCollect, true);
}

void GameMap::OnCollectUpdate(float seconds) {
	m_collect.elapsed += seconds;
	if (!m_collect.target || m_collect.elapsed >= m_collect.seconds) return EndCollect(true);
	if (GameLayer* layer = GameLayer::Current()) layer->AddCollectBar(false, m_collect.elapsed / m_collect.seconds);
}

void GameMap::EndCollect(bool isComplete) {
	if (!isScheduled(&GameMap::OnCollectUpdate)) return;
	unschedule(&GameMap::OnCollectUpdate);
	if (GameLayer* layer = GameLayer::Current()) layer->RemoveCollectBar();
	SoundMgr::GetInstance()->StopAllEffects();
	const Collect over = std::exchange(m_collect, {});
	if (over.target && over.target->isRunning()) over.ended(isComplete);
}
