/*
 * Closes a daily game: CloseWindow adds the sound, Finish removes the layer and requests the list.
 */
#include "gameUI/activity/games/DailyGame.h"
#include "control/effects/SoundMgr.h"
#include "net/activity/DailyActivities.h"

void DailyGame::CloseWindow() {
	SoundMgr::GetInstance()->PlayEffect(Style::kSoundClose);
	Finish();
}

void DailyGame::Finish() {
	removeFromParent();
	MsgDealMgr::QueryDailyActivityList(DailyOp::kList, 0);
}
