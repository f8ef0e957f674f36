/*
 * Checks how reply 70 changes single values of a pet and how formations set the pets' places and
 * states. The fixture opens the game and puts three plain pets into the store, and Change() sends
 * one value for the pet at a position.
 */
#include "net/pet/Pets.h"
#include "data/stores/CPet.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

using namespace MsgDealMgr;

struct PetsTest : GameTest {
	PetsTest() {
		Game();
		for (int pos : {0, 1, 2}) {
			PetData pet;
			pet.pos = pos;
			pets.push_back(pet);
		}
	}
	void Change(int pos, int type, int64_t value) { Reply(70, Body().Byte(pos).Byte(type).UInt(value)); }

	// Bound before the constructor's body runs, so both refer to the store as it was before
	// Game().
	CPet& store = DataMgr::GetInstance()->GetPet();
	std::vector<PetData>& pets = store.pets;
};

TEST_CASE_FIXTURE(PetsTest, "pets: a change of power that no number holds") {
	// As an int this is -2147483648, the loss from 0. The way up to 2147483647 is too large for an
	// int and is cut to 2147483647, and the two add up to -1.
	Change(0, 24, 0x80000000);
	Change(0, 24, 0x7FFFFFFF);
	CHECK(pets[0].Property.zhandouli == 0x7FFFFFFF);
	Step(0.6f);
	CHECK(Tips() == "Fight power -1"); // the largest loss, then the largest gain
}

TEST_CASE_FIXTURE(PetsTest, "pets: single values") {
	Change(0, 1, PetData::kAtLook);
	CHECK(pets[0].IsAtLook());
	// Pet 1 takes the look from pet 0, as one pet at a time has it; the mark sent along isn't
	// taken.
	Change(1, 1, PetData::kAtLook | PetData::kMarked); // only the first difference counts
	CHECK(!pets[0].IsAtLook());
	CHECK(pets[1].state == PetData::kAtLook);
	Change(1, 1, 0);
	CHECK(pets[1].state == 0);

	pets[2].growUp.freePoints = 3;
	// Together the two changes bring the free points from 3 to 1 and put one into points[4].
	Change(2, 2, 0);
	Change(2, 11, 0);
	CHECK(pets[2].growUp.freePoints == 1);
	CHECK(pets[2].growUp.points[4] == 1);
	// The value is read as a signed 16-bit number, so 0xFFFF is -1.
	Change(2, 12, 0xFFFF);
	CHECK(pets[2].Property.life == -1);
	Change(2, 30, 6);
	CHECK(pets[2].Property.qualityStar == 6);
	for (int pos : {3, 255}) Change(pos, 30, 7); // no such pet

	pets[2].Property.zhandouli = 100;
	Change(2, 24, 130);
	Step(0.6f);
	CHECK(Tips() == "Fight power +30");
}

TEST_CASE_FIXTURE(PetsTest, "pets: formations place them") {
	// Pet 2 stands in formation 0, pet 1 in slot 1 of formation 1, and pet 0 in neither.
	store.formation.formations = {{PetRef(2), PetRef()}, {PetRef(), PetRef(1)}};
	store.formation.current = 1;
	pets[2].state = PetData::kFight | PetData::kMarked;
	UpdatePetListByFormation();
	// A pet outside the current formation 1 gets slot 255 and loses kFight, but pet 2 keeps its
	// mark and its formation 0.
	const struct {
		int slot, formation, state;
	} wanted[] = {{255, -1, 0}, {1, 1, PetData::kFight}, {255, 0, PetData::kMarked}};
	for (size_t i = 0; i < pets.size(); ++i) {
		CAPTURE(i);
		CHECK(pets[i].fightPos == wanted[i].slot);
		CHECK(pets[i].curForm == wanted[i].formation);
		CHECK(pets[i].state == wanted[i].state);
	}
}
