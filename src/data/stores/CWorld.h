#pragma once
#include "data/records/Activity.h"
#include "data/records/Battle.h"
#include "data/records/Plot.h"
#include "data/stores/ServerClock.h"
#include "shell/helpers/Deadline.h"
#include <optional>
#include <vector>

// Clocks, settings, and how the hero moves by itself.
class CWorld {
public:
	static constexpr int kSettingHidePlayers = 46; // 1: no other players on the map

	CWorld();

	std::vector<int> settings; // kept by the server, see kSetting…
	ServerClock clock;
	WorldLevelData worldLevel;
	std::vector<HelpInfo> helps;
	std::vector<HelpInfo> announcements;
	CGPlot plot;
	BattleParams battle;
	bool noteFlags[16] = {}; // questions that the player doesn't want again

	engine::Point savedPos; // where the server put the hero during a battle; none below 1
	bool isHook = false; // automatic fighting is wanted
	engine::Point hookPos{-1, -1}; // what it searches around
	int hookTarget = -1; // picture of the monsters, -1 any
	bool isRushGateReady = false;
	std::optional<Deadline> rushGateRest; // the dice board's notice comes back then
	bool isLoginNoticeShown = false;
	bool isShapeLocked = false; // players of the own server keep their shape
};

CWorld& WorldStore();
