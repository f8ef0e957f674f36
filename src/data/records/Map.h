#pragma once
#include "data/records/BaseStruct.h"
#include "data/records/NodeLink.h"
#include "engine/Types.h"
#include <string>
#include <vector>

class MonsterNode;
class NpcNode;

// An exit of a scene.
struct MapGateData final : __BaseStruct {
	engine::Point pos;
	int targetScene = -1;
	bool flag = false;
};

struct MapInfo final : __BaseStruct {
	int id = 0;
	int picId = 0;
	std::string name;
	std::vector<MapGateData> gates;
};

struct MapSizeData final : __BaseStruct {
	int id = 0;
	engine::Size size;
};

struct NPCData final : __BaseStruct { // tolua_export
	static constexpr int kNoRing = 5; // when tapped

	int id = 0;
	int kind = 0; // 0 NPC, 2 monster, 3 mount, 5 see above
	int taskState = 0; // 1 to accept, 2 under way, 3 to hand in
	int logo = 0; // 1 to 4
	int serialNum = 0; // tells NPCs of one id apart
	int modelId = 0;
	engine::Point pos;
	std::string name;
	int face = 0;
	int value = 2; // sent with it; nothing shows it
	NodeLink<NpcNode> node;
}; // tolua_export

// A monster that roams the map.
struct MoveMonsterData final : __BaseStruct { // tolua_export
	int Id = 0;
	int Pic = 0;
	std::string Name;
	engine::Point Pos;
	int Face = 0;
	int Speed = 100;
	int Type = 0;
	int Level = 0;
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
