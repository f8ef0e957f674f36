/*
 * Sends gem requests for the fighting positions and takes the replies. The table replaces all
 * stored positions and also carries the bonus percentage into the hero's armour data, which the
 * armour reply fills too. A reply to setting, taking out or upgrading just ends the wait and shows
 * its text, since the change itself arrives with the table.
 */
#include "net/pet/PetGems.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "data/tables/DataConsts.h"
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include <algorithm>
#include <utility>

namespace MsgDealMgr {

// ---- Requests

void QueryDiamondInfo(int op) { Request(Msg::kPetGems).Byte(op).Send(); }

void QueryDiamondXiangQian(int op, int pet, int slot, int gemId) {
	Request request(Msg::kPetGems);
	request.Byte(op).Byte(pet).Byte(slot);
	// The gem id belongs to the message for setting a gem and to no other.
	if (op == GemOp::kSet) request.UInt(gemId);
	request.Send();
}

// ---- Replies

constexpr size_t kGemSlots = 5;

static Diamond ReadGem(qov_Stream& body) {
	Diamond gem;
	gem.kind = body.ReadByte();
	gem.level = body.ReadByte();
	gem.attrType1 = body.ReadByte();
	gem.attrValue1 = int(body.ReadUInt());
	gem.attrType2 = body.ReadByte();
	gem.attrValue2 = int(body.ReadUInt());
	return gem;
}

static PetDiamond ReadPosition(qov_Stream& body) {
	PetDiamond position;
	position.openSlots = body.ReadByte();
	// The number of open slots is also the number of gems that follow.
	ReadList(body, position.openSlots, [&](int) {
		const Diamond& gem = position.gems.emplace_back(ReadGem(body));
		position.gemIds.push_back(DataConsts::getDiamondId(gem.kind, gem.level));
	});
	// Pads the ids to at least five, so three gems leave two zero entries; a longer list is not
	// cut.
	position.gemIds.resize(std::max(position.gemIds.size(), kGemSlots));
	position.totalLevel = body.ReadByte();
	position.percentA = int(body.ReadUInt());
	position.percentB = int(body.ReadUInt());
	return position;
}

static void DealGemTable(qov_Stream& body) {
	std::vector<PetDiamond>& positions = PetStore().diamonds;
	// The old table is kept for the comparison below. After a refused request the store stays
	// empty.
	const std::vector<PetDiamond> before = std::exchange(positions, {});
	if (ReadResult(body)) {
		ReadList(body, body.ReadByte(), [&](int index) {
			positions.push_back(ReadPosition(body));
			// A position without an armour set is still stored; it just has no pieces to give the
			// bonus to.
			if (index >= HeroDetailData::kArmourSets) return;
			for (PetKaiJiaInfo& piece : MyHero().DetailData.petArmour.Write(index)) piece.bonusPercent = positions.back().percentB;
		});
	}
	// A success may be told by the table alone. One without news is what the page asked for when it opened.
	const auto hasSameGems = [](const PetDiamond& one, const PetDiamond& other) { return one.gemIds == other.gemIds; };
	// The form of std::equal with four iterators also counts a different number of positions as a
	// change.
	if (!std::equal(positions.begin(), positions.end(), before.begin(), before.end(), hasSameGems)) PowerStore().gem.Came();
	if (PetStanceLayer* window = FindWindow<PetStanceLayer>()) window->UpdateStanceLayer();
}

void DealDiamondInfo(qov_Stream& body) {
	const int op = body.ReadByte();
	if (op == GemOp::kAll) return DealGemTable(body);
	if (op != GemOp::kSet && op != GemOp::kTakeOut && op != GemOp::kUpgrade) return;
	PowerStore().gem.Came();
	body.ReadByte(); // how it went; a change comes with the whole table
	TipText(body);
}

static const Replies kGemReplies{{Msg::kPetGems, DealDiamondInfo}};

}
