#pragma once
#include "engine/Types.h"
#include <cstdint>

// Plays by itself, with taps: from the first scene through the login into the game, and on through a newcomer's first quests,
// windows and dungeon. It says on the standard output what it reached.
class Road {
public:
	static constexpr float kPause = 1; // seconds between two looks at the screen

	void Step(float seconds); // so many have passed in the game
	bool IsInGame() const { return m_station > kEntering; }
	bool IsAtEnd() const;
	bool IsLost() const; // it has tried far too long to reach a station
	static bool HasLoaded(); // the game is there, and no map is being loaded
	const char* Next() const; // what it tries to reach; not at the end

private:
	static constexpr int kEntering = 4; // the station "in game"
	struct Station;
	static const Station kStations[];

	// What the client knows of the hero. A station is reached when the right thing differs from when it was set out for.
	struct Standing {
		static Standing Now();
		engine::Point place;
		int scene = 0;
		int level = 0;
		int64_t exp = 0, ingots = 0;
		int quests = 0; // accepted
		int worn = 0, carried = 0; // pieces; things in the bag
		int strengthenings = 0, petLevels = 0; // summed up
		int linesSaid = 0;
	};
	bool HasGainedExp() const;

	// ---- RoadIntoGame.cpp
	bool SeeFirstScene();
	bool LogIn();
	bool OpenServerList();
	bool CreateHero();
	bool Enter();
	bool Walk();
	bool Talk();
	bool ChangeMap();
	void WalkTowards(engine::Point mapPoint);

	// ---- RoadOfNewcomer.cpp
	bool TakeQuest();
	bool LearnPets();
	bool LearnForge();
	bool WinBattle();
	bool FinishQuest();
	bool WearItem();
	bool Strengthen();
	bool RaisePet();
	bool Chat();
	bool Buy();
	bool VisitDungeon();

	int m_station = 0;
	float m_pause = 0, m_tried = 0; // seconds
	Standing m_before, m_now;
	bool m_isHalfWay = false; // of a station that ends where it began: the talk, the battle or the dungeon has been seen
	engine::Point m_last; // where the hero was at the last tap on the ground
	int m_detour = 0;
};
