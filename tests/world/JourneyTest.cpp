// What a player of the sample does in the world, by taps alone.
#include "control/lists/ObjScrollView.h"
#include "engine/Director.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/talk/NPCChatDialog.h"
#include "sample/server/Hero.h"
#include "tests/support/GameTest.h"
#include "world/characters/NpcNode.h"
#include "world/characters/qov_hero.h"
#include "world/cutscene/CGPlotMgr.h"
#include "world/map/GameMap.h"
#include "world/views/CurrentMapClip.h"
#include "world/views/CurrentMapLayer.h"
#include "world/views/WorldMapLayer.h"

using engine::Point;

namespace {

struct Journey : GameTest {
	Journey() {
		// Subcases in the constructor make each journey run twice, once for each width. The frame
		// must have its size before Play opens the game.
		SUBCASE("narrow") { width = 960; }
		SUBCASE("wide") { width = 1136; }
		engine::director().setFrameSize({float(width), 640});
		hero = &Play();
		map = FindWindow<GameMap>();
	}
	// The width in the name, as in "collect_960", keeps the pictures of the two runs apart.
	void Look(const std::string& name) { Shot(name + "_" + std::to_string(width)); }
	// answer counts from 0, while the dialog's buttons are tagged from 101. The three seconds let
	// the hero walk up to her first.
	void AskHerbalist(int answer) {
		Tap(map->FindNPC(124, false)->node->toWindow({0, 50}));
		Step(3);
		Settle();
		Tap(FindWindow<NPCChatDialog>(), 101 + answer);
		Settle();
	}
	void TapMapButton() {
		Tap(FindWindow<GameMenu>()->FindButton(MenuButton::kMap));
		Settle();
	}

	int width = 0;
	sample::Hero* hero = nullptr;
	GameMap* map = nullptr;
};

}

TEST_CASE_FIXTURE(Journey, "journey: the herbalist's basket and her tale") {
	AskHerbalist(0);
	Step(1.5f);
	Look("collect");
	// Collecting takes time: nothing is in the bag after 1.5 seconds, and the item is there two
	// seconds later.
	CHECK(sample::CountItems(*hero, 611) == 0);
	Step(2);
	Settle();
	CHECK(sample::CountItems(*hero, 611) == 1);

	AskHerbalist(1);
	Step(2.5f);
	Look("tale_speech");
	Step(3);
	Tap({100, 300});
	Step(0.1f);
	Look("tale_wolf");
	Step(10);
	Look("tale_tap");
	CHECK(!map->isVisible());
	Tap({float(width - 260), 280});
	Step(3);
	CHECK(map->isVisible());
}

TEST_CASE_FIXTURE(Journey, "journey: by the small map's picture and list, then by the world map") {
	TapMapButton();
	Tap(FindWindow<WorldMapLayer>(), 101);
	CurrentMapLayer* window = FindWindow<CurrentMapLayer>();
	REQUIRE(window);
	const engine::Node* picture = window->getCurClip()->childByTag(CurrentMapClip::kPictureTag);
	Press({500, 300});
	// Pulls the picture 150 points to the left in small steps. This must scroll it and not count
	// as a tap, so the hero stays where he was.
	for (float x = 490; x >= 350; x -= 10) Drag({x, 300});
	Release();
	Step(0.5f);
	CHECK(Point{float(hero->x), float(hero->y)} == Point{1280, 768});
	const Point to{1900, 720};
	// The picture is half as large as the map, hence the factor 0.5 after turning y over.
	Tap(picture->toWindow(map->Flip(to) * 0.5f));
	Step(0.5f);
	Look("small_map_walk");
	Step(6);
	Settle();
	// A tap on the reduced picture is less exact, so one and a half cells, 48 points, are allowed.
	CHECK(to.distanceTo({float(hero->x), float(hero->y)}) < 48);

	auto* list = window->childByTag<ObjScrollView>(CurrentMapLayer::kList);
	list->showBottom();
	Tap(list->getCellByIndex(list->GetCellNum() - 2)->toWindow({100, -50})); // the first of two exits
	Step(0.3f);
	Look("small_map_list");
	Step(6);
	Settle();
	CHECK(hero->scene == 2);

	TapMapButton();
	Look("world_map");
	Tap(FindWindow<WorldMapLayer>(), 209);
	Settle();
	CHECK((hero->scene == 9 && !FindWindow<WorldMapLayer>()));
	Step(15);
	Look("snow_pass");
}
