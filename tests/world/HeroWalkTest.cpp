/*
 * Moves heroes, followers and monsters over a map with a known wall and checks where they are
 * after a given time. The fixture writes the map's block file, enters the scene and throws away
 * the messages sent so far. A test then gives an order, lets time pass with Step, and reads the
 * place through PlaceOf and the messages through Sent, which also empties the record of them.
 * Expected distances rest on a walking speed of 180 points a second and cells of 32 points.
 */
#include "control/text/EffectStrokeLabel.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "engine/Label.h"
#include "engine/platform/Files.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"
#include "tests/support/TempFolder.h"
#include "world/UrvaAnim.h"
#include "world/characters/MonsterNode.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

using namespace engine;

namespace {

// On a map of the sample's size, free but for the cells (20, 0) to (20, 9) and shining through at (5, 5).
struct HeroWalkTest : GameTest {
	HeroWalkTest() {
		GameLayer* layer = Game();
		constexpr int kColumns = 80, kRows = 48;
		// One bit for each cell, row after row, lowest bit first, and one byte more than 80 * 48 /
		// 8 = 480.
		std::string bits(kColumns * kRows / 8 + 1, '\0');
		// Blocks column 20 in the first ten rows. For row 1 the cell's number is 1 * 80 + 20 =
		// 100, which is bit 4 of byte 12.
		for (int row = 0; row < 10; ++row) bits[size_t(row * kColumns + 20) / 8] |= char(1 << (row * kColumns + 20) % 8);
		folder.write("map/map_block/map1.map", Body().Word(kColumns).Word(kRows).Bytes() + bits + "\x05\x05");
		// The folder must be known to the file search before ResetData and ChangeScene load the
		// map, or the block file written above would not be the one in use.
		files::addSearchPath(folder.path());
		HeroData& me = MyHero();
		me.id = 7;
		me.sid = me.mid = 1;
		// Cell (20, 30): the same column as the wall but far below its last row, so the tests
		// start on free ground.
		me.posx = 640;
		me.posy = 960;
		me.level = 30;
		layer->removeChildByTag(GameMap::kPlace.tag);
		layer->addChild(map = GameMap::create(), GameMap::kPlace.z, GameMap::kPlace.tag);
		map->ResetData(1, 1);
		map->ChangeScene(me, false);
		hero = map->GetHeroNode();
		REQUIRE(hero);
		// Drops what entering the scene has sent, so that a test sees its own messages alone.
		Sent();
	}
	// Adds another player who isn't shown yet; a test that wants to see him walk calls StartNow
	// first.
	qov_hero* Add(int id, Point grid) {
		HeroData player;
		player.id = id;
		player.name = "Plum";
		player.level = 30;
		qov_hero* other = qov_hero::create(player);
		other->setPosition(map->Flip(grid));
		map->addChild(other);
		return other;
	}
	// Flip turns the y axis over and so serves in both directions: from map points to node
	// positions and back.
	Point PlaceOf(const Node* node) { return map->Flip(node->position()); }

	TempFolder folder;
	GameMap* map = nullptr;
	qov_hero* hero = nullptr;
};

// Collects each report in a list, so a test notices a missing or doubled report as well as a wrong
// value.
struct Listener : Ref {
	void OnEnd(bool hasArrived, Node*) { arrived.push_back(hasArrived); }
	void OnTap(Node* node) { tapped = node; }
	std::vector<bool> arrived;
	Node* tapped = nullptr;
};

bool IsNear(Point a, Point b, float most = 0.01f) { return a.distanceTo(b) <= most; }

}

TEST_CASE_FIXTURE(HeroWalkTest, "hero: by the joystick") {
	const Point from = PlaceOf(hero);
	hero->SetDirection({1, 1});
	Step(0.5f);
	// Half a second is 90 points of way; slantwise that is 90 / 1.414 = 63.64 on each axis. Up on
	// the joystick means a smaller y on the map.
	CHECK(IsNear(PlaceOf(hero), from + Point{63.64f, -63.64f}, 0.1f)); // 180 a second, also slantwise
	const std::string sent = Sent();
	CHECK(sent.substr(0, 2) == "9:");
	hero->SetDirection({0, 0});
	Step(0.5f);
	CHECK(Sent() == "");

	// Against a wall.
	hero->setPosition(map->Flip({620, 100}));
	// The wall's cells begin at x = 640 and reach down to y = 320. Two seconds would carry the
	// hero 360 points, so the wall is what stops him.
	hero->SetDirection({1, 0});
	Step(2);
	CHECK(PlaceOf(hero).x < 640);
	CHECK(PlaceOf(hero).x > 630);
	Sent();
	// Pushing on against the wall doesn't change his place, and nothing may be sent for it.
	Step(0.2f);
	CHECK(Sent() == "");
	hero->SetDirection({2, 0}); // no such direction
	hero->SetDirection({0, 0});

	// Out of the map on the left, where cells below 0 begin.
	hero->setPosition(map->Flip({10, 500}));
	hero->SetDirection({-1, 0});
	Step(1);
	CHECK(PlaceOf(hero).x >= 0);
}

TEST_CASE_FIXTURE(HeroWalkTest, "hero: along a path") {
	const auto listener = RefPtr<Listener>::adopt(new Listener);
	const Point from = PlaceOf(hero);
	hero->SetPathEndCallback({listener.get(), &Listener::OnEnd});
	// 90 points take 0.5 seconds: he is still under way after 0.45 and has arrived after 0.55.
	hero->StartAutoMove({from + Point{90, 0}});
	CHECK(hero->IsPathMoving());
	Step(0.45f);
	CHECK(listener->arrived.empty());
	Step(0.1f);
	CHECK(listener->arrived == std::vector<bool>{true});
	CHECK(!hero->IsPathMoving());
	CHECK(PlaceOf(hero) == from + Point{90, 0});
	// Numbers are sent with the low byte first: DA 02 is 0x02DA = 730, and C0 03 is 0x03C0 = 960.
	CHECK(Sent().find("9: DA 02 C0 03") != std::string::npos); // the last place: 730, 960

	SUBCASE("the joystick cuts it short") {
		hero->SetPathEndCallback({listener.get(), &Listener::OnEnd});
		hero->StartAutoMove({{100, 960}});
		Step(0.2f);
		hero->SetDirection({0, -1});
		// The report of the broken walk, false, comes within SetDirection itself, before time goes
		// on. The first entry is from the walk above.
		CHECK(listener->arrived == std::vector<bool>{true, false});
		hero->SetDirection({0, 0});
	}
	SUBCASE("nowhere to go") {
		hero->SetPathEndCallback({listener.get(), &Listener::OnEnd});
		// An empty path counts as arrived, and is reported at once.
		hero->StartAutoMove({});
		CHECK(listener->arrived == std::vector<bool>{true, true});
	}
	SUBCASE("a paused one waits at the next corner") {
		const Point corner = PlaceOf(hero) + Point{32, 0};
		hero->SetPause(true);
		hero->StartAutoMove({corner, corner + Point{32, 0}});
		Step(1);
		CHECK(PlaceOf(hero) == from + Point{90, 0});
		hero->SetPause(false);
		// 0.1 seconds are 18 points, so the pause falls in the middle of the first leg of 32. He
		// finishes that leg and waits at its end.
		Step(0.1f);
		hero->SetPause(true);
		Step(1);
		CHECK(PlaceOf(hero) == corner);
		hero->SetPause(false);
		Step(1);
		CHECK(PlaceOf(hero) == corner + Point{32, 0});
	}
	SUBCASE("many short legs take as long as one") {
		std::vector<Point> way;
		// 30 legs of 6 points are 180 points, one second in all. Time lost at each corner would
		// add up over 30 of them and keep him walking past the last check.
		for (int i = 1; i <= 30; ++i) way.push_back(from + Point{90 + 6 * float(i), 0});
		hero->StartAutoMove(way);
		Step(0.975f);
		CHECK(hero->IsPathMoving());
		Step(0.05f);
		CHECK(!hero->IsPathMoving());
	}
}

TEST_CASE_FIXTURE(HeroWalkTest, "hero: followers keep their distance") {
	std::vector<qov_hero*> members;
	for (int i = 0; i < 3; ++i) {
		members.push_back(Add(20 + i, {600, 960}));
		members.back()->StartNow();
		members.back()->SetLeader(hero);
		CHECK(members.back()->getLeader() == hero);
	}
	// Naming the same leader again must not enter the follower twice.
	members[0]->SetLeader(hero);
	CHECK(hero->GetFollowHero().size() == 3);

	const Point from = PlaceOf(hero);
	hero->SetDirection({1, 0});
	Step(10 * 0.025f);
	hero->SetDirection({0, 0});
	const float step = (PlaceOf(hero).x - from.x) / float(10 * 0.025f / 0.025f);
	CHECK(step > 0);
	for (int i = 0; i < 3; ++i) CHECK(PlaceOf(members[size_t(i)]).x < PlaceOf(hero).x);

	// On a path they walk themselves, and stop when it ends.
	std::vector<Point> way;
	// 12 cells are 384 points, a little over two seconds, so the three seconds below also leave
	// the followers time to stop.
	for (int i = 1; i <= 12; ++i) way.push_back(from + Point{32 * float(i), 0});
	hero->StartAutoMove(way);
	Step(3);
	CHECK(!hero->IsPathMoving());
	for (size_t i = 0; i < 3; ++i) {
		CHECK(!members[i]->IsPathMoving());
		// The followers end 64, 160 and 256 points behind the leader: 96 between neighbours, and
		// 32 less in front of the first.
		CHECK(IsNear(PlaceOf(members[i]), {way.back().x - 96 * float(i + 1) + 32, from.y}, 1));
	}

	SUBCASE("whoever leaves is forgotten on both ends") {
		members[1]->removeFromParent();
		CHECK(hero->GetFollowHero().size() == 2);
		// The leader isn't touched after this; the followers must have forgotten him, and one of
		// them must still be able to walk alone.
		hero->removeFromParent();
		CHECK(members[0]->getLeader() == nullptr);
		Step(0.1f);
		members[0]->StartAutoMove({{100, 100}});
		Step(0.1f);
	}
	SUBCASE("one who leaves") {
		members[1]->SetLeader(nullptr);
		CHECK(hero->GetFollowHero() == std::vector{members[0], members[2]});
		CHECK(members[1]->getLeader() == nullptr);
	}
	SUBCASE("they go along when the server puts their leader elsewhere") {
		// The followers are taken along without time passing. They end near the leader, and the
		// first not on the very same spot.
		hero->PlaceAt({1500, 900});
		for (const qov_hero* member : members) CHECK(member->position().distanceTo(hero->position()) < 400);
		CHECK(PlaceOf(hero).distanceTo(PlaceOf(members[0])) > 0);
	}
}

TEST_CASE_FIXTURE(HeroWalkTest, "hero: other players") {
	qov_hero* other = Add(30, {700, 960});
	CHECK(other->IsHidden());
	other->AddMovePath({800, 900});
	// While hidden he is put at the goal at once; after StartNow the same call makes him walk.
	CHECK(PlaceOf(other) == Point{800, 900}); // nobody sees it walk

	other->StartNow();
	CHECK(other->isVisible());
	other->AddMovePath({890, 900});
	Step(0.25f);
	CHECK(IsNear(PlaceOf(other), {845, 900}, 5));
	other->AddMovePath({890, 960}); // it turns at once
	Step(1);
	CHECK(PlaceOf(other) == Point{890, 960});
	CHECK(!other->IsPathMoving());

	const auto listener = RefPtr<Listener>::adopt(new Listener);
	other->SetTapCallback({listener.get(), &Listener::OnTap});
	// 120 above his feet is over the touch area, 50 is within it.
	Tap(other->toWindow({0, 120}));
	CHECK(!listener->tapped);
	Tap(other->toWindow({0, 50}));
	CHECK(listener->tapped == other);
	other->Stop();
	CHECK(!other->isVisible());
}

TEST_CASE_FIXTURE(HeroWalkTest, "hero: pet, cart and footprints go along") {
	// A pet and an escort's cart are both MonsterNode children of the map, so one count covers the
	// two.
	const auto count = [&] {
		int monsters = 0;
		for (const Node* child : map->children()) monsters += dynamic_cast<const MonsterNode*>(child) != nullptr;
		return monsters;
	};
	hero->AddPetFllow(2, "Snow", 4);
	REQUIRE(count() == 1);
	const MonsterNode* pet = nullptr;
	for (const Node* child : map->children())
		if (const auto* monster = dynamic_cast<const MonsterNode*>(child)) pet = monster;
	hero->SetDirection({-1, 0});
	Step(1.5f);
	hero->SetDirection({0, 0});
	Step(1);
	CHECK(pet->position().distanceTo(hero->position()) < 80);

	// An empty MineText makes UpdateConvoy ask the server with message 229, as the end of the
	// escort part shows.
	MyEscort().MineText = "known";
	ConvoyData convoy;
	convoy.Quality = 3;
	hero->UpdateConvoy(convoy, 1);
	CHECK(count() == 1); // the cart in place of the pet
	// While there is an escort no pet is added, and DelConvoy doesn't bring back the earlier one.
	hero->AddPetFllow(3, "Rain", 4);
	CHECK(count() == 1);
	CHECK(hero->childByTag(-2));
	hero->DelConvoy(convoy);
	CHECK(count() == 0);
	CHECK(!hero->childByTag(-2));
	Sent();
	MyEscort().MineText = "";
	hero->UpdateConvoy(convoy, 2);
	CHECK(Sent() == "229: 0E");

	hero->setFootId(1);
	const int before = map->childCount();
	hero->SetDirection({-1, 0});
	Step(1.6f);
	// Steps leave nodes on the map: 1.6 seconds, or 288 points of way, add three.
	CHECK(map->childCount() == before + 3);
	hero->removeFromParent();
	CHECK(count() == 0);
}

TEST_CASE_FIXTURE(HeroWalkTest, "hero: an escort tells its kind, its quality and whom it may meet") {
	MyEscort().MineText = "known";
	const struct {
		int kind, quality, monster;
		const char* text;
		Color color;
	} cases[] = {
		{1, 3, 35, "Orange escort beast", {255, 122, 0}},
		{1, 7, 12, "Green escort beast", {0, 255, 14}},
		{2, 3, 10000, "Purple ore cart", {224, 38, 233}},
	};
	for (const auto& one : cases) {
		CAPTURE(one.text);
		ConvoyData convoy;
		convoy.Quality = one.quality;
		hero->UpdateConvoy(convoy, one.kind);
		const MonsterNode* cart = nullptr;
		// The loop keeps the last MonsterNode it meets. The caption is read from the cart's last
		// child, a stroke label that wraps the plain one.
		for (const Node* child : map->children())
			if (const auto* monster = dynamic_cast<const MonsterNode*>(child)) cart = monster;
		REQUIRE(cart);
		CHECK(cart->GetData().Pic == one.monster);
		const auto* label = dynamic_cast<const Label*>(dynamic_cast<const CEffectStrokeLabel*>(cart->children().back())->label());
		CHECK(label->text() == one.text);
		CHECK(label->color() == one.color);
	}

	const struct {
		int level, teamLevel;
		const char* text;
		Color color;
	} levels[] = {{30, 40, "Lv.30", {255, 0, 0}}, {40, 40, "Lv.40", {0, 255, 14}}, {130, 40, "Lv.Ascended 10", {0, 255, 14}}};
	for (const auto& one : levels) {
		CAPTURE(one.text);
		MyHero().level = one.teamLevel;
		hero->GetHeroData().level = one.level;
		// The old escort is removed first, so that the label is built from the levels just set.
		hero->DelConvoy({});
		hero->UpdateConvoy({}, 1);
		const auto* label = dynamic_cast<const CEffectStrokeLabel*>(hero->childByTag(-2)->children().back());
		REQUIRE(label);
		CHECK(label->label()->text() == one.text);
		CHECK(label->label()->color() == one.color);
	}
}

TEST_CASE_FIXTURE(HeroWalkTest, "hero: who fishes looks at the water until he stops") {
	const auto width = [&] { return hero->GetHeroNode()->childByTag(UrvaAnim::kPartTag)->size().width; };
	const float usual = width();
	// The direction stays set during the whole test, so the unchanged place below shows that
	// fishing holds the hero still.
	hero->SetDirection({1, 0});
	hero->SetFishingMode(true);
	CHECK(width() > usual);
	// Passing on his looks again must not put the ordinary picture back while he fishes.
	hero->UpdateFishModel(hero->GetHeroData()); // his looks are told again
	CHECK(width() > usual);
	const Point place = hero->position();
	Step(0.5f);
	CHECK(hero->position() == place);
	hero->SetFishingMode(false);
	CHECK(width() == usual);
}

TEST_CASE_FIXTURE(HeroWalkTest, "monster: walks, turns and shines through") {
	MoveMonsterData data;
	data.Pic = 1;
	MonsterNode* monster = MonsterNode::create(data, {255, 255, 255}, false);
	monster->setPosition(map->Flip({100, 176}));
	map->addChild(monster);
	monster->Start();
	monster->AddMovePath({176, 176});
	monster->AddMovePath({300, 176});
	// Gives the end of the last way added, not the place where the monster is now.
	CHECK(monster->getPrePosition() == Point{300, 176});
	// By then it is in cell (5, 5), x from 160 to 192, which shines through: its opacity drops to
	// 155, and is 255 again once it has left.
	Step(0.78f);
	const auto* model = monster->childByTag<UrvaAnim>(111);
	CHECK(model->opacity() == 155);
	CHECK(monster->z() == 5);
	Step(1.3f);
	CHECK(PlaceOf(monster) == Point{300, 176});
	CHECK(monster->childByTag<UrvaAnim>(111)->opacity() == 255);
	monster->AddPetQualityEffect(2);
	CHECK(!monster->childByTag(112));
	monster->showTalkStr("Grr", true);
	CHECK(monster->childByTag(113));
	monster->showTalkStr("Grr", false);
	CHECK(!monster->childByTag(113));
}
