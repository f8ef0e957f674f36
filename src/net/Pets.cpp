/*
 * Sends the player's orders about pets and applies the answers to the stored pets, their armour
 * and the spirit beasts. A pet is known by its place in the list, so a new list replaces the old
 * one whole and later updates of single values look the pet up by that place. The DealMsg
 * functions change data, and the handlers that call them then have the scene or an open window
 * refreshed. Changes of fighting power are also shown as a rising or falling number.
 */
#include "net/Pets.h"
#include "control/Page.h"
#include "control/Window.h"
#include "control/effects/BattleNumChangeAni.h"
#include "data/Lists.h"
#include "data/MyPets.h"
#include "data/PetDataMgr.h"
#include "data/Rules.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/pet/stance/PetArmourPage.h"
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "shell/GameScene.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Request.h"

static const int kNoPet = 255;
// Stands in the places of an evolution request for which no material was given.
static const int kNoMaterial = 255;
static const size_t kMaterials = 5;

namespace MsgDealMgr {

// ---- Requests

void QueryPetListInfo() { QueryMsgHeader(Msg::kPetList); }

void QueryPetStateDeal(int op) { Request(Msg::kPet).Byte(op).Send(); }

void QueryPetStateDeal(int op, int pet, const std::string& text) {
	Request request(Msg::kPet);
	request.Byte(op).Byte(pet);
	// A text given with another operation isn't sent; the body then ends after the pet.
	if (op == PetOp::kRename || op == PetOp::kUnlock) request.Text(text);
	request.Send();
}

// The number goes out for an upgrade alone. Other operations end after the pet, whatever value was
// passed.
void QueryPetStateDeal(int op, int pet, int value) { Request(Msg::kPet).Byte(op).Byte(pet).ByteIf(op == PetOp::kUpgrade, value).Send(); }

void QueryPetUseItem(int op, int pet, int bagSlot, int value) { Request(Msg::kPet).Byte(op).Byte(pet).Byte(bagSlot).UInt(value).Send(); }

void QueryPetFormation(int op, int formation) {
	DataMgr& data = *DataMgr::GetInstance();
	// The power of the fighting pets is noted before the request leaves, so that it is still the
	// one from before the change of formation.
	data.GetBattleNumAni().isFormation = true;
	data.GetBattleNumAni().petPower = PetDataMgr::GetInstance()->GetFightPetBattlePower(data.GetPet().pets);
	Request(Msg::kPet).Byte(op).Byte(formation).Send();
}

// Studying a skill is using an item: the skill's slot travels as the item's value, in four bytes.
void QueryPetSkillStudy(int pet, int bagSlot, int skillSlot) { QueryPetUseItem(PetOp::kUseItem, pet, bagSlot, skillSlot); }

void QueryPetLearnSkill(int pet, int skillId) {
	// With no pet chosen nothing is sent. The two requests below keep the same rule.
	if (pet != kNoPet) Request(Msg::kPet).Byte(PetOp::kLearnSkill).Byte(pet).Word(skillId).Send();
}
void QueryPetRandSkill(int pet, int skillSlot) {
	if (pet != kNoPet) Request(Msg::kPet).Byte(PetOp::kRandomSkill).Byte(pet).Byte(skillSlot).Send();
}
void QueryWeakPetXueMai(int pet, int bloodline) {
	if (pet != kNoPet) Request(Msg::kPet).Byte(PetOp::kXueMai).Byte(pet).Byte(bloodline).Send();
}

void QueryPetEvolution(int op, int pet, const std::vector<int>& materials) {
	Request request(Msg::kPet);
	request.Byte(op).Byte(pet);
	// An evolution has five places for materials, filled or not: {12, 40} goes out as 12, 40, 255,
	// 255, 255. A sixth material would be left out. Other operations end after the pet.
	if (op == PetOp::kEvolve)
		for (size_t i = 0; i < kMaterials; ++i) request.Word(i < materials.size() ? materials[i] : kNoMaterial);
	request.Send();
}

void QueryPetHuanHua(int pet, int material1, int material2, int material3) { Request(Msg::kPet).Byte(PetOp::kHuanHua).Byte(pet).Byte(material1).Byte(material2).Byte(material3).Send(); }
void QueryPetJiCheng(int op, int mainPet, int subPet, int option) { Request(Msg::kPet).Byte(op).Byte(mainPet).Byte(subPet).Byte(option).Send(); }
void QueryJueXingInfo(int op, int pet) { Request(Msg::kPet).Byte(op).Byte(pet).Send(); }
void QueryPetXiLianInfo(int step) { Request(Msg::kPet).Byte(PetOp::kXiLian).Byte(step).Send(); }
void QueryPetXiLian(int step, int mainPet, int materialPet) { Request(Msg::kPet).Byte(PetOp::kXiLian).Byte(step).Byte(mainPet).Byte(materialPet).Send(); }
void QueryPetXiLianSave(int step, int keep) { Request(Msg::kPet).Byte(PetOp::kXiLian).Byte(step).Byte(keep).Send(); }

void QueryPetArmorInfo() { Request(Msg::kPetArmour).Byte(ArmourOp::kAll).Send(); }
// Pieces count from 0 here but from 1 in the message, so piece 0 is sent as 1. DealMsgPetArmour
// takes the 1 off again.
void QueryPetArmor(int position, int piece, int autoUse) { Request(Msg::kPetArmour).Byte(ArmourOp::kStrengthen).Byte(position).Byte(piece + 1).Byte(autoUse).Send(); }
void QueryLingShouInfo(int op) { Request(Msg::kLingShou).Byte(op).Send(); }

// ---- The list

void DealMsgPetInfo(qov_Stream& body) {
	// The list is built aside and moved in at the end, so the stored pets are never half old and
	// half new.
	std::vector<PetData> pets;
	ReadList(body, body.ReadByte(), [&](int i) {
		PetData pet;
		// The place in the message becomes the pet's number, the one that requests and updates of
		// single values use. A new list may therefore give the same number to another pet.
		pet.pos = i;
		pet.fightPos = body.ReadByte();
		pet.curForm = FormationOf(i); // the list doesn't say
		ReadPetInfo(pet, body);
		pets.push_back(std::move(pet));
	});
	DataMgr::GetInstance()->GetPet().pets = std::move(pets);
}

void UpdatePetListByFormation() {
	CPet& store = DataMgr::GetInstance()->GetPet();
	const std::vector<std::vector<int>>& formations = store.formation.formations;
	for (PetData& pet : store.pets) {
		// What an earlier formation left is cleared first. A pet that stands in no formation any
		// more keeps neither its flag nor its place.
		pet.state &= ~PetData::kFight;
		pet.fightPos = FormationInfo::kEmptySlot;
		pet.curForm = -1;
		for (size_t form = 0; form < formations.size(); ++form) {
			auto slot = std::find(formations[form].begin(), formations[form].end(), pet.pos);
			if (slot == formations[form].end()) continue;
			// The first formation that holds the pet gives curForm, while the flag and the place
			// come from the current one alone. If a pet stands in formation 0 at slot 2 and in
			// formation 1 at slot 0, and 1 is current, it gets curForm 0 and fightPos 0.
			if (pet.curForm < 0) pet.curForm = int(form);
			if (int(form) != store.formation.current) continue;
			pet.state |= PetData::kFight;
			pet.fightPos = int(slot - formations[form].begin());
		}
	}
}

// ---- One value of a pet

// Values that are stored and no more; null for the others.
static int* StoredValue(PetData& pet, int type) {
	petProperty& property = pet.Property;
	switch (type) {
	case 3: return &property.EXP;
	case 5: return &property.HP;
	case 6: return &property.MP;
	case 14: return &property.ability.ad;
	case 15: return &property.HPMax;
	case 16: return &property.MPMax;
	case 17: return &property.ability.ap;
	case 18: return &property.ability.speed;
	case 20: return &property.ability.def;
	case 23: return &property.ability.value4;
	case 25: return &property.ability.aptitude[0];
	case 26: return &property.ability.aptitude[1];
	case 27: return &property.ability.aptitude[2];
	case 28: return &property.ability.aptitude[3];
	case 29: return &property.ability.aptitude[4];
	case 30: return &property.qualityStar;
	}
	return nullptr;
}

// The first flag that differs is the one that changed.
static void ChangeState(PetData& pet, std::vector<PetData>& pets, int state) {
	// One flag is changed for each message, and the order decides which. If both kAtLook and
	// kFight differ, kFight keeps its old value.
	for (int flag : {PetData::kAtLook, PetData::kFight, PetData::kMarked}) {
		if ((pet.state & flag) == (state & flag)) continue;
		if (flag == PetData::kAtLook) // one at a time goes with the hero
			for (PetData& other : pets) other.state &= ~flag;
		// Just the one bit is taken from the new state; the others stay as stored. This comes
		// after the loop above, which has cleared the flag for this pet too.
		pet.state = (pet.state & ~flag) | (state & flag);
		break;
	}
	CheckImproveMgr::getInstance()->CheckImproveItemByIdx(Improvement::kFightingPet);
}

void DealMsgUpdatePetStateInfo(qov_Stream& body) {
	enum {
		kState = 1,
		kPointSpent = 2,
		kPoints1 = 7,
		kPoints2 = 8,
		kPoints3 = 9,
		kPoints4 = 10,
		kPoints5 = 11,
		kLife = 12,
		kLoyalty = 13,
		kZiZhi = 21,
		kFightPower = 24,
	};
	int pos = body.ReadByte();
	int type = body.ReadByte();
	int value = int(body.ReadUInt());
	std::vector<PetData>& pets = DataMgr::GetInstance()->GetPet().pets;
	// An update for a place that isn't in the list is ignored.
	PetData* pet = FindPtrBy(&PetData::pos, pos, pets);
	if (!pet) return;
	// The types that StoredValue knows and those in the switch below don't overlap. A type added
	// to both would be applied twice.
	if (int* stored = StoredValue(*pet, type)) *stored = value;
	switch (type) {
	case kState: ChangeState(*pet, pets, value); break;
	// The message tells that a point was spent, not how many are left: the value isn't used, and
	// the count goes down by one.
	case kPointSpent: --pet->growUp.freePoints; break;
	case kPoints1:
	case kPoints2:
	case kPoints3:
	case kPoints4:
	case kPoints5:
		// The five types run from 7 to 11 and give the index: type 9 raises points[2]. Each also
		// costs one free point.
		++pet->growUp.points[type - kPoints1];
		--pet->growUp.freePoints;
		break;
	case kLife: pet->Property.life = int16_t(value); break;
	case kLoyalty: pet->Property.loyal = int16_t(value); break;
	case kZiZhi: pet->Property.zizhi = int16_t(value); break;
	case kFightPower: {
		// A reference, so the next line writes the pet's old power into the store for the
		// animation. With 1200 stored and 1350 arriving, petPower becomes 1200, the pet gets 1350
		// and the number shown is 150.
		int& before = DataMgr::GetInstance()->GetBattleNumAni().petPower;
		before = std::exchange(pet->Property.zhandouli, value);
		// The difference is taken in double, since two distant ints could overflow when
		// subtracted.
		if (value != before) BattleNumChangeAni::GetInstance()->DelayShowBattlePowerChange(Truncate(double(value) - before), 0.5f);
		break;
	}
	}
}

// ---- Armour

static void DealArmourTable(qov_Stream& body) {
	HeroDetailData& detail = MyHero().DetailData;
	int sets = body.ReadByte();
	ReadList(body, sets, [&](int set) {
		// Sets beyond those the record can hold are read into this spare row. Their bytes have to
		// be taken, or the sets after them would be read from the wrong place.
		PetKaiJiaInfo unused[HeroDetailData::kArmourPieces];
		PetKaiJiaInfo* pieces = set < HeroDetailData::kArmourSets ? detail.petArmour[set] : unused;
		for (int i = 0; i < HeroDetailData::kArmourPieces; ++i) {
			pieces[i].quality = body.ReadByte();
			pieces[i].level = body.ReadByte();
			pieces[i].value = int(body.ReadUInt());
		}
		int bonus = int(body.ReadUInt());
		// The bonus belongs to the whole set and comes once, after its pieces, so it is copied
		// into each of them.
		for (int i = 0; i < HeroDetailData::kArmourPieces; ++i) pieces[i].bonusPercent = bonus;
	});
}

// The operation is returned so that the caller knows whether result and text were filled. That
// happens for strengthening alone; otherwise both stay as they were passed in.
int DealMsgPetArmour(qov_Stream& body, int& result, std::string& text) {
	int op = body.ReadByte();
	if (op == ArmourOp::kAll) DealArmourTable(body);
	if (op != ArmourOp::kStrengthen) return op;
	int set = body.ReadByte();
	int piece = body.ReadByte() - 1;
	body.ReadByte();
	result = body.ReadByte();
	// A failed attempt sends no new values and its text follows at once, so these reads must
	// depend on the result.
	if (result != Result::kFailed) {
		int quality = body.ReadByte(), level = body.ReadByte();
		body.ReadByte();
		body.ReadUInt();
		body.ReadUInt();
		// Checked after the reads, so that a wrong set or piece changes nothing and the text is
		// still found. Piece 0 in the message has become -1 here and is refused.
		if (set < HeroDetailData::kArmourSets && piece >= 0 && piece < HeroDetailData::kArmourPieces) {
			PetKaiJiaInfo& armour = MyHero().DetailData.petArmour[set][piece];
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
	Tip(text);
	PetArmourPage* page = FindChild<PetArmourPage>(FindWindow<PetStanceLayer>(), PetArmourPage::kTag);
	// The text is shown whatever the result, but the page is redrawn only when the result is
	// kDone.
	if (page && result == Result::kDone) page->UpdatePetKaiJiaLayer();
}

// ---- Spirit beasts

static void DealLingShou(qov_Stream& body) {
	// Reads one number and adds it. The list of owned beasts comes through here as well, so it
	// adds to those known and removes none.
	auto own = [&] { DataMgr::GetInstance()->GetPet().spiritBeasts.insert(int(body.ReadUInt())); };
	GameMenu* menu = FindWindow<GameMenu>();
	int op = body.ReadByte();
	if (op == LingShouOp::kOwned) {
		for (int i = 0; i < 3; ++i) body.ReadUInt();
		ReadList(body, body.ReadUInt(), [&](int) {
			own();
			for (int i = 0; i < 6; ++i) body.ReadUInt(); // its values: the window asks for them itself
		});
	} else if (op == LingShouOp::kGained) {
		own();
	} else if (op == LingShouOp::kPower) {
		uint32_t before = body.ReadUInt();
		// Both powers are unsigned and the difference may wrap: from 500 to 450 it is 4294967246,
		// which as an int is -50. The sum below is also made unsigned, because a signed overflow
		// would be undefined.
		int change = int(body.ReadUInt() - before);
		MyHero().HolyBeastZdl = int(uint32_t(MyHero().HolyBeastZdl) + uint32_t(change));
		if (change != 0) BattleNumChangeAni::GetInstance()->DelayShowBattlePowerChange(change, 0.5f);
		if (menu) menu->UpDataShow();
	}
	// Checked after the beasts are stored, and only for the two operations that may have added
	// some.
	if (menu && (op == LingShouOp::kOwned || op == LingShouOp::kGained)) menu->ChectLingShouRed();
}

// The data is changed first and the scene told afterwards, so what it redraws is already the new
// state.
static const Replies kPets{
	{Msg::kPetList, [](qov_Stream& body) {
		 DealMsgPetInfo(body);
		 GameScene::sharedGameScene()->DelayUpdatePet();
	 }},
	{Msg::kPetValue, [](qov_Stream& body) {
		 DealMsgUpdatePetStateInfo(body);
		 GameScene::sharedGameScene()->UpdatePetsSoon();
	 }},
	{Msg::kPetArmour, DealArmour},
	{Msg::kLingShou, DealLingShou},
};

}
