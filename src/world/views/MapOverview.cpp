/*
 * Collects what the small map shows and works out which part of a large map picture to load.
 * SightsOf() merges the map's NPCs and monsters with the gates from the tables into one list.
 * SectionAround() yields a rectangle that TilesOf() turns into numbered slices with their places;
 * both count from the map's lower left corner.
 */
#include "world/views/MapOverview.h"
#include "data/tables/DataConsts.h"
#include "world/map/GameMap.h"
#include <algorithm>
#include <cmath>
#include <unordered_set>

using namespace engine;

// ---- Sights

static const int kUnlistedNpc = 227;

static const char* BadgeOf(int npcId) {
	static const std::pair<int, const char*> kBadges[] = {
		{6, "UI/guanliNPC.qelp"},
		{7, "UI/wearponNPC.qelp"},
		{8, "UI/fangjuNPC.qelp"},
		{9, "UI/shopNPC.qelp"},
		{10, "UI/shopNPC.qelp"},
		{24, "UI/jingjiNPC.qelp"},
		{25, "UI/zongguanNPC.qelp"},
	};
	for (const auto& [id, picture] : kBadges)
		if (id == npcId) return picture;
	// Null lets the small map fall back to the quest state.
	return nullptr;
}

std::vector<MapSight> SightsOf(const GameMap& map, int scene) {
	std::vector<MapSight> sights;
	for (const NPCData& npc : map.GetNpcDataList())
		if (npc.id != kUnlistedNpc) sights.push_back({MapSight::kNpc, npc.name, npc.pos, npc.modelId, npc.kind, npc.taskState, BadgeOf(npc.id)});
	std::unordered_set<std::string> names;
	// insert() tells whether the name is new, so a pack of ten namesakes gives one sight, at the
	// first one's place.
	for (const MoveMonsterData& monster : map.GetMonsterDataList())
		if (names.insert(monster.Name).second) sights.push_back({MapSight::kMonster, monster.Name, monster.Pos, monster.Pic});
	const DataConsts& consts = *DataConsts::GetInstance();
	if (const MapInfo* info = consts.GetMapPathDataById(scene))
		for (const MapGateData& gate : info->gates) sights.push_back({MapSight::kExit, consts.GetMapNameById(gate.targetScene), gate.pos});
	return sights;
}

// ---- Sections

static const float kTileSize = 512;

Rect SectionAround(Point mapPoint, Size section, Size map) {
	// On a map 2000 long, a section of 600 around 1900 starts at 1400, and around 100 it starts at
	// 0. If the map is shorter than the section, 0 wins and the section reaches beyond the map.
	const auto start = [](float at, float length, float whole) { return std::max(0.f, std::min(at - length / 2, whole - length)); };
	return {{start(mapPoint.x, section.width, map.width), start(mapPoint.y, section.height, map.height)}, section};
}

std::vector<MapTile> TilesOf(const Rect& section, Size map) {
	const int columns = int(std::ceil(map.width / kTileSize)), rows = int(std::ceil(map.height / kTileSize));
	std::vector<MapTile> tiles;
	for (int index = 0; index < columns * rows; ++index) {
		// A map 1200 high has 3 rows, starting at -336, 176 and 688. The lowest slice is only 176
		// high, so its corner is raised to 0 when it is handed out.
		const Rect tile(float(index % columns) * kTileSize, map.height - float(rows - index / columns) * kTileSize, kTileSize, kTileSize);
		if (tile.overlaps(section)) tiles.push_back({index, {tile.x, std::max(tile.y, 0.f)}});
	}
	return tiles;
}
