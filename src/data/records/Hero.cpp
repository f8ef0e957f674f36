/*
 * Looks up a hero's mount and pets, giving 0 or a default pet for a bad index.
 */
#include "data/records/Hero.h"
#include <type_traits>

static_assert(std::is_nothrow_move_constructible_v<HeroData>, "lists of heroes move them when they grow");

int HeroData::GetHorseId() const {
	// A negative index turns huge here and fails the bound check.
	size_t index = size_t(HorseExInfo.UseIndex);
	return IsRide() && index < Horse.size() ? Horse[index].id : 0;
}

PetData HeroData::GetVecFightPetByIndex(int index) const {
	// Counts from 1: index 1 reads element 0.
	return index >= 1 && size_t(index) <= VecFightPet.size() ? VecFightPet[size_t(index) - 1] : PetData();
}

std::vector<int> HeroData::GetVecZhuZhanPet() const {
	std::vector<int> positions;
	for (const PetRef& pet : VecZhuZhanPet) positions.push_back(pet.OnWire());
	return positions;
}

void HeroData::ResetIFC(bool fill) { IsFirstCharge.assign(fill ? 8 : 0, 0); }
