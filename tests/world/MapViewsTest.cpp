/*
 * Checks how map pictures are scaled and cut into tiles, and how the small map and the world map
 * behave under taps, drags and changes of scene. The small map's tests compare places on the
 * picture with grid points of the real map beneath it. Their fixture keeps pointers to the window
 * and its picture, so Open comes before whatever uses these, and again when a new scene or place
 * is to be shown from the start.
 */
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "engine/Director.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/Script.h"
#include "tests/world/MapTest.h"
#include "world/paths/AutoPathMgr.h"
#include "world/views/CurrentMapClip.h"
#include "world/views/CurrentMapLayer.h"
#include "world/views/ViewSectMapClip.h"
#include "world/views/WorldMapLayer.h"

using engine::Point;

namespace {

struct SmallMapTest : MapTest {
	void Open() {
		// The old window goes first, so that the new one is built from the hero's present data. In
		// a scene without a picture, picture is null afterwards, and OnPicture and Marker can't be
		// used.
		RemoveWindow<CurrentMapLayer>();
		window = OpenWindow<CurrentMapLayer>();
		REQUIRE(window);
		picture = window->getCurClip()->childByTag(CurrentMapClip::kPictureTag);
		Step();
	}
	Point OnPicture(Point grid) const { return picture->toWindow(map->Flip(grid) * 0.5f); } // the sample's pictures are half as large
	Point Marker() const { return picture->childByTag(CurrentMapClip::kMarkerTag)->toWindow({}); }
	std::string Arrows() const {
		std::string shown;
		// One letter per visible arrow, a dash for a hidden one: "-d-r" means that the view can
		// move down and right, but already touches the top and the left edge.
		for (int i = 0; i < 4; ++i) shown += window->childByTag(CurrentMapLayer::kArrowUp + i)->isVisible() ? "udlr"[i] : '-';
		return shown;
	}
	static bool IsWalking() { return AutoPathMgr::GetInstance()->IsValidAutoPath(); }

	CurrentMapLayer* window = nullptr;
	engine::Node* picture = nullptr;
};

}

TEST_CASE("map views: points go to the picture and back; a section has the tiles that it shows") {
	// The grid counts y from the top, the picture from the bottom: x is 400 * 500 / 2000 = 100, y
	// is 400 - 250 * 400 / 1000 = 300.
	const MapScale scale{{2000, 1000}, {500, 400}};
	CHECK(scale.ToPicture({400, 250}) == Point{100, 300});
	CHECK(scale.ToGrid({100, 300}) == Point{400, 250});

	const engine::Size map{1920, 1280}; // 4 x 3 tiles; the lowest row is 256 high
	const auto tiles = [&](Point centre, engine::Size section) {
		std::string text;
		for (const MapTile& tile : TilesOf(SectionAround(centre, section, map), map)) text += Format("%d@%d,%d ", tile.index, int(tile.at.x), int(tile.at.y));
		return text;
	};
	// Indices run along the rows, four to a row, from the bottom up. The section is pushed back
	// inside the map, here to 0..400 by 0..200.
	CHECK(tiles({10, 10}, {400, 200}) == "0@0,0 ");
	CHECK(tiles({512, 256}, {100, 100}) == "0@0,0 1@512,0 4@0,256 5@512,256 ");
	// This section spans 512..1024 by 256..768, just tile 5; neighbours that it merely touches
	// don't count.
	CHECK(tiles({768, 512}, {512, 512}) == "5@512,256 ");
	// Pushed back, it begins at x = 1920 - 400 = 1520, so 16 units of tile 10 still show beside
	// tile 11.
	CHECK(tiles({5000, 5000}, {400, 200}) == "10@1024,768 11@1536,768 ");
	CHECK(SectionAround({900, 600}, {3000, 3000}, map).origin() == Point{});
}

TEST_CASE_FIXTURE(MapTest, "map views: a section of another scene, and of one that doesn't exist") {
	ViewSectMapClip* clip = ViewSectMapClip::create(3, {900, 640}, {827, 433}, 0.6f);
	clip->setBaoXiang();
	clip->setPosition(62, 120);
	Game()->addChild(clip, 100);
	// The last child's point {50, 50} must lie in the middle of the 827 by 433 section, moved by
	// the clip's position.
	CHECK(clip->childAt(clip->childCount() - 1)->toWindow({50, 50}).distanceTo({62 + 413.5f, 120 + 216.5f}) < 1);
	Shot("map_section");
	// An unknown scene still gives a clip, but an empty one.
	CHECK(ViewSectMapClip::create(999, {900, 640}, {827, 433}, 0.6f)->childCount() == 0);
}

TEST_CASE_FIXTURE(SmallMapTest, "small map: it opens around the player, and turns its pages as he walks") {
	Open();
	CHECK(Arrows() == "udlr");
	CHECK(Marker().distanceTo(window->getCurClip()->toWindow({320, 268})) < 1);
	Enter(1, {200, 200});
	Open();
	CHECK(Arrows() == "-d-r");
	// Open isn't called again: the window that is already there has to follow the hero to the
	// opposite corner by itself.
	map->PlaceHero({2540, 1400});
	Step(0.2f);
	CHECK(Arrows() == "u-l-");
	CHECK(Marker().distanceTo(OnPicture({2540, 1400})) < 1);
	CHECK(window->getCurClip()->windowBox().contains(Marker()));
}

TEST_CASE_FIXTURE(SmallMapTest, "small map: a tap walks, a drag never does") {
	Open();
	const Point to{1040, 768}, at = OnPicture(to), before = picture->position();
	// The test starts afresh for each subcase, so each has its own press, and the last check holds
	// for all three.
	Press(at);
	SUBCASE("a trembling tap") {
		// isHook is set before the tap and must be cleared once the tap has led to a walk.
		DataMgr::GetInstance()->GetWorld().isHook = true;
		Game()->CheckHook(true);
		Drag(at + Point{2, 0});
		Release();
		Step(4);
		CHECK(Place().distanceTo(to) < 32);
		CHECK(Marker().distanceTo(OnPicture(Place())) < 1);
		CHECK(!DataMgr::GetInstance()->GetWorld().isHook);
	}
	SUBCASE("a slow drag") {
		// Single steps are as small as the tremble above, but they add up to 40. The picture must
		// end up moved by the full 40, with the first small steps included.
		for (int x = 2; x <= 40; x += 2) Drag(at + Point{float(x), 0});
		Release();
		CHECK(picture->position() == before + Point{40, 0});
	}
	SUBCASE("to the picture's edge") {
		for (int x = 4; x <= 500; x += 4) Drag(at + Point{float(x), 0});
		Release();
		// The pull goes far beyond the edge; a second after the release the picture may be at most
		// kMargin off, and the left arrow is gone.
		Step(1);
		CHECK(picture->position().x <= CurrentMapClip::kMargin);
		CHECK(Arrows() == "ud-r");
	}
	CHECK(!IsWalking());
}

TEST_CASE_FIXTURE(SmallMapTest, "small map: marks and list name everybody once; without a picture the list still works") {
	for (int id : {227, 9, 30}) {
		NPCData npc;
		npc.id = id;
		npc.name = id == 9 ? "Trader" : "Guard";
		npc.taskState = 1;
		npc.modelId = 1;
		// The places are x = 1908, 1036 and 1120 for ids 227, 9 and 30.
		npc.pos = {float(1000 + id * 4), 768};
		map->AddNPC(npc);
	}
	for (int id : {1, 2}) {
		MoveMonsterData wolf;
		wolf.Id = id;
		wolf.Pic = 1;
		wolf.Name = "Wolf";
		wolf.Pos = {1500, float(500 * id)};
		map->AddMonster(wolf);
	}
	std::string names;
	for (const MapSight& sight : SightsOf(*map, 1)) names += sight.name + (sight.badge ? "* " : " ");
	// Two guards and two wolves give one entry each. The trader comes first though he was added
	// second, and he alone has a badge although taskState is 1 for all three.
	CHECK(names == "Trader* Guard Wolf Bamboo path Jade city ");
	Open();
	CHECK(picture->childAt(0)->toWindow({15, 15}) == OnPicture({1036, 768}));
	Shot("small_map_marks");

	// Only the hero's data change, without Enter; the map keeps its people, so the list can still
	// lead to the trader at {1036, 768}.
	MyHero().sid = 204; // it has none
	Open();
	CHECK(!picture);
	Tap({300, 300});
	CHECK(!IsWalking());
	window->childByTag<ObjScrollView>(CurrentMapLayer::kList)->setSelectByIndex(0);
	Step(4);
	CHECK(Place().distanceTo({1036, 768}) < 64);

	MyHero().sid = 47;
	Tap(window, 101);
	CHECK((Tips() == Str(15234) && !FindWindow<WorldMapLayer>()));
}

TEST_CASE_FIXTURE(MapTest, "world map: the marker stands on the player's town, and goes where he wants to travel") {
	const auto isMarked = [](int button) {
		const engine::Node* marker = FindWindow<WorldMapLayer>()->childByTag(WorldMapLayer::kMarkerTag);
		// The town buttons are grandchildren of the window's first child, so each child there is
		// searched for the tag.
		for (const engine::Node* child : FindWindow<WorldMapLayer>()->childAt(0)->children())
			if (const engine::Node* town = child->childByTag(button)) return town->windowBox().contains(marker->toWindow({}));
		return false;
	};
	// Pairs of scene and button; scenes 11 and 40 share a town. The last pair leaves the hero in
	// scene 1, so button 201 below is the town where he already is.
	const std::pair<int, int> towns[] = {{11, 200}, {12, 211}, {40, 200}, {10, 210}, {1, 201}};
	for (const auto& town : towns) {
		RemoveWindow<WorldMapLayer>();
		MyHero().sid = town.first;
		OpenWindow<WorldMapLayer>();
		CHECK(isMarked(town.second));
	}
	WorldMapLayer* window = FindWindow<WorldMapLayer>();
	Tap(window, 201);
	CHECK(Sent(195) == "");
	Tap(window, 213);
	// The marker moves as soon as the request is sent; no answer has been dealt with yet.
	CHECK((Sent(195) == "195: 0E 00" && isMarked(213)));

	Arrives(5, {1300, 768});
	map->PlayerCreateTeam(5);
	map->AddTeamPlayer(5, 1, false);
	Tap(window, 203);
	// Sent has already handed over the earlier request, so an empty text means that this tap sent
	// nothing. As a member of player 5's team the hero gets a tip instead, and the marker stays.
	CHECK((Sent(195) == "" && isMarked(213) && Tips() == Str(18200)));
	Tap(window, 101);
	CHECK((FindWindow<CurrentMapLayer>() && !FindWindow<WorldMapLayer>()));
	CHECK(Script("return WorldMapLayer:create() ~= nil, CurrentMapLayer:create() ~= nil") == "true true");
}
