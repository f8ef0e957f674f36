/*
 * Keeps the food as two lists. A place is an index into the pills followed by the pets, so each
 * pill added or removed shifts the pets. Nothing is taken from the bag here: PillsLeft and
 * DropWhatIsGone compare the choice with a fresh list of units made by PillsIn.
 */
#include "gameUI/pet/raise/PetFood.h"
#include "data/records/Item.h"
#include "data/tables/DataConsts.h"
#include <algorithm>

constexpr int kQualityNeverFedUnasked = 3;

static const DataConsts& Consts() { return *DataConsts::GetInstance(); }

static std::vector<int> PillsIn(const std::vector<PItem>& bag) {
	std::vector<int> pills;
	// An item with 3 units becomes three entries; a negative number is raised to 0, since as
	// size_t it would be huge.
	for (const PItem& item : bag)
		if (Consts().GetPetSplitExpI(item.m_id) > 0) pills.insert(pills.end(), size_t(std::max(item.m_num, 0)), item.m_id);
	std::sort(pills.begin(), pills.end());
	return pills;
}

static bool TakeOne(std::vector<int>& pills, int item) {
	const auto found = std::find(pills.begin(), pills.end(), item);
	if (found == pills.end()) return false;
	pills.erase(found);
	return true;
}

int PetFood::NeededExp(const PetData& eater) {
	const petProperty& property = eater.Property;
	return eater.IsXianLingPet() ? Consts().GetPetAdvExp(property.qualityStar, property.avoluteStar, 0) : Consts().GetPetAdvExp(property.zizhi - 1);
}

int64_t PetFood::Exp() const {
	int64_t exp = 0;
	for (int pill : m_pills) exp += Consts().GetPetSplitExpI(pill);
	for (const PetRef& chosen : m_pets)
		if (const PetData* pet = chosen.Get()) exp += Consts().GetPetSplitExp(pet->Property.zizhi);
	return exp;
}

std::vector<int> PetFood::ForRequest() const {
	std::vector<int> entries = m_pills;
	for (const PetRef& pet : m_pets)
		if (pet) entries.push_back(pet.Pos());
	return entries;
}

std::vector<int> PetFood::PillsLeft(const std::vector<PItem>& bag) const {
	std::vector<int> pills = PillsIn(bag);
	for (int chosen : m_pills) TakeOne(pills, chosen);
	return pills;
}

bool PetFood::MayEat(const PetData& eater, const PetData& pet) const { return pet.pos != eater.pos && IsSpare(pet, m_pets); }

// ---- Choosing

void PetFood::Remove(int place) {
	if (IsPill(place))
		m_pills.erase(m_pills.begin() + place);
	else if (IsPet(place))
		m_pets.erase(m_pets.begin() + (place - int(m_pills.size())));
}

void PetFood::PutPill(int place, int item) {
	// With pill 5 and two pets, putting pill 7 at place 1 drops the first pet and gives 5, 7 and
	// the second pet. Only a free place raises the count, so a place below PlacesFor keeps it
	// within the limit.
	if (IsPill(place)) {
		m_pills[size_t(place)] = item;
	} else {
		Remove(place);
		m_pills.push_back(item);
	}
}

void PetFood::PutPet(int place, const PetData& pet) {
	if (IsPet(place)) {
		m_pets[size_t(place) - m_pills.size()] = pet;
	} else {
		Remove(place);
		m_pets.emplace_back(pet);
	}
}

void PetFood::Fill(const PetData& eater, const std::vector<PetData>& pets, const std::vector<PItem>& bag) {
	// An eater of quality 2 gets only pets below 2, one of quality 5 only those below 3.
	const int places = PlacesFor(eater), tooFine = std::min(eater.Property.qualityStar, kQualityNeverFedUnasked);
	for (auto pet = pets.rbegin(); pet != pets.rend() && Count() < places; ++pet)
		if (MayEat(eater, *pet) && pet->id > 0 && pet->Property.qualityStar < tooFine && !pet->IsAtLook()) m_pets.emplace_back(*pet);
	for (int pill : PillsLeft(bag))
		if (Count() < places) m_pills.push_back(pill);
}

void PetFood::DropWhatIsGone(const std::vector<PItem>& bag) {
	std::vector<int> owned = PillsIn(bag);
	// Each chosen pill uses up one owned unit: of two chosen with one left, one goes. owned is
	// captured by reference, so copies of the predicate share it.
	m_pills.erase(std::remove_if(m_pills.begin(), m_pills.end(), [&](int pill) { return !TakeOne(owned, pill); }), m_pills.end());
	DropBusyPets(m_pets);
}
