/*
 * Drives the pet windows by taps, plays the server through hand-built replies and compares the
 * bytes that go out. An expected string has the message number first, then hex bytes that begin
 * with the operation: 15 is operation 21, whose answer begins with 21 too. Reading Sent also
 * clears it, so a check covers what went out since the last reading. Rows are ordered by power
 * while requests name positions, and positions close up when a pet leaves, which is why many steps
 * remove a pet between a choice and its request. The tests on GameTest run against the sample
 * server instead.
 */
#include "control/dialogs/BasicDialogLayer.h"
#include "control/kit/Follow.h"
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "gameUI/pet/raise/PetJueXingPage.h"
#include "gameUI/pet/raise/PetSkillPopDialog.h"
#include "gameUI/pet/raise/PetUpgradePage.h"
#include "gameUI/pet/raise/PopPetDialog.h"
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "gameUI/pet/stance/PopDiamond.h"
#include "gameUI/pet/window/PetInfoCell.h"
#include "gameUI/pet/window/QunXianZBPetLayer.h"
#include "shell/GameScene.h"
#include "tests/gameUI/pet/window/PetFixture.h"
#include "tests/support/Reading.h"
#include "tests/support/Script.h"

using namespace engine;

struct PetPages : PetFixture {
	static constexpr float kReading = 0.5f; // a question; what changes then hasn't reached the page when it is answered
	template <class T> static T* Popup() { return finger::find<T>(FindWindow<PetLayer>()); }
	// The popup's rows lie 95 apart and the first is at 330, so row 2 is tapped at 140.
	void Pick(int row) { Tap(Popup<PopPetDialog>()->toWindow({100, 330 - 95 * float(row)})); }
	// Adds up the list rows that have been filled, walking down the tree from node. A row ends its
	// branch: it counts as 0 or 1 and isn't searched further.
	static int BuiltRows(const Node* node) {
		if (const auto* row = dynamic_cast<const ListRow*>(node)) return row->IsAlreadyInit();
		int count = 0;
		for (const Node* child : node->children()) count += BuiltRows(child);
		return count;
	}
};

TEST_CASE_FIXTURE(PetPages, "pet pages: each opens with no pet and with 100, and builds the rows that are seen") {
	for (size_t count : {0, 100}) {
		Own(std::vector<PetData>(count, Pet(4, 4)));
		// Index 6 is left out, since selecting it closes the pet window and opens the one for
		// armour.
		for (int index : {0, 1, 2, 3, 4, 5, 7, 8}) {
			CAPTURE(index);
			const PetListPage* page = Open(index);
			REQUIRE(page);
			// With 100 pets only five rows are filled, so the work of opening a page doesn't grow
			// with the list.
			CHECK(BuiltRows(page) == (count ? 5 : 0));
			if (count == 0) Shot("pets_none_" + std::to_string(index));
		}
	}
}

TEST_CASE_FIXTURE(PetPages, "pet pages: gates, and the way to the armour") {
	// At level 5 the wanted page is still closed and the window falls back to the formation.
	MyHero().level = 5;
	Open(PetLayer::kEvolution);
	CHECK(FindWindow<PetLayer>()->GetSelectedPage() == PetLayer::kFormation);
	CHECK(!finger::findButton(FindWindow<PetLayer>(), 112));
	NameInScripts("window", FindWindow<PetLayer>());
	CHECK(Script("window:UpdatePetLayer() window:setPriority(-130) window:SelPageByIndex(6)") == "");
	CHECK(!FindWindow<PetLayer>());
	CHECK(FindWindow<PetStanceLayer>());
}

TEST_CASE_FIXTURE(PetPages, "pet pages: the selection stays with its pet while the list is sorted and others leave") {
	// Strongest first, the rows hold positions 1, 2 and 0, so row 1 is the pet of quality 6 at
	// position 2.
	Own({Pet(1, 3, 10), Pet(1, 3, 30), Pet(1, 6, 20)});
	PetListPage* page = Open(PetLayer::kState);
	CHECK(finger::findButton(page, 109)->childByTag(3)); // quality 3 hasn't opened this skill
	TapRow(*this, 1);
	CHECK(!finger::findButton(page, 109)->childByTag(3));
	// The chosen pet moves from position 2 to 1, and the request below must name 01.
	Leaves(0);
	Tap(page, 106);
	CHECK(Sent(25) == "25: 0D 01");
	// With power 99 it becomes the strongest and its row moves up, yet it has to stay selected.
	Reply(25, Body().Byte(2).Byte(1).Add(Record(Pet(1, 6, 99))));
	Step(0.4f);
	CHECK(page->SelectedPet()->Property.zhandouli == 99);

	Tap(page, 104);
	Sent();
	// Now the very pet that the upgrade page was opened for leaves. Taps made at once must send
	// nothing, or they would spend on a pet that wasn't chosen. After 0.4 seconds the page has
	// turned to the one that is left, and the request names position 0.
	Leaves(1);
	Tap(PetLayer::Page<PetUpgradePage>(), 103);
	Tap(PetLayer::Page<PetUpgradePage>(), 101);
	CHECK(Sent(25) == "");
	Step(0.4f);
	Tap(PetLayer::Page<PetUpgradePage>(), 101);
	CHECK(Sent(25) == "25: 18 00 01");
}

TEST_CASE_FIXTURE(PetPages, "pet pages: food follows its pets, also through a question") {
	// The strongest, at position 4, is the one to be fed; the popup lists the others from the
	// weakest up.
	Own({Pet(17, 2, 1), Pet(17, 2, 2), Pet(17, 2, 3), Pet(1, 3, 4), Pet(4, 4, 500)});
	Carry(2505, 1);
	for (int stack = 0; stack < 4; ++stack) Carry(2370, 200);
	PetListPage* page = Open(PetLayer::kEvolution);
	Tap(page, 101);
	CHECK(Tipped(Str(17616)));
	Tap(page, 103);
	Pick(1); // the second otter
	Tap(page, 104);
	Shot("pets_pick");
	// The otter chosen before is no longer offered, so the rows are positions 0, 2 and 3, and row
	// 2 is the wolf.
	Pick(2); // the wolf is worth a question
	Step(kReading);
	Leaves(0);
	Confirm();
	CHECK(Shows(page, "(+90)"));
	Tap(page, 101);
	Tap(page, 101);
	// Position 0 has left, so the pet to be fed is now 03, the otter 00 and the wolf 02. Food is
	// written as two-byte numbers with the low byte first, and FF marks the three empty places.
	// Two taps make one request.
	CHECK(Sent(25) == "25: 15 03 00 00 02 00 FF 00 FF 00 FF 00");

	Leap(10); // no answer will come
	// After ten seconds without an answer the pets can be used again, here through the button that
	// fills the places by itself.
	Tap(page, 102);
	Shot("pets_food");
	Sent();
	Leaves(0); // the next otter takes its place
	Tap(page, 101);
	// C9 09 is 0x09C9 = 2505, the item from the bag. The otter that moved up to position 0 follows
	// it; the wolf isn't taken by the automatic filling.
	CHECK(Sent(25) == "25: 15 02 C9 09 00 00 FF 00 FF 00 FF 00");
}

TEST_CASE_FIXTURE(PetPages, "pet pages: pets aren't offered as food again while the server may have eaten them") {
	Own({Pet(17, 2, 1), Pet(4, 4, 500)});
	for (int stack = 0; stack < 4; ++stack) Carry(2370, 200);
	PetListPage* page = Open(PetLayer::kEvolution);
	// Feeds through a newly opened page, so what is still awaited has to be remembered outside the
	// page.
	const auto feed = [&] {
		Leap(1);
		page = Open(PetLayer::kEvolution); // whoever sees nothing happen may open it again
		Tap(page, 102);
		Tap(page, 101);
		return Sent(25);
	};
	const std::string request = "25: 15 01 00 00 FF 00 FF 00 FF 00 FF 00";
	CHECK(feed() == request);
	CHECK(feed() == "");
	GameScene::Current()->m_heartSilence = 10; // the network stands still
	// In the test before, ten seconds were enough to free the food. They aren't while the
	// heartbeat is silent, because the request or its answer may still be on its way.
	Leap(10);
	CHECK(feed() == "");
	GameScene::Current()->m_heartSilence = 0;
	// A refusal is an answer too and frees the pet.
	Reply(25, Body().Byte(21).Byte(0).Text("No"));
	CHECK(feed() == request);
}

TEST_CASE_FIXTURE(PetPages, "pet pages: an illusion takes the pets that were chosen, or nothing happens") {
	Own({Pet(12, 1), Pet(3, 4), Pet(3, 4), Pet(4, 3), Pet(4, 3)});
	Carry(2371, 3);
	PetListPage* page = Open(PetLayer::kIllusion);
	// Gives the page the price for the pet at pos, puts the first pet on offer into both places
	// and taps the button that brings up the question. What was sent up to there is dropped.
	const auto choose = [&](int pos) {
		Reply(25, Body().Byte(28).Byte(pos).Byte(1).Word(2371).Byte(3).Add(sample::PetRecord(Pet(4, 4))));
		for (int slot : {103, 104}) {
			Tap(page, slot);
			Pick(0);
		}
		Tap(page, 101);
		Sent();
	};
	choose(1);
	Step(kReading);
	Leaves(0);
	Confirm();
	// The pet at position 1 has become 00 and its food 01 and 03, one lower than when they were
	// chosen; FF is the unused last place.
	CHECK(Sent(25) == "25: 1B 00 01 03 FF");
	Step(0.4f);
	CHECK(Sent(25) == "25: 1C 00"); // the page shows who is left
	// Neither the request nor the new question about the price has been answered, so a tap mustn't
	// bring up the dialog.
	Tap(page, 101);
	CHECK(!FindWindow<DialogOKCancel>());
	Reply(25, Body().Byte(27).Byte(0).Byte(0).Text("No"));
	choose(0);
	Confirm();
	CHECK(Sent(25) == "25: 1B 00 01 03 FF");
	Reply(25, Body().Byte(27).Byte(0).Byte(0).Text("No"));
	Step(0.4f);
	choose(0);
	Step(kReading);
	// This time a chosen pet is gone and not merely moved, so confirming must send nothing.
	Leaves(1);
	Confirm();
	CHECK(Sent(25) == "");
}

TEST_CASE_FIXTURE(PetPages, "pet pages: a pair for an inheritance") {
	PetData giver = Pet(1, 3, 30), heir = Pet(1, 3, 20);
	heir.Property.level = 1;
	giver.isLocked = true;
	// By power the rows are positions 3, 2, 1 and 0: row 1 is the giver, row 2 the heir, and row 0
	// a pet that makes no pair with the giver.
	Own({Pet(17, 2, 1), heir, giver, Pet(8, 8, 40)});
	Carry(2581, 1);
	PetListPage* page = Open(PetLayer::kInheritance);
	TapRow(*this, 1);
	TapRow(*this, 0);
	CHECK(Tipped(Str(17655)));
	TapRow(*this, 2);
	// The heir's position comes first, then the giver's.
	CHECK(Sent(25) == "25: 23 01 02 00");
	const ListRow* row = page->childByTag<ScrollViewCell>(1)->RowTagged(2);
	CHECK((row->childByTag(300) && row->childByTag(310))); // lock and seal
	Reply(25, Body().Byte(35).Byte(1).Byte(2).Byte(0).Byte(77).Word(3).Byte(4).Byte(1).Byte(1).Byte(6).Byte(0));
	CHECK(Shows(page, "Orange|Aptitude|1180|Tiger|6|Bird|0|Level|77|"));

	const auto setGiver = [&](int level) {
		giver.Property.level = level;
		Reply(25, Body().Byte(2).Byte(2).Add(Record(giver)));
		Step(0.4f);
		Sent();
	};
	setGiver(1);
	Tap(page, 101);
	CHECK(Sent(25) == ""); // it has nothing left to give
	setGiver(10);
	// Both of the pair move down by one, so the request names 00 and 01.
	Leaves(0);
	Tap(page, 101);
	Tap(page, 101);
	CHECK(Sent(25) == "25: 22 00 01 00"); // once
	// The giver leaves before the answer arrives. With no pair left the next tap sends nothing,
	// but the answer's text is still shown.
	Leaves(1);
	Reply(25, Body().Byte(34).Byte(0).Byte(1).Byte(0).Byte(1).Text("Inherited"));
	Tap(page, 101);
	CHECK(Sent(25) == "");
	CHECK(Tipped("Inherited"));
}

TEST_CASE_FIXTURE(PetPages, "pet pages: refining keeps its pet until the choice is made") {
	Own({Pet(3, 4, 20), Pet(4, 4, 10)});
	PetListPage* page = Open(PetLayer::kRefining);
	CHECK(Shows(page, "0/1")); // before the server has named the material
	Reply(25, Body().Byte(38).Byte(1).UInt(3174).UInt(1).UInt(1));
	TapRow(*this, 0);
	TapRow(*this, 1);
	Tap(page, 101);
	Tap(page, 101);
	// Position 1 is refined, and position 0 is used up as its material.
	CHECK(Sent(25) == "25: 26 02 01 00"); // once
	// The list without the material comes both ahead of the answer and after it; neither may lose
	// the refined pet or the two skills on offer.
	Own({Pet(4, 4, 10)});
	Reply(25, Body().Byte(38).Byte(2).Byte(1).Word(170).Text("Might").Word(0).Text(""));
	Own({Pet(4, 4, 10)});
	CHECK(Shows(page, "Old bear|Old bear|"));
	CHECK(Shows(page, "Might|Unknown|"));
	CHECK(!FindChild<engine::Node>(FindIn<PetInfoCell>(page), 310)); // no seal
	Step(0.3f);
	Shot("pets_refined");
	// While the two results wait for a choice, tapping a row just brings a tip.
	TapRow(*this, 0);
	CHECK(Tipped(Str(28286)));
	Tap(page, 382);
	CHECK(Sent(25) == "25: 26 03 01");
	Reply(25, Body().Byte(38).Byte(3).Word(0));
	CHECK(!Shows(page, "Might"));
	CHECK(Shows(page, "0/1"));
}

TEST_CASE_FIXTURE(PetPages, "pet pages: a book counts while its slot holds it") {
	PetData pet = Pet(4, 4);
	pet.skills[4].id = 172;
	pet.skills[4].level = 1;
	Own({Pet(17, 2), pet});
	for (int item : {611, 564, 565}) Carry(item, 1);
	PetListPage* page = Open(PetLayer::kSkills);
	const auto takeSecondBook = [&] { Tap(Popup<BasicDialogLayer>()->toWindow({530, 205})); };
	Tap(page, 101);
	Confirm();
	Shot("pets_books");
	takeSecondBook();
	CHECK(Sent(25) == "25: 06 01 02 05 00 00 00");

	Tap(page, 100);
	Shot("pets_skill");
	Tap(Popup<PetSkillPopDialog>(), 914);
	takeSecondBook();
	// The chosen slot now holds the other book, and sending its number would use up a book that
	// wasn't picked.
	std::swap(bag[1], bag[2]);
	Confirm();
	CHECK(Sent(25) == "");
	Tap(page, 100);
	Leaves(0);
	Tap(Popup<PetSkillPopDialog>(), 913);
	// The pet has moved to position 0, and AC is 172, the skill it was given above.
	CHECK(Sent(25) == "25: 0A 00 AC 00");
}

TEST_CASE_FIXTURE(PetPages, "pet pages: a bloodline waits for its reply; an awakening counts both kinds of coins") {
	Own({Pet(6, 6)});
	PetListPage* page = Open(PetLayer::kBloodline);
	Tap(page, 103);
	Tap(page, 106);
	Tap(page, 106);
	CHECK(Sent(25) == "25: 21 00 03");
	Reply(25, Body().Byte(33).Byte(0).Byte(3).Byte(0).Text("No"));
	Step(0.5f);
	Tap(page, 106);
	CHECK(Sent(25) == "25: 21 00 03");
	Reply(25, Body().Byte(33).Byte(0).Byte(3).Byte(1).Byte(1).Byte(0).Zeros(16).Byte(1).Byte(1).Zeros(16));
	Step(1);
	Tap(page, 106);
	CHECK(Sent(25) == ""); // the pet's record brings the next step's price
	PetData grown = Pet(6, 6);
	++grown.xueMai[3].step;
	Reply(25, Body().Byte(2).Byte(0).Add(Record(grown)));
	// A tap 0.2 seconds after the record is still ignored; one after 0.85 seconds counts.
	Step(0.2f);
	Tap(page, 106);
	CHECK(Sent(25) == ""); // he can't have seen the next step's price yet
	Step(0.65f);
	Tap(page, 106);
	CHECK(Sent(25) == "25: 21 00 03");

	page = Open(PetLayer::kState);
	Tap(page, 113);
	Carry(2372, 5);
	// The price below is 600, which 300 of one kind and 300 of the other just cover.
	MyHero().DetailData.coin = MyHero().DetailData.lockedCoin = 300;
	// This price could be paid, so a page that took the answer for its own pet would let the next
	// tap through.
	Reply(25, Body().Byte(36).Byte(1).Byte(1).Word(2372).Byte(1).UInt(6).Add(sample::PetRecord(Pet(8, 6)))); // of another pet
	Tap(page->childByTag(PetJueXingPage::kTag), 100);
	Reply(25, Body().Byte(36).Byte(0).Byte(1).Word(2372).Byte(5).UInt(600).Add(sample::PetRecord(Pet(8, 6))));
	Tap(page->childByTag(PetJueXingPage::kTag), 100);
	CHECK(Sent(25) == "25: 24 00; 25: 25 00");
	Reply(25, Body().Byte(37).Byte(0).Byte(1));
	CHECK(!page->childByTag(PetJueXingPage::kTag));
	CHECK(Shows(page, "Fire bird"));

	page = Open(PetLayer::kBloodline);
	CHECK(Shows(page, "0/"));
	Own({});
	OwnChanged(Own::kItems);
	Step();
	CHECK(!Shows(page, "0/")); // an item doesn't bring the costs of no pet back
}

TEST_CASE_FIXTURE(PetPages, "pet pages: slots of the field keep their places") {
	Own({Pet(1, 3), Pet(2, 3), Pet(3, 4)});
	// Position 9 doesn't exist, so slot 0 stays empty. The others mustn't move up: position 2 is
	// in slot 1 and position 0 in slot 3, as the tags 101 and 103 show.
	Formation({9, 2, 255, 0}); // the first is nobody's
	const Node* field = Open(PetLayer::kFormation)->childByTag(0);
	CHECK((!field->childByTag(100) && field->childByTag(101) && field->childByTag(103)));
	Tap(field->childByTag(4)->childByTag(2));
	CHECK(Sent(25) == "25: 05 02");
	RemoveWindow<PetLayer>();

	NameInScripts("window", OpenWindow<QunXianZBPetLayer>());
	CHECK(Script(R"(said = '' function QunXianZB_SendMsg_up(pos, slot) said = said .. ' up' .. pos .. slot end
		function QunXianZB_SendMsg_down(pos, slot) said = said .. ' down' .. pos .. slot end
		window:setPetList({0, 1, 2, 5}, {0, 1, 0}, {7, 0, 3}, {0, 2}))") == "");
	for (int row = 0; row < 3; ++row) {
		Step(0.6f);
		TapRow(*this, row);
	}
	// Three taps give two messages: up for position 0 into slot 1, and down for position 2 with
	// 255 as its slot.
	CHECK(Script("return said") == " up01 down2255");
}

TEST_CASE_FIXTURE(PetPages, "pet cells and popups: scripts reach them, and a second filling replaces the first") {
	PetData marked = Pet(1, 3);
	marked.isLocked = marked.isZhuZhan = true;
	marked.state = PetData::kFight;
	Own({Pet(2, 3)});
	PetInfoCell* cell = PetInfoCell::create(false);
	const int children = cell->childCount();
	cell->ReloadData(marked, true, true, false, true);
	// With the same flags an unmarked pet adds nothing, so these three children are the marks, and
	// refilling the cell has to take them away.
	CHECK(cell->childCount() == children + 3);
	cell->ReloadData(MyHero(), true);
	cell->ReloadData(Pet(2, 3), true, true, false, true);
	CHECK(cell->childCount() == children);

	ComPetInfoDialog* details = ComPetInfoDialog::Show(marked);
	details->reLoadData(Pet(2, 3));
	CHECK(!Shows(details, "Grey wolf"));
	CHECK(Shows(details, "Level|90|"));
	// A name that scripts can't reach would spoil the result. The cell counts as built only after
	// InitRealy, and after ClearCell it still knows its pet.
	CHECK(Script(R"(local pets = DataMgr:GetInstance():GetPet():Getpetlist()
		local cell = PetInfoCell:create(true) cell:hideStar() local wasBuilt = cell:IsAlreadyInit()
		cell:InitRealy(pets[1], true, true, false, true) cell:SetCrownLevel(1) cell:LockCell('', true) cell:ClearCell()
		ComPetInfoDialog:create():reLoadData(pets[1]) PopPetDialog:create():reLoadData(pets, {2505})
		return wasBuilt, cell:IsAlreadyInit(), cell:IsSelected(), cell:getPetData():Getid())") == "false true false 2");
}

TEST_CASE_FIXTURE(GameTest, "pets, played: into the formation, a level, the popup") {
	sample::Hero& hero = PlayVeteran();
	const PetListPage* formation = OpenPetPage(*this, PetLayer::kFormation);
	const int strongest = MyPets().front().pos;
	TapRow(*this, 0);
	// Both sides are compared: the sample server's own record here, and the slot on the page
	// below.
	CHECK(hero.pets[size_t(strongest)].fightPos == 3);
	CHECK(formation->childByTag(0)->childByTag(103));
	Shot("pets_joined");

	const int level = MyPet(strongest)->Property.level;
	Tap(OpenPetPage(*this, PetLayer::kState), 104);
	Settle();
	const Node* upgrade = PetLayer::Page<PetUpgradePage>();
	// The second tap comes before the answer and mustn't buy another level, so level + 1 is
	// expected and not level + 2.
	for (int taps = 0; taps < 2; ++taps) Tap(upgrade, 101);
	Settle();
	Step(1);
	Shot("pets_upgraded");
	CHECK(MyPet(strongest)->Property.level == level + 1);
	CHECK(!finger::findButton(upgrade, 101));
	Tap(upgrade, 1);
	CHECK(Shows(upgrade, "Level|" + std::to_string(level + 2)));
}

TEST_CASE_FIXTURE(GameTest, "pets, played: armour and gems") {
	PlayVeteran();
	PetStanceLayer* window = OpenWindow<PetStanceLayer>();
	TapRow(*this, 1);
	Tap(window, 102);
	Sent();
	for (int doubled = 0; doubled < 2; ++doubled) Tap(window, 107);
	Settle();
	CHECK(Sent(188) == "188: 02 01 03 00");
	CHECK(Shows(window, "Plain, 2★"));

	window->SelPageByIndex(1);
	Settle();
	TapRow(*this, 1);
	Tap(window, 103);
	Sent();
	Tap(finger::find<PopDiamond>(window)->toWindow({100, 260}));
	Settle();
	// 2D 0A 00 00 is 0x0A2D = 2605, a four-byte number with the low byte first.
	CHECK(Sent(252) == "252: 02 02 04 2D 0A 00 00");
	Step(0.5f);
	Sent();
	for (int doubled = 0; doubled < 2; ++doubled) Tap(window, 105);
	CHECK(Sent(252).find(';') == std::string::npos); // a second one would use up more gems
	Settle();
	CHECK(Shows(window, "Garnet 2"));
	Tap(window->OpenPage(), 107);
	Shot("pets_lights");
}
