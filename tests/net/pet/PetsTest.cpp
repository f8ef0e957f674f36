#include "net/pet/Pets.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "pets: requests") {
	CheckRequests({
		{[] { QueryPetStateDeal(31); }, "25: 1F"},
		{[] { QueryPetStateDeal(26, 2, "name"); }, "25: 1A 02"},
		{[] { QueryPetStateDeal(9, 2, "a"); }, "25: 09 02 02 00 61 00"},
		{[] { QueryPetStateDeal(24, 2, 1); }, "25: 18 02 01"},
		{[] { QueryPetUseItem(6, 2, 30, 0); }, "25: 06 02 1E 00 00 00 00"},
		{[] { QueryPetLearnSkill(2, 900); }, "25: 0A 02 84 03"},
		{[] { QueryPetLearnSkill(255, 900); }, ""},
		{[] { QueryPetRandSkill(255, 1); }, ""},
		{[] { QueryWeakPetXueMai(255, 1); }, ""},
		{[] { QueryPetEvolution(23, 2, {1001}); }, "25: 17 02"},
		{[] { QueryPetEvolution(21, 2, {1001, 1002}); }, "25: 15 02 E9 03 EA 03 FF 00 FF 00 FF 00"},
		{[] { QueryPetFormation(29, 1); }, "25: 1D 01"},
		{[] { QueryPetArmor(1, 0, 1); }, "188: 02 01 01 01"},
	});
	DataMgr::FreeInstance();
}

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

	CPet& store = DataMgr::GetInstance()->GetPet();
	std::vector<PetData>& pets = store.pets;
};

TEST_CASE_FIXTURE(PetsTest, "pets: a change of power that no number holds") {
	Change(0, 24, 0x80000000);
	Change(0, 24, 0x7FFFFFFF);
	CHECK(pets[0].Property.zhandouli == 0x7FFFFFFF);
	Step(0.6f);
	CHECK(Tips() == "Fight power -1"); // the largest loss, then the largest gain
}

TEST_CASE_FIXTURE(PetsTest, "pets: single values") {
	Change(0, 1, PetData::kAtLook);
	CHECK(pets[0].IsAtLook());
	Change(1, 1, PetData::kAtLook | PetData::kMarked); // only the first difference counts
	CHECK(!pets[0].IsAtLook());
	CHECK(pets[1].state == PetData::kAtLook);
	Change(1, 1, 0);
	CHECK(pets[1].state == 0);

	pets[2].growUp.freePoints = 3;
	Change(2, 2, 0);
	Change(2, 11, 0);
	CHECK(pets[2].growUp.freePoints == 1);
	CHECK(pets[2].growUp.points[4] == 1);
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
	store.formation.formations = {{2, 255}, {255, 1}};
	store.formation.current = 1;
	pets[2].state = PetData::kFight | PetData::kMarked;
	UpdatePetListByFormation();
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

TEST_CASE_FIXTURE(PetsTest, "pets: armour") {
	const auto& armour = MyHero().DetailData.petArmour;
	Body table = Body().Byte(1).Byte(6); // one more than there is room for
	for (int set = 0; set < 6; ++set) {
		for (int piece = 0; piece < 4; ++piece) table.Byte(set).Byte(piece).UInt(10 * set + piece);
		table.UInt(100 + set);
	}
	table.Byte(77);
	qov_Stream stream = table.Stream();
	int result = 0;
	std::string text;
	CHECK(DealMsgPetArmour(stream, result, text) == 1);
	CHECK(stream.ReadByte() == 77);
	CHECK(armour[4][3].value == 43);
	CHECK(armour[4][0].bonusPercent == 104);

	for (int piece : {0, 1, 4, 5})
		for (int set : {0, 5}) Reply(188, Body().Byte(2).Byte(set).Byte(piece).Byte(0).Byte(1).Byte(7).Byte(9).Byte(0).UInt(0).UInt(0).Text("Stronger"));
	CHECK(Tips() == "Stronger");
	CHECK(armour[0][0].quality == 7);
	CHECK(armour[0][3].level == 9);
	CHECK(armour[0][1].quality == 0);
	CHECK(armour[1][0].quality == 1);
}

TEST_CASE_FIXTURE(GameTest, "pets: spirit beasts") {
	Game();
	MyHero().HolyBeastZdl = 100;
	Reply(258, Body().Byte(6).UInt(500).UInt(480));
	CHECK(MyHero().HolyBeastZdl == 80);
	Step(0.6f);
	CHECK(Tips() == "Fight power -20");
	Step(3);
	for (int time = 0; time < 2; ++time) Reply(258, Body().Byte(6).UInt(0).UInt(2000000000));
	Step(0.6f);
	CHECK(Tips() == "Fight power +2147483647");
}
