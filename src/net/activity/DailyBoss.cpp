/*
 * Exchanges the messages about the daily bosses and spreads the replies over the stores, the open
 * windows and the notice queue. DealDailyBoss reads the operation and chooses the reader for the
 * rest. Attempts, the last fight and the star award are stored even if no window shows them,
 * whereas lists of awards and draw results are dropped without their window.
 */
#include "net/activity/DailyBoss.h"
#include "data/stores/CDailyBoss.h"
#include "data/stores/CMainMenu.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/activity/boss/DailyBossRewardLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/notices/NoticeQueue.h"
#include "net/Common.h"
#include "net/Refusal.h"
#include "net/Replies.h"
#include "shell/link/Messages.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {
void QueryDailyBossInfo(int op, int groupOrAward, int bossId) {
	// The group always precedes the boss. An operation outside these four, such as kClose, is sent
	// without either value.
	bool hasBoth = op == DailyBossOp::kRefresh || op == DailyBossOp::kForScripts;
	Request(Msg::kDailyBoss).Byte(op).ByteIf(hasBoth || op == DailyBossOp::kTakeAward, groupOrAward).ByteIf(hasBoth || op == DailyBossOp::kFight, bossId).Send();
}
}

namespace {

void DealBosses(int op, qov_Stream& body) {
	if (DailyBossLayer* window = FindWindow<DailyBossLayer>()) {
		// DealDailyBoss has already taken the operation; the window reads from that byte on, so
		// the stream steps back by one.
		body.Seek(-1, 0);
		return window->TaskInfoShowReg(body);
	}
	body.ReadByte(); // only the window needs what stands before and behind the attempts
	// The second form has one more byte in front of the attempts: they are the second byte behind
	// the operation for kTask1, the third for kTask2.
	if (op == DailyBossOp::kTask2) body.ReadByte();
	DailyBossLayer::StoreAttempts(body.ReadByte());
}

void DealFought(qov_Stream& body) {
	CDailyBoss& fight = BossStore();
	body.ReadByte(); // nothing shows it
	fight.score = int(body.ReadUInt());
	fight.stars = body.ReadByte();
	fight.mode = body.ReadByte();
	fight.second = body.ReadByte();
	fight.third = body.ReadByte();
	// The notice carries only its kind, so the result must be in the store before it is queued.
	QueueNotice(QueueData::kBossStars);
}

void DealBought(qov_Stream& body) {
	if (body.ReadByte() == Result::kFailed) return ReadRefusal(body);
	const int attempts = body.ReadByte();
	// Stored first and regardless of the window, which is only told if it is open.
	DailyBossLayer::StoreAttempts(attempts);
	if (DailyBossLayer* window = FindWindow<DailyBossLayer>()) window->UpdateBossTimes(attempts);
}

void DealStarAward(qov_Stream& body) {
	CMainMenu& store = MenuStore();
	store.hasStarAward = body.ReadByte() == 1;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnAwardStarButton(store.hasStarAward);
}

void DealDailyBoss(qov_Stream& body) {
	if (!InGameLayer()) return;
	// May be null; the two operations that need it check for that.
	DailyBossRewardLayer* awards = FindWindow<DailyBossRewardLayer>();
	switch (const int op = body.ReadByte()) {
	case DailyBossOp::kTask1:
	case DailyBossOp::kTask2: return DealBosses(op, body);
	case DailyBossOp::kClose: return RemoveWindow<DailyBossLayer>();
	case DailyBossOp::kFight: return DealFought(body);
	case DailyBossOp::kBuyAttempts: return DealBought(body);
	case DailyBossOp::kStarAward: return DealStarAward(body);
	case DailyBossOp::kAwards:
		if (awards) awards->DealMsgAwardInfo(body);
		break;
	case DailyBossOp::kTakeAward:
		if (awards) awards->DealMsgDrawResult(body);
		break;
	}
}

const Replies kDailyBoss{{Msg::kDailyBoss, DealDailyBoss}};

}
