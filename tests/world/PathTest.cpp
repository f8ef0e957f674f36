/*
 * Tests the search for a way at two levels: CAStar finds cells within one map, and AutoPathMgr
 * finds gates from scene to scene. For the first, Walk turns a drawing into a grid and the path
 * found into text. For the second, ScenesTest writes its own table of gates, and collects in walks
 * the points that the manager tells the hero to go to. Steps of game time let the delays before a
 * walk run out.
 */
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "engine/platform/Files.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"
#include "world/paths/AutoPathMgr.h"
#include "world/paths/CAStar.h"
#include <cstring>
#include <random>

using namespace engine;

// ---- Over one map

namespace {

// '#' is blocked; the way leads from S to T.
std::string Walk(const char* rows) {
	// Rows must be equally long and there must be at least two, since the first '/' gives the
	// width. "ST../...." has 9 characters: width 4, height 10 / 5 = 2.
	int width = int(std::strchr(rows, '/') - rows), height = int(std::strlen(rows) + 1) / (width + 1);
	CAStar grid;
	grid.Init(1, width, height, 32);
	Point from, to;
	for (int y = 0; y < height; ++y)
		for (int x = 0; x < width; ++x) {
			const char cell = rows[y * (width + 1) + x];
			grid.SetCanWalk(cell != '#', x, y);
			if (cell == 'S') from = {float(x), float(y)};
			if (cell == 'T') to = {float(x), float(y)};
		}
	const bool found = grid.FindPath(int(from.x), int(from.y), int(to.x), int(to.y));
	CHECK(found == !grid.path.empty());
	std::string way;
	// Path points are the centres of cells 32 wide, so 112 becomes (112 - 16) / 32 = 3. Each cell
	// is written as two digits, x then y, which suits drawings up to ten cells a side.
	for (const CAStar::SPoint& point : grid.path) way += std::to_string((point.x - 16) / 32) + std::to_string((point.y - 16) / 32) + ' ';
	return way;
}

}

TEST_CASE("path: around corners, the same way every time") {
	// A way leaves out the start and includes the target. Where several are equally short, the
	// expected text pins down one. A diagonal step needs both cells beside it free, so "S#/#T" has
	// no way.
	const struct {
		const char *map, *way;
	} kMaps[] = {
		{"ST../....", "10 "},
		{"S.../..../...T", "11 22 32 "},
		{"S#/.T", "01 11 "}, // corners aren't cut
		{"S#/#T", ""},
		{"S#T/.#./...", "01 02 12 22 21 20 "},
		{".....#./.S...#T/.....#./.......", "21 32 43 53 63 62 61 "},
		{"S.#/###/..T", ""},
	};
	for (const auto& one : kMaps) {
		CAPTURE(one.map);
		CHECK(Walk(one.map) == one.way);
	}

	CAStar grid;
	CHECK_FALSE(grid.FindPath(0, 0, 1, 1)); // before there is a map
	grid.Init(1, 10, 10, 32);
	CHECK(grid.FindPath(3, 4, 3, 5));
	// The centre of cell 3, 5 is 3 * 32 + 16 = 112 and 5 * 32 + 16 = 176.
	CHECK((grid.path.size() == 1 && grid.path[0] == CAStar::SPoint{112, 176}));
	grid.SetCanWalk(false, 3, 4);
	CHECK(grid.FindPath(3, 4, 0, 0)); // whoever stands on a blocked cell gets away
	CHECK_FALSE(grid.FindPath(0, 0, 3, 4));
	// A failed search must also clear the path that the search before it left.
	CHECK(grid.path.empty());
	// One cell beyond each of the four edges: as start or target it gives no way, and blocking it
	// must do no harm.
	for (const Point outside : {Point{-1, 0}, Point{0, -1}, Point{10, 0}, Point{0, 10}}) {
		CHECK_FALSE(grid.FindPath(int(outside.x), int(outside.y), 5, 5));
		CHECK_FALSE(grid.FindPath(5, 5, int(outside.x), int(outside.y)));
		grid.SetCanWalk(false, int(outside.x), int(outside.y));
	}
}

TEST_CASE("path: after very many searches it still finds the same") {
	CAStar grid;
	grid.Init(1, 12, 12, 32);
	// The fixed seed gives the same numbers in every run. Walls fall on cells 1 to 10 of 0 to 11,
	// so the outer ring stays free and a way to the far corner is certain.
	std::mt19937 random(1);
	for (int i = 0; i < 40; ++i) grid.SetCanWalk(false, int(random() % 10 + 1), int(random() % 10 + 1));
	REQUIRE(grid.FindPath(0, 0, 11, 11));
	const std::vector<CAStar::SPoint> first = grid.path;
	// Searches that touch few cells come first, then long ones whose result is compared every
	// time. Nothing left over from earlier searches may change it, even after some 60000 of them.
	for (int i = 0; i < 30000; ++i) grid.FindPath(0, 0, 0, 1);
	for (int i = 0; i < 30000; ++i) {
		const bool isSame = grid.FindPath(0, 0, 11, 11) && grid.path == first;
		// FAIL ends the test at the first difference.
		if (!isSame) FAIL("search ", i);
	}
}

// ---- Over several

namespace {

// Scenes 1 to 9, each with gates; 7 has a flagged one.
struct ScenesTest : GameTest, Target {
	ScenesTest() {
		struct Gate {
			// The first entry is a gate in scene 1 at 100, 110 that leads to scene 2.
			int flag, from, x, y, to;
		} const kGates[] = {{0, 1, 100, 110, 2}, {0, 1, 120, 130, 3}, {0, 2, 200, 210, 3}, {0, 3, 300, 310, 4}, {0, 3, 320, 330, 1}, {0, 4, 400, 410, 99}, {1, 7, 700, 710, 8}, {0, 8, 800, 810, 7}};
		// The table starts with the number of gates; then come a flag byte and four words for
		// each. It must be in place before the first path is asked for.
		Body file;
		file.Word(int(std::size(kGates)));
		for (const Gate& gate : kGates) file.Byte(gate.flag).Word(gate.from).Word(gate.x).Word(gate.y).Word(gate.to);
		folder.write("ConfigData/map_path.dat", file.Bytes());
		files::addSearchPath(folder.path());
		Game();
		MyHero().sid = 1;
		paths->SetCallBackSEL({this, &ScenesTest::OnWalk});
	}
	void OnWalk(Point to) { walks.push_back(to); }
	std::string Way(int from) const { // "1(100,110) 2(…)"
		std::string way;
		// A negative scene ends the chain. Scenes on the way give the point of the gate to take,
		// the last one gives the target's point.
		for (int scene = from; scene >= 0; scene = paths->GetNextPathSceneByScene(scene)) {
			const Point at = paths->GetPathByScene(scene);
			way += std::to_string(scene) + '(' + std::to_string(int(at.x)) + ',' + std::to_string(int(at.y)) + ") ";
		}
		return way;
	}
	TempFolder folder;
	AutoPathMgr* paths = AutoPathMgr::GetInstance();
	std::vector<Point> walks;
};

}

TEST_CASE_FIXTURE(ScenesTest, "auto-walk: from gate to gate") {
	// Scene 3 is found twice; it is entered from the later finder.
	paths->CreatePath(1, 4, {50, 60}, TaskTrackData::kTalk, false, 0.5f);
	// Scene 1 has its own gate to 3 at 120, 130, but scene 2 finds 3 later and replaces it, so the
	// way goes through 2.
	CHECK(Way(1) == "1(100,110) 2(200,210) 3(300,310) 4(50,60) ");
	CHECK((paths->IsValidAutoPath() && paths->IsCurPathTypeValid()));
	CHECK((paths->IsEndMap(4) && !paths->IsEndMap(3)));
	Step(0.4f);
	CHECK(walks.empty());
	Step(0.2f);
	// 0.6 seconds have passed, more than the delay of 0.5. The callback gets the point for the
	// hero's present scene and none of the later ones.
	CHECK(walks == std::vector<Point>{{100, 110}});

	// Within one scene, with and without a point.
	paths->CreatePath(2, 2, {300, 200}, -1, false, 0);
	CHECK(Way(2) == "2(300,200) ");
	// The type -1 counts as invalid, although the path itself is there.
	CHECK_FALSE(paths->IsCurPathTypeValid());
	paths->CreatePath(2, 2, {0, 0}, 0, false, 0);
	CHECK(Way(2) == "2(0,0) ");
	paths->CreatePath(1, 3, {-1, -1}, 0, false, 0);
	CHECK(paths->GetNextPathSceneByScene(2) == 3);
	// A target of {-1, -1} is kept as it was given.
	CHECK(paths->GetPathByScene(3) == Point{-1, -1});

	// The player goes elsewhere before the walk has begun; or he is carried there, and the map goes on.
	walks.clear();
	paths->CreatePath(1, 4, {50, 60}, TaskTrackData::kTalk, false, 0.5f);
	// The hero is no longer in scene 1 when the delay runs out, so no walk starts, but the path
	// stays valid.
	MyHero().sid = 2;
	Step(1);
	CHECK((walks.empty() && paths->IsValidAutoPath()));
	walks.clear();
	paths->ResetPath();
	Step(1);
	CHECK(walks.empty());
}

TEST_CASE_FIXTURE(ScenesTest, "auto-walk: no way, and none needed") {
	paths->CreatePath(4, 1, {50, 60}, 0, false, 0); // its gate leads out of the world
	CHECK_FALSE(paths->IsValidAutoPath());
	// With true, the flagged gate from 7 to 8 is left out, and scene 7 has no other; with false
	// the same request succeeds.
	paths->CreatePath(7, 8, {50, 60}, 0, true, 0);
	CHECK_FALSE(paths->IsValidAutoPath());
	paths->CreatePath(7, 8, {50, 60}, 0, false, 0);
	CHECK(paths->IsValidAutoPath());
	paths->ResetPath();
	Step();
	// Resetting before the next step also stops a walk with no delay.
	CHECK(walks.empty());

	paths->CreatePath(55, 1, {50, 60}, 0, false, 5); // a scene without gates: as if the target were here
	// The callback comes at once, without a step and in spite of the delay of 5, and no path is
	// kept.
	CHECK(walks == std::vector<Point>{{50, 60}});
	CHECK_FALSE(paths->IsValidAutoPath());
	// Without a path even scene 3, which has no part in this request, counts as the end.
	CHECK(paths->IsEndMap(3));
}
