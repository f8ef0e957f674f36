/*
 * Checks what follows a dungeon: how the server's awards are read into records, how the dialog or
 * the wheel shows them, and which requests leave the dungeon. A reply becomes a CopyAwardData
 * written as text in the queue of notices, from which the dialog is opened later. Some cases
 * therefore read the queue, while others put a record in it and then press what appears. The stars
 * at the end work without the queue, from a record in the store.
 */
#include "boot/update/qov_Download.h"
#include "control/dialogs/DialogOKCancel.h"
#include "data/Texts.h"
#include "data/stores/CDailyBoss.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "data/stores/CPopInfoQueue.h"
#include "data/stores/DataMgr.h"
#include "engine/platform/Files.h"
#include "gameUI/battle/dungeon/CopyAccountDialog.h"
#include "gameUI/battle/dungeon/PrizeWheel.h"
#include "gameUI/battle/dungeon/StarAwardDialog.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/notices/NoticeQueue.h"
#include "gameUI/pet/catalogue/PetShowLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/Sent.h"
#include "tests/support/TempFolder.h"
#include <algorithm>
#include <cmath>
#include <cstring>

using namespace engine;

namespace {

struct Settlements : GameTest {
	// The hero stands in a dungeon's scene from the start, as the way out depends on where he is.
	Settlements() {
		Game();
		MyHero().sid = kDungeon;
	}
	static constexpr int kDungeon = 161, kTown = 11, kUnknown = 20; // scenes
	static CopyAccountDialog* Dialog() { return FindWindow<CopyAccountDialog>(); }

	// What the reply has queued, which then isn't shown.
	std::string Queued(const Body& body) {
		// The notice is taken from the queue before the game moves on, or a dialog would open for
		// it.
		Reply(190, body);
		CPopInfoQueue& queue = DataMgr::GetInstance()->GetPopInfoQueue();
		QueueData notice;
		if (!queue.GetHead(notice)) return "nothing";
		queue.RemoveHead();
		return notice.text1;
	}
	void Show(const CopyAwardData& award) {
		RemoveWindow<CopyAccountDialog>();
		// Skips the server's message and starts from the record, so that a case can set fields
		// freely. The wait lets the awards finish arriving.
		QueueNotice(QueueData::kCopyAward, award.ToStr());
		Sent();
		Wait(12);
	}
	void Wait(int seconds) {
		// Five leaps of 0.2 make a second, so animations pass in small steps.
		for (int i = 0; i < 5 * seconds; ++i) Leap(0.2f);
	}
	// Presses what there is, twice; tells what was sent, and whether it is still open.
	std::string WayOut() {
		if (const Node* wheel = FindIn<PrizeWheel>(Dialog())) {
			// The second tap on the wheel must not ask for the prize or the exit again.
			Tap(FindIn<MenuItem>(wheel));
			Tap(FindIn<MenuItem>(wheel));
		} else if (Dialog()) {
			Tap(Dialog(), 100);
		}
		Wait(8);
		RemoveWindow<PetShowLayer>();
		std::string outcome;
		const std::string sent = Sent();
		// Lists the requests in this fixed order and not as they were sent, and names one again
		// for each time it occurs, so a doubled request shows up as a difference.
		for (const char* request : {"238:", "190: 01 01 00 00 00", "190: 04", "333: 04"})
			for (size_t at = 0; (at = sent.find(request, at)) != std::string::npos; ++at) outcome += request + std::string("; ");
		return outcome + (Dialog() ? "open" : "closed");
	}
	static CopyAwardData Award(int kind, int flag = 0, int prize = 0) {
		CopyAwardData award;
		award.kind = kind;
		award.flag = flag;
		award.prize = prize;
		award.ids = {501, 502}; // without counts
		return award;
	}
	// The outcome of the panel is handed in, as it differs when the layout can't be read. The
	// wheel's rows include prizes that aren't among the cells, 9 against 501 and 502, which must
	// still lead out.
	void CheckWaysOut(const char* ofPanel) {
		const struct {
			CopyAwardData award;
			std::string outcome;
		} kCases[] = {
			{Award(3), ofPanel},
			{Award(15), ofPanel},
			{Award(16), ofPanel},
			{Award(14, 2, 502), "238:; 190: 04; closed"},
			{Award(14, 2, 9), "238:; 190: 04; closed"},
			{Award(14, 0, 502), "238:; 190: 04; closed"},
			{Award(14, 1, 501), "190: 01 01 00 00 00; closed"},
			{Award(14, 1, 9), "190: 01 01 00 00 00; closed"},
			{Award(28, 0, 501), "238:; closed"},
			{Award(33), "closed"},
			{Award(0), "closed"},
		};
		for (const auto& one : kCases) {
			CAPTURE(&one - kCases);
			Show(one.award);
			CHECK(WayOut() == one.outcome);
		}
		// With pets waiting in the store, kind 33 shows them without this dialog.
		DataMgr::GetInstance()->GetPet().showPets.resize(2);
		Show(Award(33));
		CHECK(!Dialog());
	}
};

}

TEST_CASE_FIXTURE(Settlements, "settlements: each kind is read into its record") {
	const Body list = Body().Byte(1).Word(7).Byte(2);
	for (int kind : {15, 17, 25, 26, 27, 32, 34}) CHECK(Queued(Body().Byte(kind).UInt(20).Add(list)) == std::to_string(kind) + ",0,0,0,20,0,1,7,0,1,2,0,0,");
	// Kinds 16 and 18 look alike in the message, but their second number goes to different fields:
	// 30 lands in the third place for 16, and in the fourth for 18.
	CHECK(Queued(Body().Byte(16).UInt(20).UInt(30).Add(list)) == "16,0,30,0,20,0,1,7,0,1,2,0,0,");
	CHECK(Queued(Body().Byte(18).UInt(20).UInt(30).Add(list)) == "18,0,0,30,20,0,1,7,0,1,2,0,0,");
	for (int op : {3, 4, 24, 33, 35}) CHECK(Queued(Body().Byte(op).Byte(0)) == "nothing");

	const std::vector<PetShowInfo>& pets = DataMgr::GetInstance()->GetPet().showPets;
	// The record itself stays empty; the pets travel through the store.
	CHECK(Queued(Body().Byte(33).Byte(2).Word(1).Text("Wolf").Byte(3).Zeros(3).Word(2).Text("Fox").Byte(4).Zeros(3)) == "33,0,0,0,0,0,0,0,0,0,0,");
	CHECK(std::tie(pets.at(1).id, pets.at(1).name, pets.at(1).quality) == std::tuple(2, "Fox", 4));

	Body cells;
	// Eight cells, a pet and an item for each id. Pets get the count id + 10 and items 1, so a
	// count that has slipped to another cell is noticed.
	for (int id : {1, 2, 3, 4}) cells.Byte(1).Word(id).Byte(id + 10).Byte(2).Word(id == 1 ? 60000 : id).Byte(1);
	const auto drawn = [&](const Body& prize) {
		CopyAwardData award;
		award.FromStr(Queued(Body().Byte(14).UInt(5).Add(prize).Add(cells)));
		return award;
	};
	CopyAwardData award = drawn(Body().Byte(1).Word(4).Byte(3).Text("Bear").Zeros(3).Byte(2).Word(70).Word(71));
	CHECK(std::tie(award.amountA, award.flag, award.prize, award.texts.at(0)) == std::tuple(5, 1, 4, "Bear"));
	// The pet that was drawn replaces the two from before.
	CHECK(pets.size() == 1);
	CHECK(pets.at(0).skillIds == std::vector{70, 71});
	// Looks at kind, id and count by the same index, so the cells may come in any order: pet 3
	// must have 13.
	for (size_t cell = 0; cell < 8; ++cell) CHECK(award.counts.at(cell) == (award.prizeKinds.at(cell) == 1 ? award.ids.at(cell) + 10 : 1));
	std::sort(award.ids.begin(), award.ids.end());
	// Items 2, 3 and 4 share the picture 1002, while 60000 keeps its own number.
	CHECK(award.ids == std::vector{1, 2, 3, 4, 1002, 1002, 1002, 60000}); // items by their pictures

	award = drawn(Body().Byte(2).Word(1).Byte(1));
	CHECK(std::tie(award.prize, award.texts.at(0)) == std::tuple(1002, "[c4]Reed dagger[/c]"));
	CHECK(pets.empty());
	award = drawn(Body().Byte(2).Word(60000).Byte(1));
	// The item without a picture has no name to show either.
	CHECK(std::tuple(award.prize, award.texts.size()) == std::tuple(60000, 0u));
}

TEST_CASE_FIXTURE(Settlements, "settlements: there is always a way out") {
	CheckWaysOut("190: 04; open");
	// The pets shown at the end of those checks would lie over the next dialog.
	RemoveWindow<PetShowLayer>();
	// In this scene another message asks for the exit.
	MyHero().sid = 203;
	Show(Award(3, 1));
	CHECK(WayOut() == "333: 04; open");

	// Not every dungeon has a scene of its own; and he may be out already, as the connection broke or the server told so first.
	for (int scene : {kTown, kUnknown})
		for (const CopyAwardData& award : {Award(3), Award(16), Award(14, 2, 502)}) {
			CAPTURE(scene);
			MyHero().sid = scene;
			Show(award);
			REQUIRE(Dialog());
			// Leaving is asked for just the same, but here the panel closes too, instead of
			// staying open as in the dungeon.
			CHECK(WayOut() == (award.kind == 14 ? "238:; " : "") + std::string("190: 04; closed"));
		}
}

TEST_CASE_FIXTURE(Settlements, "settlements: an event's second one takes the first one's place") {
	for (int coins : {111, 222}) Reply(333, Body().Byte(3).Byte(1).UInt(0).UInt(coins).Byte(0));
	CHECK(Says(Dialog(), "222"));
	CHECK(!Says(Dialog(), "111"));
}

TEST_CASE_FIXTURE(Settlements, "settlements: also without their layout and animations") {
	TempFolder damaged;
	// Unreadable files of the same names, put on the search path in place of the real ones.
	for (const char* file : {"ccb/huodong_tongguanjiangli.ccbi", "CopyRes/CopyBox.ani", "CopyRes/CopyGold.ani", "CopyRes/ridioline.ani"}) damaged.write(file, "?");
	files::addSearchPath(damaged.path());
	CheckWaysOut("190: 04; closed");
	TakeErrors();
}

TEST_CASE_FIXTURE(Settlements, "settlements: amounts come first, and the share button takes no award") {
	CopyAwardData award = Award(16);
	award.amountA = 100;
	award.amountB = 50;
	award.counts = {7, 8};
	Show(award);
	const Menu* menu = FindIn<Menu>(Dialog());
	// The second amount, the first one and then the count of item 501. The 8 of the second award
	// has no place, as tag 104 is the share button.
	CHECK(TextsOf(menu) == "50|100|7|");
	CHECK(menu->item(104)->isVisible() == qov_Download::IsBrelmOfficial());
	// 102 holds an amount, which has no item to tell about; the awards begin at 103.
	Tap(Dialog(), 102);
	CHECK(!FindIn<ItemInfoDialog>(Dialog()));
	Tap(Dialog(), 103);
	CHECK(Says(FindIn<ItemInfoDialog>(Dialog()), "Small iron ore"));

	Show(Award(3, 1));
	CHECK(Says(Dialog(), Str(28306)));
	Show(Award(3, 0));
	CHECK(!Says(Dialog(), Str(28306)));
}

TEST_CASE_FIXTURE(Settlements, "settlements: the arrow stops on the first cell with the prize") {
	CopyAwardData award = Award(14, 2, 613);
	// The prize lies in the third and the fifth cell.
	award.ids = {501, 502, 613, 540, 613};
	Show(award);
	const PrizeWheel* wheel = FindIn<PrizeWheel>(Dialog());
	Tap(FindIn<MenuItem>(wheel));
	Step(1.9f);
	Shot("wheel_stopped");
	// Measured from the wheel's centre at 260, 260.
	const Point cell = wheel->PrizePicture()->position() - Point{260, 260};
	CHECK(cell == Point{138, -58});
	const auto arrow = std::find_if(wheel->children().begin(), wheel->children().end(), [](const Node* node) { return node->rotation() != 0; });
	REQUIRE(arrow != wheel->children().end());
	// Turns go clockwise from upright: the cell lies 90 degrees round and another atan(58 / 138),
	// about 23, further, which makes 113. Whole turns are taken off first.
	CHECK(std::fmod((*arrow)->rotation(), 360) == doctest::Approx(113));
}

TEST_CASE_FIXTURE(Settlements, "dungeons: the question whether to get up stays until the server agrees") {
	Reply(190, Body().Byte(28).Text("Get up?"));
	Wait(1);
	// The byte before the text tells whether the server agreed.
	Reply(190, Body().Byte(29).Byte(1).Byte(0).Text("Too poor"));
	CHECK(Tips() == "Too poor");
	CHECK(FindWindow<DialogOKCancel>());
	Reply(190, Body().Byte(29).Byte(1).Byte(1).Text(""));
	CHECK(!FindWindow<DialogOKCancel>());
}

TEST_CASE_FIXTURE(Settlements, "stars: they light one after the other, and closing answers by the mode") {
	const struct {
		int stars, mode, lit;
		const char* sent;
	} kCases[] = {{0, 1, 0, ""}, {2, 0, 2, "13"}, {3, 2, 3, "190: 04"}, {200, 1, 3, ""}};
	CDailyBoss& result = DataMgr::GetInstance()->GetDailyboss();
	for (const auto& one : kCases) {
		CAPTURE(one.stars);
		result = {one.stars, 4, 0, 1200, 0, one.mode};
		const StarAwardDialog* dialog = OpenWindow<StarAwardDialog>();
		const auto lit = [&] {
			const std::vector<Node*>& nodes = dialog->childByTag(0)->children();
			// Lit stars lie at the same height as their three places, which are visible sprites as
			// well and are taken off the count.
			return std::count_if(nodes.begin(), nodes.end(), [](Node* node) { return node->isVisible() && dynamic_cast<Sprite*>(node) && node->position().y == 345; }) - 3; // less their places
		};
		CHECK(lit() == 0);
		Step(0.5f);
		CHECK(lit() == std::min(one.lit, 1));
		Step(3);
		CHECK(lit() == one.lit);
		CHECK(Says(dialog, "1200"));
		Sent();
		Tap(dialog, 100);
		const std::string sent = Sent();
		// Where nothing is expected the whole text is compared, since an empty beginning would fit
		// whatever was sent.
		CHECK((*one.sent ? sent.substr(0, strlen(one.sent)) : sent) == one.sent);
		// Closing also clears the result, so that it isn't answered or shown a second time.
		CHECK(std::tie(result.stars, result.score, result.mode) == std::tuple(0, 0, -1));
	}
}
