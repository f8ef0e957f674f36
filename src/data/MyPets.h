#pragma once
#include "data/PetRef.h"
#include "data/records/Pet.h"
#include <vector>

// The player's pets. Pages sort this list and pets leave it, so a pet is found by its `pos`, never by its index.
std::vector<PetData>& MyPets();
PetData* MyPet(int pos); // null; don't keep it

const std::vector<PetRef>& CurrentFormation(); // by slot
int SlotOf(int pos, const std::vector<PetRef>& formation); // -1
int FormationOf(int pos); // the first that it stands in; -1

// Takes those positions out of a list and closes the gaps, as the server does. Tells which of them were there, ascending.
std::vector<int> RemovePets(std::vector<PetData>& pets, std::vector<int> positions);
std::vector<int> RemoveMyPets(const std::vector<int>& positions); // the same. Every PetRef of a pet follows, but none of a place.
void MovePlaces(std::vector<PetRef>& places, const std::vector<int>& gone); // these follow, too

// For pages that use pets up.
bool IsSpare(const PetData& pet, const std::vector<PetRef>& chosen); // neither fights nor assists, and isn't chosen yet
void DropBusyPets(std::vector<PetRef>& chosen); // that have joined a fight since, or left
