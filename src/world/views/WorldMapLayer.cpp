/*
 * Shows the world map and sends the player to the town whose button he taps. Buttons and scenes
 * are tied together by position in kTownScenes: ButtonOf() finds the button for a scene, Travel()
 * the scene for a button. The marker shows the town, first by the player's scene and then by his
 * choice.
 */
#include "world/views/WorldMapLayer.h"
#include "control/kit/Once.h"
#include "data/stores/CHero.h"
#include "net/world/Scenes.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include "world/views/CurrentMapLayer.h"
#include <algorithm>
#include <iterator>

static const int kClose = 100, kCurrentMap = 101, kFirstTown = 200;
// Button 200 stands for scene 11 and button 211 for scene 12. The order must match the tags in the
// window's layout; kLastTown follows the length.
static const int kTownScenes[] = {11, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 13, 14}; // by button, from kFirstTown
static const int kLastTown = kFirstTown + int(std::size(kTownScenes)) - 1;
static const int kTextLeaderTravels = 18200;

// The first town's for a scene that is none.
static int ButtonOf(int scene) {
	const int* town = std::find(std::begin(kTownScenes), std::end(kTownScenes), scene);
	return town == std::end(kTownScenes) ? kFirstTown : kFirstTown + int(town - kTownScenes);
}

WorldMapLayer* WorldMapLayer::create() { return engine::Create<WorldMapLayer>(); }

bool WorldMapLayer::init() {
	static const Button<WorldMapLayer> kButtons[] = {
		{kClose, &WorldMapLayer::CloseWindow},
		{kCurrentMap, &WorldMapLayer::ShowCurrentMap},
		{kFirstTown, kLastTown, &WorldMapLayer::Travel},
	};
	SetButtons("touchDituMenu", kButtons);
	if (!InitWindow("ccb/ditu_shijie.ccbi", {-132, false})) return false;
	// MarkTown() finds the marker by its tag, so it has to be added first.
	AddLoop(this, "UI/role", {0, 0, {0.5f, 0}, 100, kMarkerTag});
	MarkTown(ButtonOf(MyHero().sid));
	return true;
}

// A button's position counts from its menu, hence the sum.
void WorldMapLayer::MarkTown(int button) { adaptPosToUIByOffset(childByTag(kMarkerTag), m_dituMenu->position() + Item(button)->position()); }

void WorldMapLayer::Travel(int button) {
	PlayClick();
	const int scene = kTownScenes[button - kFirstTown];
	if (scene == MyHero().sid) return;
	if (const qov_hero* hero = GameMap::MyHeroNode(); hero && hero->getLeader()) return Tip(kTextLeaderTravels);
	// The marker moves as soon as the request goes out, without waiting for an answer.
	MarkTown(button);
	MsgDealMgr::QueryChangeCity(scene);
}

void WorldMapLayer::ShowCurrentMap() {
	PlayClick();
	OpenWindow<CurrentMapLayer>();
	removeFromParent();
}
