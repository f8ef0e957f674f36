#include "net/pet/Pets.h"
#include "control/effects/BattleNumChangeAni.h"
#include "data/Lists.h"
#include "data/MyPets.h"
#include "data/Rules.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "net/RecordReaders.h"
#include "net/Replies.h"
#include "shell/GameScene.h"
#include "shell/MsgDealMgr.h"

namespace MsgDealMgr {

void QueryPetListInfo() { QueryMsgHeader(Msg::kPetList); }

// ---- The list

void DealMsgPetInfo(qov_Stream& body) {
	const size_t count = body.ReadByte();
	const PetRef refined = DataMgr::GetInstance()->GetPet().refiningMaterial;
	if (refined && count + 1 == MyPets().size()) RemoveMyPets({refined.Pos()}); // the answer comes later, or was lost
	std::vector<PetData> pets;
	ReadList(body, int(count), [&](int i) {
		const int fightPos = body.ReadByte(), kind = qov_Stream(body).ReadWord();
		PetData pet;
		if (PetData* known = MyPet(i); known && known->id == kind) pet = std::move(*known); // other messages told its loyalty and points
		pet.pos = i;
		pet.fightPos = fightPos;
		pet.curForm = FormationOf(i);
		pet.isZhuZhan = SlotOf(i, MyHero().VecZhuZhanPet) >= 0;
		ReadPetInfo(pet, body);
		pets.push_back(std::move(pet));
	});
	MyPets() = std::move(pets);
}

void UpdatePetListByFormation() {
	for (PetData& pet : MyPets()) {
		const int slot = SlotOf(pet.pos, CurrentFormation());
		pet.curForm = FormationOf(pet.pos);
		pet.fightPos = slot < 0 ? FormationInfo::kEmptySlot : slot;
		pet.state = slot < 0 ? pet.state & ~PetData::kFight : pet.state | PetData::kFight;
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
	for (int flag : {PetData::kAtLook, PetData::kFight, PetData::kMarked}) {
		if ((pet.state & flag) == (state & flag)) continue;
		if (flag == PetData::kAtLook) // one at a time goes with the hero
			for (PetData& other : pets) other.state &= ~flag;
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
	std::vector<PetData>& pets = MyPets();
	PetData* pet = FindPtrBy(&PetData::pos, pos, pets);
	if (!pet) return;
	if (int* stored = StoredValue(*pet, type)) *stored = value;
	switch (type) {
	case kState: ChangeState(*pet, pets, value); break;
	case kPointSpent: --pet->growUp.freePoints; break;
	case kPoints1:
	case kPoints2:
	case kPoints3:
	case kPoints4:
	case kPoints5:
		++pet->growUp.points[type - kPoints1];
		--pet->growUp.freePoints;
		break;
	case kLife: pet->Property.life = int16_t(value); break;
	case kLoyalty: pet->Property.loyal = int16_t(value); break;
	case kZiZhi: pet->Property.zizhi = int16_t(value); break;
	case kFightPower: {
		int& before = DataMgr::GetInstance()->GetBattleNumAni().petPower;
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
