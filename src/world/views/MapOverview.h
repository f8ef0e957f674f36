#pragma once
#include "engine/Types.h"
#include <string>
#include <vector>

class GameMap;

// Between a map's grid points, which count from its top, and the points of its small picture.
struct MapScale {
	engine::Size map, picture;

	bool IsKnown() const { return map.width > 0 && map.height > 0 && picture.width > 0 && picture.height > 0; } // else it converts nothing
	engine::Point ToPicture(engine::Point grid) const { return {grid.x * picture.width / map.width, (map.height - grid.y) * picture.height / map.height}; }
	engine::Point ToGrid(engine::Point point) const { return {point.x * map.width / picture.width, map.height - point.y * map.height / picture.height}; }
};

// What the small map marks and lists.
struct MapSight {
	enum Kind {
		kNpc,
		kMonster,
		kExit
	};
	static constexpr engine::Color kMonsterColor{255, 24, 0};
	static constexpr const char* kExitPicture = "UI/chuansongNPC.qelp";

	Kind kind = kNpc;
	std::string name;
	engine::Point at; // a grid point
	int model = 0; // of an NPC or a monster
	int npcKind = 0, questState = 0;
	const char* badge = nullptr; // the picture of an NPC's trade
};

// The NPCs, then the first monster of each name, then the exits.
std::vector<MapSight> SightsOf(const GameMap& map, int scene);

// A slice of a map's picture. They are cut from its upper left corner, and count from left to right, the lowest row first.
struct MapTile {
	int index;
	engine::Point at; // its lower left corner, a map point
};
engine::Rect SectionAround(engine::Point mapPoint, engine::Size section, engine::Size map); // as near as the map's edges allow
std::vector<MapTile> TilesOf(const engine::Rect& section, engine::Size map);
