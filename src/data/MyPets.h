#pragma once
#include "data/records/Pet.h"
#include <vector>

// The player's pets. Pages sort this list and pets leave it, so a pet is found by its `pos`, never by its index.
std::vector<PetData>& MyPets();
PetData* MyPet(int pos); // null; don't keep it
int FormationOf(int pos); // the first that it stands in; -1

// Takes those positions out of a list and closes the gaps, as the server does. Tells which of them were there, ascending.
std::vector<int> RemovePets(std::vector<PetData>& pets, std::vector<int> positions);
void RemoveMyPets(const std::vector<int>& positions); // the same; every PetRef follows

// One of the player's pets that a page shows or the player has chosen. It follows its pet when others leave, and is nobody once
// the pet itself has left or its place holds another kind. A request that takes its position from here never names another pet.
class PetRef {
public:
	PetRef();
	PetRef(const PetData& pet);
	PetRef(const PetRef& other);
	PetRef& operator=(const PetRef& other);
	~PetRef();

	const PetData* Get() const; // null; don't keep it
	explicit operator bool() const { return Get(); }
	bool Is(const PetData& pet) const { return m_pos == pet.pos && m_kind == pet.id; }
	int Pos() const { return m_pos; } // whatever kind it has turned into; -1 when it has left

private:
	friend void RemoveMyPets(const std::vector<int>& positions);

	int m_pos = -1, m_kind = 0;
	PetRef *m_previous = nullptr, *m_next = nullptr; // of all that exist
};

// For pages that use pets up.
bool IsSpare(const PetData& pet, const std::vector<PetRef>& chosen); // in no formation, and not chosen yet
void DropPetsThatLeft(std::vector<PetRef>& chosen);
