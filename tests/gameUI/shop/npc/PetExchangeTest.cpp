/*
 * Checks the window where pets or items are handed in for a reward. List() plays the server's
 * offers, Exchanges() taps, confirms and returns the message sent, and the replies then change the
 * offers on show. Pets are named by position, which shifts when an earlier one leaves, so the
 * tests watch closely which pet is meant. The last test does the same with the sample's server.
 */
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/shop/npc/ExchangeOffers.h"
#include "gameUI/shop/npc/PetExchangeLayer.h"
#include "tests/gameUI/shop/npc/Trader.h"

using namespace engine;

namespace {

enum {
	kExchange = 102,
	kLess = 104,
	kMore,
	kKeypad
};
constexpr int kPill = 2505;

// The leading byte is the kind: 1 for a pet, 2 for items. Both end with the reward and its number,
// 3 pills for a pet and 2 for each item exchange.
Body Pet(int position) { return Body().Byte(1).Byte(position).Word(kPill).Word(3); }
Body Items(int id, int owned, int cost = 1) { return Body().Byte(2).Word(id).UInt(owned).Byte(cost).Word(kPill).Word(2); }

struct PetExchangeTest : HeroTest {
	PetExchangeTest() {
		Game();
		MyPets().clear();
		// The plainest pet is at position 1, so an order by quality differs from an order by
		// position.
		for (int quality : {3, 1, 2}) {
			PetData& pet = MyPets().emplace_back(sample::MakePet(1, 1, quality));
			pet.pos = int(MyPets().size()) - 1;
			pet.name = "Pet of quality " + std::to_string(quality);
		}
	}
	void List(std::initializer_list<Body> offers) {
		Body body = Body().Byte(9).Byte(int(offers.size()));
		for (const Body& offer : offers) body.Add(offer);
		Reply(221, body);
	}
	static PetExchangeLayer* Window() { return FindWindow<PetExchangeLayer>(); }
	static ObjGridScrollView* Grid() { return FindChild<ObjGridScrollView>(Window(), PetExchangeLayer::kGridTag); }
	std::string Exchanges() {
		Step(0.5f); // since the last one
		Tap(Window(), kExchange);
		Confirm();
		return Sent(221);
	}
};

}

TEST_CASE_FIXTURE(PetExchangeTest, "pet exchange: items come first, then pets from the plainest on") {
	// The pets have qualities 3, 1 and 2, which gives the positions 1, 2, 0. Position 9 has no pet
	// and comes ahead of them; the empty offer goes last.
	std::vector<Pet_Exchange> offers{{}, {1, 0}, {1, 1}, {2, 501}, {1, 2}, {1, 9}};
	SortExchangeList(offers);
	std::vector<int> sources;
	for (const Pet_Exchange& offer : offers) sources.push_back(offer.kind == 0 ? -1 : offer.source);
	CHECK(sources == std::vector{501, 9, 1, 2, 0, -1});
}

TEST_CASE_FIXTURE(PetExchangeTest, "pet exchange: the pet that is named is given, also after others have moved up") {
	List({Pet(0), Pet(1), Pet(2)});
	CHECK(Grid()->getCellNum() == 12);
	CHECK(Exchanges() == "221: 0A 01 01");
	// The server has taken the pet at position 1. Its offer disappears, and nothing is selected
	// until the player chooses again.
	Reply(221, Body().Byte(10).Byte(1).Byte(1).Byte(1).Text("Done"));
	CHECK(!Says(Window(), "Pet of quality 1"));
	Step(0.5f);
	Tap(Window(), kExchange);
	CHECK(Tipped(23206));

	// The player's own list hasn't followed yet, so the question names the pet that has just gone.
	Grid()->setSelectByIndex(1);
	Tap(Window(), kExchange);
	// The pet leaves while the question about it is open, so the confirmation must not give the
	// one that has moved into its position.
	RemoveMyPets({1});
	Confirm();
	CHECK(Sent(221) == "");

	Grid()->setSelectByIndex(1);
	CHECK(Says(Window()->childByTag(500), "Pet of quality 2"));
	// The pet of quality 2 was at position 2 and is now at 1, so the bytes equal those of the
	// first exchange though the pet is another.
	CHECK(Exchanges() == "221: 0A 01 01");
}

TEST_CASE_FIXTURE(PetExchangeTest, "pet exchange: the quantity stays within what is owned, and 200") {
	List({Items(501, 250), Items(502, 7, 5), Items(502, 7)});
	// The quantity already stands at 200, the most although 250 are owned, so kMore adds nothing.
	// At 2 pills each, that makes 400.
	Tap(Window(), kMore);
	CHECK(Says(Window(), "400"));
	CHECK(Exchanges() == "221: 0A 02 F5 01 C8");
	Reply(221, Body().Byte(10).Byte(2).Word(501).Byte(200).Byte(0).Text("No"));

	Grid()->setSelectByIndex(1);
	Tap(Window(), kKeypad);
	Enter(0);
	Step(0.5f);
	Tap(Window(), kExchange);
	CHECK(Tipped(27744));
	Tap(Window(), kKeypad);
	// 9 is cut to the 7 owned, and kLess makes it 6. At a cost of 5 each, 30 is shown.
	Enter(9);
	Tap(Window(), kLess);
	CHECK(Says(Window()->childByTag(2222), "30"));
	CHECK(Exchanges() == "221: 0A 02 F6 01 06");
	// Six of seven are gone. Both offers draw on the same item, so both must show the new number,
	// and the next exchange is for 1.
	Reply(221, Body().Byte(10).Byte(2).Word(502).Byte(6).Byte(1).Text("Done"));
	CHECK(!Says(Grid(), "7")); // in neither cell of that item
	CHECK(Exchanges() == "221: 0A 02 F6 01 01");
}

TEST_CASE_FIXTURE(PetExchangeTest, "pet exchange: a second list is shown, and takes back the question about the first") {
	List({Items(501, 5)});
	Tap(Window(), kExchange);
	List({Pet(0), Items(502, 3)});
	CHECK(All<DialogOKCancel>().empty());
	CHECK(!Says(Window(), "Small iron ore"));
	// Item 502 stands ahead of the pet although it was listed after it, and its whole stock of 3
	// is preset.
	CHECK(Exchanges() == "221: 0A 02 F6 01 03");
}

TEST_CASE_FIXTURE(PetExchangeTest, "pet exchange: the reward tells of itself, an empty place of nothing") {
	List({Items(501, 5)});
	const Point reward = Window()->calPosToUIByOffset({790, 220});
	// Five offers' worth of places may be empty: here the second one is, and the same tap that
	// later opens the reward's dialog does nothing.
	Grid()->setSelectByIndex(1);
	Tap(reward);
	CHECK(All<ItemInfoDialog>().empty());
	Grid()->setSelectByIndex(0);
	Tap(reward);
	CHECK(All<ItemInfoDialog>().size() == 1);
}

TEST_CASE_FIXTURE(HeroTest, "pet exchange: a veteran hands the trader two pets in a row") {
	sample::Hero& hero = PlayVeteran();
	TellTrader(*this, "I have things to hand in.");
	PetExchangeLayer* window = FindWindow<PetExchangeLayer>();
	REQUIRE(window);
	// A reference, so the second round searches the offers as the first exchange has left them.
	const std::vector<Pet_Exchange>& offers = DataMgr::GetInstance()->GetPetExchange();
	for (int round = 0; round < 2; ++round) {
		const auto offer = std::find_if(offers.begin(), offers.end(), [](const Pet_Exchange& one) { return one.kind == 1; });
		REQUIRE(offer != offers.end());
		// Copied before the exchange, which removes the pet from this list.
		const std::string name = hero.pets.at(size_t(offer->source)).name;
		const size_t pets = hero.pets.size();
		FindChild<ObjGridScrollView>(window, PetExchangeLayer::kGridTag)->setSelectByIndex(int(offer - offers.begin()));
		CHECK(Says(window->childByTag(500), name));
		Tap(window, kExchange);
		Confirm();
		Settle();
		CHECK(hero.pets.size() == pets - 1);
		CHECK(MyPets().size() == pets - 1);
		Step(0.5f);
	}
}
