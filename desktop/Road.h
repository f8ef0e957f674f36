#pragma once
#include "engine/Types.h"

// Plays by itself, with taps: from the first scene through the login into the game, to an NPC and over to another map.
// It says on the standard output what it reached.
class Road {
public:
	void Step(float seconds); // after each frame
	bool IsInGame() const { return m_station > kEntering; }
	bool IsAtEnd() const;
	static bool HasLoaded(); // the game is there, and no map is being loaded
	const char* Next() const; // what it tries to reach; not at the end

private:
	static constexpr int kEntering = 4; // the station "in game"
	struct Station;
	static const Station kStations[];

	bool SeeFirstScene();
	bool LogIn();
	bool OpenServerList();
	bool CreateHero();
	bool Enter();
	bool Walk();
	bool Talk();
	bool ChangeMap();
	void WalkTowards(engine::Point mapPoint);

	int m_station = 0;
	float m_pause = 0;
	engine::Point m_last; // where the hero was at the last tap
	engine::Point m_start;
	int m_scene = 0;
	int m_detour = 0;
	bool m_hasTalked = false;
};
