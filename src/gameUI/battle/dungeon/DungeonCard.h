#pragma once
#include "control/kit/Place.h"
#include "control/lists/ObjScrollCell.h"

struct CopyInfo;
struct MineInfo;

// A card of the dungeon window. Until it is given a dungeon it has only its title, which goes by its place.
class DungeonCard : public ObjScrollCell {
public:
	static constexpr engine::Size kFaceSize{150, 220};
	enum Kind {
		kOfHeroes,
		kOfPets
	};
	using ObjScrollCell::init;
	bool init(Kind kind, int place, engine::Size size);

	void ShowDungeon(const CopyInfo& dungeon);
	void ShowPetDungeon(const MineInfo& dungeon, int listValue);
	void ShowPromise(); // of dungeons to come
	void Lock();

private:
	engine::Sprite* Add(const char* picture, engine::Point at, int z, engine::Node* parent = nullptr);
	engine::Point Centre(float up) const { return {getSize().width / 2, up - getSize().height / 2}; }
	void AddDot();
	void ShowCost(const MineInfo& dungeon);

	engine::RefPtr<engine::Sprite> m_icon;
	int m_place = 0;
};
