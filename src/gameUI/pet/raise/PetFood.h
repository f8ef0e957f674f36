#pragma once
#include "data/MyPets.h"
#include <cstdint>

struct PItem;

// What a pet is about to eat for its evolution: pills first, then pets. Its places count from 0.
class PetFood {
public:
	static constexpr int kMostPlaces = 4;
	static int PlacesFor(const PetData& eater) { return eater.IsXianLingPet() ? kMostPlaces - 1 : kMostPlaces; }
	static int NeededExp(const PetData& eater); // for its next star

	const std::vector<int>& Pills() const { return m_pills; }
	const std::vector<PetRef>& Pets() const { return m_pets; }
	int Count() const { return int(m_pills.size() + m_pets.size()); }
	int64_t Exp() const;
	std::vector<int> ForRequest() const; // ids of pills, then positions of pets

	// What can still be chosen. Pills are one entry a unit, the smallest first.
	std::vector<int> PillsLeft(const std::vector<PItem>& bag) const;
	bool MayEat(const PetData& eater, const PetData& pet) const;

	// In place of what is there; at a free place it is added.
	void PutPill(int place, int item);
	void PutPet(int place, const PetData& pet);
	// Free places get the plainest pets, from the list's end, then the smallest pills.
	void Fill(const PetData& eater, const std::vector<PetData>& pets, const std::vector<PItem>& bag);
	void DropWhatIsGone(const std::vector<PItem>& bag);

private:
	bool IsPill(int place) const { return size_t(place) < m_pills.size(); }
	bool IsPet(int place) const { return place >= int(m_pills.size()) && place < Count(); }
	void Remove(int place);

	std::vector<int> m_pills;
	std::vector<PetRef> m_pets;
};
