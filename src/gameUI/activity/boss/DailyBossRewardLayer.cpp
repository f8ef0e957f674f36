/*
 * Fills the shared star award window with the awards of the daily bosses. init hides the window
 * and asks for the list; DealMsgAwardInfo turns the reply into StarAwards, which the base class
 * draws before it shows the window. A card's claim goes out through Claim, and DealMsgDrawResult
 * marks that card once the server reports success.
 */
#include "gameUI/activity/boss/DailyBossRewardLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/Items.h"
#include "data/PetDataMgr.h"
#include "data/records/Pet.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "net/activity/DailyBoss.h"

using namespace engine;

namespace {

constexpr int kStarsTag = 30;
constexpr int kItemEntry = 1, kPetEntry = 2;

void Claim(int index) { MsgDealMgr::QueryDailyBossInfo(DailyBossOp::kTakeAward, index, 0); }

const StarAwardLook kLook{"ccb/huodong_meiripaohuan4.ccbi", "ccb/huodong_meiripaohuan5.ccbi", "UI/starawardnum_hui.qelp", "dayBoss_paizi_nor.qelp", nullptr, nullptr, nullptr, Claim};

// Empty for what can't be drawn.
Reward ReadEntry(qov_Stream& body) {
	const int type = body.ReadByte();
	if (type == kItemEntry) {
		const int id = body.ReadWord(), count = body.ReadByte();
		// Id and count are already read here, so an item without a picture still leaves the body
		// at the next entry.
		if (!ItemPicture(id).empty()) return {id, count};
	} else if (type == kPetEntry) {
		PetData pet, kind;
		MsgDealMgr::ReadPetInfo(pet, body);
		// kind only proves that the pet is known; the reward carries the pet as it was sent.
		if (PetDataMgr::GetInstance()->FindPetDataById(pet.id, &kind)) return {Reward::kPet, 1, std::make_shared<PetData>(pet)};
	}
	return {};
}

}

DailyBossRewardLayer* DailyBossRewardLayer::create() { return Create<DailyBossRewardLayer>(); }

bool DailyBossRewardLayer::init() {
	if (!InitAwards(kLook)) return false;
	HideUntilFilled();
	MsgDealMgr::QueryDailyBossInfo(DailyBossOp::kAwards, 0, 0);
	return true;
}

void DailyBossRewardLayer::DealMsgAwardInfo(qov_Stream& body) {
	const int stars = body.ReadByte();
	std::vector<StarAward> awards;
	ReadList(body, body.ReadByte(), [&](int index) {
		StarAward& award = awards.emplace_back();
		// The place in the list is the key: Claim sends it, and the result names it again.
		award.key = index;
		award.plate = body.ReadByte();
		award.number = body.ReadWord();
		award.isClaimed = body.ReadByte();
		award.isReached = stars >= award.plate;
		ReadList(body, body.ReadByte(), [&](int) {
			const Reward entry = ReadEntry(body);
			// Each entry is read to keep the body in step, but only the first that can be drawn is
			// kept.
			if (award.reward.id == 0) award.reward = entry;
		});
	});
	ReLoadAwardList(awards);
	// Removed even when the new list is empty, so that no old star count stays behind.
	removeChildByTag(kStarsTag);
	if (!awards.empty()) ShowDigits(this, stars, Digits::kPlain, {calPosToUIByOffset(starnumlabel->position()), Anchor::kLeft, 1, kStarsTag});
}

void DailyBossRewardLayer::DealMsgDrawResult(qov_Stream& body) {
	const int index = body.ReadByte();
	if (body.ReadByte() == Result::kDone) MarkClaimed(index);
	TipText(body);
}
