/*
 * Requests the armour of the fighting positions or the strengthening of one piece, and writes the
 * replies into the hero's detail data. A full table replaces quality, level, value and bonus; a
 * strengthening reply changes just quality and level of one piece. DealArmour then ends the wait,
 * shows the text and redraws the open page on success.
 */
#include "net/pet/PetArmour.h"
#include "control/Page.h"
#include "control/Window.h"
#include "control/kit/Follow.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CHero.h"
#include "gameUI/pet/stance/PetArmourPage.h"
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// ---- Requests

void QueryPetArmorInfo() { Request(Msg::kPetArmour).Byte(ArmourOp::kAll).Send(); }
// Pieces count from 0 here but from 1 in the message, so piece 0 is sent as 1; the reply is turned
// back below.
void QueryPetArmor(int position, int piece, int autoUse) { Request(Msg::kPetArmour).Byte(ArmourOp::kStrengthen).Byte(position).Byte(piece + 1).Byte(autoUse).Send(); }

// ---- Replies

static void DealArmourTable(qov_Stream& body) {
	HeroDetailData& detail = MyHero().DetailData;
	int sets = body.ReadByte();
	ReadList(body, sets, [&](int set) {
		HeroDetailData::ArmourSet unused;
		// Sets beyond kArmourSets are read into a throwaway, which keeps later reads in step
		// without writing out of range.
		HeroDetailData::ArmourSet& pieces = set < HeroDetailData::kArmourSets ? detail.petArmour.Write(set) : unused;
		for (int i = 0; i < HeroDetailData::kArmourPieces; ++i) {
			pieces[i].quality = body.ReadByte();
			pieces[i].level = body.ReadByte();
			pieces[i].value = int(body.ReadUInt());
		}
		int bonus = int(body.ReadUInt());
		// The bonus comes once per set, after its pieces, and is copied to each of them.
		for (int i = 0; i < HeroDetailData::kArmourPieces; ++i) pieces[i].bonusPercent = bonus;
	});
	OwnChanged(Own::kSteps);
}

int DealMsgPetArmour(qov_Stream& body, int& result, std::string& text) {
	int op = body.ReadByte();
	if (op == ArmourOp::kAll) DealArmourTable(body);
	// For other operations result and text keep what the caller gave them.
	if (op != ArmourOp::kStrengthen) return op;
	int set = body.ReadByte();
	int piece = body.ReadByte() - 1;
	body.ReadByte();
	result = body.ReadByte();
	// A failure carries none of these fields; its text follows at once.
	if (result != Result::kFailed) {
		int quality = body.ReadByte(), level = body.ReadByte();
		body.ReadByte();
		body.ReadUInt();
		body.ReadUInt();
		// A piece byte of 0 has become -1 and is refused here.
		if (set < HeroDetailData::kArmourSets && piece >= 0 && piece < HeroDetailData::kArmourPieces) {
			PetKaiJiaInfo& armour = MyHero().DetailData.petArmour.Write(set)[piece];
			armour.quality = quality;
			armour.level = level;
		}
	}
	text = body.ReadString();
	return op;
}

static void DealArmour(qov_Stream& body) {
	int result = 0;
	std::string text;
	if (DealMsgPetArmour(body, result, text) != ArmourOp::kStrengthen) return;
	PowerStore().armour.Came();
	Tip(text);
	auto* page = FindChild<PetArmourPage>(FindWindow<PetStanceLayer>(), PetArmourPage::kTag);
	if (page && result == Result::kDone) page->UpdatePetKaiJiaLayer();
}

static const Replies kPetArmour{{Msg::kPetArmour, DealArmour}};

}
