/*
 * Starts a game with a grown, rich hero and lets a test answer for the server, so that the pet
 * store changes through replies. Own and Record build pets as they travel, Formation and Leaves
 * tell where pets stand and that one has gone, and the tests then read the store, the tips or the
 * bytes sent. A pet is named by its position, which is its index in the list given to Own.
 */
#pragma once
#include "control/dialogs/DialogOKCancel.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "data/stores/DataMgr.h"
#include "sample/server/Records.h"
#include "sample/server/pet/Pets.h"
#include "tests/gameUI/pet/window/PetWindow.h"
#include "tests/support/Reading.h"
#include "tests/support/Sent.h"

using Ints = std::vector<int>;

// A game in which the test plays the server.
struct PetFixture : GameTest {
	PetFixture() {
		Game();
		MyHero().level = 90;
		MyHero().DetailData.coin = 1000000;
		Formation({});
	}

	static PetData Pet(int kind, int quality, int power = 100) {
		PetData pet = sample::TrainedPet(kind, 10, quality);
		pet.Property.zhandouli = power;
		return pet;
	}
	static Body Record(const PetData& pet) { return Body().Byte(255).Add(sample::PetRecord(pet)); }
	void Own(const std::vector<PetData>& pets) {
		Body list = Body().Byte(int(pets.size()));
		for (const PetData& pet : pets) list.Add(Record(pet));
		Reply(24, list);
	}
	void Formation(std::vector<int> positions) {
		// Ten places are two formations of five slots; 255 marks an empty one, so {2} fills just
		// the first slot.
		positions.resize(10, 255);
		Body table = Body().Byte(30).Byte(0).Byte(2).Byte(5);
		for (int pos : positions) table.Byte(pos);
		Reply(25, table.UInt(0));
	}
	Ints Positions() const { // in all formations, slot by slot
		Ints all;
		for (const std::vector<PetRef>& slots : store.formation.formations)
			for (const PetRef& pet : slots) all.push_back(pet.OnWire());
		return all;
	}
	void Leaves(int pos) { Reply(25, Body().Byte(0).Byte(pos)); }
	void Carry(int id, int count) { bag.push_back(sample::MakeItem(id, count)); }

	PetListPage* Open(int index) {
		PetListPage* page = OpenPetPage(*this, index);
		// Opening a page can send questions of its own; they are dropped so that later checks see
		// what the test's taps send.
		Sent();
		return page;
	}
	void Confirm() { Tap(FindWindow<DialogOKCancel>(), 101); }
	bool Tipped(const std::string& text) {
		Step(0.3f);
		return Tips().find(text) != std::string::npos;
	}

	CPet& store = DataMgr::GetInstance()->GetPet();
	std::vector<PItem>& bag = DataMgr::GetInstance()->GetEquip().packageList;
};
