#pragma once
#include "data/records/BaseStruct.h"
#include "data/records/NodeLink.h"
#include "engine/Types.h"
#include <string>
#include <vector>

class MonsterNode;
class NpcNode;

// An exit of a scene.
struct MapGateData final : __BaseStruct { // tolua_export
	engine::Point pos; // tolua_export
	int targetScene = -1; // tolua_export
	bool flag = false; // tolua_export
}; // tolua_export

struct MapInfo final : __BaseStruct { // tolua_export
	int id = 0; // tolua_export
	int picId = 0; // tolua_export
	std::string name; // tolua_export
	std::vector<MapGateData> gates; // tolua_export
}; // tolua_export

struct MapSizeData final : __BaseStruct {
	int id = 0;
	engine::Size size;
};

struct NPCData final : __BaseStruct { // tolua_export
	static constexpr int kNoRing = 5; // when tapped

	int id = 0; // tolua_export
	int kind = 0; // 0 NPC, 2 monster, 3 mount, 5 see above // tolua_export
	int taskState = 0; // 1 to accept, 2 under way, 3 to hand in // tolua_export
	int logo = 0; // 1 to 4 // tolua_export
	int serialNum = 0; // tells NPCs of one id apart // tolua_export
	int modelId = 0; // tolua_export
	engine::Point pos; // tolua_export
	std::string name; // tolua_export
	int face = 0; // tolua_export
	int value = 2; // sent with it; nothing shows it // tolua_export
	NodeLink<NpcNode> node;
}; // tolua_export

// A monster that roams the map.
struct MoveMonsterData final : __BaseStruct { // tolua_export
	MoveMonsterData() = default; // tolua_export

	int Id = 0; // tolua_export
	int Pic = 0; // tolua_export
	std::string Name; // tolua_export
	engine::Point Pos; // tolua_export
	int Face = 0; // tolua_export
	int Speed = 100; // tolua_export
	int Type = 0; // tolua_export
	int Level = 0; // tolua_export
	NodeLink<MonsterNode> Monster;

	int GetId() const { return Id; } // tolua_export
	int GetPic() const { return Pic; } // tolua_export
	const std::string& GetName() const { return Name; } // tolua_export
	int GetFace() const { return Face; } // tolua_export
	int GetSpeed() const { return Speed; } // tolua_export
	int GetType() const { return Type; } // tolua_export
	int GetLevel() const { return Level; } // tolua_export
	MonsterNode* GetMonster() const { return Monster; } // tolua_export
	void SetName(const std::string& value) { Name = value; } // tolua_export
	void SetPos(const engine::Point& value) { Pos = value; } // tolua_export
}; // tolua_export
