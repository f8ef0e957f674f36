/*
 * Checks what the server's replies do to the stores, to the cover over the screen and to windows
 * that happen to be open. Pets are addressed by position, so a reply that removes some also shifts
 * those behind them, and the marks of fighters and assistants have to move along even if the
 * server repeats them late or never. Replies are built byte by byte in the order the client reads
 * them. Where the handling depends on a request under way, the test first asks through MsgDealMgr
 * or calls Await.
 */
#include "control/effects/WaitAniMgr.h"
#include "data/stores/CBattleNumAni.h"
#include "gameUI/pet/catalogue/PetShowLayer.h"
#include "gameUI/pet/raise/PetUpgradePage.h"
#include "net/pet/PetOperations.h"
#include "net/shop/PetDraw.h"
#include "tests/gameUI/pet/window/PetFixture.h"

// Values before (1, then 11 to 14) and after (2, then 21 to 24), followed by the gain, which
// decides whether a success popup appears.
static Body Growth(int gain) { return Body().UInt(1).UInt(11).UInt(12).UInt(13).UInt(14).UInt(2).UInt(21).UInt(22).UInt(23).UInt(24).UInt(gain).Zeros(16).Word(0); }

TEST_CASE_FIXTURE(PetFixture, "pet replies: the list is kept by position, with no window open") {
	Own({Pet(1, 3), Pet(2, 3), Pet(3, 4), Pet(4, 4), Pet(5, 5), Pet(6, 6)});
	// Turns the stored order round, so that a lookup by index instead of by position would fail
	// below.
	std::reverse(store.pets.begin(), store.pets.end());
	// Collects the kinds from position 0 up to the first position without a pet.
	const auto kinds = [] {
		Ints all;
		while (const PetData* pet = MyPet(int(all.size()))) all.push_back(pet->id);
		return all;
	};
	CBattleNumAni& awaited = DataMgr::GetInstance()->GetBattleNumAni();
	awaited.sacrifice.Await();
	// The pets at 1 and 3 are eaten, which leaves kinds 1, 3, 5 and 6. The new record then goes to
	// 1, the fed pet's position after the removal, and gives 1, 7, 5, 6.
	Reply(25, Body().Byte(21).Byte(1).Byte(2).Byte(1).Byte(3).Byte(1).Add(Record(Pet(7, 4))).Add(Growth(5)));
	CHECK(kinds() == Ints{1, 7, 5, 6});
	// The pet at 3 eats the one at 0 and so ends up at 2, where its new record goes: 7, 5, 8.
	Reply(25, Body().Byte(27).Byte(3).Byte(1).Byte(1).Byte(0).Byte(2).Add(Record(Pet(8, 6))).Add(Growth(5)));
	CHECK(kinds() == Ints{7, 5, 8});
	Step(0.5f);
	CHECK(!awaited.sacrifice.IsDue());
	// A newcomer at the end gives 7, 5, 8, 2; the record for position 0 makes that 3, 5, 8, 2, and
	// then position 1 leaves.
	Reply(25, Body().Byte(1).Byte(3).Add(Record(Pet(2, 3))));
	Reply(25, Body().Byte(2).Byte(0).Add(Record(Pet(3, 3))));
	Leaves(1);
	CHECK(kinds() == Ints{3, 8, 2});
	Sent();
	// Three pets are held, so a newcomer belongs at 3. Position 2 is taken, which shows that the
	// messages are out of step: the list stays as it is and is asked for anew.
	Reply(25, Body().Byte(1).Byte(2).Add(Record(Pet(9, 3)))); // ahead of one that leaves
	CHECK(Sent() == "24:");
	CHECK(kinds() == Ints{3, 8, 2});

	// Five points of one byte are followed by the free ones in two bytes, as 600 doesn't fit into
	// one.
	Reply(25, Body().Byte(19).Byte(1).Byte(2).Byte(1).Byte(2).Byte(3).Byte(4).Byte(5).Word(600));
	CHECK(Ints{MyPet(2)->growUp.points[4], MyPet(2)->growUp.freePoints} == Ints{5, 600});
	Reply(40, Body().Byte(2).Byte(2).Byte(20).Word(5).Byte(1).Byte(4).Word(170).Byte(3));
	CHECK(Ints{MyPet(2)->skills[4].id, MyPet(2)->skills[4].level} == Ints{170, 3});
	Reply(25, Body().Byte(31).Byte(2).Word(300).Word(4));
	CHECK(store.recommended == Ints{300, 4});
}

TEST_CASE_FIXTURE(PetFixture, "pet replies: who fights or assists is never spare, whether the server tells it behind those that leave, ahead of them or never") {
	constexpr int kTwin = 2, kFighter = 3, kResting = 4, kAssistant = 5; // kinds
	const std::vector<PetData> pets{Pet(1, 4), Pet(kTwin, 4), Pet(kTwin, 4), Pet(kFighter, 4), Pet(kResting, 4), Pet(kAssistant, 4)};
	// Index 0 is no kind. The fighter belongs to formation 0, which is the current one, the
	// resting pet to formation 1, and -1 means none.
	constexpr int kFormations[] = {-1, -1, -1, 0, 1, -1}; // by the kind
	const auto check = [&](const std::string& when) {
		CAPTURE(when);
		for (const PetData& pet : MyPets()) {
			CAPTURE(pet.id);
			CHECK(pet.IsFight() == (pet.id == kFighter));
			CHECK(pet.curForm == kFormations[pet.id]);
			if (pet.id > kTwin) CHECK(!IsSpare(pet, {}));
		}
	};
	// Tells where fighter, resting pet and assistant stand once that many pets ahead of them have
	// gone. Index 5 is the first slot of the second formation.
	const auto tellPlaces = [&](int gone) {
		Formation({3 - gone, 255, 255, 255, 255, 4 - gone});
		Reply(260, Body().Byte(2).UInt(1).UInt(5 - gone));
	};
	// The pet at 0 has eaten the one at the given position and comes back as a twin.
	const auto feed = [&](int position) { return Body().Byte(21).Byte(1).Byte(1).Byte(position).Byte(0).Add(Record(Pet(kTwin, 4))).Add(Growth(5)); };
	enum Telling {
		kBehind,
		kAhead,
		kNever
	};
	for (const Telling telling : {kBehind, kAhead, kNever}) {
		CAPTURE(telling);
		Own(pets);
		tellPlaces(0);
		// The message names no position, yet 88 must still be the fighter's at the end, when he
		// has come down from position 3 to 1.
		Reply(70, Body().Byte(3).Byte(13).UInt(88));
		check("at first");
		CHECK(IsSpare(MyPets()[1], {}));
		Step(1);
		if (telling == kAhead) tellPlaces(1);
		Leaves(0);
		check("one has left");
		Step(1);
		MsgDealMgr::QueryPetEvolution(PetOp::kEvolve, 0, {1});
		Step(1);
		// The late message counts one pet gone although a second is about to leave; the early one
		// below counts both before the answer has come. Neither may shift the marks once too
		// often.
		if (telling == kBehind) tellPlaces(1); // on a slow network each message may come long after the one before
		if (telling == kAhead) tellPlaces(2);
		Step(1);
		Reply(25, feed(1));
		check("one was fed");
		if (telling == kBehind) tellPlaces(2);
		// Four pets are left, so the newcomer joins at the end and moves nobody.
		Reply(25, Body().Byte(1).Byte(4).Add(Record(Pet(1, 4)))); // marks them by their places
		check("one has come");
		CHECK(IsSpare(MyPets()[0], {}));
		CHECK(MyPet(1)->Property.loyal == 88);
	}
}

TEST_CASE_FIXTURE(PetFixture, "pet replies: who comes to stand where an assistant stood is spare") {
	Own({Pet(1, 4), Pet(2, 4), Pet(3, 4)});
	Reply(260, Body().Byte(2).UInt(1).UInt(1));
	Step(1);
	// The assistant, kind 2, moves from 1 to 0, and kind 3 arrives at 1, the place last told for
	// an assistant. The mark must go with the pet and not stay with the place.
	Leaves(0);
	CHECK(!IsSpare(MyPets()[0], {}));
	CHECK(IsSpare(MyPets()[1], {}));
}

TEST_CASE_FIXTURE(PetFixture, "pet replies: a refining takes its material by the list, and the fighters move up once") {
	const PetData twin = Pet(3, 4), fighter = Pet(5, 4);
	for (const bool isRefused : {false, true})
		for (const bool areToldAnew : {false, true}) {
			CAPTURE(isRefused);
			CAPTURE(areToldAnew);
			// If the refining succeeds, the material at 0 goes and the fighter moves from 2 to 1;
			// after a refusal he stays at 2.
			const int fighterAt = isRefused ? 2 : 1;
			Own({twin, twin, fighter});
			Formation({2});
			Step(1);
			MsgDealMgr::QueryPetXiLian(2, 1, 0);
			Sent();
			Step(1);
			// His new place can be known before the list shrinks, and then the list mustn't move
			// him down a second time.
			if (areToldAnew) Formation({fighterAt});
			Reply(25, Body().Byte(38).Byte(2).Byte(!isRefused).Word(170).Text("Might").Word(0).Text(""));
			// The answer itself removes nobody. It makes the client ask for the list, and until
			// that arrives there are still three pets.
			CHECK(Sent() == "24:");
			CHECK(MyPets().size() == 3);
			Step(2);
			Own(isRefused ? std::vector{twin, twin, fighter} : std::vector{twin, fighter});
			// The newcomer goes to the end, position 3 after a refusal and 2 otherwise, and the
			// marks must survive its arrival.
			Reply(25, Body().Byte(1).Byte(fighterAt + 1).Add(Record(twin)));
			for (const PetData& pet : MyPets()) CHECK(IsSpare(pet, {}) == (pet.pos != fighterAt));
		}

	// The material would have been position 0, ahead of the fighter at 1. The refusal ends that
	// request, so the shorter list that comes later mustn't move him to 0.
	Own({twin, fighter, twin});
	Formation({1});
	MsgDealMgr::QueryPetXiLian(2, 2, 0);
	Reply(25, Body().Byte(38).Byte(2).Byte(0).Word(170).Text("Might").Word(0).Text(""));
	Own({twin, fighter, twin}); // it was refused
	Own({twin, fighter}); // another one has left since
	CHECK(!IsSpare(MyPets()[1], {}));
}

TEST_CASE_FIXTURE(PetFixture, "pet replies: while pets are used up the screen is covered until that very answer") {
	const Body twoSkills = Body().Word(170).Text("Might").Word(0).Text("");
	const struct {
		const char* name;
		void (*ask)();
		std::vector<Body> answers; // any of them
		bool hasList = false; // that ends it
	} kCases[] = {
		{"evolution", [] { MsgDealMgr::QueryPetEvolution(21, 1, {0}); }, {Body().Byte(21).Byte(0).Text("No"), Body().Byte(21).Byte(1).Byte(0).Byte(1).Add(Record(Pet(2, 3)))}},
		{"illusion", [] { MsgDealMgr::QueryPetHuanHua(1, 0, 255, 255); }, {Body().Byte(27).Byte(1).Byte(0).Text("No"), Body().Byte(27).Byte(1).Byte(1).Byte(0).Byte(1).Add(Record(Pet(2, 3)))}},
		{"inheritance", [] { MsgDealMgr::QueryPetJiCheng(34, 1, 0, 0); }, {Body().Byte(34).Byte(1).Byte(0).Byte(0).Byte(1).Text("Done")}},
		{"refining", [] { MsgDealMgr::QueryPetXiLian(2, 1, 0); }, {Body().Byte(38).Byte(2).Byte(1).Add(twoSkills)}, true},
		{"its choice", [] { MsgDealMgr::QueryPetXiLianSave(3, 1); }, {Body().Byte(38).Byte(3).Word(0)}, true},
	};
	const auto isCovered = [] { return WaitAniMgr::GetInstance()->IsShown(); };
	for (const auto& one : kCases)
		for (const Body& answer : one.answers) {
			CAPTURE(one.name);
			Own({Pet(1, 3), Pet(2, 3)});
			one.ask();
			Reply(25, Body().Byte(2).Byte(1).Add(Record(Pet(2, 3)))); // other news of pets
			Reply(70, Body().Byte(1).Byte(13).UInt(88));
			// Uncovering on other news would let the player act on pets that may already be used
			// up.
			CHECK(isCovered());
			Reply(25, answer);
			// A refining and its choice are complete only with the list that follows, so there the
			// cover outlasts the answer.
			CHECK(isCovered() == one.hasList);
			if (one.hasList) Own({Pet(2, 3)});
			CHECK(!isCovered());
		}
}

TEST_CASE_FIXTURE(PetFixture, "pet replies: formations, and the change of power") {
	Own({Pet(1, 3, 100), Pet(2, 3, 30)});
	// Formation 1 is the current one of two with two slots: the first holds pet 1 and nobody, the
	// second nobody and pet 0. So pet 0 fights in slot 1, while pet 1 belongs to formation 0 and
	// has 255 for its place in the fight.
	Reply(25, Body().Byte(30).Byte(1).Byte(2).Byte(2).Byte(1).Byte(255).Byte(255).Byte(0).UInt(2));
	CHECK(Ints{MyPet(0)->fightPos, MyPet(0)->curForm, MyPet(1)->fightPos, MyPet(1)->curForm, store.formation.beastKind} == Ints{1, 1, 255, 0, 2});
	Reply(25, Body().Byte(4).Byte(1).Byte(1).Byte(1).Byte(0).Text("In"));
	Reply(25, Body().Byte(5).Byte(1).Byte(0).Byte(1).Byte(1).Text("Out"));
	// Formation 2 and slot 9 don't exist, so this changes nothing although the reply reports
	// success.
	Reply(25, Body().Byte(4).Byte(1).Byte(0).Byte(2).Byte(9).Text("Nowhere"));
	CHECK(Positions() == Ints{1, 255, 1, 255});
	Reply(25, Body().Byte(29).Byte(0).Byte(1).Text("Changed"));
	CHECK(store.formation.current == 0);

	CBattleNumAni& awaited = DataMgr::GetInstance()->GetBattleNumAni();
	PetData stronger = Pet(2, 3, 45);
	stronger.state = PetData::kFight;
	awaited.upgrade.Await(); // its answer shows the change
	Reply(25, Body().Byte(2).Byte(1).Add(Record(stronger)));
	CHECK(awaited.petPower == 0);
	Leap(10); // but it was lost
	stronger.Property.zhandouli = 50;
	// The wait is over after ten seconds, so this change is noted again; petPower keeps the power
	// before it, 45 on the way from 45 to 50.
	Reply(25, Body().Byte(2).Byte(1).Add(Record(stronger)));
	CHECK(awaited.petPower == 45);
}

TEST_CASE_FIXTURE(PetFixture, "pet replies: where each text stands, and which wait for their page") {
	// The head holds the bytes that stand before the text; reading one too few or too many would
	// spoil the text that is looked for.
	const struct {
		int id;
		Ints head;
		int page; // -1: none has to be open
	} kCases[] = {{25, {4, 0}, -1}, {25, {13, 1}, -1}, {25, {18, 0}, -1}, {25, {19, 0}, -1}, {25, {20, 0}, -1}, {25, {22, 0}, -1}, {25, {23, 7, 0}, -1},
		{25, {24, 2}, -1}, {25, {26, 7, 0}, -1}, {25, {27, 7, 0}, -1}, {25, {28, 7, 0}, -1}, {25, {29, 1, 0}, -1}, {25, {32, 1, 1, 1}, -1}, {25, {33, 7, 1, 0}, -1},
		{25, {21, 0}, PetLayer::kEvolution}, {115, {3, 0}, -1}, {115, {5, 0}, -1}, {115, {10, 2}, PetLayer::kState}, {115, {1, 2}, PetLayer::kSkills},
		{252, {1, 0}, -1}, {252, {3, 1}, -1}, {224, {2, 1, 0}, -1}, {224, {3, 1, 0}, -1}, {180, {2, 1, 1, 1, 1, 0}, -1}, {180, {5, 1, 0}, -1}};
	// The numbers run from 11 to 35, so no text is the beginning of another. With No1 and No11 a
	// search for the first would also find the second.
	int number = 10;
	for (const auto& one : kCases) {
		const std::string text = "No" + std::to_string(++number);
		CAPTURE(text);
		Body body;
		for (int byte : one.head) body.Byte(byte);
		// Text adds to body itself, so the second Reply below carries the text as well.
		Reply(one.id, body.Text(text));
		CHECK(Tipped(text) == (one.page < 0));
		if (one.page < 0) continue;
		Open(one.page);
		Reply(one.id, body);
		CHECK(Tipped(text));
		RemoveWindow<PetLayer>();
	}
}

TEST_CASE_FIXTURE(PetFixture, "pet replies: the success popup comes only with a gain, and goes with its page") {
	Own({Pet(1, 3)});
	Open(PetLayer::kEvolution);
	const Body evolved = Body().Byte(21).Byte(1).Byte(0).Byte(0).Add(Record(Pet(1, 3)));
	// Growth is added to a copy, because evolved is needed without it for the next reply.
	Reply(25, Body(evolved).Add(Growth(0)));
	CHECK(!PetLayer::Page<PetUpgradePage>());
	Reply(25, Body(evolved).Add(Growth(5)));
	REQUIRE(PetLayer::Page<PetUpgradePage>());
	CHECK(Shows(PetLayer::Page<PetUpgradePage>(), "11|21|Defence|12|22|Life|13|23|Speed|14|24|"));
	Open(PetLayer::kBloodline);
	CHECK(!PetLayer::Page<PetUpgradePage>());

	// Levels 4 and 5 are shown one higher, as Lv5 and Lv6; 7 and 9 are the defence before and
	// after.
	Reply(25, Body().Byte(33).Byte(0).Byte(1).Byte(1).Byte(4).Byte(3).UInt(0).UInt(7).Zeros(8).Byte(5).Byte(0).UInt(0).UInt(9).Zeros(8));
	CHECK(Shows(PetLayer::Page<PetUpgradePage>(), "Lv5|Lv6|Defence |7|9|?|?|?|"));
	CHECK(Shows(PetLayer::Page<PetUpgradePage>(), Str(17641)));
}

TEST_CASE_FIXTURE(PetFixture, "pet replies: gems of all five positions") {
	Body table = Body().Byte(1).Byte(1).Byte(6);
	// The six entries differ only in the last number, 10 to 15, so the 14 checked below shows that
	// petArmour[4][3] was filled from i = 4.
	for (int i = 0; i < 6; ++i) table.Byte(2).Byte(2).Byte(3).Byte(1).UInt(376).Byte(5).UInt(40).Zeros(12).Byte(17).UInt(4).UInt(10 + i);
	Reply(252, table);
	REQUIRE(store.diamonds.size() == 6);
	const PetDiamond& last = store.diamonds[5];
	CHECK(last.gemIds == Ints{2607, 0, 0, 0, 0});
	CHECK(Ints{last.gems[0].attrValue1, last.gems[0].attrType2, last.gems[0].attrValue2, last.totalLevel, last.percentA} == Ints{376, 5, 40, 17, 4});
	CHECK(MyHero().DetailData.petArmour[4][3].bonusPercent == 14);

	PowerStore().gem.Await(); // he has tapped before the page's own question was answered
	// This table may belong to the page's question and not to his tap, so it leaves the wait
	// standing; the refusal below ends it.
	Reply(252, table);
	CHECK(PowerStore().gem.IsComing());
	Reply(252, Body().Byte(1).Byte(0).Text("Closed"));
	CHECK(store.diamonds.empty());
	CHECK(!PowerStore().gem.IsComing());
}

TEST_CASE_FIXTURE(PetFixture, "pet replies: wings") {
	const HeroData& hero = MyHero();
	const ChiBangOtherInfo& state = hero.ChiBangExInfo;
	const std::vector<ServerChiBang>& catalogue = DataMgr::GetInstance()->GetHero().serverChiBangs;
	Reply(180, Body().Byte(4).Byte(9).Byte(1).Byte(3).Text("Swan").Text("White").Byte(2).UInt(5).UInt(6).UInt(7).Zeros(32).UInt(8).UInt(900));
	Reply(180, Body().Byte(1).Byte(255).Byte(2).Byte(4).UInt(70).Byte(2).Byte(1).Zeros(40).Byte(3).Zeros(36).UInt(8).UInt(500).Zeros(36).UInt(11));
	REQUIRE(catalogue.size() == 1);
	CHECK(Ints{catalogue[0].IsGet, catalogue[0].ExItemId, catalogue[0].BasicAttack, catalogue[0].BasicJianShang, catalogue[0].BasicZhandouli} == Ints{1, 6, 7, 8, 900});
	CHECK(Ints{state.MaxLevel, state.qhLevel, state.qhStar, state.qhExp, state.FightPower, state.TotalJianShang} == Ints{9, 2, 4, 70, 500, 11});

	Reply(180, Body().Byte(3).Byte(3).Byte(1).Text(""));
	CHECK(Ints{state.UseIndex, hero.WingsId} == Ints{1, 3});
	Reply(180, Body().Byte(3).Byte(1).Byte(0).Text(""));
	CHECK(Ints{state.UseIndex, hero.WingsId} == Ints{255, 0});

	Reply(180, Body().Byte(6).Byte(1).Byte(2).UInt(30).Zeros(28).UInt(99));
	// This short reply brings no values, so the 2, 30 and 99 of the reply before must stay.
	Reply(180, Body().Byte(6).Byte(0));
	CHECK(Ints{state.SrcID, state.TargetID, state.CurAttack, state.LimitExp} == Ints{0, 2, 30, 99});
	Sent();
	Reply(180, Body().Byte(2).Zeros(4).Byte(1).Byte(3).Byte(0).UInt(5).Text(""));
	Reply(180, Body().Byte(5).Byte(3).Byte(1).Text(""));
	CHECK(Ints{state.qhLevel, state.qhExp} == Ints{3, 5});
	// The two replies above make the client ask these three questions again.
	CHECK(Sent(180) == "180: 06; 180: 04; 180: 01");
}

TEST_CASE_FIXTURE(PetFixture, "pet replies: draws and their show") {
	const Body state = Body().Byte(1).Byte(1).Add(sample::PetRecord(Pet(1, 3))).Byte(4).UInt(10).UInt(20).UInt(30).Word(1).Word(2).Word(3).Word(4).Text("7");
	Reply(224, state);
	// The second state must replace the first, leaving one pet to show and not two. The reply
	// after it changes the second countdown from 20 to 25 and leaves the other two alone.
	Reply(224, state);
	Reply(224, Body().Byte(2).Byte(2).Byte(1).Byte(9).UInt(25));
	const ExtractLayerInfo& page = store.extract;
	CHECK(Ints{int(page.drawShowPets.size()), page.drawFreeCount, page.drawCD1.SecondsLeft(), page.drawCD2.SecondsLeft(), page.drawCD3.SecondsLeft(), page.drawPrice4} == Ints{1, 4, 10, 25, 30, 4});

	const auto draw = [&](int count) {
		Body body = Body().Byte(3).Byte(0).Byte(1).Byte(count);
		for (int i = 0; i < count; ++i) body.Word(2).Text("Fox").Byte(3).Byte(5).Byte(1).Byte(2);
		Reply(224, body.Text("6"));
	};
	draw(10);
	Step(2);
	// The new draw replaces the show under way, so three names are left and not thirteen.
	draw(3); // in the middle of the show before
	Step(5);
	PetShowLayer* show = FindWindow<PetShowLayer>();
	CHECK(Ints{store.showPets[2].quality, store.showPets[2].petType, store.showPets[2].star} == Ints{3, 5, 2});
	CHECK(TextsOf(show) == "Fox|Fox|Fox|");
	CHECK(show->childByTag(1013)->position().y == 320);
	Sent();
	// The point is kept because later taps go to this place whether or not the button is there at
	// the time.
	const engine::Point again = finger::middle(finger::findButton(show, 102));
	Tap(show, 102);
	Tap(show, 102);
	CHECK(Sent(224) == "224: 03");
	const auto tapOn = [&](float seconds) { // until the pets have been seen
		for (; seconds > 0; seconds -= 0.25f) {
			Step(0.25f);
			TapAtOnce(again);
		}
	};
	// These are twenty taps while the answer is still awaited; the empty check below covers them
	// too.
	tapOn(5);
	draw(10);
	// For 1.25 seconds after ten pets have arrived taps send nothing; within the next half second
	// one gets through, and just one.
	tapOn(1.25f);
	CHECK(Sent(224) == "");
	tapOn(0.5f);
	CHECK(Sent(224) == "224: 03");
	// The button repeats the draw that was last asked for, so it now sends 02 02 and no longer 03.
	MsgDealMgr::QueryPetDraw(PetDrawOp::kDrawOne, 2);
	draw(1);
	Step(2);
	Sent();
	Tap(show, 102);
	CHECK(Sent(224) == "224: 02 02");

	// Here the type comes before the quality, the other way round than in a draw, and there is no
	// button to repeat it.
	Reply(236, Body().Byte(1).Word(4).Text("Bear").Byte(5).Byte(0).Byte(4).Byte(1).Byte(1).Word(170));
	Step(2);
	CHECK(Ints{store.showPets[0].quality, store.showPets[0].petType, store.showPets[0].star} == Ints{4, 5, 1});
	CHECK(TextsOf(show) == "Might|Bear|");
	CHECK(!finger::findButton(show, 102));

	// Even with no pets to show the window has to run and close; leaving it this way sends 190:
	// 04.
	store.showPets.clear();
	show->StartDraw(PetShowLayer::kCaught);
	Step(2);
	CHECK(TextsOf(show) == "");
	Tap(show, 103);
	CHECK(Sent(190) == "190: 04");
	CHECK(!FindWindow<PetShowLayer>());
}
