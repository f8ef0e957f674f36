/*
 * Computes the attributes and fight power of pets and the worth of armour values. ReadNatureData
 * takes base and growth from the aptitude table, scales them by the pet's own ratios and level,
 * adds bonuses for certain skills, and then sums the attributes and the power of the kind's skills
 * into one number. Fractions are cut by Truncate or by integer division at fixed points, so moving
 * a rounding step or changing a type changes results.
 */
#include "data/PetDataMgr.h"
#include "data/Rules.h"
#include "data/SkillMgr.h"
#include "data/records/Pet.h"
#include "data/tables/DataConsts.h"
#include <cmath>
#include <iterator>

// What pets are worth. The server computes the same numbers, so double and single precision stand where it has them.

// By aptitude: a value and its growth with each level, for physical attack, magic attack, defence, life and speed.
static const int kNature[][10] = {
	{585, 5, 585, 5, 293, 2, 1755, 14, 168, 5},
	{614, 5, 614, 5, 307, 2, 1843, 14, 168, 5},
	{690, 5, 690, 5, 345, 3, 2071, 16, 192, 5},
	{772, 6, 772, 6, 386, 3, 2317, 18, 216, 5},
	{860, 7, 860, 7, 430, 3, 2580, 20, 240, 5},
	{954, 7, 954, 7, 477, 4, 2861, 22, 264, 5},
	{1059, 8, 1059, 8, 529, 4, 3177, 24, 288, 5},
	{1211, 9, 1211, 9, 605, 5, 3633, 28, 312, 5},
	{1398, 11, 1398, 11, 699, 5, 4194, 32, 336, 5},
	{1597, 12, 1597, 12, 799, 6, 4791, 37, 360, 5},
	{1808, 14, 1808, 14, 904, 7, 5423, 42, 384, 5},
	{2030, 16, 2030, 16, 1015, 8, 6090, 47, 416, 5},
	{2264, 17, 2264, 17, 1132, 9, 6792, 52, 448, 5},
	{2556, 20, 2556, 20, 1278, 10, 7669, 59, 488, 5},
	{2907, 22, 2907, 22, 1454, 11, 8722, 67, 536, 5},
	{3317, 26, 3317, 26, 1658, 13, 9951, 77, 592, 5},
	{3784, 29, 3784, 29, 1892, 15, 11351, 87, 656, 5},
	{4162, 32, 4162, 32, 2081, 16, 12485, 96, 728, 5},
	{4578, 35, 4578, 35, 2289, 18, 13735, 106, 808, 5},
	{5037, 39, 5037, 39, 2518, 19, 15111, 116, 896, 5},
	{5541, 43, 5541, 43, 2771, 21, 16623, 128, 992, 5},
	{6096, 47, 6096, 47, 3048, 23, 18287, 141, 1096, 5},
	{6705, 52, 6705, 52, 3353, 26, 20116, 155, 1200, 5},
	{7376, 57, 7376, 57, 3688, 28, 22127, 170, 1304, 5},
	{8113, 62, 8113, 62, 4056, 31, 24338, 187, 1408, 5},
	{8828, 68, 8828, 68, 4414, 34, 26483, 204, 1512, 5},
	{9506, 73, 9506, 73, 4753, 37, 28519, 219, 1616, 5},
	{10211, 79, 10211, 79, 5106, 39, 30634, 236, 1720, 5},
	{10942, 84, 10942, 84, 5471, 42, 32827, 253, 1824, 5},
	{11700, 90, 11700, 90, 5850, 45, 35100, 270, 1928, 5},
};

float PetDataMgr::GetNatureRatio(int aptitude, int column) const {
	const bool exists = aptitude >= 0 && aptitude < int(std::size(kNature)) && column >= 1 && column <= 10;
	// Outside the table the answer is 0, so an unknown aptitude adds nothing to an attribute.
	return exists ? float(kNature[aptitude][column - 1]) : 0;
}

void PetDataMgr::ReadNatureData(PetData& pet) const {
	// An unknown kind leaves the record as it was, with its old numbers.
	if (!FindPetDataById(pet.id, nullptr)) return;
	petProperty& property = pet.Property;
	const auto value = [&](int column, double ratio, double stepRatio, int bonusSkill, int bonus) {
		// `column` holds the base and the next one the growth. Aptitude 0 at level 10 with ratios
		// of 1 gives 585 + 5 * 10 = 635 physical attack, and 785 when the kind has skill 170. The
		// fraction is cut once, after the sum.
		return Truncate(double(GetNatureRatio(property.zizhi, column)) * ratio + double(GetNatureRatio(property.zizhi, column + 1)) * stepRatio * property.level + bonus * GetSkillLvById(pet.id, bonusSkill));
	};
	petAbility& ability = property.ability;
	ability.ad = value(1, property.adRatio, property.adStepRatio, 170, 150);
	ability.ap = value(3, property.apRatio, property.apStepRatio, 170, 150);
	ability.def = value(5, property.defRatio, property.defStepRatio, 171, 75);
	ability.speed = value(9, property.speedRatio, property.speedStepRatio, 173, 30);
	property.HPMax = value(7, property.hpmaxRatio, property.hpmaxStepRatio, 172, 450);
	// Needs the attributes from above. With that pet's 635 attack, 313 defence and 1895 life this
	// is 635 + 626 + 631 = 1892, the third of life being cut to a whole number; 218 speed then
	// adds 327.
	const int64_t strength = std::max(ability.ad, ability.ap) + 2 * int64_t(ability.def) + property.HPMax / 3;
	property.zhandouli = Truncate(float(strength) + float(ability.speed) * 1.5f + float(GetSkillPower(pet.id)));
}

int PetDataMgr::GetSkillPower(int id) const {
	const PetData* known = DataConsts::GetInstance()->GetPetTemplate(id);
	if (!known) return 0;
	int power = 0;
	// Each skill counts at level 1, whatever the level of the pet.
	for (int skillId : known->skillIds) power += SkillMgr::GetInstance()->GetSkillPowerByIdAndLv(skillId, 1);
	return power;
}

int PetDataMgr::GetNatureValue(int stage, int step) const {
	if (stage < 0 && step < 0) return 0;
	const double growth = 1.3, more = growth - 1; // not quite 0.3, which the results show
	const double stages = std::pow(growth, stage);
	// A closed form for climbing through the stages: stage s has s + 7 steps, each worth 101 *
	// 1.3^s. Stage 1 at step 0 therefore stands for seven steps of 101, about 707, and its own
	// steps add 131.3 each.
	return Truncate(101 * (step * stages - 6 / more + (1 - growth * stages) / (more * more) + (stage + 7) * stages / more));
}

int PetDataMgr::GetNAturePower(int value, int piece) const {
	switch (piece) {
	case 0: return Truncate(float(value) * 1.5f);
	case 1: return Truncate(float(2 * int64_t(value)) * 1.5f);
	// The division cuts first: 100 gives 33, then 49.5, and so 49.
	case 2: return Truncate(float(value / 3) * 1.5f);
	case 3: return Truncate(float(value) * 1.5f * 1.5f);
	default: return 0;
	}
}
