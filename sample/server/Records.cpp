/*
 * Writes items, pets and heroes as the byte records that messages carry. ItemRecord starts with a
 * common part and lets the item's type decide what follows, while PetRecord and HeroDetailRecord
 * nest smaller records inside larger ones. The fields have no tags, so their order, widths and
 * conditions must agree with the game's readers. A field added or left out on one side shifts all
 * that comes after it.
 */
#include "sample/server/Records.h"

namespace sample {

// Both ends belong to the range.
static bool IsIn(int kind, int first, int last) { return kind >= first && kind <= last; }

static void AddGear(Body& body, const PItem& item) {
	const int kind = item.m_type;
	const bool isArmour = IsIn(kind, 31, 42), hasLife = IsIn(kind, 31, 36) || IsIn(kind, 43, 45) || IsIn(kind, 49, 52);
	// One word serves for either value: kinds 31 to 42 send defence, the others attack.
	body.Byte(item.m_roleLevel).Word(isArmour ? item.m_fangyu : item.m_attack);
	// For kinds without life the word is left out altogether, not sent as 0.
	if (hasLife) body.Word(item.m_addQiXue);
	body.Byte(item.m_qhLevel).Byte(item.m_class).Byte(item.m_quality).Byte(item.m_bangding).UInt(item.m_value);
	// Each list is preceded by its length. The lines of the second list also carry a new type and
	// value beside the present ones.
	body.Byte(item._addCuiLianAttrNum);
	for (int i = 0; i < item._addCuiLianAttrNum; ++i) body.Byte(item.m_cuiLian[i].type).Word(item.m_cuiLian[i].value);
	body.Byte(item._addXiLianAttrNum);
	for (int i = 0; i < item._addXiLianAttrNum; ++i) {
		const ItemXiLianAttr& line = item.m_xiLian[i];
		body.Byte(line.type).Word(line.value).Byte(line.newType).Word(line.newValue);
	}
	if (kind <= 42) body.Word(item.m_naijiu); // jewels and capes don't wear out
}

static void AddMountGear(Body& body, const PItem& item) {
	body.Byte(item.m_roleLevel).Word(item.m_fangyu).Word(item.m_addSpeed).Byte(item.m_qhLevel).Byte(item.m_quality).Byte(item.m_bangding);
	// The three groups lie one after another in m_cuiLian, and the pointer runs on through them.
	// With counts of 2, 1 and 3 they begin at elements 0, 2 and 3.
	const ItemAttr* socket = item.m_cuiLian;
	for (int sockets : {item.slotCount1, item.slotCount2, item.slotCount3}) {
		body.Byte(sockets);
		for (int i = 0; i < sockets; ++i, ++socket) body.Byte(socket->type).Word(socket->value);
	}
	body.Word(item.m_naijiu);
}

Body ItemRecord(const PItem& item) {
	Body body;
	body.Word(item.m_id);
	// An empty item is two bytes long. Lists with a fixed number of slots rely on this to show a
	// gap.
	if (item.m_id == 0) return body;
	body.Byte(item.m_locked).Byte(item.m_type);
	switch (item.m_type) {
	case ItemKind::kMaterial:
		return body.Byte(item.m_cuiLian[0].type).Word(item.m_cuiLian[0].value).Byte(item.m_qhLevel).Byte(item.m_bangding);
	case ItemKind::kPotion:
	case ItemKind::kOtherPotion:
		return body.Byte(item.m_potionValue).Word(item.m_addQiXue).Word(item.m_addFaLi).Byte(item.m_bangding);
	case 15:
	case 17:
		return body.Byte(item.m_qhLevel).UInt(item.m_naijiu);
	case ItemKind::kToken:
		return body.UInt(item.m_amount).Byte(item.m_bangding).Text(item.inscription);
	case 20:
	case 21:
		return body.Byte(item.m_bangding);
	case ItemKind::kMountGear:
		AddMountGear(body, item);
		return body;
	}
	// A type that neither the switch nor these ranges know ends after the common part.
	if (IsIn(item.m_type, 0, 5) || IsIn(item.m_type, 31, 52)) AddGear(body, item);
	return body;
}

Body PetRecord(const PetData& pet) {
	const petProperty& property = pet.Property;
	const petAbility& ability = property.ability;
	Body body;
	body.Word(pet.id).Byte(pet.isLocked).Text(pet.name).Byte(pet.value).Byte(pet.petType).Byte(pet.state).Byte(property.sign).Byte(property.level);
	// These eight values go out at four bytes each in just this order, the abilities after the
	// life and strength.
	for (int value : {property.HP, property.HPMax, property.zhandouli, ability.ad, ability.ap, ability.speed, ability.def, ability.value4}) body.UInt(value);
	body.Byte(property.qualityStar).Byte(property.tradeLevel);
	for (int aptitude : ability.aptitude) body.Word(aptitude);
	body.Byte(property.avoluteStar).UInt(property.avoluteExp).Word(property.TransId).Word(pet.isCanJueXing).Text(property.TransName).Word(property.zizhi);
	body.Byte(int(pet.xueMai.size()));
	for (const PetXueMai& bloodline : pet.xueMai) body.Byte(bloodline.level).Byte(bloodline.step);

	Body skills;
	int count = 0;
	for (int slot = 0; slot < PetData::kSkillSlots; ++slot) {
		// Empty slots are skipped, so each skill carries its slot number and the count is written
		// ahead of them.
		if (pet.skills[slot].id == 0) continue;
		skills.Byte(slot).Word(pet.skills[slot].id).Byte(pet.skills[slot].level);
		++count;
	}
	return body.Byte(property.maxSkillNum).Byte(count).Add(skills).Byte(0); // the natural ones are among them
}

Body HeroBasicRecord(const Hero& hero) { return Body().UInt(hero.id).Byte(hero.sex).Byte(hero.profession).Byte(hero.level).Text(hero.name).Byte(0); } // no mount

Body HeroDetailRecord(const Hero& hero) {
	Body none;
	// This must have the same layout as the possessions that a caller may pass to the other
	// overload, with zeros and an empty text for what the hero lacks.
	none.Byte(0).Byte(0).Word(0).UInt(0).Byte(0); // no mount, pet armour, medal, artifact, wings
	return HeroDetailRecord(hero, none.Zeros(2 + 3 * 4).Text("").UInt(0)); // no ring, title, shape
}

// The possessions come last, after the pets, so a caller can supply that tail without touching the
// rest.
Body HeroDetailRecord(const Hero& hero, const Body& possessions) {
	const Stats stats = StatsOf(hero);
	Body body;
	body.UInt(hero.id).Byte(0).Byte(hero.sex).Text(hero.name).Byte(hero.level).Byte(hero.profession).UInt(0); // no spouse
	body.UInt(0).Word(0).Byte(0).UInt(stats.power);
	for (int value : {stats.attack, stats.magic, stats.speed, stats.defence, stats.life, stats.life}) body.UInt(value);
	body.Zeros(10 * 4); // from hit to tenacity
	// No count is written here: there are kWornSlots records, and an empty slot is one of them.
	for (const PItem& item : hero.worn) body.Add(ItemRecord(item));

	Body pets;
	int count = 0;
	for (const PetData& pet : hero.pets) {
		// Pets that don't fight are left out, so the count can be smaller than hero.pets.
		if (!pet.IsFight()) continue;
		pets.Byte(pet.fightPos).Add(PetRecord(pet));
		++count;
	}
	return body.Byte(count).Add(pets).Add(possessions);
}

}
