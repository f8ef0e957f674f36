/*
 * Keeps the client's pets in step with the server: one message replaces the whole list, another
 * changes a single value, and PetsLeave takes out pets that are gone. A pet is known by its place
 * in the list, and the formations and the assistants store such places too, so these have to move
 * whenever a pet leaves. The stores remember when formations and assistants were last told, which
 * decides whether they are moved here or already hold the new places.
 */
#include "net/pet/Pets.h"
#include "control/effects/BattleNumChangeAni.h"
#include "data/Lists.h"
#include "data/MyPets.h"
#include "data/Rules.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "net/pet/PetAssist.h"
#include "shell/GameScene.h"
#include "shell/MsgDealMgr.h"
#include <algorithm>

namespace MsgDealMgr {

void QueryPetListInfo() { QueryMsgHeader(Msg::kPetList); }

// ---- The list

void DealMsgPetInfo(qov_Stream& body) {
	const size_t count = body.ReadByte();
	PetRef& used = PetStore().refiningMaterial;
	// A list shorter by exactly one means that the refining used up its material. That pet has to
	// go before the rows are read, because they are matched with the old pets by place. If place 2
	// of five pets was used, the row for place 2 belongs to the pet that stood at 3.
	if (used && count + 1 == MyPets().size()) PetsLeave({used.Pos()}, PetStore().sacrificeAsked);
	if (!PowerStore().sacrifice.IsComing()) used = {}; // else this list was on its way before the refining
	std::vector<PetData> pets;
	ReadList(body, int(count), [&](int i) {
		// The kind is read from a copy of the stream, so body stays in front of it and ReadPetInfo
		// reads the record from its start.
		const int fightPos = body.ReadByte(), kind = qov_Stream(body).ReadWord();
		PetData pet;
		if (PetData* known = MyPet(i); known && known->id == kind) { // other messages told its loyalty, its points and where it stands
			// Moving out of the old list is fine here, as each place comes up once and the whole
			// list is replaced after the loop.
			pet = std::move(*known);
		} else {
			pet.curForm = FormationOf(i);
			pet.isZhuZhan = SlotOf(i, MyHero().VecZhuZhanPet) >= 0;
		}
		pet.pos = i;
		pet.fightPos = fightPos;
		ReadPetInfo(pet, body);
		pets.push_back(std::move(pet));
	});
	// Not earlier: MyPet looks into the old list while the rows are read.
	MyPets() = std::move(pets);
}

void UpdatePetListByFormation() {
	for (PetData& pet : MyPets()) {
		const int slot = SlotOf(pet.pos, CurrentFormation());
		pet.curForm = FormationOf(pet.pos);
		// A pet outside the current formation gets the empty slot and loses kFight; the other bits
		// of its state stay.
		pet.fightPos = slot < 0 ? FormationInfo::kEmptySlot : slot;
		pet.state = slot < 0 ? pet.state & ~PetData::kFight : pet.state | PetData::kFight;
	}
}

void PetsLeave(const std::vector<int>& positions, int64_t asked) {
	// With the default for asked this is 300 ms ago. If the pets were given up at 10000 and it is
	// now 12500, since becomes 10000, and a formation told at 11000 counts as new; without asked
	// the limit would be 12200 and the same formation would count as old.
	const int64_t since = std::min(asked, Deadline::Now() - 300);
	const std::vector<int> gone = RemoveMyPets(positions);
	// Places told since then are already the new ones, and moving them again would point at the
	// wrong pets. Then just the marks on the pets are made anew.
	if (PetStore().formationTold > since)
		UpdatePetListByFormation();
	else
		for (std::vector<PetRef>& formation : PetStore().formation.formations) MovePlaces(formation, gone);
	if (PetStore().assistantsTold > since)
		MarkAssistants();
	else
		MovePlaces(MyHero().VecZhuZhanPet, gone);
}

// ---- One value of a pet

enum PetValue {
	kState = 1,
	kPointSpent = 2,
	kExp = 3,
	kHp = 5,
	kMana = 6,
	kPoints1 = 7, // to 11
	kPoints5 = 11,
	kLife = 12,
	kLoyalty = 13,
	kAttack = 14,
	kMostHp = 15,
	kMostMana = 16,
	kMagic = 17,
	kSpeed = 18,
	kDefence = 20,
	kZiZhi = 21,
	kFourthAbility = 23,
	kFightPower = 24,
	kAptitude1 = 25, // to 29
	kAptitude5 = 29,
	kQualityStar = 30
};

// Values that are stored and no more; null for the others.
static int* StoredValue(PetData& pet, int type) {
	petProperty& property = pet.Property;
	// Type 27 is the third aptitude, index 2.
	if (type >= kAptitude1 && type <= kAptitude5) return &property.ability.aptitude[type - kAptitude1];
	switch (type) {
	case kExp: return &property.EXP;
	case kHp: return &property.HP;
	case kMana: return &property.MP;
	case kAttack: return &property.ability.ad;
	case kMostHp: return &property.HPMax;
	case kMostMana: return &property.MPMax;
	case kMagic: return &property.ability.ap;
	case kSpeed: return &property.ability.speed;
	case kDefence: return &property.ability.def;
	case kFourthAbility: return &property.ability.value4;
	case kQualityStar: return &property.qualityStar;
	}
	return nullptr;
}

// The first flag that differs is the one that changed.
static void ChangeState(PetData& pet, std::vector<PetData>& pets, int state) {
	// The order matters: if kAtLook and kFight both differ, kAtLook is taken over and kFight stays
	// as it was.
	for (int flag : {PetData::kAtLook, PetData::kFight, PetData::kMarked}) {
		if ((pet.state & flag) == (state & flag)) continue;
		if (flag == PetData::kAtLook) // one at a time goes with the hero
			for (PetData& other : pets) other.state &= ~flag;
		// The loop above has cleared the flag on this pet too; here it comes back if the new state
		// has it.
		pet.state = (pet.state & ~flag) | (state & flag);
		break;
	}
	CheckImproveMgr::getInstance()->CheckImproveItemByIdx(Improvement::kFightingPet);
}

void DealMsgUpdatePetStateInfo(qov_Stream& body) {
	int pos = body.ReadByte();
	int type = body.ReadByte();
	int value = int(body.ReadUInt());
	std::vector<PetData>& pets = MyPets();
	PetData* pet = FindPtrBy(&PetData::pos, pos, pets);
	if (!pet) return;
	if (int* stored = StoredValue(*pet, type)) *stored = value;
	// The value is not used here: the type alone says where one point went. Type 9 raises
	// points[2] and takes one from the free points.
	if (type >= kPoints1 && type <= kPoints5) {
		++pet->growUp.points[type - kPoints1];
		--pet->growUp.freePoints;
	}
	switch (type) {
	case kState: ChangeState(*pet, pets, value); break;
	case kPointSpent: --pet->growUp.freePoints; break;
	case kLife: pet->Property.life = int16_t(value); break;
	case kLoyalty: pet->Property.loyal = int16_t(value); break;
	case kZiZhi: pet->Property.zizhi = int16_t(value); break;
	case kFightPower: {
		int& before = PowerStore().petPower;
		// before refers to the store, so the old power stays there after this call. Going from
		// 5200 to 5350 leaves 5200 in the store and shows 150. The difference is taken as double,
		// since two ints far apart could overflow.
		before = std::exchange(pet->Property.zhandouli, value);
		if (value != before) BattleNumChangeAni::GetInstance()->DelayShowBattlePowerChange(Truncate(double(value) - before), 0.5f);
		break;
	}
	}
}

static const Replies kPets{
	{Msg::kPetList, [](qov_Stream& body) {
		 DealMsgPetInfo(body);
		 GameScene::sharedGameScene()->DelayUpdatePet();
	 }},
	{Msg::kPetValue, [](qov_Stream& body) {
		 DealMsgUpdatePetStateInfo(body);
		 GameScene::sharedGameScene()->UpdatePetsSoon();
	 }},
};

}
