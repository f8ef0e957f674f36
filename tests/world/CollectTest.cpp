/*
 * Tests what a player does on the map besides walking and talking: collecting from an NPC, taking
 * drops, leading a pet and fishing. Server messages are fed in with Reply, time passes with Step,
 * taps go to nodes or places on the screen, and the bytes that were sent show the result. Since
 * Sent also clears what it returns, each check sees only what came after the one before.
 */
#include "control/dialogs/DialogOKCancel.h"
#include "data/stores/CPet.h"
#include "data/stores/DataMgr.h"
#include "desktop/Finger.h"
#include "engine/Label.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/Script.h"
#include "tests/world/MapTest.h"
#include "world/characters/MonsterNode.h"
#include "world/map/CopyDropAwardNode.h"

namespace {

const int kOk = 101;

struct CollectTest : MapTest {
	CollectTest() {
		NPCData herb;
		herb.id = 7;
		herb.serialNum = 2;
		herb.modelId = 1;
		herb.pos = {1330, 768};
		map->AddNPC(herb);
		map->AddNPCEnd();
		Sent();
	}
	// The words 7 and 2 are the id and serial number of the herb that the constructor has placed.
	void Collect(int seconds) { Reply(13, Body().Byte(40).Byte(1).Word(7).Word(2).UInt(seconds)); }
	const engine::Node* Bar() { return Game()->childByTag(26); }
	std::string Told() { // of the collect
		// The separator in front lets the first message match in the same way as later ones. Both
		// words together would give "donestopped", which no test expects.
		const std::string sent = "; " + Sent();
		return std::string(sent.find("; 13: 02 01 00 02 00 00 00") != std::string::npos ? "done" : "") + (sent.find("; 304: 01 07 00 00 00 02 00 00 00") != std::string::npos ? "stopped" : "");
	}
};

struct DropTest : MapTest {
	DropTest() { Enter(1, {720, 1300}); }
	CopyDropAwardNode* Drop(int id) const { return map->childByTag<CopyDropAwardNode>(10000 + id); }
	void TapDrop(int id) { Tap(Drop(id)->toWindow({})); }
	static Body Box(int id) { return Body().Word(id).Byte(2).Word(611).Byte(1).Byte(3); }
};

}

TEST_CASE_FIXTURE(CollectTest, "collecting: only a full bar sends the action, and no end leaves the bar behind") {
	// A length of 0 still takes about two seconds: after 1.02 s the bar has half of its 570.
	Collect(0);
	Step(1.02f);
	REQUIRE(Bar());
	CHECK(Bar()->size().width == doctest::Approx(570 / 2).epsilon(0.1));
	Collect(9); // it is under way already
	// This makes 1.82 s in all, just short of the end. The 0.4 s below pass it, so "done" also
	// shows that the second Collect neither restarted nor lengthened the first.
	Step(0.8f);
	CHECK(Told() == "");
	std::string expected;
	SUBCASE("time") { expected = "done"; }
	SUBCASE("a tap") {
		Tap(OnScreen({1100, 768}));
		expected = "stopped";
	}
	// In this case and the two below expected stays empty: the server hears neither of an end nor
	// of a stop.
	SUBCASE("the NPC has gone") { map->RemoveNPCById(7, 2); }
	SUBCASE("another map") { Enter(2, {400, 640}); }
	SUBCASE("the same map anew") { Enter(1, {1280, 768}); }
	Step(0.4f);
	CHECK(Told() == expected);
	CHECK(!Bar());
	// Stopping when nothing is under way must not send anything late.
	map->StopCommonCollect();
	Step(10);
	CHECK(Told() == "");
}

TEST_CASE_FIXTURE(CollectTest, "collecting: the starter hears of his own target, and may begin the next") {
	struct Starter : engine::Target {
		void Done(engine::Node* target) {
			if (++times == 1) map->StartCommonCollect(1, target, "", {this, &Starter::Done});
		}
		GameMap* map = nullptr;
		int times = 0;
	} starter;
	starter.map = map;
	Collect(1);
	// This takes the place of the collecting that the server began, which then sends nothing. The
	// callback starts the next one while the first is still ending, and three seconds are enough
	// for both.
	map->StartCommonCollect(1, map->GetHeroNode(), "", {&starter, &Starter::Done});
	Step(3);
	CHECK(starter.times == 2);
	CHECK(Told() == "");
}

TEST_CASE_FIXTURE(DropTest, "drops: they lie in a row, count down, are taken by a tap, and go when the server says so") {
	Body three = Body().Byte(1).Byte(3);
	three.Word(1).Byte(1).Word(2).Byte(1).Byte(1).Byte(0); // an egg
	three.Add(Box(2)).Byte(0);
	three.Add(Box(3)).Byte(1).Byte(3).UInt(5).Word(611); // locked, for five items
	Reply(241, three);
	// The row is centred on the hero's x of 720: the drops lie at 600, 720 and 840.
	for (int id : {1, 2, 3}) CHECK(Drop(id)->position() == engine::Point{float(480 + 120 * id), 150});
	Step(2.1f);
	const auto* time = Drop(1)->childByTag<engine::Label>(CopyDropAwardNode::kTimeTag);
	CHECK(time->text() == "29 s");
	Shot("drops");
	Step(32);
	// The time stops at 0 and the drop stays, since only the server takes it away.
	CHECK(time->text() == "0 s");

	Sent();
	TapDrop(2);
	CHECK(Sent(241) == "241: 03 02 00 00");
	// A locked drop sends nothing until the dialog is answered. The last byte is then 1 instead of
	// 0.
	TapDrop(3);
	CHECK(Sent(241) == "");
	Shot("drop_locked");
	REQUIRE(finger::find<DialogOKCancel>(Game()));
	Tap(finger::find<DialogOKCancel>(Game()), kOk);
	CHECK(Sent(241) == "241: 03 03 00 01");

	Reply(241, Body().Byte(2).Byte(2).Word(2).Word(9)); // the second was never there
	CHECK((Drop(1) && !Drop(2) && !Drop(9)));
	Reply(241, Body().Byte(1).Byte(1).Add(Box(1)).Byte(0)); // announced twice
	CHECK(!Drop(1));
	Body six = Body().Byte(1).Byte(6);
	for (int id = 11; id <= 16; ++id) six.Add(Box(id)).Byte(0);
	Reply(241, six);
	CHECK(!Drop(11));
}

TEST_CASE_FIXTURE(MapTest, "followers: the first pet that is to follow does so, and gives way to an escort's cart") {
	std::vector<PetData>& pets = DataMgr::GetInstance()->GetPet().pets;
	// The first pet fights and the second has the position -1, so the third, with picture 3, is
	// the first that may follow. Any picture above 4 can't be a pet's and must be the cart.
	pets.resize(4);
	for (int i = 0; i < 4; ++i) {
		pets[size_t(i)].picId = i + 1;
		pets[size_t(i)].state = i == 0 ? PetData::kFight : PetData::kAtLook;
		pets[size_t(i)].pos = i == 1 ? -1 : i;
	}
	const auto follower = [&] { return finger::find<MonsterNode>(map) ? finger::find<MonsterNode>(map)->GetData().Pic : 0; };
	NameInScripts("map", map);
	CHECK(Script("map:UpdataFollowPet()") == "");
	CHECK(follower() == 3);
	map->AddConvoyFollow({}, HeroData::kBeastEscort);
	CHECK(follower() > 4);
	map->DelConvoyFollow({});
	CHECK(follower() == 3);
	pets.clear();
	map->UpdataFollowPet();
	CHECK(follower() == 0);
}

TEST_CASE_FIXTURE(MapTest, "fishing: a tap asks first, and the answer reels in and walks there") {
	// Fishing is refused on the first map and allowed on map 54.
	CHECK(!map->SetSelfFishingMode(true));
	Enter(54, {960, 700});
	REQUIRE(map->SetSelfFishingMode(true));
	Tap(OnScreen({860, 700}));
	Step(1);
	// The hero stays where he is until the dialog is answered. Only then do the message and the
	// walk follow.
	CHECK(Place().x == 960);
	Sent();
	REQUIRE(finger::find<DialogOKCancel>(Game()));
	Tap(finger::find<DialogOKCancel>(Game()), kOk);
	CHECK(Sent(217) == "217: 0A");
	Step(2);
	CHECK(Place().distanceTo({860, 700}) < 40);
}
