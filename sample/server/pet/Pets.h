#pragma once
#include "sample/server/Server.h"

// What the files about pets share. The formation in use is the pets' own fightPos.
namespace sample {

void TellFormations(Hero& hero);
bool IsInFormation(Hero& hero, int position); // in either
// Takes them out of the list and tells nothing. Gives the new position of another pet.
int UseUpPets(Hero& hero, std::vector<int> positions, int other);

void TellPet(Hero& hero, int position); // after a change
PetData TrainedPet(int kind, int level, int quality = 0); // with four skills of its own, and their bloodlines
void Reckon(PetData& pet); // its values, after a change of level, aptitude or kind
void AddPet(Hero& hero, const PetData& pet); // tells only of this one
void PresentPet(Hero& hero, const PetData& pet); // likewise, with the show
bool RingBell(Hero& hero, int bell); // calls a pet, or ten, as in the market; false for what is no bell

}
