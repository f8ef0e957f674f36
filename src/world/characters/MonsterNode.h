#pragma once
#include "data/records/Map.h"
#include "engine/Node.h"
#include "world/UrvaAnim.h"
#include "world/characters/Walking.h"
#include <string>
#include <vector>

// A model that walks: monsters of the map, pets and carts behind a hero, actors, and pets in windows.
class MonsterNode : public engine::Node { // tolua_export
public:
	static MonsterNode* create(const MoveMonsterData& data, engine::Color nameColor, bool holyBeast); // tolua_export
	using Node::init;
	bool init(const MoveMonsterData& data, engine::Color nameColor, bool holyBeast);

	const MoveMonsterData& GetData() const { return m_data; } // its own copy // tolua_export
	void Start(); // shows it // tolua_export
	void Stop(); // tolua_export
	void AddMovePath(engine::Point to); // counts from the map's top // tolua_export
	void PlaceAt(engine::Point place); // at once, on the map
	engine::Point getPrePosition() const; // where its way ends, (0, 0) while it has none
	void SetSpeed(float speed) { m_speed = speed; }
	void ChangeMoveAnimate(int standDirection, int runDirection); // -1: none // tolua_export
	void AddPetQualityEffect(int quality); // tolua_export
	void showTalkStr(const std::string& text, bool shows);

private:
	enum Child {
		kModel = 111,
		kQuality = 112,
		kTalk = 113
	};
	void ShowModel(engine::RefPtr<UrvaAnim>& model, const std::string& name, int facing, float interval);
	void Walk(float seconds);
	void StandHere(); // depth, translucency
	bool NextLeg(); // false at the end of the way

	MoveMonsterData m_data;
	std::string m_standName, m_runName;
	engine::RefPtr<UrvaAnim> m_stand, m_run; // one of them is shown
	engine::RefPtr<engine::Ref> m_runPictures; // so that the first step finds them
	std::vector<engine::Point> m_path;
	Leg m_leg;
	float m_speed = 0;
	int m_runDirection = Facing::kNone; // of the last change
	int m_walkDirection = Facing::kNone;
	bool m_isStopped = true, m_isMoving = false, m_isTranslucent = false;
}; // tolua_export
