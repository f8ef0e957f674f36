/*
 * Reads items, heroes and pets out of message bodies into records. The fields carry no names or
 * tags, so the order of the reads is the format: one read too many or too few spoils everything
 * behind it. For that reason entries that find no room are still read, and some fields are read
 * only when an earlier one says that they are there. The larger readers are built from the smaller
 * ones, as a hero's details hold items, pets and a mount. Records may be used again, so old
 * contents are cleared before lists are filled.
 */
#include "net/RecordReaders.h"
#include "data/ItemMgr.h"
#include "data/PetDataMgr.h"
#include "data/SkillMgr.h"
#include "data/records/Hero.h"
#include "net/Replies.h"
#include "net/hero/Mounts.h"

namespace MsgDealMgr {

// ---- Items

static ItemAttr ReadAttr(qov_Stream& body) {
	ItemAttr attr;
	attr.type = body.ReadByte();
	attr.value = body.ReadWord();
	return attr;
}

static void ReadCuiLian(PItem& item, qov_Stream& body) {
	ReadList(body, body.ReadByte(), [&](int) {
		ItemAttr attr = ReadAttr(body);
		// Attributes beyond the array's size are read and dropped, and the count stops at that
		// size.
		if (item._addCuiLianAttrNum < PItem::kMaxCuiLian) item.m_cuiLian[item._addCuiLianAttrNum++] = attr;
	});
}

static void ReadXiLian(PItem& item, qov_Stream& body) {
	ReadList(body, body.ReadByte(), [&](int) {
		ItemXiLianAttr attr;
		attr.type = body.ReadByte();
		attr.value = body.ReadWord();
		attr.newType = body.ReadByte();
		attr.newValue = body.ReadWord();
		// The limit is checked after the four reads, so a surplus entry still takes its bytes from
		// the stream.
		if (item._addXiLianAttrNum < PItem::kMaxXiLian) item.m_xiLian[item._addXiLianAttrNum++] = attr;
	});
}

// What is worn by heroes. All kinds share most fields.
struct GearKinds {
	// Both ends belong to the range.
	int first, last;
	// Says which field takes the first word after the level: attack for some kinds, m_fangyu for
	// others.
	int PItem::*power;
	// Whether these two words are in the message at all. A wrong flag would shift the fields
	// behind it.
	bool hasQiXue, hasNaijiu;
};
// The ranges don't overlap, so at most one row fits a type. Type 44 falls in 43 to 45: its word
// goes to m_attack, a word for m_addQiXue follows, and none for m_naijiu stands at the end.
static const GearKinds kGear[] = {
	{0, 5, &PItem::m_attack, false, true},
	{31, 36, &PItem::m_fangyu, true, true},
	{37, 42, &PItem::m_fangyu, false, true},
	{43, 45, &PItem::m_attack, true, false},
	{46, 48, &PItem::m_attack, false, false},
	{49, 52, &PItem::m_attack, true, false},
};

static void ReadGear(PItem& item, const GearKinds& kinds, qov_Stream& body) {
	item.m_roleLevel = body.ReadByte();
	item.*kinds.power = body.ReadWord();
	// Present for some kinds only, and then between the power and the level that follows.
	if (kinds.hasQiXue) item.m_addQiXue = body.ReadWord();
	item.m_qhLevel = body.ReadByte();
	item.m_class = body.ReadByte();
	item.m_quality = body.ReadByte();
	item.m_bangding = body.ReadByte();
	item.m_value = int(body.ReadUInt());
	ReadCuiLian(item, body);
	ReadXiLian(item, body);
	if (kinds.hasNaijiu) item.m_naijiu = body.ReadWord();
}

static void ReadMountGear(PItem& item, qov_Stream& body) {
	item.m_roleLevel = body.ReadByte();
	item.m_fangyu = body.ReadWord();
	item.m_addSpeed = body.ReadWord();
	item.m_qhLevel = body.ReadByte();
	item.m_quality = body.ReadByte();
	item.m_bangding = body.ReadByte();
	// Runs on through the three groups, so their attributes lie one after another in m_cuiLian;
	// the slot counts tell where a group ends.
	int place = 0;
	for (int PItem::*slots : {&PItem::slotCount1, &PItem::slotCount2, &PItem::slotCount3}) {
		item.*slots = body.ReadByte();
		ReadList(body, item.*slots, [&](int) {
			ItemAttr attr = ReadAttr(body);
			// An empty slot has type 0. It keeps its place but isn't counted: groups of 2 and 1
			// with the types 5, 0 and 7 fill places 0 to 2 and give a count of 2.
			if (attr.type != 0) ++item._addCuiLianAttrNum;
			if (place < PItem::kMaxCuiLian) item.m_cuiLian[place++] = attr;
		});
	}
	// The loop also counts attributes that found no room, so the count is brought back to the
	// array's size.
	if (item._addCuiLianAttrNum > PItem::kMaxCuiLian) item._addCuiLianAttrNum = PItem::kMaxCuiLian;
	item.m_naijiu = body.ReadWord();
}

void ReadItemData(PItem* item, qov_Stream& body) {
	if (!item) return;
	// The item is reset so that nothing of an earlier one shows through fields that the new kind
	// doesn't send. Place and number are kept, because they come from the caller and not from this
	// part of the message.
	PItem fresh;
	fresh.m_pos = item->m_pos;
	fresh.m_num = item->m_num;
	*item = fresh;

	item->m_id = body.ReadWord();
	// An empty place is sent as the number 0 and nothing more. Reading on would eat into the next
	// item.
	if (item->m_id == 0) return;
	item->m_item = ItemMgr::GetInstance()->getItem(item->m_id);
	item->m_locked = body.ReadByte() == 1;
	item->m_type = body.ReadByte();
	// Gear is looked for first, by range; the remaining kinds have fields of their own in the
	// switch.
	for (const GearKinds& kinds : kGear)
		if (item->m_type >= kinds.first && item->m_type <= kinds.last) return ReadGear(*item, kinds, body);
	switch (item->m_type) {
	case ItemKind::kMaterial:
		item->m_cuiLian[0] = ReadAttr(body);
		// The single attribute counts only if it has a type, so the count is 0 or 1.
		item->_addCuiLianAttrNum = item->m_cuiLian[0].type != 0;
		item->m_qhLevel = body.ReadByte();
		item->m_bangding = body.ReadByte();
		break;
	case ItemKind::kPotion:
	case ItemKind::kOtherPotion:
		item->m_potionValue = body.ReadByte();
		item->m_addQiXue = body.ReadWord();
		item->m_addFaLi = body.ReadWord();
		item->m_bangding = body.ReadByte();
		break;
	case 15:
	case 17:
		item->m_qhLevel = body.ReadByte();
		// Four bytes are sent, but the field takes the low 16 bits of them.
		item->m_naijiu = uint16_t(body.ReadUInt());
		break;
	case ItemKind::kToken: {
		uint32_t amount = body.ReadUInt();
		// For these two tokens the amount goes into m_naijiu, cut to 16 bits, and m_amount keeps
		// its reset value. Other tokens store it whole.
		if (item->m_id == 1809 || item->m_id == 1815)
			item->m_naijiu = uint16_t(amount);
		else
			item->m_amount = amount;
		item->m_bangding = body.ReadByte();
		item->inscription = body.ReadString();
		break;
	}
	case 20:
	case 21:
		item->m_bangding = body.ReadByte();
		break;
	case ItemKind::kMountGear:
		ReadMountGear(*item, body);
		break;
	}
}

// ---- Heroes

void ReadMedalAddition(qov_Stream& body, AdditionInfo& addition) {
	// The list is in the order of the message, not of the struct; swapping two entries would swap
	// their values.
	for (int AdditionInfo::*field : {&AdditionInfo::addHurt, &AdditionInfo::addRecovery, &AdditionInfo::addHp, &AdditionInfo::addSpeed,
			 &AdditionInfo::addPetHurt, &AdditionInfo::addPetRecovery, &AdditionInfo::addPetHp, &AdditionInfo::addPetSpeed, &AdditionInfo::zhandouli})
		addition.*field = int(body.ReadUInt());
}

void ReadHorseInUse(qov_Stream& body, HeroData& hero) {
	// The old mount goes first, so that a hero without one doesn't keep that of an earlier read.
	hero.Horse.clear();
	hero.HorseExInfo.UseIndex = HorseOthInf::kNone;
	HorseData horse;
	horse.id = body.ReadByte();
	// Without a mount this one byte is the whole record.
	if (horse.id == 0) return;
	hero.HorseExInfo.qhLevel = body.ReadByte();
	ReadMountValues(body, horse);
	hero.HorseExInfo.qhDamage = int(body.ReadUInt());
	hero.HorseExInfo.qhRecovery = int(body.ReadUInt());
	hero.HorseExInfo.qhHp = int(body.ReadUInt());
	hero.Horse.push_back(horse);
	// Set once the mount is in the list, which holds just this one, at index 0.
	hero.HorseExInfo.UseIndex = 0;
}

static void ReadWhoItIs(qov_Stream& body, HeroData& hero) {
	hero.id = int(body.ReadUInt());
	// The byte becomes a bool: 1 is true, other values are false.
	hero.sex = body.ReadByte() == 1;
	hero.professional = body.ReadByte();
	hero.level = body.ReadByte();
	hero.name = body.ReadString();
}

void ReadHeroBasicData(qov_Stream& body, HeroData& hero) {
	ReadWhoItIs(body, hero);
	ReadHorseInUse(body, hero);
}

void ReadHeroBasicDataAndMedalAddition(qov_Stream& body, HeroData& hero, AdditionInfo& addition) {
	ReadWhoItIs(body, hero);
	hero.Horse.clear();
	// These mounts come as a list, each with a time limit and without the qh values that
	// ReadHorseInUse takes, so that reader can't serve here.
	ReadList(body, body.ReadByte(), [&](int) {
		HorseData horse;
		horse.id = body.ReadByte();
		horse.TimeLimit = int(body.ReadUInt());
		ReadMountValues(body, horse);
		hero.Horse.push_back(horse);
	});
	// The first mount of the list counts as the one in use; an empty list means none.
	hero.HorseExInfo.UseIndex = hero.Horse.empty() ? HorseOthInf::kNone : 0;
	ReadMedalAddition(body, addition);
}

static void ReadPetArmour(qov_Stream& body, HeroDetailData& detail) {
	detail.petArmour = {}; // the record may have held another player
	ReadList(body, body.ReadByte(), [&](int set) {
		for (int piece = 0; piece < HeroDetailData::kArmourPieces; ++piece) {
			PetKaiJiaInfo armour;
			armour.quality = body.ReadByte();
			armour.level = body.ReadByte();
			armour.kind = body.ReadByte();
			armour.zhandouli = int(body.ReadUInt());
			armour.value = int(body.ReadUInt());
			// A set beyond the array is read to its end but not stored, so that the fields after
			// the armour are still found.
			if (set < HeroDetailData::kArmourSets) detail.petArmour.Write(set)[piece] = armour;
		}
	});
}

void ReadHeroDetailData(qov_Stream& body, HeroData& hero) {
	HeroDetailData& detail = hero.DetailData;
	// The same person as in ReadWhoItIs but in another order, with the VIP level after the number
	// and the level behind the name.
	hero.id = int(body.ReadUInt());
	hero.vipLevel = body.ReadByte();
	hero.sex = body.ReadByte() == 1;
	hero.name = body.ReadString();
	hero.level = body.ReadByte();
	hero.professional = body.ReadByte();
	detail.Gong = int(body.ReadUInt());
	// The name is sent only with a number above 0. Without one it is emptied, since the record may
	// still hold an older name.
	detail.GongName = detail.Gong > 0 ? body.ReadString() : "";
	detail.Daohagn = int(body.ReadUInt());
	detail.PkVal = body.ReadWord();
	// This byte isn't kept but has to be taken, or the power after it would be read one byte
	// early.
	body.ReadByte();
	hero.zhanDouLi = int(body.ReadUInt());
	for (int HeroDetailData::*field : {&HeroDetailData::Ad, &HeroDetailData::Ap, &HeroDetailData::Speed, &HeroDetailData::Def,
			 &HeroDetailData::HpMax, &HeroDetailData::Hp, &HeroDetailData::Hit, &HeroDetailData::Avoid, &HeroDetailData::Crid, &HeroDetailData::BeatBack,
			 &HeroDetailData::Combo, &HeroDetailData::HurtBack, &HeroDetailData::CutHurt, &HeroDetailData::Parry, &HeroDetailData::Block, &HeroDetailData::Tenacity})
		detail.*field = int(body.ReadUInt());
	for (int slot = 0; slot < HeroData::kEquipSlots; ++slot) {
		PItem& item = hero.equip.Write(slot);
		// Set before the read, because ReadItemData keeps the place it finds. An empty slot is
		// reset as well, so gear of an earlier hero doesn't stay in it.
		item.m_pos = slot;
		ReadItemData(&item, body);
	}
	hero.VecFightPet.clear();
	int pets = body.ReadByte();
	ReadList(body, pets, [&](int) {
		PetData pet;
		// The place in the fight comes before the pet's own record, and ReadPetInfo neither reads
		// nor changes it.
		pet.fightPos = body.ReadByte();
		ReadPetInfo(pet, body);
		hero.VecFightPet.push_back(std::move(pet));
	});
	ReadHorseInUse(body, hero);
	ReadPetArmour(body, detail);

	AdditionInfo& medal = hero.MedalAdditionInfo;
	// Cleared before the number is known: with number 0 no values follow, and those of an earlier
	// medal must not remain.
	medal = {};
	medal.id = body.ReadWord();
	if (medal.id != 0) // the same values as in ReadMedalAddition, in another order
		for (int AdditionInfo::*field : {&AdditionInfo::addHp, &AdditionInfo::addHurt, &AdditionInfo::addRecovery, &AdditionInfo::addSpeed,
				 &AdditionInfo::addPetHp, &AdditionInfo::addPetHurt, &AdditionInfo::addPetRecovery, &AdditionInfo::addPetSpeed, &AdditionInfo::zhandouli})
			medal.*field = int(body.ReadUInt());

	AdditionInfo& shenQi = hero.ShenQiAdditionInfo;
	shenQi = {};
	shenQi.id = int(body.ReadUInt());
	// The same rule as for the medal. The name at the end is also part of what is missing when the
	// number is 0.
	if (shenQi.id > 0) {
		shenQi.addHurt = int(body.ReadUInt());
		shenQi.addRecovery = int(body.ReadUInt());
		shenQi.addHp = int(body.ReadUInt());
		shenQi.addSpeed = int(body.ReadUInt());
		for (int& value : shenQi.addValues) value = int(body.ReadUInt());
		shenQi.zhandouli = int(body.ReadUInt());
		shenQi.name = body.ReadString();
	}

	hero.WingsId = body.ReadByte();
	hero.coupleRing.clear();
	// The list always ends up with five entries: two from single bytes at 0 and 1, then three from
	// four-byte numbers at 2 to 4.
	for (int i = 0; i < 2; ++i) hero.coupleRing.push_back(body.ReadByte());
	for (int i = 0; i < 3; ++i) hero.coupleRing.push_back(int(body.ReadUInt()));
	hero.titleText = body.ReadString();
	hero.TransformMonsterId = int(body.ReadUInt());
}

// ---- Pets

static void SetSkill(SkillDetail& slot, int id, int level) {
	// The message gives just a number, and the rest is copied from the skill manager's record. A
	// skill unknown there leaves the slot as it was.
	const SkillDetail* known = SkillMgr::GetInstance()->getSkillById(id);
	if (!known) return;
	slot = *known;
	// A level of -1 keeps the one from the copied record, while 0 counts as a real level. It is
	// set before UpdateSkill, which is given the finished slot.
	if (level >= 0) slot.level = level;
	SkillMgr::GetInstance()->UpdateSkill(slot);
}

void ReadPetInfo(PetData& pet, qov_Stream& body) {
	petProperty& property = pet.Property;
	petAbility& ability = property.ability;
	// Skills have to be emptied first: natural ones go only into slots whose id is 0, and a skill
	// left from an earlier read would keep them out.
	for (SkillDetail& skill : pet.skills) skill = {};
	pet.xueMai.clear();

	pet.id = body.ReadWord();
	// Called once the pet's number is known, and outside the order of the message, as it isn't
	// given the stream.
	PetDataMgr::GetInstance()->ReadPetPicId(pet);
	pet.isLocked = body.ReadByte() == 1;
	pet.name = body.ReadString();
	pet.value = body.ReadByte();
	pet.petType = body.ReadByte();
	pet.state = body.ReadByte();
	property.sign = body.ReadByte();
	property.level = body.ReadByte();
	property.HP = int(body.ReadUInt());
	property.HPMax = int(body.ReadUInt());
	property.zhandouli = int(body.ReadUInt());
	ability.ad = int(body.ReadUInt());
	ability.ap = int(body.ReadUInt());
	ability.speed = int(body.ReadUInt());
	ability.def = int(body.ReadUInt());
	ability.value4 = int(body.ReadUInt());
	property.qualityStar = body.ReadByte();
	property.tradeLevel = body.ReadByte();
	for (int& aptitude : ability.aptitude) aptitude = body.ReadWord();
	property.avoluteStar = body.ReadByte();
	property.avoluteExp = int(body.ReadUInt());
	property.TransId = body.ReadWord();
	pet.isCanJueXing = body.ReadWord() != 0;
	property.TransName = body.ReadString();
	property.zizhi = body.ReadWord();

	int bloodlines = body.ReadByte();
	ReadList(body, bloodlines, [&](int) {
		PetXueMai xueMai;
		xueMai.level = body.ReadByte();
		xueMai.step = body.ReadByte();
		pet.xueMai.push_back(xueMai);
	});

	property.maxSkillNum = body.ReadByte();
	int learnt = body.ReadByte();
	ReadList(body, learnt, [&](int) {
		// Three declarations in a row are worked out from left to right, so the reads keep the
		// message's order. As arguments of one call they could run in any order.
		int slot = body.ReadByte(), id = body.ReadWord(), level = body.ReadByte();
		// A slot out of range is skipped after its bytes were read.
		if (slot < PetData::kSkillSlots) SetSkill(pet.skills[slot], id, level);
	});
	int natural = body.ReadByte();
	ReadList(body, natural, [&](int) { // they fill what is still empty
		int slot = body.ReadByte(), id = body.ReadWord();
		// Learnt skills win because they were placed before: if slot 2 already has one, a natural
		// skill for slot 2 is dropped. The -1 keeps the level of the skill's own record, as none
		// is sent here.
		if (slot < PetData::kSkillSlots && pet.skills[slot].id == 0) SetSkill(pet.skills[slot], id, -1);
	});
}

}
