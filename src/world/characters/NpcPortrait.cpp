/*
 * Turns the kind into a file pattern, fills in the model number and asks the engine for that
 * picture, with a default head to fall back on; kind 1 has no pattern and goes straight there.
 */
#include "world/characters/NpcPortrait.h"
#include "engine/SpriteFrame.h"
#include "shell/Format.h"
#include <iterator>

engine::SpriteFrame* NpcPortrait(int kind, int model) {
	static const char* const kFiles[] = {"npchead/npchead%d.qelp", nullptr, "MonsterBody/Monsterbody%d.qelp", "UI/HorseBody%d.qelp"};
	const char* file = kind >= 0 && kind < int(std::size(kFiles)) ? kFiles[kind] : nullptr;
	engine::SpriteFrame* own = file ? engine::findPicture(Format(file, model)) : nullptr;
	return own ? own : engine::findPicture("npchead/npc_head_defult.qelp");
}
