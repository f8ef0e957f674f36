/*
 * Takes in the message that the hero has gained a level and turns it into a celebration. The
 * values before and after go into the shared LevelUpInfo, and a notice is queued that stands for
 * them. Low levels get a plain tip, and a running guide or function push ends the work early.
 */
#include "net/hero/LevelUp.h"
#include "boot/device/CallJava.h"
#include "control/Page.h"
#include "data/records/Activity.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "data/stores/CPopInfoQueue.h"
#include "data/stores/DataMgr.h"
#include "engine/platform/Platform.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/notices/NoticeQueue.h"
#include "net/Replies.h"

constexpr int kTextLevelUp = 11613;

namespace MsgDealMgr {

static const int kFirstCelebratedLevel = 6;

void DealMsgUpgrade(qov_Stream& body) {
	DataMgr& data = *DataMgr::GetInstance();
	LevelUpInfo& info = data.Getm_LevelUpInfo();
	info.petIds.clear();
	info.petValues.clear();
	const int oldLevel = body.ReadByte(), heroPower = int(body.ReadUInt()), petPower = int(body.ReadUInt());
	// With a notice for 10 to 11 still queued, a message for 11 to 12 leaves oldLevel at 10 and
	// moves newLevel to 12, so one notice covers both.
	const bool goesOn = data.GetPopInfoQueue().Has(QueueData::kLevelUp); // then both are celebrated at once
	if (!goesOn) {
		info.oldLevel = oldLevel;
		info.heroPowerBefore = heroPower;
		info.petPowerBefore = petPower;
	}
	info.newLevel = body.ReadByte();
	info.heroPowerAfter = int(body.ReadUInt());
	info.petPowerAfter = int(body.ReadUInt());
	ReportRole(RoleEvent::LevelUp);
	if (info.newLevel < kFirstCelebratedLevel) return Tip(kTextLevelUp);
	// The pet lists stay empty on this way out, since they were cleared above and the rest of the
	// body isn't read.
	if (FuncPushMgr::GetInstance()->IsPlaying() || data.GetGuide().isGuiding) return;

	ReadList(body, body.ReadByte(), [&](int) {
		info.petIds.push_back(body.ReadWord());
		info.petValues.push_back(body.ReadByte());
	});
	info.openSlots = body.ReadByte();
	if (!goesOn) QueueNotice(QueueData::kLevelUp);
	engine::platform::reportLevelUp(std::to_string(MyHero().id), info.newLevel);
}

static const Replies kLevelUp{{Msg::kLevelUp, DealMsgUpgrade}};

}
