#pragma once
#include "data/records/Map.h"
#include "engine/Node.h"
#include <string>

// A model that walks: monsters of the map, pets and carts behind a hero, actors, and pets in windows.
class MonsterNode : public engine::Node {
public:
	static MonsterNode* create(const MoveMonsterData& data, engine::Color nameColor, bool holyBeast);

	const MoveMonsterData& GetData() const; // its own copy
	void Start(); // shows it
	void Stop();
	void AddMovePath(engine::Point to); // counts from the map's top
	engine::Point getPrePosition() const; // where its way ends, (0, 0) while it has none
	void SetSpeed(float speed);
	void ChangeMoveAnimate(int standDirection, int runDirection); // -1: none
	void AddPetQualityEffect(int quality);
	void showTalkStr(const std::string& text, bool shows);
};
