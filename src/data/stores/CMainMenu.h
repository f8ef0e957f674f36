#pragma once
#include "data/records/Activity.h"
#include "shell/helpers/Deadline.h"
#include <map>
#include <optional>
#include <vector>

// What the main menu shows: which buttons, and the numbers on them.
class CMainMenu { // tolua_export
public:
	static constexpr int kFlags = 43;

	Deadline manyTimesExpEnd; // of the multiplied experience
	int manyTimesExpType = 0;
	int animaNum = 0; // donations left (button 834)
	int towerNum = 0; // 820
	int arenaNum = 0; // 821
	int rushGateNum = 0; // rolls left on the dice board
	int copyNum = 0; // 823
	int dailyBossNum = 0; // 825
	bool hasStarAward = false;
	bool MenuActiveFlags[kFlags] = {};
	std::map<int, int> improvements; // what the player could improve, see CheckImproveMgr
	int checkedSkills = 0; // where the last walk over the hero's skills has stopped
	std::vector<int> welfareAwards; // 1 waits: seven days, level, sign-in, one more
	int monthCardReady = 0;
	bool isTopMenuHidden = false;
	int trackerKind = 0; // 0 quests, 1 team
	ChristmasData christmas;
	int christmasReplies = 0;
	std::optional<Deadline> zhiGouEnd; // of the direct purchase: the server is to be asked then
	Deadline marriageStart;

	void setActive(bool value, int pos); // tolua_export

	float GetManyTimesExpResetTime() const { return float(manyTimesExpEnd.SecondsLeft()); } // tolua_export
	int GetManyTimesExpShowType() const { return manyTimesExpType; } // tolua_export
}; // tolua_export

CMainMenu& MenuStore();
